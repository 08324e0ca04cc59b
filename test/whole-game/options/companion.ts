/** Goes along with one player: reads over her shoulder, notes the options before her, and helps her on. */
import type { GameState } from '../../../src/phone/records'
import type { WorldlineGraph } from '../../../src/progress/map/graph'
import { TABS } from '../../../src/progress/map/tabs'
import { BEAT_MS } from '../../../src/story/beat'
import { curiously, LAST_PAGE } from '../../curious-player'
import { stateOf } from '../../her-game'
import type { Player } from '../../player'
import { type Step, walk } from '../../walk'
import { answersBefore, optionsBefore } from './forks'
import { KNOWLEDGE } from './knowledge'
import { faultsOf } from './proofreading'

export interface Sight {
  /** The last checkpoint that the game has stored. */
  at: string
  /**
   * False while `at` is empty, or names a checkpoint that is a story node on none of the tabs.
   */
  isOnTheMap: boolean
  /**
   * Goes by the order of TABS, so that order has to follow the story.
   */
  isPastTheTab: boolean
  hasEnded: boolean
  /**
   * Keyed by checkpoint and name, so the same words at two checkpoints count as two options.
   */
  options: Map<string, Step[]>
}

export type Companion = ReturnType<typeof companionOf>

/** Between two checkpoints. */
const MOST_MOVES = 800

/**
 * After ending 023 the epilogue in the mall has to be done; otherwise the hidden ending or the
 * confirmed call from her mother is enough. Without a sleep it is false.
 */
function hasWoken({ story: { dayFourSleep: sleep } }: GameState) {
  if (sleep?.endingId === '023') return sleep.phone?.epilogueMall?.phase === 'done'
  return sleep?.phase === 'hidden-ending' || sleep?.phone?.motherCall?.endingConfirmed === true
}

export function companionOf(she: Player, tab: WorldlineGraph, offered: (option: string) => void) {
  const company = { looks: async () => void (await look()) }
  // One player for each day's knowledge. They share `company`, as `follow` does, so looks from all
  // of them update the same `last`.
  const wits = KNOWLEDGE.map((knowledge) => curiously(she, knowledge, { seed: 1, curiosity: 0 }, company))
  const faults: string[] = []
  let last: { screen: string; game: GameState; sight: Sight } | undefined

  // Before the first look she counts as being on day 0; any day after the fifth uses the sixth
  // entry.
  const witsOfTheDay = () => wits[Math.min(last?.game.game.day ?? 0, 5)] as (typeof wits)[number]
  const screenNow = async () => [await she.text(), ...(await she.buttons()).map(({ name }) => name)].join('\n')

  async function look(): Promise<Sight> {
    await she.wait(BEAT_MS)
    // On an unchanged screen the last sight still stands, so its faults and options are not
    // reported again.
    if (last?.screen === (await screenNow())) return last.sight
    // A choice that has only just come up is stored with the next beat.
    if ((await answersBefore(she)).length > 1) await she.wait(BEAT_MS)
    const [screen, game] = [await screenNow(), await stateOf(she)]
    faults.push(...faultsOf(screen, game, last?.game))

    const at = game.timeline?.position.nodeId ?? ''
    const itsTab = TABS.find(({ nodes }) => nodes.some(({ kind, id }) => kind === 'story' && id === at))
    // With the map open, or the story on another tab, options are not collected. A checkpoint that
    // is on no tab does not count as elsewhere.
    const isElsewhere = screen.startsWith('再一次抉择') || (itsTab && itsTab !== tab)
    const before = isElsewhere ? [] : await optionsBefore(she, game.game)
    const sight = {
      at,
      isOnTheMap: itsTab !== undefined,
      isPastTheTab: itsTab !== undefined && TABS.indexOf(itsTab) > TABS.indexOf(tab),
      hasEnded: hasWoken(game) || LAST_PAGE.test(screen),
      options: new Map(before.map(([name, steps]) => [`${at} › ${name}`, steps])),
    }
    // An option is taken from the stored game, and a save may still be waiting.
    if (before.length > 0) await she.inPage((window) => window.AndroidGameRuntime.flush())
    // Comes after the flush, because the listener may copy her store at this very moment.
    for (const option of sight.options.keys()) offered(option)
    last = { screen, game, sight }
    return sight
  }

  // Looks before each move, and also returns at an ending that `isThere` does not accept, so
  // callers must reckon with either.
  async function playUntil(isThere: (sight: Sight) => boolean): Promise<Sight> {
    for (let moves = 0; moves < MOST_MOVES && she.errors.length === 0; moves++) {
      const before = last?.sight.at
      const sight = await look()
      // The limit holds for one stretch: a new checkpoint gives her the full 800 moves again.
      if (sight.at !== before) moves = 0
      if (sight.hasEnded || isThere(sight)) return sight
      await witsOfTheDay().move()
    }
    // Reached when the moves run out, and also as soon as the page has reported an error.
    throw new Error(await witsOfTheDay().trouble())
  }

  const follow = (steps: readonly Step[]) => walk(she, steps, company)

  return { faults, look, follow, playUntil }
}
