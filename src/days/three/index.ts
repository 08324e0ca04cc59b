/** 10 September, from the wall's silence to the last letter. */
import { addSegments } from '../../story/segment'
import { application } from './application'
import { deduction } from './deduction'
import { defence } from './defence'
import { fever } from './fever'
import { thirdMorning } from './morning'
import { review } from './review'
import { thanks } from './thanks'

export function addDayThree() {
  addSegments(thirdMorning, thanks, application, review, defence)
  addSegments(fever, deduction)
}
