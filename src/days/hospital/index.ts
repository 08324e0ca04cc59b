/** The morning of 9 September, and what follows it: the second phone. */
import { addSegments } from '../../story/segment'
import { motherCall } from './call'
import { addEpilogue } from './epilogue'
import { everydayApps } from './everyday'
import { hospitalHome } from './home'
import { herMoments } from './moments'
import { reunionHope } from './reunion'
import { waking } from './waking'
import { dreamersAnswer, realWall } from './wall'
import './keepsake.css'

/**
 * Hands the rules and segments of the second phone to the story in one call, then lets the
 * epilogue add its own; nothing is registered here before this runs.
 */
export function addHospital() {
  addSegments(waking, hospitalHome, everydayApps, realWall, dreamersAnswer, herMoments, motherCall, reunionHope)
  addEpilogue()
}
