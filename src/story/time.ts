/** The story's clock, which jumps from line to line, and deadlines on the clock of play. */
import { addDays, dayNumber } from '../phone/dates'
import { device, persist, phone } from '../phone/session'
import { now } from '../runtime/clock'

/** Sets the clock; from the evening to the small hours it passes midnight. */
export function setClock(time: string) {
  const { date, time: before } = phone.system
  setMoment(before >= '18:00' && time < '06:00' ? addDays(date, 1) : date, time)
}

export function setMoment(date: string, time: string) {
  Object.assign(phone.system, { date, time })
  if (device.countsDays) phone.game.day = dayNumber(date)
  persist()
}

export const inMs = (ms: number) => now() + ms

/** A deadline that is not set is never reached. */
export const reached = (deadline: number | null | undefined) =>
  typeof deadline === 'number' && deadline > 0 && now() >= deadline

/** In the story's records, a number from here on is a moment on the clock, and a smaller one a duration or a count. */
const LEAST_MOMENT = 1e11

/** Moves every moment that a record holds, so that what it waits for is as far away as before. */
export function rebaseStoryClocks(record: object, offset: number) {
  for (const [key, value] of Object.entries(record)) {
    if (typeof value === 'number' && value > LEAST_MOMENT) Object.assign(record, { [key]: value + offset })
    else if (typeof value === 'object' && value !== null) rebaseStoryClocks(value, offset)
  }
}
