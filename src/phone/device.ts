/** A phone as a thing: its apps, and where in the game its record is kept. */
import { CAMPUS_CONFIG } from './config'
import { type Notebook, personalNotebook } from './notebook/keeping'
import type { Glyph } from './pieces/glyphs'
import type { Tone } from './pieces/tile'
import type { GameState, PhoneRecord } from './records'
import type { View } from './routes'

export interface AppEntry {
  id: View
  name: string
  icon: Glyph
  tone: Tone
  /** Either holds until the id is among the game's `unlockedApps`. */
  visible?: false
  locked?: true
  /** For an app that comes and goes with the story: whether it is on the phone now, and whether it is greyed out. */
  shown?(): boolean
  disabled?(): boolean
  /** Why it has nothing more for her. Its tile then bears a lock. */
  closed?(): string | undefined
  /** The words for a dot on its tile. */
  news?(): string | undefined
  /** Something is under way in it, and its glyph sways. */
  moving?(): boolean
  /** The page that it opens, when that is not always its own. */
  opens?(): View
}

export interface Device {
  id: string
  /** Its record, for as long as this phone is in her hand. */
  recordIn(game: GameState): PhoneRecord | undefined
  apps: readonly AppEntry[]
  homeLayout: readonly View[]
  dock: readonly View[]
  notebook: Notebook
  /** The class that gives its frame another look. */
  theme?: string
  /** It counts the days of the new rules. */
  countsDays?: true
  /** Its status bar tells the date before the time. */
  tellsTheDate?: true
  /** Escape leads one page back, and not to the home screen. */
  escapesStepwise?: true
  /** A continued game opens on a profile or its moments too, and not on the page before them. */
  resumesInPlace?: true
  /** Where its apps put a thing in other words than the usual ones. */
  wording?: Partial<Record<'noOrders' | 'noExpenses' | 'noteIsKept', string>>
}

export const CAMPUS_PHONE: Device = {
  id: 'campus',
  recordIn: (game) => game,
  apps: CAMPUS_CONFIG.apps,
  homeLayout: CAMPUS_CONFIG.homeLayout,
  dock: CAMPUS_CONFIG.dock,
  notebook: personalNotebook,
  countsDays: true,
}
