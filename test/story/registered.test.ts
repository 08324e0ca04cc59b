// @vitest-environment happy-dom
/** What the parts of the game tell of themselves as they are set up fits together. */
import '../../src/runtime/head/clock'
import '../../src/main'
import { afterAll, expect, test, vi } from 'vitest'
import { HOSPITAL_PHONE } from '../../src/days/hospital/record'
import { CAMPUS_PHONE } from '../../src/phone/device'
import { pageOf } from '../../src/phone/navigation'
import { TABS } from '../../src/progress/map/tabs'
import { titleOf } from '../../src/progress/map/titles'
import { type Checkpoint, checkpointOf, STORY_CHOICES } from '../../src/story/checkpoints'
import { asOver } from '../../src/story/newer-stretches'
import { segments } from '../../src/story/segment'

vi.hoisted(() => {
  // The game would play on after its window has gone.
  vi.useFakeTimers()
  // The newest Node has a `localStorage` of its own, and it is undefined.
  vi.stubGlobal('localStorage', sessionStorage)
})
afterAll(() => void vi.useRealTimers())

type Named = { id: string }

const nodes = TABS.flatMap((tab) => tab.nodes)
const cards = nodes.filter(({ kind }) => kind === 'story')

const idsOf = (all: readonly Named[]) => all.map(({ id }) => id)
const missingIn = (all: readonly Named[], ids: string[]) => ids.filter((id) => !idsOf(all).includes(id))

test('each checkpoint with a title has its card on the map, and each card its checkpoint', () => {
  const titled = STORY_CHOICES.filter(({ title }) => title)
  expect(missingIn(nodes, idsOf(titled)), 'checkpoints without a card in src/progress/map/tabs').toEqual([])
  expect(missingIn(STORY_CHOICES, idsOf(cards)), 'cards without a checkpoint').toEqual([])
})

test('where one answer has its bubble on the map, the others have theirs', () => {
  const bubbles = STORY_CHOICES.map(({ id, answers = [] }) => answers.map((answer) => `${id}-option-${answer.id}`))
  const drawn = bubbles.filter((ids) => missingIn(nodes, ids).length < ids.length)
  expect(missingIn(nodes, drawn.flat()), 'answers without a bubble in src/progress/map/tabs').toEqual([])
})

test('two moments never share an id', () => {
  const words = ({ title, answers }: Partial<Checkpoint> = {}) => JSON.stringify([title, answers])
  expect(idsOf(STORY_CHOICES.filter((one) => words(one) !== words(checkpointOf(one.id))))).toEqual([])
})

test('each node of the map has words, and a way leads to it from the first of its tab', () => {
  const wordless = nodes.filter((node) => !titleOf(node))
  expect(idsOf(wordless), 'nodes that name no checkpoint and no answer, and have no title').toEqual([])
  for (const { label, nodes } of TABS) {
    const [, ...others] = idsOf(nodes)
    const targets = nodes.flatMap(({ leadsTo }) => leadsTo)
    expect(missingIn(nodes, targets), `${label}: lines that lead to no node`).toEqual([])
    expect(
      others.filter((id) => !targets.includes(id)),
      `${label}: nodes to which no line leads`,
    ).toEqual([])
  }
})

/** No game has passed them without a record: they have been there from the first, and what follows reads it. */
const NEVER_MISSED = [
  ...['freeAction', 'dayTwoFreeAction', 'dayOneReport', 'dayTwoReport', 'dayThreeReport', 'dayThreeReview'],
  ...['dayFourGroup', 'motherCall', 'taxi', 'epilogueMall', 'dayZeroEnding', 'firstMorning'],
  ...['dayThreeReasoning', 'dayFourReasoning', 'dayFourDelegation'],
]

test('a stretch of the story that is new to a game saved further on counts as over there', () => {
  const comeBack = segments.filter((one) => one.starts && !asOver(one))
  expect(
    comeBack.map(({ shelf }) => shelf.key).filter((key) => !NEVER_MISSED.includes(key)),
    'these would play in games that are long past them: their last phase is to be called `done`',
  ).toEqual([])
})

test('each app opens a page', () => {
  const apps = [CAMPUS_PHONE, HOSPITAL_PHONE].flatMap((phone) => phone.apps)
  const empty = idsOf(apps.filter((app) => !pageOf(app.id))).filter((id) => id !== 'phone' && id !== 'unknown')
  expect(
    empty,
    'apps that say there is nothing in them: hand their page to `addPages`, under the id of the app',
  ).toEqual([])
})
