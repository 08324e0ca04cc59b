/**
 * A player who knows no script, only what a person sees. She follows banners and badges, reads what is new, takes
 * the choices she is offered, and now and then looks into something else. With a seed she is repeatable.
 */
import type { GameState } from '../src/phone/records'
import { emptyHerBag } from './days/nights'
import { stateOf } from './her-game'
import { morningOf } from './main-road'
import type { Button, Player } from './player'
import { seededRandom } from './player/stand-ins'
import { type Company, isAnswer, type Step, walk } from './walk'

export interface Stretch extends Knowledge {
  /** She begins on its morning. */
  day: number
  /** Or wherever this leaves her. */
  from?(seed: number): Promise<Player>
  /** She has come through. */
  isOver(game: GameState): boolean
}

export interface Knowledge {
  /** What a reader would know by then: codes and names, by the label of the field that asks for them. */
  knows?: [field: RegExp, text: string][]
  /** Or what she does step by step, as soon as this is on the screen. */
  solves?: [shown: RegExp, steps: Step[]][]
  /** Buttons that a reader would see the point of, though nothing is lit on them. The first that is there counts. */
  heeds?: RegExp[]
  /** And those that she would know better than to tap. */
  shuns?: RegExp
}

export interface Walk {
  outcome: 'sent away' | 'came through'
  game: GameState
}

const LIT = /有新内容|条未读|有待处理|待通过|前往/
const UNFOLD = '展开全文'
const WAY_BACK = /^返回|^关闭$/
/** She does not give the game up. */
const OUT_OF_THE_GAME = /游戏主页|^返回主页$/

export const LAST_PAGE = /^你已被(请离学校|学生会清理)。\n已解锁结局/m

const CAN_NOT_PAY = /^余额不足$/m

/** Copying the game is slow, so she asks only now and then whether she is through. */
const ASKS_EVERY = 10
const MOST_MOVES = 10_000
const READS_MS = 2000
/** With nothing new on a page, she leaves it after this many looks. */
const LOOKS = 3

interface Temper {
  seed: number
  /** The share of her moves in which she does something that nothing has asked for. */
  curiosity: number
}

export async function walkCuriously(stretch: Stretch, temper: Temper): Promise<Walk> {
  const { day, from, isOver } = stretch
  const { seed } = temper
  const she = await (from?.(seed) ?? morningOf(day, { seed }))
  const { move, trouble } = curiously(she, stretch, temper)
  for (let moves = 0; moves < MOST_MOVES && she.errors.length === 0; moves++) {
    const isSentAway = LAST_PAGE.test(await she.text())
    const game = isSentAway || moves % ASKS_EVERY === 0 ? await stateOf(she) : undefined
    if (game && (isSentAway || isOver(game))) {
      await she.close()
      return { outcome: isSentAway ? 'sent away' : 'came through', game }
    }
    await move()
  }
  throw new Error(`Seed ${seed}: ${await trouble()}`)
}

/** Her moves, one at a time. */
export function curiously(
  she: Player,
  { knows = [], solves = [], heeds = [], shuns }: Knowledge,
  { seed, curiosity }: Temper,
  company?: Company,
) {
  const random = seededRandom(seed * 7919)
  const any = <Thing>(things: Thing[]) => things[Math.floor(random() * things.length)]
  const trail: string[] = []
  let looks = 0

  async function tap(button: Button) {
    trail.push(button.name)
    looks = 0
    await she.tap(button)
  }

  async function move() {
    let buttons: Button[] = []
    const within = (role: string) => buttons.filter(({ region }) => region.role.endsWith(role))
    const named = (pattern: RegExp) => buttons.filter(({ name }) => pattern.test(name))
    const strays = random() < curiosity
    if (strays && random() < 0.05) return reload()
    if (strays && random() < 0.1) return write()
    const screen = await she.text()
    if (CAN_NOT_PAY.test(screen)) return emptyHerBag(she)
    const [, solution] = solves.find(([shown]) => shown.test(screen)) ?? []
    if (solution) return walk(she, solution, company)
    await writeWhatSheKnows()
    buttons = (await she.buttons()).filter(({ name }) => !OUT_OF_THE_GAME.test(name) && !shuns?.test(name))
    const wanted = [
      strays ? buttons : [],
      ...heeds.map(named),
      within('dialog'),
      buttons.filter(isAnswer),
      named(/^(继续|继续对话|选好了|同意|确认并查看)$/),
      within('status').slice(0, 1),
      // She finishes reading a page before she follows the next badge.
      looks > 0 && !trail.includes(UNFOLD) ? buttons.filter(({ name }) => name === UNFOLD) : [],
      looks > 0 ? named(LIT).filter(({ region }) => region.role !== 'navigation') : [],
      looks > 1 ? named(LIT) : [],
      looks >= LOOKS ? named(WAY_BACK) : [],
    ]
    const button = any(wanted.find((some) => some.length > 0) ?? [])
    if (button) return tap(button)
    looks += 1
    await she.wait(READS_MS)
  }

  async function writeWhatSheKnows() {
    for (const field of knows.length > 0 ? await fieldsOf(she) : []) {
      const [, text] = knows.find(([label]) => label.test(field)) ?? []
      if (text) await she.type(field, text)
    }
  }

  async function reload() {
    trail.push('(reload)')
    await she.reload()
    await she.tap('继续上次游戏')
  }

  async function write() {
    const field = any(await fieldsOf(she))
    if (!field) return
    trail.push(`(writes in ${field})`)
    await she.type(field, '有人吗')
    await she.press('Enter')
  }

  async function trouble() {
    const what = she.errors.splice(0).join('\n') || 'She finds no way on.'
    return `${what}\n\nHer last moves: ${trail.slice(-25).join(' › ')}\n\nOn the screen:\n${await she.text()}`
  }

  return { move, trouble }
}

const fieldsOf = (she: Player) =>
  she.inPage(({ document, senses }) =>
    [...document.querySelectorAll('input:not([type]), input[type="text"], textarea')]
      .map((field) => field.getAttribute('aria-label') ?? '')
      .filter((label) => label && senses.findField(label)),
  )

/** Every line that stands twice in one chat: by its id, or on one day by its words, unless those are few. */
export function linesWrittenTwice({ messages }: Pick<GameState, 'messages'>): string[] {
  return Object.values(messages).flatMap((chat = []) => {
    const lines = chat
      .filter(({ type, text }) => type !== 'time' && text.length > 8)
      .map(({ name = '', text, gameDate }) => `${gameDate} ${name}：${text}`)
    const marks = [...chat.map(({ id }) => id), ...lines]
    const once = new Set(marks)
    return marks.filter((mark) => !once.delete(mark))
  })
}
