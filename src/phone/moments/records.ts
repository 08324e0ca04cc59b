/** A contact's profile, and what she has posted for her friends. */
import { phone } from '../session'
import { linqingProfile } from './linqing.script'

export interface Song {
  title: string
  artist: string
}

export interface MomentPost {
  id: string
  /** As it is shown: "2045年8月28日 04:33". */
  date: string
  text?: string
  image?: string
  imageAlt?: string
  linkCard?: { title: string; detail: string; status: string }
  music?: Song
  replies?: { name: string; text: string; replyTo?: string }[]
  /** The flag of the game without which it is not shown. */
  condition?: string
}

export interface ContactProfile {
  name: string
  avatar?: string
  signature: string
  /** The newest first. */
  moments: MomentPost[]
}

declare module '../records' {
  interface PhoneRecord {
    contactProfiles?: Partial<Record<string, ContactProfile>>
    /** Whose profile the pages show. */
    messageProfile?: string
  }
}

/** A phone that names nobody else shows 林晴. */
export const messageProfileData = (): ContactProfile =>
  phone.contactProfiles?.[phone.messageProfile ?? ''] ?? linqingProfile
