/** A contact's profile, and what has been posted there for friends. */
import type { Route } from '../routes'

export interface Song {
  title: string
  artist: string
}

export interface MomentReply {
  id?: string
  name: string
  text: string
  replyTo?: string
  /** She has typed it herself. */
  hers?: true
}

export interface MomentPost {
  id?: string
  /** As it is shown: "2045年8月28日 04:33". */
  date: string
  text?: string
  image?: string
  imageAlt?: string
  linkCard?: { title: string; detail: string; status: string }
  music?: Song
  replies?: MomentReply[]
  /** The flag of the game without which it is not shown. */
  condition?: string
}

export interface ContactProfile {
  key: string
  /** The chat that makes a friend of its owner. */
  contact: string
  name: string
  avatar: string
  handle: string
  signature: string
  /** Anybody may visit an open profile. A closed one shows only its card, and takes no requests. */
  privacy?: 'open' | 'closed'
  /** The newest first. Only a phone that stores its profiles has them here. */
  moments?: MomentPost[]
}

declare module '../records' {
  interface PhoneRecord {
    /** By contact. */
    contactProfiles?: Record<string, ContactProfile>
    momentDraft?: string
  }
  interface PhoneStory {
    /** The pages from which she came to a profile, and to somebody's moments. */
    profileOrigin?: Route
    momentsOrigin?: Route
  }
}
