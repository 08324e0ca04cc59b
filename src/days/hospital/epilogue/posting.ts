/** Puts new posts at the head of a roommate's moments. */
import type { MomentPost } from '../../../phone/moments/records'
import { copy } from '../../../runtime/json'
import { hospitalPhone } from '../record'

export function postAs(who: 'linqing' | 'zhouhe', posts: MomentPost[]) {
  const profile = hospitalPhone().contactProfiles[who]
  if (profile) profile.moments = [...copy(posts), ...(profile.moments ?? [])]
}
