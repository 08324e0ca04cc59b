/** What the player needs of a page, whether it is simulated or stands in a browser. */
import { readFileSync } from 'node:fs'
import { SourceMap } from 'node:module'
import { join, relative, resolve } from 'node:path'
import type {} from '../../src/runtime/window'
import type { Senses, Target } from './senses'
import type { Time } from './time'

export type Store = Map<string, string>

export type PageWindow = Window & typeof globalThis & { senses: Senses; time: Time }

export interface PageOptions {
  /** What the browser's store holds at the start. */
  store?: Store
  /** Runs before the page's first script, to put a host there or take a feature away. Chromium gets it as text. */
  prepare?: (window: PageWindow) => void
  /** Another built page than the game's. */
  folder?: string
}

export interface Page {
  store: Store
  errors: string[]
  /** Runs a function in the page. It may be sent there as text, so it can use nothing but its arguments. */
  run<Result, Argument>(work: (window: PageWindow, argument: Argument) => Result, argument: Argument): Promise<Result>
  click(target: Target): Promise<void>
  fill(target: Target, text: string): Promise<void>
  press(key: string): Promise<void>
  scrollToEnd(): Promise<void>
  /** Lets time pass until `until` is on the screen, which is the answer, or else for `ms`. */
  pass(ms: number, until?: Until): Promise<boolean>
  reload(): Promise<void>
  close(): Promise<void>
}

export type Until = { shows: string | RegExp } | { offers: Target }

export const gameFolder = () => process.env.GAME_FOLDER ?? resolve('dist')

/** An error's text, with the places in the bundle turned back into places in the sources. */
export function describeError(error: unknown, folder: string): string {
  const text = error instanceof Error ? (error.stack ?? error.message) : String(error)
  return text.replace(/[^\s(]*game\.js:(\d+):(\d+)/g, (place, line, column) => {
    const found = sourceMap(folder)?.findEntry(line - 1, column - 1)
    if (!found || !('originalSource' in found) || !found.originalSource) return place
    return `${relative('.', resolve(folder, found.originalSource))}:${found.originalLine + 1}`
  })
}

const sourceMaps = new Map<string, SourceMap>()

function sourceMap(folder: string): SourceMap | undefined {
  try {
    const map = sourceMaps.get(folder) ?? new SourceMap(JSON.parse(readFileSync(join(folder, 'game.js.map'), 'utf8')))
    sourceMaps.set(folder, map)
    return map
  } catch {
    return undefined
  }
}
