// The screenshots that people send each other as proof.
import { drawing } from './drawing.ts'
import { DAY, type Glyph, glyph, LAMP, NIGHT, ON_LAMP, PAGE_WIDTH, page, pane, panel, text, tile } from './phone.ts'

const BOLD = { weight: 700 }
/**
 * With this anchor, x is where the words end, so they grow to the left and dates of any length
 * stay flush.
 */
const AT_THE_RIGHT = { anchor: 'end' }
const REFUSAL = { pane: '#f3dcd6', ink: '#9c3b2c' }

function wallPost(): string {
  // Everything in a reply hangs from `top`, the upper edge of its tile: at 202 the name stands on
  // 213 and the words on 235. The list must be spread into the page's content.
  const reply = (top: number, words: string) => [
    tile('user', [24, top], 28, '#cfdcec', '#3f5a80'),
    text('也许想法天真', [60, top + 11], 13, DAY.warm, BOLD),
    text('17:29', [236, top + 11], 12, DAY.faint, AT_THE_RIGHT),
    text(words, [60, top + 33], 15.5, DAY.ink),
  ]
  // She can take it at any hour of the afternoon, so it shows none.
  return page(DAY, '', '校园墙', [
    panel(72, 106, DAY.surface),
    tile('user', [24, 84], 28, '#d3e6d9', '#38664f'),
    text('茉莉雨', [60, 103], 13, DAY.ink, BOLD),
    text('9月3日 17:26', [236, 103], 12, DAY.faint, AT_THE_RIGHT),
    text('B栋3楼有没有宝宝可以帮我', [24, 138], 16, DAY.ink, BOLD),
    text('带个东西出来', [24, 162], 16, DAY.ink, BOLD),
    panel(188, 128, DAY.surface),
    ...reply(202, '我在318，我可以帮你拿'),
    pane([60, 251], [176, 1], 0, DAY.sunken),
    ...reply(265, 'celine07'),
  ])
}

/**
 * The gradient's id and the panel's 'url(#lit)' belong together, as the colour goes straight into
 * `fill`. Words are not escaped either, which lets the tspan through, but a literal & or < would
 * have to be written as an entity.
 */
function wallet(): string {
  return page(NIGHT, '21:05', '钱包', [
    tile('user', [14, 72], 26, NIGHT.surface, NIGHT.faint),
    text('孟舒的钱包', [48, 90], 14, NIGHT.ink),
    `<linearGradient id="lit" x2=".3" y2="1"><stop stop-color="#ffe0a8"/><stop offset=".8" stop-color="${LAMP}"/></linearGradient>`,
    panel(110, 124, 'url(#lit)'),
    text('可用余额', [28, 138], 13, ON_LAMP),
    glyph('wallet', [212, 124], 20, ON_LAMP),
    text('52.00<tspan dx="6" font-size="15">校园币</tspan>', [27, 202], 46, ON_LAMP),
  ])
}

/** Two of these are held side by side later, so only name, hour and dates may differ. */
function emptyLogistics(name: string, time: string, lastDay: number): string {
  // The sign is 28 wide, so 116 centres it on a page of 260.
  const nothing = (top: number, sign: Glyph, words: string) => [
    panel(top, 88, DAY.surface),
    glyph(sign, [116, top + 16], 28, DAY.faint),
    text(words, [PAGE_WIDTH / 2, top + 69], 16, DAY.ink, { anchor: 'middle' }),
  ]
  return page(DAY, time, '物流记录', [
    tile('user', [14, 72], 26, DAY.sunken, DAY.faint),
    text(name, [48, 91], 15, DAY.ink, BOLD),
    text(`9月9日 至 9月${lastDay}日`, [246, 90], 13, DAY.faint, AT_THE_RIGHT),
    ...nothing(110, 'search', '没有购买记录'),
    ...nothing(208, 'box', '没有待取包裹'),
  ])
}

function refusedThreeTimes(): string {
  const refusals = [11, 10, 9].flatMap((day, row) => {
    // Rows are 60 high with a gap of 8, so they start at 72, 140 and 208.
    const top = 72 + 68 * row
    return [
      panel(top, 60, DAY.surface),
      tile('close', [24, top + 14], 32, REFUSAL.pane, REFUSAL.ink),
      text('入群申请已被拒绝', [68, top + 27], 16, DAY.ink),
      text(`9月${day}日`, [68, top + 46], 13, DAY.faint),
    ]
  })
  return page(DAY, '13:01', '女生B栋临时互助群', refusals)
}

/**
 * The heights are set by hand to fit the content. The last refusal ends at 268, and 12 of margin
 * make 280; a fourth would need 68 more. The .png names are stored as pixels at 2.5 to the unit,
 * so the first is 650 by 820, while the .svg names keep their text as written.
 */
export default [
  drawing('p1-room318.png', PAGE_WIDTH, 328, wallPost()),
  drawing('story/mengshu-wallet-v1.png', PAGE_WIDTH, 248, wallet()),
  drawing('day3-songyan-logistics.svg', PAGE_WIDTH, 308, emptyLogistics('宋妍', '15:56', 10)),
  // She has had it ready since before the group woke.
  drawing('day4-shen-logistics.svg', PAGE_WIDTH, 308, emptyLogistics('沈可欣', '08:31', 11)),
  drawing('day4-group-rejected.svg', PAGE_WIDTH, 280, refusedThreeTimes()),
]
