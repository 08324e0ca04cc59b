/** What she can say, in chats and in scenes. Scripts are written with `choice` and `say`. */

import { sheDecides } from '../phone/deciding'
import type { Answer } from '../phone/director'
import { withPlayerName } from '../phone/owner'
import { persist } from '../phone/session'
import { signal } from '../runtime/signal'
import { type Checkpoint, captureStoryNode } from './checkpoints'

/** `Phase` names the scripts and steps of a segment; `Cue` names what its code does when the script says so. */
export interface Option<Phase, Cue> {
  label: string
  /** How the button reads in this game, where that depends on what has happened. The map keeps to the label. */
  reads?(): string
  /** In a chat: what she writes, when it is not the label. */
  text?: string
  /** She does it, and neither says nor writes it. */
  silent?: true
  /** In a chat: she is asked for words of her own, and has not chosen until she sends them. */
  inHerWords?: true
  /** Unless this holds it is not offered. The others keep their numbers. */
  when?(): boolean
  /** Unless this holds she only sees that there would have been something to say. */
  requires?(): boolean
  /** What she is then told that she lacks. */
  lacking?: string
  next?: Phase
  cue?: Cue
  /** What is noted among the record's decisions, when that is not its number. */
  id?: string
  /** Handed to the cue. */
  value?: Value
  /** An effect that needs no record, such as a change of trust. */
  does?(): void
}

export type Value = string | number

/** What a segment does at the cues of its script. A script without cues needs no `on`. */
export type Cues<Kept, Cue extends string> = { on?: Handlers<Kept, Cue> } & ([Cue] extends [never]
  ? unknown
  : { on: object })

type Handlers<Kept, Cue extends string> = { [Name in Cue]: (record: Kept, value?: Value) => void }

export interface Choice<Phase, Cue> {
  checkpoint?: Checkpoint
  /** Its key among the record's decisions, when that is not the name of its script. */
  decision?: string
  options: Option<Phase, Cue>[]
}

const WITHHELD = '？？？'

export const say = <Phase extends string = never, Cue extends string = never>(
  label: string,
  then: Omit<Option<Phase, Cue>, 'label'> = {},
): Option<Phase, Cue> => ({ label, ...then })

export const choice = <Phase extends string = never, Cue extends string = never>(
  checkpoint: Checkpoint,
  options: Option<Phase, Cue>[],
): Choice<Phase, Cue> => ({ checkpoint, options })

export const idOf = <Phase, Cue>(option: Option<Phase, Cue>, index: number): Value => option.id ?? index

/** Told of each option that she takes, before anything follows from it. */
export const answered = signal<Value>()

/** The buttons of a choice. However fast she taps, its checkpoint is stored first. */
export function offer<Phase, Cue>(
  { checkpoint, options }: Choice<Phase, Cue>,
  take: (option: Option<Phase, Cue>, index: number) => void,
): Answer[] {
  const answers = options.flatMap((option, index): Answer | [] => {
    if (option.when?.() === false) return []
    if (option.requires?.() === false) return { label: WITHHELD, note: option.lacking }
    const id = idOf(option, index)
    return {
      id,
      label: withPlayerName(option.reads?.() ?? option.label),
      silent: option.silent,
      choose() {
        if (answers.length > 1) sheDecides('an answer')
        if (checkpoint) captureStoryNode(checkpoint.id)
        answered.tell(id)
        take(option, index)
        persist()
      },
    }
  })
  return answers
}

type Varying = (record: never) => unknown
interface Asking {
  choice?: { checkpoint?: Checkpoint | Varying; decision?: string; options: Option<unknown, unknown>[] | Varying }
}

/** Those of scripts or steps that are the same in every game. `noted` is the field in which the record keeps her answers. */
export const checkpointsIn = (parts: Partial<Record<string, Asking>>, noted: PropertyKey = 'decisions'): Checkpoint[] =>
  Object.entries(parts).flatMap(([name, { choice } = {}]) => {
    if (typeof choice?.checkpoint !== 'object') return []
    const { checkpoint, options, decision = name } = choice
    return {
      ...checkpoint,
      answers:
        typeof options === 'object' ? options.map((one, index) => ({ id: idOf(one, index), label: one.label })) : [],
      answered: (record) => Object(Object(record)[noted])[decision],
    }
  })
