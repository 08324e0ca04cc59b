/**
 * The shape of what is saved. Everything is plain data. Later floors add their own fields to `Story`, `Game` and
 * `GameState` with `declare module`, beside the code that writes them.
 */
import type { ContactRecord, MessageRecord } from './chats/records'
import type { Route } from './routes'
import type { OrderRecord } from './shop/records'
import type { ForumPost } from './wall/records'

export interface PlayerProfile {
  name: string
  avatar: string
  favoriteFood?: string
}

export interface System {
  /** The story's date and time, such as "2045-09-07" and "20:41". Both compare as text. */
  date: string
  time: string
  battery: number
  signal: number
  wifi: boolean
  silent: boolean
}

export interface InventoryItem {
  id: string
  name: string
  quantity: number
  category?: string
}

export interface Game {
  day: number
  period: string
  location: string
  /** In yuan or campus coins; calculate with `money.ts`. */
  wallet: number
  credit: number
  health?: number
  spirit: number
  inventory: InventoryItem[]
  trust: Partial<Record<string, number>>
  flags: Partial<Record<string, boolean>>
  unlockedApps: string[]
  deaths: number
  survivalEnding?: string
  exposure: number
  triggeredEvents: string[]
  rebirths: number
}

/** What every phone remembers of its story. */
export interface PhoneStory {
  route: Route
  campusAbnormal?: boolean
}

/** All that the pages of a phone draw. */
export interface PhoneRecord {
  profile: PlayerProfile | null
  system: System
  game: Game
  contacts: ContactRecord[]
  messages: Partial<Record<string, MessageRecord[]>>
  forumPosts: ForumPost[]
  cart: Partial<Record<string, number>>
  orders: OrderRecord[]
  story: PhoneStory
}

export interface Story extends PhoneStory {
  version: number
  started: boolean
}

export interface Preferences {
  notifications?: boolean
  notificationRingtone?: boolean
  ringtoneVolume?: number
}

/** A whole game. It is also the record of the campus phone. */
export interface GameState extends PhoneRecord {
  accent: string
  preferences: Preferences
  story: Story
}
