/** The phone on which she wakes: its record, which lies within that of her last night, and the phone as a thing. */
import type { Bookmarks } from '../../phone/browsing'
import { type AppEntry, CAMPUS_PHONE, type Device } from '../../phone/device'
import type { ContactProfile, MomentReply } from '../../phone/moments/records'
import type { GameState, PhoneRecord } from '../../phone/records'
import type { View } from '../../phone/routes'
import { persist, state } from '../../phone/session'
import { within } from '../../story/segment'
import type { LastEnding } from '../four/dream/record'

export const WAKING = { date: '2045-09-09', time: '09:33' }

export type HospitalEnding = Exclude<LastEnding, '020'>

export interface PhoneNumber {
  name: string
  number: string
}

export interface CallRecord extends PhoneNumber {
  id: string
  date: string
  time: string
  /** In seconds. */
  duration: number
  direction: 'incoming'
}

export interface MotherCall {
  phase: 'waiting' | 'incoming' | 'talking' | 'done'
  dueAt?: number
  line: number
  /** How many characters of the line she has heard. */
  typed: number
  completed: boolean
  /** How far the card that names her ending has come. */
  noticePhase: 'waiting' | 'reunion' | 'prompt' | 'confirmed'
  endingConfirmed: boolean
}

/** A moment of her own. */
export interface HospitalMoment {
  id?: string
  text: string
  photo?: { id: string; src: string; alt?: string }
  /** As it is shown: "2045年9月9日 09:40". */
  date: string
  replies: MomentReply[]
  /** Only the first of them has its time. */
  pendingReplies: (MomentReply & { at: number | null })[]
  replyInterval: number
  replyKind: 'ordinary' | 'comfort' | 'second' | 'second-comfort' | 'dinner'
  replyGroupId?: string
}

export interface HospitalPhoneRecord extends PhoneRecord, Bookmarks {
  hospitalPhoneData: true
  version: number
  contactProfiles: Record<string, ContactProfile>
  telephone: { contacts: PhoneNumber[]; records: CallRecord[] }
  note: string
  delivery: '到店自取' | '无人机派送'
  motherCall?: MotherCall
  /** The newest first. */
  hospitalMoments?: HospitalMoment[]
  awakeningWallSeen?: true
}

declare module '../four/dream/record' {
  interface DreamEndingRecord {
    phone?: HospitalPhoneRecord
  }
}

export const hospitalPhoneIn = (game: GameState) => game.story.dayFourSleep?.phone

/** For whatever runs on this phone, and so only while there is one. */
export const hospitalPhone = () => hospitalPhoneIn(state) as HospitalPhoneRecord

/** Where a segment of this phone keeps its record. */
export const onThePhone = <Key extends keyof HospitalPhoneRecord>(key: Key) => within(hospitalPhoneIn, key)

export function hospitalEndingId(game = state): HospitalEnding {
  const id = game.story.dayFourSleep?.endingId
  return id === '021' || id === '022' || id === '023' ? id : '019'
}

/** 林晴 has died in the night before she woke. */
export const hasLostLinqing = (game = state) => hospitalEndingId(game) === '022'

export const APPS: View[] = ['messages', 'wall', 'supply', 'notes', 'wallet', 'calendar', 'campus', 'phone']

const withItsNews = (app: AppEntry): AppEntry =>
  app.id === 'wall' ? { ...app, news: () => (hospitalPhone().awakeningWallSeen ? undefined : '校园墙有新内容') } : app

export const HOSPITAL_PHONE: Device = {
  id: 'hospital',
  recordIn: hospitalPhoneIn,
  apps: CAMPUS_PHONE.apps.filter(({ id }) => APPS.includes(id)).map(withItsNews),
  homeLayout: APPS,
  dock: [],
  notebook: {
    read: () => hospitalPhone().note,
    write(text) {
      hospitalPhone().note = text
      persist()
    },
  },
  theme: 'hospital-phone',
  tellsTheDate: true,
  escapesStepwise: true,
  resumesInPlace: true,
  wording: { noOrders: '暂无订单', noExpenses: '暂无消费记录', noteIsKept: '自动保存' },
}
