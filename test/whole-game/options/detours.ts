/** Ways off the main road, to what needs an earlier choice. */
import { storeAtTheEnd } from '../../main-road'
import { openGame, type Player } from '../../player'
import type { Step } from '../../walk'
import { THE_LAST_PAGE } from '../every-way'
import { WAYS, type Way } from '../ways-to-endings'

export type Detour = [begin: () => Promise<Player>, steps: readonly Step[]]

const atTheEnd = async () => openGame({ store: await storeAtTheEnd() })

const byTheMap = (card: Way['from']): Step[] => [(she) => she.reload(), '再一次抉择', ...card]

export const from = (card: Way['from'], ...steps: Step[]): Detour => [atTheEnd, [...byTheMap(card), ...steps]]

/** In the order of their table, for a way may begin at a card that the one before it has left. */
export const toThe = (...endings: Way['to'][]): Detour => [
  atTheEnd,
  WAYS.filter(({ to }) => endings.includes(to)).flatMap((way) => [
    ...byTheMap(way.from),
    ...way.steps,
    { until: THE_LAST_PAGE },
  ]),
]

/** The way through a board, on which she first tries every answer that stands beside the right one. */
export const fumbling = (board: readonly Step[]): Step[] =>
  board.flatMap((step): Step[] =>
    typeof step === 'string' || step instanceof RegExp ? [tryingAllBut(step), step] : [step],
  )

const tryingAllBut = (right: string | RegExp) => async (she: Player) => {
  const wrong = await she.inPage(({ senses }, right) => {
    const answer = senses.find(right)
    const others = [...(answer?.closest('.reason-options')?.children ?? [])].filter((other) => other !== answer)
    return senses.buttons().filter((button) => others.includes(senses.find(button) as Element))
  }, right)
  for (const answer of wrong) {
    await she.tap(answer)
    if ((await she.text()).includes('提交验证')) await she.tap('提交验证')
  }
}
