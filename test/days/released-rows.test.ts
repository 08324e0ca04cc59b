/**
 * A saved game knows each row of a chat and each answer by its place, and the map its nodes by their ids. Once they have
 * been released, they stay.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { afterAll, expect, test, vi } from 'vitest'
import { PEOPLE } from '../../src/cast/people'
import { REPLY_TO_LINQING } from '../../src/days/zero/after-wall.script'
import { startSession } from '../../src/phone/session'
import { TABS } from '../../src/progress/map/tabs'
import { hashOf } from '../../src/runtime/numbers'
import { type Layout, placeAt } from '../../src/story/chat/place'
import { idOf, type Option } from '../../src/story/choices'
import { freshGame } from '../../src/story/saving'

const RELEASED = join(import.meta.dirname, 'released-rows.json')

const ALL_STAY = `These have moved or are gone. An older game would show a line twice or never, or take one answer for another.
- A line between two others goes into the script's \`inserts\`, with an id of its own.
- A line that is taken out leaves \`pause(0)\` in its place.
- A new answer comes after the others, and one that is taken out stays with \`when: () => false\`.
- A node of the map keeps its id, and so does its checkpoint: what she has reached is stored under it.
`
const NEVER_SAID = `These lines of an \`inserts\` would never be said.
- Their place is that of a row, counted from 0, or one past the last.
- No other row has their id.
`
const WRITE_THEM_DOWN = `These are new or have other words. If lines or answers have changed places, put them back.
Then write them down, so that they stay where they are: npx vitest run test/days/released -u
`

const WRITTEN_NOWHERE = `Chats and scenes lead on to these, but nobody has written them. The story would stop there.
- Write them beside the others.
- If other code takes over in a phase of that name, say so in TAKEN_OVER.
`

type Chat = Layout<object, string, string>
type Options = Option<unknown, unknown>[]
interface Part {
  choice?: { options: Options | ((record: object) => Options) }
  rows?: unknown
  next?: unknown
  cue?: unknown
  waitsForPanel?: true
}
interface Scene {
  id: string
  steps: Partial<Record<string, Part>>
}

/** By the ids of rows or answers, in their order: a print of what each says, if anything. */
type Prints = Record<string, string>

const { chats, scenes, files, noteTheFile } = vi.hoisted(() => {
  const files = new Map<string, string>()
  /** That of the segment which is just being made. Its words stand beside it. */
  function noteTheFile(whose: string, parts: object) {
    const [file = ''] = /src\/days\/[^:?]+/.exec(`${new Error().stack}`) ?? []
    for (const name of Object.keys(parts)) files.set(`${whose} ${name}`, `${file}, `)
  }
  return { chats: [] as Chat[], scenes: [] as Scene[], files, noteTheFile }
})

vi.mock('../../src/story/chat/paced-chat', async (load) => {
  const engine = await load<typeof import('../../src/story/chat/paced-chat')>()
  const pacedChat = (chat: Parameters<typeof engine.pacedChat>[0]) => {
    chats.push(chat as Chat)
    noteTheFile(chat.prefix, chat.scripts)
    return engine.pacedChat(chat)
  }
  return { ...engine, pacedChat }
})
vi.mock('../../src/story/scene/scene', async (load) => {
  const engine = await load<typeof import('../../src/story/scene/scene')>()
  const scene = (one: Parameters<typeof engine.scene>[0]) => {
    scenes.push(one as Scene)
    noteTheFile(one.id, one.steps)
    return engine.scene(one)
  }
  return { ...engine, scene }
})
afterAll(() => {
  vi.doUnmock('../../src/story/chat/paced-chat')
  vi.doUnmock('../../src/story/scene/scene')
})

import.meta.glob('../../src/days/*/index.ts', { eager: true })

const printOf = (words: unknown) => (words ? (hashOf(JSON.stringify(words)) % 36 ** 4).toString(36) : '')

/** Marks rows that come between others. */
const BEFORE = ', before row '

/** Marks the answers to a question. Only their ids must stay, not their order. */
const ANSWERS = ', answers'

const MAP = 'the map'

const locate = (title: string, id: string) => `${files.get(title.split(', ')[0] ?? '') ?? ''}${title}: ${id}`

/** Marks the form that a script has late in a game, if it has two. */
const LATER = ', later'

/** A record that gives one answer to every question. */
const saying = (answer: 0 | 1) => new Proxy({}, { get: () => answer })

function printsOf(chat: Chat, name: string, happened: 0 | 1): [string, Prints][] {
  const { inserts = {}, rows: written = [], ...script } = chat.scripts[name] ?? {}
  const title = `${chat.prefix} ${name}${happened ? LATER : ''}`
  const added = Object.entries(inserts).map(([place, rows]): [string, Prints] => [
    `${title}${BEFORE}${place}`,
    Object.fromEntries(rows().map(({ id, content }) => [id, printOf(content)])),
  ])
  const isAlwaysTheSame = typeof written !== 'function'
  if (happened && isAlwaysTheSame) return added
  const rows = isAlwaysTheSame ? written : written(saying(happened))
  const layout = { ...chat, scripts: { [name]: { ...script, rows } } }
  const own = rows.map((row, place) => [placeAt(layout, saying(0), name, place)?.id, printOf(row.content)])
  return [[title, Object.fromEntries(own)], ...added]
}

const optionsOf = ({ choice }: Part = {}) =>
  typeof choice?.options === 'function' ? choice.options(saying(0)) : (choice?.options ?? [])

function answersIn(whose: string, parts: Scene['steps']): [string, Prints][] {
  return Object.entries(parts).flatMap(([name, part]) => {
    if (!part?.choice) return []
    const prints = optionsOf(part).map((option, place) => [idOf(option, place), printOf(option.label)])
    return [[`${whose} ${name}${ANSWERS}`, Object.fromEntries(prints)]]
  })
}

const allAnswers = () => [
  ...chats.flatMap(({ prefix, scripts }) => answersIn(prefix, scripts)),
  ...scenes.flatMap(({ id, steps }) => answersIn(id, steps)),
  ...answersIn('aw', { reply: { choice: REPLY_TO_LINQING } }),
]

const nodesOfTheMap = () => Object.fromEntries(TABS.flatMap(({ nodes }) => nodes.map(({ id }) => [id, ''])))

/** As they are in a new game, or in one in which everything has happened and everybody is gone. */
function scriptsWhen(happened: 0 | 1) {
  const game = freshGame()
  const gone = { date: game.system.date, cause: 'night-death' } as const
  if (happened) game.game.departedNpcs = Object.fromEntries(Object.keys(PEOPLE).map((who) => [who, gone]))
  startSession(game, { draw() {}, save() {} })
  return chats.flatMap((chat) => Object.keys(chat.scripts).flatMap((name) => printsOf(chat, name, happened)))
}

/** The first row or answer that is gone, or says what was released in another place that no longer says it. */
function misplaced(title: string, released: Prints, today: Prints = {}): string[] {
  const [before, now] = [Object.keys(released), Object.keys(today)]
  const isKnownById = title === MAP || title.endsWith(ANSWERS)
  const isGone = (id: string, place: number) => (isKnownById ? !(id in today) : id !== now[place])
  const hasMoved = (id: string) => {
    const says = today[id]
    return says && says !== released[id] && before.some((from) => released[from] === says && today[from] !== says)
  }
  return [...before.filter(isGone), ...now.filter(hasMoved)].slice(0, 1).map((id) => locate(title, id))
}

/** The rows between others whose place is past the end of their script, or whose id another row has. */
function neverSaid(scripts: [string, Prints][]): string[] {
  const lengths = new Map(scripts.map(([title, rows]) => [title, Object.keys(rows).length]))
  const all = scripts.flatMap(([, rows]) => Object.keys(rows))
  return scripts.flatMap(([title, rows]) => {
    const [script = '', place = 0] = title.split(BEFORE)
    if (script === title) return []
    const isPastTheEnd = Number(place) > (lengths.get(script) ?? 0)
    const isLost = (id: string) => isPastTheEnd || all.indexOf(id) !== all.lastIndexOf(id)
    return Object.keys(rows).flatMap((id) => (isLost(id) ? locate(title, id) : []))
  })
}

const aLineEach = (scripts: object) =>
  `{\n${Object.entries(scripts)
    .map((script) => script.map((part) => JSON.stringify(part)).join(': '))
    .join(',\n')}\n}\n`

test('every row and every answer that has been released stands in its place', async () => {
  const inANewGame = scriptsWhen(0)
  const today = Object.fromEntries([...inANewGame, ...scriptsWhen(1), ...allAnswers(), [MAP, nodesOfTheMap()]])
  const file = readFileSync(RELEASED, 'utf8')
  const released: typeof today = JSON.parse(file)
  const moved = Object.entries(released).flatMap(([title, prints]) =>
    misplaced(title, prints, today[title] ?? today[title.replace(LATER, '')]),
  )
  expect(moved, ALL_STAY).toEqual([])
  expect(neverSaid(inANewGame), NEVER_SAID).toEqual([])

  const changed = Object.entries(today).flatMap(([title, prints]) =>
    Object.keys(prints).flatMap((id) => (prints[id] === released[title]?.[id] ? [] : locate(title, id))),
  )
  const current = aLineEach({ ...released, ...today })
  await expect(current, `${changed.join('\n')}\n${WRITE_THEM_DOWN}`).toMatchFileSnapshot(RELEASED)
})

/** Phases in which a chat or a scene leaves the story to other code. All may end in `done`. */
const TAKEN_OVER: Partial<Record<string, string[]>> = {
  hg: ['friend'],
  zero: ['cg', 'finished'],
  supermarket: ['minute'],
  bedtime: ['finished'],
  fm: ['door', 'common'],
  rd: ['cg'],
  post: ['friend', 'explore-wait'],
  'free-action': ['script'],
  'day2-midday': ['finish'],
  'day2-pickup': ['d2-solo-chat', 'd2-solo-yes', 'd2-solo-elevator'],
  'day3-fever-cg': ['black', 'free'],
  'day3-evening': ['cg'],
  'day3-evening-cg': ['report-wait'],
  'day3-night-cg': ['finished'],
  'day4-delegation-narration': ['ready'],
  'day4-counter': ['reasoning'],
  'd4-debate': ['cg'],
  'd4-after': ['cg'],
  'd4-lin-night': ['cg'],
  'd4-final': ['cg'],
  'day4-sleep-ending': ['sleep-choice', 'stay-message', 'blur', 'white-wait', 'end-black'],
  'epilogue-023-discharge': ['cg'],
  'hospital-epilogue-mall-cg': ['camera', 'years', 'ending-phone', 'ending'],
}

test('whatever a chat or a scene leads on to has been written', () => {
  startSession(freshGame(), { draw() {}, save() {} })
  const all: Scene[] = [...chats.map(({ prefix, scripts }) => ({ id: prefix, steps: scripts })), ...scenes]
  const nowhere = all.flatMap(({ id, steps }) => {
    const known = ['done', ...Object.keys(steps), ...(TAKEN_OVER[id] ?? [])]
    return Object.entries(steps).flatMap(([name, part]) => {
      const jumps = Array.isArray(part?.rows) ? part.rows.map(({ jump }) => jump) : []
      const targets = [part?.next, ...optionsOf(part).map(({ next }) => next), ...jumps]
      const isLost = (next: unknown) => typeof next === 'string' && !known.includes(next)
      return targets.filter(isLost).map((next) => locate(`${id} ${name}`, `${next}`))
    })
  })
  // A step of a scene that names no way on holds her for ever, unless a cue or a panel has one.
  const endless = scenes.flatMap(({ id, steps }) =>
    Object.entries(steps).flatMap(([name, step = {}]) => {
      const ways: Part[] = step.choice ? optionsOf(step) : [step]
      const leadOn = ways.every(({ next, cue, waitsForPanel }) => next ?? cue ?? waitsForPanel)
      return leadOn ? [] : locate(`${id} ${name}`, 'what follows')
    }),
  )
  expect([...nowhere, ...endless], WRITTEN_NOWHERE).toEqual([])
})
