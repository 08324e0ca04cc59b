/** A drone brings each order to a locker on the roof, and it waits there for one day. All by the story's clock. */
import { addDays } from '../../phone/dates'
import type { System } from '../../phone/records'
import { type CartLine, type OrderRecord, totalOf } from '../../phone/shop/records'
import { hashOf, twoDigits } from '../../runtime/numbers'

const BY_DRONE = '无人机配送'
export const PARCEL_STATUSES = ['待配送', '待领取', '已完成'] as const

export type ParcelStatus = (typeof PARCEL_STATUSES)[number]

export interface Parcel extends OrderRecord {
  status: ParcelStatus
  address: string
  eta: string
  deliveryDate: string
  locker: string
  pickupCode: string
  /** Date and time. */
  collectedAt?: string
  arrivalNotified?: boolean
  /** The words of its banner, when they are not the usual ones. */
  arrivalText?: string
  /** The status that she last saw in the logistics app. */
  seenStatus?: ParcelStatus | null
}

type Moment = Pick<System, 'date' | 'time'>

export const ROOF_OPENS = '16:00'
const HOURS = { lastOrder: '06:00', lands: '07:30', roofCloses: '22:00' }
export const MORNING_ROUND = '07:30—08:00'
const LOCKERS = 96
const CODES: Partial<Record<string, string>> = { '2045-09-09': '1365', '2045-09-10': '4132', '2045-09-11': '8757' }

export const deliveryCodeForDate = (date: string) => CODES[date] ?? '6116'

/** What is ordered in the small hours still comes the same morning. */
export const nextDeliveryDate = ({ date, time }: Moment) => (time < HOURS.lastOrder ? date : addDays(date, 1))

/** How its day is called today. */
export const dayOfDelivery = (deliveryDate: string, { date }: Pick<System, 'date'>) =>
  deliveryDate > date ? '次日' : '今日'

export function packParcel(id: string, lines: CartLine[], ordered: Moment): Parcel {
  const deliveryDate = nextDeliveryDate(ordered)
  return {
    id,
    time: `${ordered.date} ${ordered.time}`,
    total: totalOf(lines),
    lines,
    status: '待配送',
    delivery: BY_DRONE,
    address: '女生B栋无人机接收平台',
    eta: `${dayOfDelivery(deliveryDate, ordered)}${MORNING_ROUND}`,
    deliveryDate,
    locker: lockerFor(id),
    pickupCode: deliveryCodeForDate(deliveryDate),
  }
}

export const isParcel = (order: OrderRecord): order is Parcel => order.delivery === BY_DRONE

/** On its way or in its locker: she may still get it. */
export const isOutstanding = ({ status, expired }: Parcel) => status !== '已完成' && !expired

export const isInItsLocker = (parcel: Parcel) => isOutstanding(parcel) && parcel.status === '待领取'

export function moveAlong(parcel: Parcel, now: Moment) {
  if (!isOutstanding(parcel)) return
  if (hasCome(HOURS.roofCloses, parcel, now)) parcel.expired = true
  else if (hasCome(HOURS.lands, parcel, now)) parcel.status = '待领取'
}

const hasCome = (hour: string, { deliveryDate }: Parcel, { date, time }: Moment) =>
  `${date} ${time}` >= `${deliveryDate} ${hour}`

const lockerFor = (id: string) => twoDigits((hashOf(id) % LOCKERS) + 1)
