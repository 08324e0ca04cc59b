/** What she can say, in chats and in scenes. Scripts are written with `choice` and `say`. */
import type { Answer } from '../phone/director'
import { withPlayerName } from '../phone/owner'
import { persist } from '../phone/session'
import { type Checkpoint, captureStoryNode } from './checkpoints'

/** `Phase` names the scripts and steps of a segment; `Cue` names what its code does when the script says so. */
export interface Option<Phase, Cue> {
  label: string
  next?: Phase
  cue?: Cue
  /** In a chat: she does it without writing it. */
  silent?: true
}

export interface Choice<Phase, Cue> {
  checkpoint?: Checkpoint
  options: Option<Phase, Cue>[]
}

export const say = <Phase extends string = never, Cue extends string = never>(
  label: string,
  then: Omit<Option<Phase, Cue>, 'label'> = {},
): Option<Phase, Cue> => ({ label, ...then })

export const choice = <Phase extends string = never, Cue extends string = never>(
  checkpoint: Checkpoint,
  options: Option<Phase, Cue>[],
): Choice<Phase, Cue> => ({ checkpoint, options })

/** The buttons of a choice. However fast she taps, its checkpoint is stored first. */
export function offer<Phase, Cue>(
  { checkpoint, options }: Choice<Phase, Cue>,
  take: (option: Option<Phase, Cue>, index: number) => void,
): Answer[] {
  return options.map((option, index) => ({
    label: withPlayerName(option.label),
    choose() {
      if (checkpoint) captureStoryNode(checkpoint.id)
      take(option, index)
      persist()
    },
  }))
}

export const checkpointsIn = (parts: ({ choice?: { checkpoint?: Checkpoint } } | undefined)[]) =>
  parts.flatMap((part) => part?.choice?.checkpoint ?? [])
