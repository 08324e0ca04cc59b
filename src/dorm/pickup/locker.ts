/** What waits for her on the roof today, and the code that opens it. */
import { state } from '../../phone/session'
import type { CartLine } from '../../phone/shop/records'
import { deliveryOrders } from '../supplies/logistics-pages'
import { deliveryCodeForDate, isInItsLocker, type Parcel } from '../supplies/parcels'
import type { PickupRecord } from './record'

export const todaysCode = () => deliveryCodeForDate(state.system.date)

/**
 * A parcel has to pass both tests, so one that still lies in its locker from another delivery date
 * is neither counted nor emptied today.
 */
export const parcelsDue = (): Parcel[] =>
  deliveryOrders().filter((parcel) => isInItsLocker(parcel) && parcel.deliveryDate === state.system.date)

/** One code opens all of today's lockers. */
export function emptyTheLockers(record: PickupRecord) {
  const { date, time } = state.system
  for (const parcel of parcelsDue()) {
    parcel.lines.forEach(putInTheBackpack)
    parcel.status = '已完成'
    parcel.seenStatus = '已完成'
    parcel.collectedAt = `${date} ${time}`
  }
  // This is set even when no parcel was due and the loop above did nothing.
  record.received = true
}

function putInTheBackpack({ id, name, quantity }: CartLine) {
  // Goods are matched by name, not by id: with 2 held and 3 in the parcel, the one entry grows to
  // 5 and keeps its old id.
  const held = state.game.inventory.find((item) => item.name === name)
  if (held) held.quantity += quantity
  else state.game.inventory.push({ id, name, quantity })
}
