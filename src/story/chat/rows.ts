/** The words in which a chat's script is written. A row's id is its place, so rows never move once they have shipped. */
import type { ChatId } from '../../cast/chats'
import type { PersonId, Speaker } from '../../cast/people'
import type { MessageKind } from '../../phone/chats/kinds'
import type { MessageRecord } from '../../phone/chats/records'
import type { Choice, Value } from '../choices'

/** A part that falls to one girl or another, depending on who is still there. */
export type Role = () => PersonId

interface Details<Cue> {
  /** The story's time, to which the row sets the clock. */
  at?: string
  /** In place of the id made of script and row. */
  id?: string
  /** The wait after it, in place of one interval. */
  wait?: number
  /** Unless this holds the row is passed over. The others keep their places. */
  when?(): boolean
  /** What the segment does just before the row. */
  cue?: Cue
  /** An effect that needs no record. It is told the row's id. */
  does?(line: string): void
  /** Her line waits for a tap even when it follows her own. */
  forceTap?: true
  /** It is written although its speaker has departed. */
  echo?: true
}

export type Content = Pick<MessageRecord, 'type' | 'text' | 'src' | 'title' | 'asset' | 'nsRoof'>

export interface Row<Phase = never, Cue = never> extends Details<Cue> {
  who?: Speaker | Role
  /** What it writes into the chat, if anything. */
  content?: Content
  typing?: true
  /** The script goes on with another one. */
  jump?: Phase
}

export interface Script<Kept, Phase, Cue> {
  /** When it is not the usual one of its player. */
  chat?: ChatId
  rows?: Row<Phase, Cue>[] | ((record: Kept) => Row<Phase, Cue>[])
  /** Rows with ids of their own that come before a row, by its place; or, one past the last, before the end. */
  inserts?: Record<number, () => (Row<Phase, Cue> & { id: string })[]>
  /**
   * Where she must be for a row to come. `once-opened`: the first line comes anywhere, the others after she has opened
   * the chat. `then-in-chat`: the first comes anywhere, the others only while she reads the chat. `in-chat`: all do.
   */
  arrives?: 'anywhere' | 'once-opened' | 'then-in-chat' | 'in-chat'
  /** Nothing comes while a sheet is open. */
  undisturbed?: true
  /** A line that comes while she is elsewhere calls her with a banner, once. */
  announces?: true
  /** It begins with a line of hers that she has chosen in another chat, and the banner leads her after it. */
  leadsHerThere?: true
  /** So does the script itself wherever it waits for her, even if it has written nothing. */
  callsBack?: true
  /** When she comes back to the game, it goes on within one interval; if she is elsewhere, with one line that calls her. */
  remindsHer?: true
  /** She says only what she has planned before, and who runs through it need not send it line by line. */
  planned?: true
  /** The time of the rows that name none. Without it they bear the current time. */
  clock?: string | ((row: number, record: Kept) => string)
  /** A row of somebody who has departed is skipped at once, unless it is to cost its wait or the departed still write. */
  departed?: 'cost-a-wait' | 'still-write'
  /** Waits, each one interval unless given: before the first row, between rows, and after she has come to the chat. */
  lead?: number
  pace?: number
  resumesAfter?: number
  /** After the last row: she has to read the chat for this long before the script ends. */
  untilRead?: number | 'one interval'
  choice?: Choice<Phase, Cue>
  /** The choice comes with the last line, not one interval after it. */
  asksAtOnce?: true
  /** She answers in her own words; `next` then follows. */
  typed?: { label: string; placeholder?: string; maxLength: number }
  /** The id of the line that her answer writes. */
  answerId?: string
  /** At the end, once. */
  cue?: Cue
  value?: Value
  does?(): void
  next?: Phase
}

export type Scripts<Kept, Phase extends string, Cue extends string = never> = {
  [Name in Phase]?: Script<Kept, Phase, Cue>
}

const writes =
  (type: MessageKind) =>
  <Cue extends string = never>(who: Speaker | Role, text: string, details?: Details<Cue>): Row<never, Cue> => ({
    who,
    content: { type, text },
    ...details,
  })

export const line = writes('text')
export const recalled = writes('recalled')

export const system = <Cue extends string = never>(text: string, details?: Details<Cue>): Row<never, Cue> => ({
  content: { type: 'system', text },
  ...details,
})

export const picture = <Cue extends string = never>(
  who: Speaker,
  image: Omit<Content, 'type'>,
  details?: Details<Cue>,
): Row<never, Cue> => ({ who, content: { type: 'image', ...image }, ...details })

export const card = <Cue extends string = never>(
  who: Speaker,
  content: MessageKind | Content,
  details?: Details<Cue>,
): Row<never, Cue> => ({
  who,
  content: typeof content === 'string' ? { type: content, text: '' } : content,
  ...details,
})

export const mark = <Cue extends string>(cue: Cue, details?: Details<never>): Row<never, Cue> => ({
  wait: 0,
  ...details,
  cue,
})

export const typing = (who: PersonId | Role, ms: number): Row => ({ who, typing: true, wait: ms })

export const pause = (ms: number): Row => ({ wait: ms })

export const branch = <Phase extends string>(when: () => boolean, to: Phase): Row<Phase> => ({ when, jump: to })

export const speakerOf = ({ who }: Row<unknown, unknown>): Speaker | undefined =>
  typeof who === 'function' ? who() : who
