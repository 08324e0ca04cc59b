/** 10 September, from the wall's silence to the last letter. */
import { addSegments } from '../../story/segment'
import { application } from './application/application'
import { deduction } from './deduction/deduction'
import { defence } from './defence'
import { evening } from './evening'
import { fever } from './fever'
import { lastLetter } from './letter'
import { thirdMorning } from './morning'
import { night } from './night'
import { dayThreePickup } from './pickup'
import { probe } from './probe'
import { dayThreeReport, setThirdVote } from './report'
import { review } from './review'
import { thanks } from './thanks'

export function addDayThree() {
  addSegments(thirdMorning, thanks, application, review, defence)
  addSegments(fever, deduction, probe, dayThreePickup)
  // The evening outlasts the report that it holds, so its banners go before the report's.
  addSegments(dayThreeReport, evening, night, lastLetter)
  setThirdVote()
}
