/**
 * Takes every option on one tab of the map. She returns by the map to each checkpoint that she has, and plays each of
 * its options on to the next checkpoint or an ending. The checkpoints and choices that she finds there join the queue.
 */
import { expect, test } from 'vitest'
import type { WorldlineGraph } from '../../../src/progress/map/graph'
import { openGame, type Player, type Store } from '../../player'
import { leaveHerGame, walk } from '../../walk'
import { type Companion, companionOf, type Sight } from './companion'
import type { Detour } from './detours'

interface Expedition {
  tab: WorldlineGraph
  /** A store whose game has come along the main road through this tab. */
  mainRoad(): Promise<Store>
  /** Ways to what needs an earlier choice. From the end of their steps she plays on, to an ending or the next tab. */
  detours: Record<string, Detour>
}

/** Without a checkpoint she continues the stored game, which stands at a choice between two checkpoints. */
interface Outing {
  store: Store
  checkpoint?: string
  option?: string
}

export function exploreEveryOption({ tab, mainRoad, detours }: Expedition) {
  const fromTheMap: Outing[] = []
  const inBetween = new Map<string, Outing>()
  const [checkpoints, taken, lit] = [new Set<string>(), new Set<string>(), new Set<string>()]
  /** Each fault, and where she first came upon it. */
  const findings = new Map<string, string>()
  const openTheTab = (she: Player) => walk(she, ['再一次抉择', tab.label])

  /** One player's time in the story, and her look at the map afterwards. */
  async function visit(name: string, she: Player, play?: (companion: Companion) => Promise<unknown>) {
    const companion = companionOf(she, tab, (option) => {
      if (!inBetween.has(option)) inBetween.set(option, { store: new Map(she.store), option })
    })
    await play?.(companion).catch((error: Error) => companion.faults.push(error.message))
    await she.reload()
    const store = new Map(she.store)
    await openTheTab(she)
    for (const { id, loads } of await nodesOn(she)) {
      lit.add(id)
      if (!loads || checkpoints.has(id) || !tab.nodes.some((node) => node.id === id && node.kind === 'story')) continue
      checkpoints.add(id)
      fromTheMap.push({ store, checkpoint: id })
    }
    for (const fault of [...companion.faults, ...she.errors.splice(0)]) findings.set(fault, findings.get(fault) ?? name)
    await she.close()
  }

  async function goOut({ store, checkpoint, option }: Outing) {
    if (option && taken.has(option)) return
    if (option) taken.add(option)
    const she = await openGame({ store: new Map(store) })
    await visit(option ?? `${checkpoint}`, she, async ({ look, follow, playUntil }) => {
      if (checkpoint) await openTheTab(she)
      await (checkpoint ? load(she, checkpoint) : she.tap('继续上次游戏'))
      const start = checkpoint ?? (await look()).at
      const isAtTheNext = ({ at, isOnTheMap }: Sight) => at !== start && isOnTheMap
      if (checkpoint) expect(await she.text(), 'after a tap on its card').not.toContain('再一次抉择')

      const sight = await playUntil((sight) => isAtTheNext(sight) || sight.options.size > 0)
      const offered = isAtTheNext(sight) ? [] : [...sight.options.keys()]
      if (!option) return fromTheMap.push(...offered.map((option) => ({ store, checkpoint, option })))
      await follow(sight.options.get(option) ?? expect.unreachable(`${option} is gone:\n${await she.text()}`))
      await playUntil(isAtTheNext)
    })
  }

  test(`every option of ${tab.label} leads on, and every node of the map is lit`, async () => {
    await visit('the main road', await openGame({ store: await mainRoad() }))
    for (const [name, [begin, steps]] of Object.entries(detours)) {
      await visit(name, await begin(), async ({ follow, playUntil }) => {
        await follow(steps)
        await playUntil(({ isPastTheTab }) => isPastTheTab)
      })
    }
    const next = () => fromTheMap.shift() ?? [...inBetween.values()].find(({ option = '' }) => !taken.has(option))
    for (let outing = next(); outing; outing = next()) await goOut(outing)

    const dark = tab.nodes.flatMap(({ kind, id }) => ((kind === 'story' ? checkpoints : lit).has(id) ? [] : id))
    console.info(`${tab.label}: ${checkpoints.size} checkpoints, ${taken.size} options, ${lit.size} nodes lit`)
    expect.soft([...findings].map(([fault, where]) => `${where}: ${fault}`)).toEqual([])
    expect(dark, 'nodes that stay dark').toEqual([])
  })
}

const nodesOn = (she: Player) =>
  she.inPage(({ document }) =>
    [...document.querySelectorAll<HTMLElement>('[data-node]')].map((node) => ({
      id: node.dataset.node ?? '',
      loads: node.matches('button:not([disabled])'),
    })),
  )

/** By its id, for several cards share a title. */
async function load(she: Player, id: string) {
  await she.inPage(({ document }, id) => document.querySelector<HTMLElement>(`[data-node="${id}"]`)?.click(), id)
  await leaveHerGame(she)
}
