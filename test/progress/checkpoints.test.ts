// @vitest-environment happy-dom
import '../../src/runtime/head/clock'
import '../../src/main'
import { expect, test } from 'vitest'
import { TABS } from '../../src/progress/map/tabs'
import { titleOf } from '../../src/progress/map/titles'
import { type Checkpoint, checkpointOf, STORY_CHOICES } from '../../src/story/checkpoints'

type Named = { id: string }

const nodes = TABS.flatMap((tab) => tab.nodes)
const cards = nodes.filter(({ kind }) => kind === 'story')

const idsOf = (all: readonly Named[]) => all.map(({ id }) => id)
const missingIn = (all: readonly Named[], ids: string[]) => ids.filter((id) => !idsOf(all).includes(id))

test('each checkpoint with a title has its card on the map, and each card its checkpoint', () => {
  const titled = STORY_CHOICES.filter(({ title }) => title)
  expect(missingIn(nodes, idsOf(titled)), 'checkpoints without a card').toEqual([])
  expect(missingIn(STORY_CHOICES, idsOf(cards)), 'cards without a checkpoint').toEqual([])
})

test('two moments never share an id', () => {
  const words = ({ title, answers }: Partial<Checkpoint> = {}) => JSON.stringify([title, answers])
  expect(idsOf(STORY_CHOICES.filter((one) => words(one) !== words(checkpointOf(one.id))))).toEqual([])
})

test('each node of the map has words, and leads on to others of its tab', () => {
  expect(idsOf(nodes.filter((node) => !titleOf(node))), 'nodes without words').toEqual([])
  for (const { label, nodes } of TABS) {
    const targets = nodes.flatMap(({ leadsTo }) => leadsTo)
    expect(missingIn(nodes, targets), label).toEqual([])
  }
})
