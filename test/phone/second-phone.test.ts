/*
 * Builds a version of the game that has a second phone and checks that the two stay apart. As long
 * as the story holds a record for the spare phone, the pages draw that one and the campus waits.
 * The first test looks at what is drawn, the second at what is saved and at what happens when she
 * puts the phone down.
 */
import { join } from 'node:path'
import { expect, test } from 'vitest'
import type { GameState, PhoneRecord } from '../../src/phone/records'
import { atLeisure, goHome, reloadAndContinue, stateOf } from '../her-game'
import { openGame } from '../player'
import { buildPage } from '../player/build'
import { gameFolder } from '../player/page'

/**
 * The process id keeps runs at the same time from building into one folder. The build is awaited
 * here, before any test opens the game.
 */
const folder = join(gameFolder(), `../second-phone-${process.pid}`)
await buildPage(folder, { entry: join(import.meta.dirname, 'second-phone-game.ts') })

/**
 * Takes name, system and game from the campus and replaces what must differ on screen. Of the
 * three moments, 'later' waits for a flag that is not set, 'now' has its flag, and 'link' has no
 * condition, so two are shown.
 */
const sparePhone = ({ profile, system, game }: GameState): PhoneRecord => ({
  profile,
  system: { ...system, date: '2045-09-17', time: '10:07' },
  game: { ...game, wallet: 5468.5, flags: { awake: true } },
  contacts: [{ id: 'linqing', name: '小晴', avatar: 'linqing', status: '', preview: '早', time: '10:00', unread: 2 }],
  messages: { linqing: [{ id: 'morning', type: 'text', sender: 'linqing', text: '早', time: '10:00' }] },
  forumPosts: [],
  cart: {},
  orders: [],
  story: { route: { view: 'home', active: null } },
  contactProfiles: {
    linqing: {
      key: 'linqing',
      contact: 'linqing',
      name: '小晴',
      avatar: 'linqing',
      handle: 'qing_0828',
      signature: '',
      moments: [
        { id: 'later', date: '', text: '还没发', condition: 'home' },
        { id: 'now', date: '', text: '【玩家名字】，走不走', condition: 'awake' },
        { id: 'link', date: '', linkCard: { title: '募捐', detail: '一块两块都行', status: '已结束' } },
      ],
    },
  },
})

/** On the campus phone 陈妍 is about to write. */
async function withTheSparePhone() {
  const store = new Map([['nerrowin-v1-personal-note', '校园的笔记']])
  return atLeisure(await openGame({ folder, store }), (game) => {
    // Brings the campus message close, so that a clock which wrongly ran on would soon show it.
    Object.assign(game.story.zero ?? {}, { due: 1 })
    game.story.sparePhone = sparePhone(game)
  })
}

test('the pages draw the phone that is in her hand', async () => {
  const she = await withTheSparePhone()
  const buttons = (await she.buttons()).map(({ name }) => name)
  // The first button is left out of the comparison. The rest follow the spare phone's own layout,
  // and the unread count of 2 becomes part of the label.
  expect(buttons.slice(1)).toEqual([expect.stringContaining('5468.50'), '讯息，2条未读', '备忘录', '日历'])
  expect(await she.text()).not.toContain('设置')
  expect(await she.inPage(({ document }) => document.getElementById('dock'))).toBeNull()

  await she.tap('日历')
  expect(await she.text()).toContain('2045年9月17日')
  await goHome(she)
  await she.tap('备忘录')
  expect(await she.text()).toMatch(/2045\.09\.17\n自动保存/)
  await goHome(she)
  await she.tap('讯息')
  expect(await she.text()).not.toContain('408')
  await she.tap('小晴')
  expect(await she.lines()).toEqual(['上午10:00', '早'])
  await she.tap('查看小晴个人资料')
  expect(await she.text()).toContain('qing_0828')
  await she.tap('朋友圈')
  // 小满 follows directly on 小晴, so the moment that is not yet due is missing, and the placeholder
  // for her name has been filled in.
  expect(await she.text()).toMatch(/小晴的朋友圈\n小晴\n小满，走不走\n募捐\n一块两块都行\n已结束/)
})

test('the campus stands still meanwhile, and nothing of one phone is saved into the other', async () => {
  const she = await withTheSparePhone()
  // Leaves out the timeline and blanks the spare record, so that the rest can be compared as a
  // whole.
  const campusSide = ({ timeline, story, ...rest }: GameState) => ({ ...rest, story: { ...story, sparePhone: null } })
  const before = campusSide(await stateOf(she))
  await she.tap('备忘录')
  await she.type('笔记内容', '另一边的笔记')
  await goHome(she)
  await she.tap('讯息')
  await she.tap('小晴')
  // A full minute passes with the campus message nearly due, and it must not arrive.
  await she.wait(60_000)
  await reloadAndContinue(she)

  const game = await stateOf(she)
  expect(campusSide(game)).toEqual(before)
  expect(game.story.sparePhone).toMatchObject({ note: '另一边的笔记', contacts: [{ name: '小晴', unread: 0 }] })

  // Putting the phone down removes its record. The waiting message then comes within a second, and
  // the notebook shows the campus note again.
  await she.tap('放下')
  await she.waitFor('要不要一起去超市买点东西？', 1000)
  await she.tap('备忘录')
  expect(await she.text()).toContain('校园的笔记')
})
