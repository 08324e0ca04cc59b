/** 10 September, from the wall's silence to the last letter. */
import { addSegments } from '../../story/segment'
import { deduction } from './deduction'
import { fever } from './fever'

export function addDayThree() {
  addSegments(fever, deduction)
}
