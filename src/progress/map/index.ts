import { state } from '../../phone/session'
import { saved } from '../../story/saving'
import { askedToChooseAgain } from '../../story/title/outside'
import { rememberBranches } from './discovery'
import { openMap } from './map'
import { captureTheMapsMoments } from './own-checkpoints'

export function setUpMap() {
  askedToChooseAgain.listen(openMap)
  saved.listen(() => {
    rememberBranches(state)
    captureTheMapsMoments()
  })
}
