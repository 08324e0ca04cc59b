/** A saved game knows each row of a chat by its place, so rows that have once been released never move. */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { afterAll, expect, test, vi } from 'vitest'
import { PEOPLE } from '../../src/cast/people'
import { startSession } from '../../src/phone/session'
import { hashOf } from '../../src/runtime/numbers'
import { type Layout, placeAt } from '../../src/story/chat/place'
import type { Row } from '../../src/story/chat/rows'
import { freshGame } from '../../src/story/saving'

const RELEASED = join(import.meta.dirname, 'released-rows.json')

const ROWS_STAY = `These rows have moved or are gone, and an older game would show a line twice, or never.
- A line between two others goes into the script's \`inserts\`, with an id of its own.
- A line that is taken out leaves \`pause(0)\` in its place.
`
const NEVER_SAID = `These lines of an \`inserts\` would never be said.
- Their place is that of a row, counted from 0, or one past the last.
- No other row has their id.
`
const WRITE_THEM_DOWN = `new rows. Write them down, so that they stay where they are:
npx vitest run test/days/released-rows.test.ts -u
`

type Chat = Layout<object, string, string>

/** By the ids of its rows, in their order: a print of what each says, if anything. */
type Prints = Record<string, string>

const chats = vi.hoisted((): Chat[] => [])

vi.mock('../../src/story/chat/paced-chat', async (load) => {
  const engine = await load<typeof import('../../src/story/chat/paced-chat')>()
  const pacedChat = (chat: Parameters<typeof engine.pacedChat>[0]) => {
    chats.push(chat as Chat)
    return engine.pacedChat(chat)
  }
  return { ...engine, pacedChat }
})
afterAll(() => vi.doUnmock('../../src/story/chat/paced-chat'))

import.meta.glob('../../src/days/*/index.ts', { eager: true })

const printOf = ({ content }: Row<unknown, unknown>) =>
  content ? (hashOf(JSON.stringify(content)) % 36 ** 4).toString(36) : ''

/** Marks rows that come between others. */
const BEFORE = ', before row '

/** Marks the form that a script has late in a game, if it has two. */
const LATER = ', later'

/** A record that gives one answer to every question. */
const saying = (answer: 0 | 1) => new Proxy({}, { get: () => answer })

function printsOf(chat: Chat, name: string, happened: 0 | 1): [string, Prints][] {
  const { inserts = {}, rows: written = [], ...script } = chat.scripts[name] ?? {}
  const title = `${chat.prefix} ${name}${happened ? LATER : ''}`
  const added = Object.entries(inserts).map(([place, rows]): [string, Prints] => [
    `${title}${BEFORE}${place}`,
    Object.fromEntries(rows().map((row) => [row.id, printOf(row)])),
  ])
  const isAlwaysTheSame = typeof written !== 'function'
  if (happened && isAlwaysTheSame) return added
  const rows = isAlwaysTheSame ? written : written(saying(happened))
  const layout = { ...chat, scripts: { [name]: { ...script, rows } } }
  const own = rows.map((row, place) => [placeAt(layout, saying(0), name, place)?.id, printOf(row)])
  return [[title, Object.fromEntries(own)], ...added]
}

/** As they are in a new game, or in one in which everything has happened and everybody is gone. */
function scriptsWhen(happened: 0 | 1) {
  const game = freshGame()
  const gone = { date: game.system.date, cause: 'night-death' } as const
  if (happened) game.game.departedNpcs = Object.fromEntries(Object.keys(PEOPLE).map((who) => [who, gone]))
  startSession(game, { draw() {}, save() {} })
  return chats.flatMap((chat) => Object.keys(chat.scripts).flatMap((name) => printsOf(chat, name, happened)))
}

/** The first row that is gone, or says what was released in another place that no longer says it. */
function misplaced(released: Prints, today: Prints = {}): string[] {
  const [before, now] = [Object.keys(released), Object.keys(today)]
  const isGone = (id: string, place: number) => id !== now[place]
  const hasMoved = (id: string) => {
    const says = today[id]
    return says && says !== released[id] && before.some((from) => released[from] === says && today[from] !== says)
  }
  return [...before.filter(isGone), ...now.filter(hasMoved)].slice(0, 1)
}

/** The rows between others whose place is past the end of their script, or whose id another row has. */
function neverSaid(scripts: [string, Prints][]): string[] {
  const lengths = new Map(scripts.map(([title, rows]) => [title, Object.keys(rows).length]))
  const all = scripts.flatMap(([, rows]) => Object.keys(rows))
  return scripts.flatMap(([title, rows]) => {
    const [script = '', place = 0] = title.split(BEFORE)
    if (script === title) return []
    const isPastTheEnd = Number(place) > (lengths.get(script) ?? 0)
    return Object.keys(rows).filter((id) => isPastTheEnd || all.indexOf(id) !== all.lastIndexOf(id))
  })
}

const idsIn = (scripts: Record<string, Prints>) => [...new Set(Object.values(scripts).flatMap(Object.keys))]

test('every row that has been released stands in its place', async () => {
  const inANewGame = scriptsWhen(0)
  const today = Object.fromEntries([...inANewGame, ...scriptsWhen(1)])
  const file = readFileSync(RELEASED, 'utf8')
  const released: typeof today = JSON.parse(file)
  const misplacedRows = Object.entries(released).flatMap(([script, rows]) =>
    misplaced(rows, today[script] ?? today[script.replace(LATER, '')]),
  )
  expect(misplacedRows, ROWS_STAY).toEqual([])
  expect(neverSaid(inANewGame), NEVER_SAID).toEqual([])

  const known = idsIn(released)
  const newRows = idsIn(today).filter((id) => !known.includes(id))
  const current = newRows.length > 0 ? `${JSON.stringify({ ...released, ...today }, null, 2)}\n` : file
  await expect(current, `${newRows.join(', ')}: ${WRITE_THEM_DOWN}`).toMatchFileSnapshot(RELEASED)
})
