/** What the epilogue keeps on the second phone, and the few things that all its stretches share. */
import { monthOf } from '../../../phone/calendar/month'
import { at, type Route } from '../../../phone/routes'
import { persist, phone } from '../../../phone/session'
import type { Checkpoint } from '../../../story/checkpoints'
import { setMoment } from '../../../story/time'
import { HOSPITAL_PHONE, type HospitalPhoneRecord, hospitalPhone, hospitalPhoneIn } from '../record'

/** The fields of a chat or scene that runs along a table of nodes. */
export const BY_NODE = {
  script: 'node',
  step: 'index',
  telling: 'rows',
  asking: 'choice',
  remaining: 'remaining',
} as const

export const ON_THIS_PHONE = { on: HOSPITAL_PHONE }

export const affection = () => hospitalPhone().epilogueShopping?.affection ?? 0

/** The effect of something that brings the two closer. The first present makes the record that counts it. */
export const closer = (by: number) => () => {
  hospitalPhone().epilogueShopping ??= {
    phase: 'waiting',
    remaining: 0,
    node: 'invite',
    index: 0,
    affection: 0,
    decisions: {},
  }
  const { epilogueShopping } = hospitalPhone()
  if (epilogueShopping) epilogueShopping.affection += by
  persist()
}

export function arriveAt(date: string, time: string, period: string) {
  setMoment(date, time)
  phone.game.period = period
  Object.assign(hospitalPhone(), { calendarMonth: monthOf(date), calendarSelected: date })
}

/** `page` is reopened on the second phone; `rewind` changes the copy that is stored. */
export const epilogueNode = (
  key: string,
  title: string,
  page: Route = at('home'),
  rewind?: (copy: HospitalPhoneRecord) => void,
): Checkpoint => ({
  id: `epilogue023-${key}`,
  title,
  route: at('home'),
  prepare(game) {
    const copy = hospitalPhoneIn(game)
    if (!copy) return
    copy.story.route = page
    rewind?.(copy)
  },
})
