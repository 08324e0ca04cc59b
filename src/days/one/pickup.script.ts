/** 16:00: she goes up for her parcel alone, and finds that somebody was there at 07:38. */
import type { PickupRecord } from '../../dorm/pickup/record'
import { COUNTER } from '../../dorm/pickup/way.script'
import type { Checkpoint } from '../../story/checkpoints'
import type { Steps } from '../../story/scene/steps'

export interface FirstPickup extends PickupRecord<'corridor' | 'discovery' | 'record-choice' | 'record'> {
  recordHotspotSeen?: true
}

declare module '../../phone/records' {
  interface Story {
    afternoonPickup?: FirstPickup
    /** The afternoon is over. It is false from the moment she publishes the record until the group has had its say. */
    afternoonCommonReady?: boolean
  }
}

export const BEFORE_THE_PICKUP: Checkpoint = { id: 'day1-before-pickup', title: '前往取件' }
export const AT_THE_RECORD: Checkpoint = { id: 'day1-publish-pickup-record', title: '把取件记录发到群里' }

export const FIRST_WALK: Steps<FirstPickup['phase']> = {
  corridor: {
    picture: { src: 'assets/pickup16-fourth-floor.jpg', alt: '宿舍走廊' },
    rows: ['走廊里很静，静得能听见灯管在响。'],
    next: 'elevator',
  },
  discovery: {
    picture: COUNTER,
    rows: ['你抱起包裹正要走，瞥见屏幕底下还有一行很小的字。'],
    next: 'record-choice',
  },
  'record-choice': { picture: COUNTER, waitsForPanel: true },
  record: { picture: COUNTER, waitsForPanel: true },
}

export const EARLY_PARCEL = {
  id: 'pickup16-record',
  title: '07:38的取件记录',
  text: '一个订单在早晨07:38完成领取。\n当时宿舍禁令仍然生效，却没有人因此被请离。',
}
