/*
 * Ties the map to the story's signals. Whenever the story settles, what the current game has
 * passed is marked, so the map can show it later without that game.
 */
import { state } from '../../phone/session'
import { settled } from '../../story/director'
import { leavingTheDeathPage } from '../../story/endings/death-page'
import { addSegments } from '../../story/segment'
import { askedToChooseAgain } from '../../story/title/outside'
import { lookBackWhileItIsQuick, rememberBranches } from './discovery'
import { forgetHerPlace, openMap } from './map'
import { theMapsMoments } from './own-checkpoints'

export function setUpMap() {
  askedToChooseAgain.listen(openMap)
  leavingTheDeathPage.listen(forgetHerPlace)
  settled.listen(lookBackWhileItIsQuick)
  settled.listen(() => rememberBranches(state))
  addSegments(theMapsMoments)
}
