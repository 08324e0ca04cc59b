/** All that the phone asks the story. The phone never switches anything on: it draws these answers. */
import type { ComponentChildren } from 'preact'
import type { PersonId } from '../cast/people'
import type { Glyph } from './pieces/glyphs'
import type { Route, View } from './routes'
import type { Ringtone } from './sounds'

/** Something that takes the whole screen: a scene, a black page, the title menu. */
export interface Cover {
  /** When it changes, the old cover dissolves into the new one. */
  key: string
  view: ComponentChildren
  /** `cut` comes without a fade; `glass` leaves the page in sight, but out of reach. */
  manner?: 'cut' | 'glass'
  /** How long it takes to fade away, when that is longer than usual. */
  lingers?: number
  /** The answer to the back key. */
  back?(): void
  /** No banner lies over it. What has come meanwhile shows afterwards. */
  undisturbed?: true
}

/** Something that is no part of the story, and lies over all of it. Meanwhile the story stands still. */
export interface Interlude {
  view: ComponentChildren
  /** Whatever happens behind it is neither drawn nor heard. */
  opaque: boolean
}

/** For a notice that names whatever time the story's clock shows. */
export const BY_THE_CLOCK = 'by the clock'

export interface Notice {
  /** It rings once for each id, and again only after it has been cleared. */
  id: string
  kind: Ringtone
  /** The system speaks, not a person. */
  cold?: true
  icon?: Glyph
  avatar?: string
  /** The app that it comes from, when that is neither the messenger nor the school. */
  source?: string
  title: string
  text: string
  /** The time that it names, in place of "现在". */
  time?: string
  /** A tap opens it, and opening it by any way removes the notice. */
  target?: Route
  /** What a tap does when it is more than opening the target. */
  tap?(): void
  closeLabel?: string
  /** It has no ×, and stands again after a newer one has covered it. */
  insists?: true
  /** It calls her once. Afterwards only the dots on the way lead to its page. */
  passes?: true
  /** Takes it out of the record that it follows from. Without it, it stays away until the game is next continued. */
  clear?(): void
}

export interface Answer {
  /** Among the options of its choice. */
  id?: string | number
  label: string
  /** A deed, and no words of hers. */
  silent?: true
  /** Without it she sees the answer, but can't give it. */
  choose?(): void
  /** In a chat: small print under it. */
  note?: string
}

/** What stands at the foot of a chat. She never writes freely. */
export interface Composer {
  placeholder?: string
  /** Who is writing at the other end. */
  typing?: PersonId
  answers?: Answer[]
  /** The answers stay hidden until this moment, so that she reads the last line first. */
  answersAt?: number
  /** A line that leads her to another page. */
  guide?: { text: string; target: Route }
  /** A question that is answered in her own words. */
  typed?: {
    label: string
    placeholder?: string
    maxLength: number
    /** What she had typed when she last left it, and where that is kept. */
    draft: string
    keep(text: string): void
    send(text: string): void
  }
}

export interface Director {
  /** Runs before each drawing: the story's turn to let follow what must follow. */
  settle(): void
  cover(): Cover | undefined
  interlude(): Interlude | undefined
  /** What stands in the place of a cover or an interlude that can't be drawn. */
  wayOut(): ComponentChildren
  /** Whether she is held where she is. */
  locked(): boolean
  composer(chat: string): Composer | undefined
  notice(): Notice | undefined
  /** A button by which she goes on, whichever page is open. */
  wayOn(): ComponentChildren | undefined
  /** The pages where the story waits for her. Whatever leads there is lit. */
  awaited(): Route[]
  /** An app that is on the phone but does not open yet. */
  sealed(app: View): boolean
  /** What is drawn in place of a page. */
  standIn(route: Route): ComponentChildren | undefined
  /** True when the story has taken her wish to open a page and done something else. */
  detour(route: Route): boolean
  opened(route: Route, from: Route): void
}

export let director: Director

export function appointDirector(story: Director) {
  director = story
}
