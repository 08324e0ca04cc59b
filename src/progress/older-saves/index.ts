/** Games that an earlier version has saved go on in this one. */
import { state } from '../../phone/session'
import { titleShown } from '../../story'
import { offerRepairs } from '../../story/repairs'
import { storyRestoreGuards } from '../../story/run'
import { addSegments } from '../../story/segment'
import { keepAnUnknownSave, recordHerEndings, takeOverHerNotes } from './beside-the-game'
import { favouriteFood } from './favourite-food'
import { needlessFor, STEPS } from './steps'
import { refuseTheWithdrawnRoute } from './withdrawn-route'

/**
 * Hooks the handling of older saves into the program. Repairs, restore guard and the food question
 * are registered at once; the work on notes, unknown saves and endings waits for the title, when
 * the guard also checks the current state.
 */
export function setUpOlderSaves() {
  offerRepairs(Object.values(STEPS), needlessFor)
  storyRestoreGuards.push(refuseTheWithdrawnRoute)
  addSegments(favouriteFood)
  titleShown.listen(() => {
    takeOverHerNotes()
    keepAnUnknownSave()
    recordHerEndings()
    refuseTheWithdrawnRoute(state)
  })
}
