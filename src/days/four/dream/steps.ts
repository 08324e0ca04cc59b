/** The two kinds of scene that the last night and the morning in hospital are written in. */
import { type Option, say } from '../../../story/choices'
import { type CgDialogueRow, type Picture, type Step, type Steps, speaks } from '../../../story/scene/steps'
import { checkpointIdOf, dreamNode } from './endings'
import type { DreamEndingRecord, DreamKey } from './record'

export type DreamCue = 'moves-on' | 'answers' | 'offers-to-stay' | 'asks-linqing-along'
export type DreamScenes = Steps<DreamKey, DreamCue, DreamEndingRecord>
export type Rows = (string | CgDialogueRow)[]

type DreamScene = Step<DreamKey, DreamCue, DreamEndingRecord>
type Answer = Option<DreamKey, DreamCue>
type ByEnding<Thing> = Thing | ((dream: DreamEndingRecord) => Thing)
type Setting = Pick<DreamScene, 'look'> & { picture?: Picture }

export const me = (text: string) => speaks('me', text)

/** It opens with the answer that has led to it, if one has. */
export const told = (setting: Setting, rows: ByEnding<Rows>, next: ByEnding<DreamKey>): DreamScene => ({
  ...setting,
  rows: (dream) => [...(dream.reply ? [me(dream.reply)] : []), ...(typeof rows === 'function' ? rows(dream) : rows)],
  next,
  cue: 'moves-on',
})

export const asked = (setting: Setting, options: ByEnding<Answer[]>): DreamScene => ({
  ...setting,
  choice: { options, checkpoint: (dream) => dreamNode(checkpointIdOf(dream)) },
})

export const answer = (label: string, next: DreamKey): Answer => say(label, { next, cue: 'answers', value: label })

/** An answer that the next scene does not open with. */
export const deed = (label: string, next: DreamKey): Answer => say(label, { next, cue: 'moves-on' })
