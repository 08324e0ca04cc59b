import { state } from '../../phone/session'
import { settled } from '../../story/director'
import { addSegments } from '../../story/segment'
import { askedToChooseAgain } from '../../story/title/outside'
import { lookBackWhileItIsQuick, rememberBranches } from './discovery'
import { openMap } from './map'
import { theMapsMoments } from './own-checkpoints'

export function setUpMap() {
  askedToChooseAgain.listen(openMap)
  settled.listen(lookBackWhileItIsQuick)
  settled.listen(() => rememberBranches(state))
  addSegments(theMapsMoments)
}
