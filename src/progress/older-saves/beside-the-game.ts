/** What earlier versions kept inside the save, and today's keeps beside it. It is looked for as the page starts. */
import { noteKey } from '../../phone/notebook/keeping'
import { state } from '../../phone/session'
import { readSetting, readSettings, writeSetting } from '../../runtime/settings'
import { saveKey } from '../../runtime/storage'
import { ENDINGS, type EndingId } from '../../story/endings/table.script'
import { initializeChapter } from '../../story/run'
import { continuableGame, STORY_VERSION } from '../../story/saving'
import { unlock } from '../endings/record'
import { deathId, lastEndingId } from '../endings/which'
import { older } from './older'

/** A save of a story that can't be brought up to date is put aside. Of it only her profile stays. */
export function keepAnUnknownSave() {
  const stored = state.story.version === STORY_VERSION && state.story.started ? {} : readSettings(saveKey())
  const { version } = older(Object(stored.story) as object)
  if (!stored.profile || [1, 2, STORY_VERSION].includes(Number(version))) return
  const key = `${saveKey()}-before-day1`
  if (readSetting(key) === null) writeSetting(key, JSON.stringify(stored))
  initializeChapter(state.profile)
}

export function takeOverHerNotes() {
  const { note } = older<object>(state.story.started || 'note' in state ? state : (continuableGame() ?? {}))
  if (typeof note === 'string' && readSetting(noteKey()) === null) writeSetting(noteKey(), note)
}

/** Before there was a gallery, only the map and the game itself knew of her endings. */
export function recordHerEndings() {
  const marks = readSettings(`${saveKey()}-worldline-discovery`)
  const { route, lateDayDeath } = state.story
  // A breakdown has no ending of its own. Only its last page gives it the commonest.
  const isBreakdown = String(lateDayDeath?.reason) === 'breakdown'
  const endings = [
    lastEndingId(state),
    String(route.view) === 'zero-death' && !isBreakdown && deathId(state),
    marks['death-day2-solo'] && '005',
    marks['death-day2-code'] && '003',
    (marks['020'] || marks['hidden-stay']) && '020',
    ...Object.keys(ENDINGS).filter((id) => marks[`death-${id}`]),
  ]
  for (const id of endings) if (id) unlock(id as EndingId, { notify: false })
}
