/** The story's answers to the phone, gathered from the segments. */
import type { Director } from '../phone/director'
import { stopLookingAside } from '../phone/navigation'
import { dropClueNotices } from '../phone/notebook/clues'
import type { GameState } from '../phone/records'
import { playing, state } from '../phone/session'
import { closeSheet } from '../phone/sheets'
import { silence } from '../phone/sounds'
import { hideToast } from '../phone/toast'
import { noteLastLine } from './chat/reading'
import { clearNoticesFor, ringNewNotice, standingNotices } from './notices'
import { ask, askThese, begun, onThisPhone, recordOf, type Segment, storyEndingOwner } from './segment'
import { outsideTheStory } from './title/outside'

export const storyDirector: Director = {
  settle,
  cover: () => (playing ? ask((voice, record) => voice.scene?.(record))[0] : outsideTheStory()),
  locked: () => playing && ask((voice, record) => voice.locked?.(record)).includes(true),
  composer: (chat) => ask((voice, record) => voice.composer?.(record, chat))[0],
  notice: () => standingNotices()[0],
  awaited: () => ask((voice, record) => voice.awaits?.(record)),
  standIn: (route) => ask((voice, record) => voice.standIn?.(record, route))[0],
  sealed: (app) => askThese(begun(), (voice, record) => voice.sealed?.(record, app)).includes(true),
  departed: () =>
    askThese(begun(), (voice, record) => voice.departed?.(record)).flatMap((people) =>
      people.flatMap((who) => who || []),
    ),
  detour(route) {
    let taken = false
    ask((voice, record) => {
      taken ||= voice.detour?.(record, route) === true
    })
    return taken
  },
  opened(route, from) {
    clearNoticesFor(route)
    ask((voice, record) => voice.opened?.(record, route, from))
  },
}

function settle() {
  if (!playing) return
  if (!storyEndingOwner()) beginSegments()
  ask((voice, record) => voice.settle?.(record))
  enterStoryEnding()
  noteLastLine()
  ringNewNotice()
}

function beginSegments() {
  for (const one of onThisPhone().reverse()) {
    if (one.key && recordOf(one) === undefined && one.starts?.())
      Object.assign(state.story, { [one.key]: one.begin?.() })
  }
}

const entered = new WeakMap<GameState, Segment>()

/** An ending takes the screen: whatever else was going on falls silent, once. */
export function enterStoryEnding() {
  const owner = storyEndingOwner()
  if (owner) dropClueNotices()
  if (!owner || entered.get(state) === owner) return
  entered.set(state, owner)
  delete state.story.pendingPlayerReply
  stopLookingAside()
  closeSheet()
  hideToast()
  silence()
}
