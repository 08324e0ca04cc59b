/**
 * A player who knows no script, only what a person sees. She follows banners and badges, reads what is new, takes
 * the choices she is offered, and now and then looks into something else. With a seed she is repeatable.
 */
import type { GameState } from '../src/phone/records'
import { type Button, openGame, type Player } from './player'
import { seededRandom } from './player/stand-ins'
import { startNewGame, stateOf } from './walks'

export interface Walk {
  outcome: 'sent away' | 'next morning'
  game: GameState
}

const LIT = /有新内容|条未读|有待处理|前往/
const UNFOLD = '展开全文'
const WAY_BACK = /^返回|^关闭$/
/** She does not give the game up. */
const OUT_OF_THE_GAME = /游戏主页/

const MOST_MOVES = 1500
const READS_MS = 2000
/** With nothing new on a page, she leaves it after this many looks. */
const LOOKS = 3

/** `curiosity` is the share of her moves in which she does something that nothing has asked for. */
export async function walkCuriously({ seed, curiosity }: { seed: number; curiosity: number }): Promise<Walk> {
  const random = seededRandom(seed * 7919)
  const any = <Thing>(things: Thing[]) => things[Math.floor(random() * things.length)]
  const trail: string[] = []
  const she = await openGame({ seed })
  let looks = 0

  async function tap(button: Button) {
    trail.push(button.name)
    looks = 0
    await she.tap(button)
  }

  async function move(buttons: Button[]) {
    const within = (role: string) => buttons.filter(({ region }) => region.role.endsWith(role))
    const named = (pattern: RegExp) => buttons.filter(({ name }) => pattern.test(name))
    const strays = random() < curiosity
    if (strays && random() < 0.05) return reload()
    if (strays && random() < 0.1) return write()
    const wanted = [
      strays ? buttons : [],
      within('dialog'),
      buttons.filter(({ region }) => region.label === '剧情回复'),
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

  await startNewGame(she)
  for (let moves = 0; moves < MOST_MOVES && she.errors.length === 0; moves++) {
    const buttons = await she.buttons()
    const outcome = await outcomeOf(she, buttons)
    if (outcome) {
      const game = await stateOf(she)
      await she.close()
      return { outcome, game }
    }
    await move(buttons.filter(({ name }) => !OUT_OF_THE_GAME.test(name)))
  }
  const trouble = she.errors.splice(0).join('\n') || 'She finds no way on.'
  throw new Error(
    `Seed ${seed}: ${trouble}\n\nHer last moves: ${trail.slice(-25).join(' › ')}\n\nOn the screen:\n${await she.text()}`,
  )
}

async function outcomeOf(she: Player, buttons: Button[]): Promise<Walk['outcome'] | undefined> {
  if (!buttons.some(({ name }) => name === '返回主页')) return
  const text = await she.text()
  if (text.includes('未完待续')) return 'next morning'
  if (text.includes('你已被请离学校。')) return 'sent away'
}

const fieldsOf = (she: Player) =>
  she.inPage(({ document, senses }) =>
    [...document.querySelectorAll('input:not([type]), textarea')]
      .map((field) => field.getAttribute('aria-label') ?? '')
      .filter((label) => label && senses.findField(label)),
  )

/** Every line that stands twice in one chat, by its id or by its words. */
export function linesWrittenTwice({ messages }: GameState): string[] {
  return Object.values(messages).flatMap((chat = []) => {
    const lines = chat.filter(({ type }) => type !== 'time').map(({ name = '', text }) => `${name}：${text}`)
    const marks = [...chat.map(({ id }) => id), ...lines]
    return marks.filter((mark, index) => marks.indexOf(mark) !== index)
  })
}
