/** The story's answers to the phone, gathered from the segments. */
import type { Cover, Director } from '../phone/director'
import { stopLookingAside } from '../phone/navigation'
import { dropClueNotices } from '../phone/notebook/clues'
import type { GameState } from '../phone/records'
import { playing, state } from '../phone/session'
import { closeSheet } from '../phone/sheets'
import { silence } from '../phone/sounds'
import { hideToast } from '../phone/toast'
import { signal } from '../runtime/signal'
import { contain, tellOnce } from '../runtime/trouble'
import { hasSeenTheQuestion, noteLastLine } from './chat/reading'
import { clearNoticesFor, noticeOnTop, ringNewNotice } from './notices'
import { lostScene } from './scene/way-out'
import { type Answers, ask, askThese, beginSegments, running, type Segment, storyEndingOwner } from './segment'
import { outsideTheStory } from './title/title-menu'

/**
 * Puts the phone's questions to the story's segments. For a single thing, such as a cover,
 * composer or detour, the first answer counts; for yes-or-no questions such as `locked`, one true
 * among the answers is enough. `settle` is the working part: it lets segments begin and settle,
 * enters an ending if one has come up, and tells `settled` last. `enterStoryEnding` can also be
 * called directly, as a late death does, and remembers per game state which ending it has already
 * entered.
 */
export const storyDirector: Director = {
  settle: () => contain('the story', settle),
  cover: () => (playing ? ask(sceneOf)[0] : outsideTheStory()),
  interlude: () => (playing ? ask((asked, record) => asked.interlude?.(record))[0] : undefined),
  wayOut: () => lostScene.view,
  locked: () => playing && ask((asked, record) => asked.locked?.(record)).includes(true),
  composer: (chat) => ask((asked, record) => asked.composer?.(record, chat))[0],
  notice: noticeOnTop,
  wayOn: () => ask((asked, record) => asked.wayOn?.(record))[0],
  awaited: () => ask((asked, record) => asked.awaits?.(record)),
  standIn: (route) => ask((asked, record) => asked.standIn?.(record, route))[0],
  sealed: (app) => askThese(running(), (asked, record) => asked.sealed?.(record, app)).includes(true),
  detour(route) {
    let taken = false
    ask((asked, record) => {
      // Because of `||=`, segments after the one that took the route are not asked, so a detour
      // happens once even if two segments would take it.
      taken ||= asked.detour?.(record, route) === true
    })
    return taken
  },
  opened(route, from) {
    clearNoticesFor(route)
    if (hasSeenTheQuestion(from)) clearNoticesFor(from)
    ask((asked, record) => asked.opened?.(record, route, from))
  },
}

/** One that fails while it holds her still leaves her the way out. */
function sceneOf(asked: Answers<unknown>, record: unknown): Cover | undefined {
  try {
    return asked.scene?.(record)
  } catch (error) {
    tellOnce('a scene', error)
    // Only a segment that locks the phone gets the lost scene. Elsewhere a failed scene simply
    // gives no cover, and she can go on using the phone.
    return asked.locked?.(record) ? lostScene : undefined
  }
}

/** Told after every change of a running game, once all that follows at once has followed. */
export const settled = signal()

/**
 * The order matters. No segment begins while an ending has an owner, and the ending is looked for
 * again after the segments have settled, since settling may have brought one about.
 */
function settle() {
  if (!playing) return
  if (!storyEndingOwner()) beginSegments()
  ask((asked, record) => asked.settle?.(record))
  enterStoryEnding()
  noteLastLine()
  ringNewNotice()
  settled.tell()
}

/**
 * Keyed by the state object, so another game enters its ending afresh, and weak, so a state that
 * was dropped can be freed.
 */
const entered = new WeakMap<GameState, Segment>()

/** An ending takes the screen: whatever else was going on falls silent, once. */
export function enterStoryEnding() {
  const owner = storyEndingOwner()
  // Stands before the guard, so clue notices are dropped on every call while an ending lasts; the
  // rest happens once per owner.
  if (owner) dropClueNotices()
  if (!owner || entered.get(state) === owner) return
  // Noted before the clearing up, so a call that comes back here meanwhile returns at once.
  entered.set(state, owner)
  delete state.story.pendingPlayerReply
  stopLookingAside()
  closeSheet()
  hideToast()
  silence()
}
