/** 13:44 to 15:57, over four chats: a tug-of-war that she can count. Each side sounds right while it speaks. */
import type { ChatId } from '../../cast/chats'
import type { Counts } from './vote-board.script'

// biome-ignore format: one stage a line
export type DebateScript =
  | 'suggestion' | 'invite' | 'aEvidence' | 'challenge'
  | 'attack' | 'round1bad' | 'round1badEnd' | 'round1good' | 'round1press' | 'round1goodEnd'
  | 'hean' | 'witness' | 'invitation' | 'risk' | 'round2bad' | 'round2good'
  | 'round3' | 'round3alive' | 'round3risk'
  | 'closing' | 'rescue' | 'relief' | 'reliefEnd'

export type DebateVote = 'bad1' | 'good1' | 'bad2' | 'good2' | 'good3' | 'rescue'

export interface DebateRecord {
  phase: 'notice' | 'notice-wait' | 'chat' | 'choice' | 'joiners' | 'challenge-wait' | 'cg' | 'done'
  script: DebateScript | 'initial'
  chat: ChatId
  index: number
  remaining: number
  decisions: Partial<Record<DebateScript, number>>
  /** The votes that each stage has moved. */
  effects: Partial<Record<DebateVote, Counts>>
  /** What follows the notice of a vote. */
  next?: DebateScript
  joinIndex?: number
  cgIndex?: number
}

declare module '../../phone/records' {
  interface Story {
    dayFourDebate?: DebateRecord
  }
}
