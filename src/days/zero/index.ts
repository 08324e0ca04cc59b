/** 7 September, from 20:41 until she sleeps. */
import { addSegments } from '../../story/segment'
import { afterWall } from './after-wall'
import { bedtime } from './bedtime'
import { campusWallet } from './campus-wallet'
import { evening } from './evening'
import { firstDeath } from './first-death'
import { helpGroup } from './help-group'
import { nightPosts } from './night-posts'
import { nightServices } from './night-services'
import { opening } from './opening'
import { offerProgress } from './progress'
import { supermarket } from './supermarket'

/**
 * Adds the segments roughly in the order in which the evening reaches them.
 */
export function addDayZero() {
  addSegments(opening)
  // evening and firstDeath work on one record, 'zero'.
  addSegments(evening, supermarket, firstDeath)
  addSegments(afterWall)
  addSegments(helpGroup)
  // nightPosts and campusWallet both read and change the 'nightServices' record.
  addSegments(nightServices, nightPosts, campusWallet)
  // Bedtime waits for productsUpdated in that same record before it starts.
  addSegments(bedtime)
  offerProgress()
}
