/** Starts the engine, once every segment has been added. */
import { appointDirector } from '../phone/director'
import { applyPermanentStorySettings, followOtherTabs, loadPreferences } from '../phone/preferences'
import { phone, redraw, startSession, state } from '../phone/session'
import { GameSettings } from '../phone/settings/settings'
import { drawPhone } from '../phone/shell'
import { toast } from '../phone/toast'
import { startArchive } from '../runtime/archive'
import { onFlush } from '../runtime/clock'
import { signal } from '../runtime/signal'
import { saveKey } from '../runtime/storage'
import { contain } from '../runtime/trouble'
import { resumeWhenSheIsBack, startBeat } from './beat'
import { listStoryChoices } from './checkpoints'
import { storyDirector } from './director'
import { mendTheTwins, save, saveBeforeLeaving, savedGame } from './saving'
import { inOneMoment } from './segment'
import { WayToTitle } from './title/way-to-title'

/** Told once, when the stored game has been read and the title menu stands. */
export const titleShown = signal()

/**
 * Settles first, so that what is drawn already includes whatever followed from the last change.
 * Before a game is being played, settling does nothing and only the drawing remains.
 */
function draw() {
  storyDirector.settle()
  inOneMoment(drawPhone)
}

/**
 * Runs when another tab has changed the preferences. The phone keeps a `silent` of its own, which
 * has to be copied from the state before redrawing.
 */
function takeOverSettings() {
  applyPermanentStorySettings(state)
  phone.system.silent = state.system.silent
  redraw()
}

/** Every start ends on the title menu. */
export function startStory() {
  startArchive(`${saveKey()}-choice-nodes`, toast)
  // Comes before `savedGame`, so that the game is read after the mending. Contained, so a failure
  // there doesn't keep the title menu from appearing.
  contain('a damaged save', mendTheTwins)
  const game = savedGame()
  loadPreferences()
  applyPermanentStorySettings(game)
  GameSettings.fill(WayToTitle)
  listStoryChoices()
  // The director has to be in place before the session starts and the first drawing asks it for a
  // cover.
  appointDirector(storyDirector)
  startSession(game, { draw, save })
  followOtherTabs(takeOverSettings)
  draw()
  onFlush(saveBeforeLeaving)
  startBeat()
  resumeWhenSheIsBack()
  titleShown.tell()
}
