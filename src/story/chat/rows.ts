/** The words in which a chat's script is written. A row's id is its place, so rows never move once they have shipped. */
import type { ChatId } from '../../cast/chats'
import type { PersonId, Speaker } from '../../cast/people'
import type { MessageRecord } from '../../phone/chats/records'
import type { Choice } from '../choices'

interface Details<Cue> {
  /** The story's time, to which the row sets the clock. */
  at?: string
  /** In place of the id made of script and row. */
  id?: string
  /** The wait after it, in place of one interval. */
  wait?: number
  /** What the segment does just before the row. */
  cue?: Cue
  /** Her line waits for a tap even when it follows her own. */
  forceTap?: true
}

export type Content = Pick<MessageRecord, 'type' | 'text' | 'src' | 'title'>

export interface Row<Phase = never, Cue = never> extends Details<Cue> {
  who?: Speaker
  /** What it writes into the chat, if anything. */
  content?: Content
  typing?: true
  removes?: PersonId
  /** This row and those after it go to another chat. */
  chat?: ChatId
  branch?: { when(): boolean; to: Phase }
}

export interface Script<Record, Phase, Cue> {
  /** When it is not the usual one of its player. */
  chat?: ChatId
  rows?: Row<Phase, Cue>[] | ((record: Record) => Row<Phase, Cue>[])
  /**
   * Where she must be for a row to come. `once-opened`: the first comes anywhere, the others after she has opened the
   * chat. `in-chat`: only while she reads it. `undisturbed`: and not under a sheet.
   */
  arrives?: 'anywhere' | 'once-opened' | 'in-chat' | 'undisturbed'
  /** The time of the rows that name none. Without it they bear the current time. */
  clock?: string | ((row: number) => string)
  /** A row of somebody who has departed is skipped at once, unless it is to cost its wait or she still writes. */
  departed?: 'cost-a-wait' | 'still-write'
  /** Waits, each one interval unless given: before the first row, between rows, and after she has come to the chat. */
  lead?: number
  pace?: number
  resumesAfter?: number
  /** After the last row: she has to read the chat for this long before the script ends. */
  untilRead?: number
  choice?: Choice<Phase, Cue>
  /** The choice comes with the last line, not one interval after it. */
  asksAtOnce?: true
  /** She answers in her own words; `next` then follows. */
  typed?: { label: string; maxLength: number }
  /** The id of the line that her answer writes. */
  answerId?: string
  /** At the end, once. */
  cue?: Cue
  next?: Phase
}

export type Scripts<Record, Phase extends string, Cue extends string = never> = {
  [Name in Phase]?: Script<Record, Phase, Cue>
}

const writes =
  (type: string) =>
  <Cue extends string = never>(who: Speaker, text: string, details?: Details<Cue>): Row<never, Cue> => ({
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

/** `type` names one of the `messageRenderers`. */
export const card = <Cue extends string = never>(who: Speaker, type: string, details?: Details<Cue>) =>
  writes(type)(who, '', details)

export const removal = <Cue extends string = never>(who: PersonId, text: string, details?: Details<Cue>) => ({
  ...system(text, details),
  removes: who,
})

export const mark = <Cue extends string>(cue: Cue, details?: Details<never>): Row<never, Cue> => ({
  wait: 0,
  ...details,
  cue,
})

export const typing = (ms: number): Row => ({ typing: true, wait: ms })

export const pause = (ms: number): Row => ({ wait: ms })

export const handOver = (chat: ChatId): Row => ({ chat, wait: 0 })

export const branch = <Phase extends string>(when: () => boolean, to: Phase): Row<Phase> => ({
  branch: { when, to },
  wait: 0,
})
