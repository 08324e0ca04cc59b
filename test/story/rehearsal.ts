/** Plays made-up scripts and scenes in the real game, for the engine's options that day zero doesn't use. */
import { join } from 'node:path'
import type { Segment } from '../../src/story/segment'
import { startNewGame } from '../her-game'
import { openGame } from '../player'
import { buildPage } from '../player/build'
import { gameFolder } from '../player/page'
import type { Engine } from './rehearsal-game'

export interface Rehearsal {
  phase: string
  step: number
  due?: number | null
  remaining?: number
  cues: string[]
  script?: string
  index?: number
  decisions?: Record<string, number>
}

declare module '../../src/phone/records' {
  interface Story {
    rehearsal?: Rehearsal
    secondRehearsal?: Rehearsal
  }
}

const folder = join(gameFolder(), `../rehearsal-${process.pid}`)
await buildPage(folder, { entry: join(import.meta.dirname, 'rehearsal-game.ts') })

/** Its record begins in the phase "first". */
export const BEGINS = { starts: () => true, defaults: { phase: 'first', step: 0, cues: [] } as Rehearsal }

/** Notes every cue in the record. */
export const NOTE_CUES = new Proxy({}, { get: (_, cue: string) => (record: Rehearsal) => record.cues.push(cue) })

export async function rehearse(segments: (engine: Engine) => Segment[]) {
  const she = await openGame({ folder, prepare: (window) => Object.assign(window, { rehearse: segments }) })
  await startNewGame(she)
  return she
}
