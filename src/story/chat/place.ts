/** Where a record stands in its scripts, and what follows from that. Nothing here changes the game. */
import type { ChatId } from '../../cast/chats'
import type { PersonId } from '../../cast/people'
import { hasMessage } from '../../phone/chats/records'
import { hasDeparted } from '../../phone/departed'
import { messageSendDelay } from '../../phone/preferences'
import { sheet } from '../../phone/sheets'
import { cursorIn, type FieldNames } from '../cursor'
import { isReading } from './reading'
import { needsHerTap } from './replies'
import { type Row, type Script, type Scripts, speakerOf } from './rows'

type Naming<Kept, Phase> = (script: Phase, index: number, record: Kept) => string

export interface Layout<Kept, Phase extends string, Cue extends string> {
  /** With script and row it makes the id of a line, "zero-invitation-3", and its token, "zero:invitation:3". */
  prefix: string
  /** For what is named in another way. An answer bears the id of the row after the last; a decision, its script. */
  names?: Partial<Record<'line' | 'token' | 'answer' | 'decision', Naming<Kept, Phase>>>
  chat: ChatId | ((record: Kept) => ChatId)
  scripts: Scripts<Kept, Phase, Cue>
  /** What holds for each script that doesn't say otherwise. */
  usually?: Script<Kept, Phase, Cue>
  fields?: FieldNames<Kept>
  /** For a record without a phase: the script that runs now. */
  running?(record: Kept): Phase | undefined
}

export interface Place<Kept, Phase, Cue> {
  record: Kept
  cursor: ReturnType<typeof cursorIn<object, Phase>>
  name: Phase
  script: Script<Kept, Phase, Cue>
  rows: Row<Phase, Cue>[]
  index: number
  /** What comes next. Nothing, at the script's end. */
  row?: Row<Phase, Cue>
  /** The row is one of the script's inserts, and the index stays where it is. */
  inserted: boolean
  chat: ChatId
  id: string
  token: string
}

/** For questions that don't look into the record. */
export type AnyPlace = Omit<Place<never, unknown, unknown>, 'record' | 'cursor'> & { cursor: { isRead(): boolean } }

/** A row of a script, whether or not the record stands there. */
export function placeAt<Kept extends object, Phase extends string, Cue extends string>(
  { prefix, names, scripts, usually, fields, chat: usualChat }: Layout<Kept, Phase, Cue>,
  record: Kept,
  name: Phase | undefined,
  step: number,
): Place<Kept, Phase, Cue> | undefined {
  if (name === undefined || !Object.keys(scripts).includes(name)) return
  const script: Script<Kept, Phase, Cue> = { ...usually, ...scripts[name] }
  const rows = typeof script.rows === 'function' ? script.rows(record) : (script.rows ?? [])
  // One step past the end marks a script that has ended; one that leads on would have been left by now.
  if (step > rows.length && !(script.next ?? script.choice?.options.every(({ next }) => next))) return
  const index = Math.min(step, rows.length)
  const chat = script.chat ?? (typeof usualChat === 'function' ? usualChat(record) : usualChat)
  const insert = script.inserts?.[index]?.().find((row) => !hasMessage(chat, row.id) && !isPassedOver(row, script))
  const row = insert ?? rows[index]
  const id = row?.id ?? names?.line?.(name, index, record) ?? `${prefix}-${name}-${index}`
  const token = insert?.id ?? names?.token?.(name, index, record) ?? `${prefix}:${name}:${index}`
  const cursor = cursorIn<Kept, Phase>(record, fields)
  return { record, cursor, name, script, rows, index, row, inserted: !!insert, chat, id, token }
}

export const paceOf = ({ script }: AnyPlace) => script.pace ?? messageSendDelay()

export const untilReadOf = ({ script: { untilRead } }: AnyPlace) =>
  untilRead === 'one interval' ? messageSendDelay() : untilRead

export const isAsking = ({ row, script }: AnyPlace) => !row && !!(script.choice ?? script.typed)

export function isPassedOver(row: Row<unknown, unknown>, { departed }: { departed?: string }): boolean {
  if (row.when?.() === false) return true
  const who = speakerOf(row)
  return !row.echo && departed !== 'still-write' && who !== undefined && who !== 'me' && hasDeparted(who)
}

/** Whether a line of the script stands in the chat, or would if its speaker had not left since. */
const hasBegun = ({ rows, index, script }: AnyPlace) =>
  rows.slice(0, index).some((row) => row.content && !isPassedOver(row, script))

/** Whether it can't go on until she comes to its chat. */
export function waitsForHer(place: AnyPlace): boolean {
  const { cursor, script, row, chat } = place
  if (script.arrives === 'in-chat' || (!row && script.untilRead !== undefined)) return !isReading(chat)
  if (script.arrives === 'then-in-chat') return hasBegun(place) && !isReading(chat)
  return script.arrives === 'once-opened' && hasBegun(place) && !cursor.isRead()
}

export const isHeldUp = (place: AnyPlace) => waitsForHer(place) || (!!place.script.undisturbed && !!sheet)

export const waitsForHerTap = ({ row, chat, token }: AnyPlace) =>
  row?.who === 'me' && !!row.content && needsHerTap(chat, token, row)

/** The wait is the usual one, and none that the script has asked for. */
export const isPlainWait = ({ rows, index }: AnyPlace) => rows[index - 1]?.wait === undefined

/** Somebody is typing, or nobody says a word. */
const isSilence = (row?: Row<unknown, unknown>) => !!row?.wait && !row.content && !row.cue

const onlyKeepsItsPlace = ({ wait, ...rest }: Row<unknown, unknown>) => wait === 0 && Object.keys(rest).length === 0

/** Where something happens next: past skipped rows, and into the next script. A silence is never cut short. */
export function placeAhead<Kept extends object, Phase extends string, Cue extends string>(
  layout: Layout<Kept, Phase, Cue>,
  from: Place<Kept, Phase, Cue> | undefined,
): Place<Kept, Phase, Cue> | undefined {
  const ended = new Set<Phase>()
  let place = from && !isSilence(from.rows[from.index - 1]) && !isHeldUp(from) ? from : undefined
  while (place && place.chat === from?.chat) {
    const { record, name, script, index, row } = place
    if (row ? !isPassedOver(row, script) && !onlyKeepsItsPlace(row) : isAsking(place)) return place
    if (!row && (script.cue || script.does || ended.has(name))) return
    if (!row) ended.add(name)
    place = row ? placeAt(layout, record, name, index + 1) : placeAt(layout, record, script.next, 0)
  }
}

/** The typing row just played shows until the next row has come. */
export function typistOf({ rows, index, script }: AnyPlace): PersonId | undefined {
  const row = rows[index - 1]
  const who = row?.typing && !isPassedOver(row, script) ? speakerOf(row) : undefined
  return who === 'me' ? undefined : who
}
