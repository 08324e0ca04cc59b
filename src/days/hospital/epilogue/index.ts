/** After the ending in which both wake: from 林晴's discharge to an evening by the river. */
import { addSegments } from '../../../story/segment'
import { setUpCamera } from './camera'
import { setUpDinnerPost } from './dinner-photo'
import { calendar, discharge } from './discharge'
import { closing, closingChat } from './finish'
import { gift, invitation } from './gift'
import { mall, setUpMall } from './mall'
import { greeting, meeting } from './meeting'
import { mothersHelp } from './mother'
import { setUpMusic } from './music'
import { outing } from './outing'
import { setUpSpending } from './spending'
import { setUpTaxi, taxiRide } from './taxi'

export function addEpilogue() {
  // In the order of their tiles on the home screen.
  setUpMusic()
  setUpCamera()
  setUpTaxi()
  setUpMall()
  addSegments(calendar, discharge, mothersHelp, mall, gift, invitation, taxiRide)
  addSegments(meeting, greeting, outing, closingChat, closing)
  setUpDinnerPost()
  setUpSpending()
}
