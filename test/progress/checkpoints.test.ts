// @vitest-environment happy-dom
import '../../src/runtime/head/clock'
import '../../src/main'
import { expect, test } from 'vitest'
import { TABS } from '../../src/progress/map/tabs'
import { titleOf } from '../../src/progress/map/titles'
import { STORY_CHOICES } from '../../src/story/checkpoints'

const nodes = TABS.flatMap((tab) => tab.nodes)

test('each checkpoint with a title has its card on the map, and each card its checkpoint', () => {
  const cards = nodes.filter(({ kind }) => kind === 'story')
  const without = (ids: string[], others: { id: string }[]) => ids.filter((id) => !others.some((one) => one.id === id))
  const titled = STORY_CHOICES.filter(({ title }) => title)
  expect(
    without(
      titled.map(({ id }) => id),
      nodes,
    ),
    'checkpoints without a card',
  ).toEqual([])
  expect(
    without(
      cards.map(({ id }) => id),
      STORY_CHOICES,
    ),
    'cards without a checkpoint',
  ).toEqual([])
})

test('each node of the map has words, and leads on to others of its tab', () => {
  expect(
    nodes.filter((node) => !titleOf(node)).map(({ id }) => id),
    'without words',
  ).toEqual([])
  for (const { label, nodes } of TABS) {
    const ids = nodes.map(({ id }) => id)
    expect(
      nodes.flatMap(({ leadsTo }) => leadsTo).filter((id) => !ids.includes(id)),
      label,
    ).toEqual([])
  }
})
