/** The morning of 9 September, and what follows it: the second phone. */
import { addSegments } from '../../story/segment'
import { hospitalHome } from './home'
import { waking } from './waking'
import './keepsake.css'

export function addHospital() {
  addSegments(waking, hospitalHome)
}
