/** The drones keep their timetable on every day of the story, and a parcel that has landed is announced once. */
import { isOpen } from '../../phone/navigation'
import type { Story } from '../../phone/records'
import { state } from '../../phone/session'
import { rule } from '../../story/segment'
import { isDayCardUp } from '../cards'
import { addLogisticsPages, deliveryOrders, pageOfParcel } from './logistics-pages'
import { isInItsLocker, moveAlong } from './parcels'
import { isStarving } from './vitals'

declare module '../../phone/records' {
  interface Story {
    /** The parcel whose banner stands, and all that have had one. */
    deliveryBanner?: string
    deliveryNoticeIds?: string[]
  }
}

export const deliveries = rule({
  setUp: addLogisticsPages,
  settle(story) {
    if (isPastCaring()) return dropBanner(story)
    for (const parcel of deliveryOrders()) moveAlong(parcel, state.system)
    if (!isDayCardUp()) announceArrivals(story)
    for (const parcel of deliveryOrders()) {
      if (isOpen('logistics') || isOpen('delivery-detail', parcel.id)) parcel.seenStatus = parcel.status
    }
  },
  opened(story, { view }) {
    if (view === 'logistics' || view === 'delivery-detail') dropBanner(story)
  },
  notice(story) {
    const parcel = deliveryOrders().find(({ id }) => id === story.deliveryBanner)
    if (!parcel || !isInItsLocker(parcel)) return
    return {
      id: `delivery-${parcel.id}`,
      kind: 'logistics',
      cold: true,
      icon: 'drone',
      title: '校园物流',
      text: parcel.arrivalText ?? `你的订单已送达${parcel.address}`,
      target: pageOfParcel(parcel),
      closeLabel: '关闭通知',
      clear: () => dropBanner(story),
    }
  },
})

/** A morning waits until she has dealt with this banner. One that a newer banner has covered counts as dealt with. */
export const isAnnouncingAParcel = () =>
  deliveryOrders().some((parcel) => parcel.id === state.story.deliveryBanner && isInItsLocker(parcel))

const isPastCaring = () => isStarving(state.game) || !!state.game.survivalEnding

/** Parcels that land together share one banner, which leads to the oldest. */
function announceArrivals(story: Story) {
  const landed = deliveryOrders().filter((parcel) => isInItsLocker(parcel) && !parcel.arrivalNotified)
  for (const parcel of landed) parcel.arrivalNotified = true
  const oldest = landed.pop()
  if (!oldest || story.deliveryNoticeIds?.includes(oldest.id)) return
  story.deliveryNoticeIds = [...(story.deliveryNoticeIds ?? []), oldest.id]
  story.deliveryBanner = oldest.id
}

function dropBanner(story: Story) {
  delete story.deliveryBanner
}
