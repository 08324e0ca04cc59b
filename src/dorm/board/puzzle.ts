/** A deduction is a table of steps, each with a judge that needs no screen. A wrong answer costs nothing. */
import type { Speaker } from '../../cast/people'

export interface PuzzleStep<Kept> {
  /** In the row of steps. */
  name: string
  /** What is wrong with her answer; nothing, when it is right. */
  judge(record: Kept): string | undefined
}

export interface ReasoningClue {
  id: string
  title: string
  source: string
  text: string
  /** What it does not prove. */
  note?: string
}

export type Pair<Who extends string = Speaker> = [Who, Who]

/** The same for the same pairs, in whatever order they were drawn. */
export const signatureOf = (pairs: readonly (readonly string[])[]) =>
  pairs
    .map((pair) => [...pair].sort().join('+'))
    .sort()
    .join('|')
