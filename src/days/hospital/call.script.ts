/** Her mother's call, and the few words with 周禾 that follow it when 林晴 has only just stirred. */
import { line, type Scripts } from '../../story/chat/rows'
import type { Checkpoint } from '../../story/checkpoints'
import { say } from '../../story/choices'
import type { HospitalEnding } from './record'

const LAST_HAN = /[\p{Unified_Ideograph}〇]$/u

/** At home she goes by the last syllable of her name, said twice. */
export const motherNickname = (name: string) => LAST_HAN.exec(name)?.[0].repeat(2) ?? name

export const motherLines = (name: string): { text: string; aside?: true }[] => [
  { text: `${motherNickname(name)}，能听见妈妈说话吗？` },
  { text: '妈妈在路上了，马上就到医院。你别乱动，听医生的。' },
  { text: '这两天我老打你电话，知道没人接……我还以为，再也听不着你说话了。' },
  { text: '（那头不说话了。她大概捂住了话筒，没有捂严。）', aside: true },
  { text: '醒了就好。啊，醒了就好。' },
]

const ringing = (id: string): Checkpoint => ({ id, title: '妈妈来电' })

export const CALL_CHECKPOINTS: Record<HospitalEnding, Checkpoint> = {
  '019': ringing('day5-mother-call'),
  '022': ringing('day5-low-mother-call'),
  '021': ringing('day5-reunion-mother-call'),
  '023': ringing('day5-together-mother-call'),
}

export type ReunionPhase = 'waiting' | 'notified' | 'choice' | 'replying' | 'replied' | 'done'

export interface ReunionHope {
  phase: ReunionPhase
  step: number
  dueAt: number | null
  choice?: number
}

declare module './record' {
  interface HospitalPhoneRecord {
    reunionHope?: ReunionHope
  }
}

export const REUNION: Scripts<ReunionHope, ReunionPhase> = {
  waiting: {
    lead: 2000,
    rows: [line('zhouhe', '说不上来，我总觉得林晴也快醒了', { id: 'reality-021-hope', wait: 0 })],
    next: 'notified',
  },
  notified: { callsBack: true, untilRead: 0, next: 'choice' },
  choice: {
    asksAtOnce: true,
    answerId: 'reality-021-reply',
    choice: { options: [say('嗯，我们一起等她', { next: 'replying' }), say('她会回来的', { next: 'replying' })] },
  },
  replying: { rows: [line('zhouhe', '嗯', { id: 'reality-021-answer', wait: 0 })], next: 'replied' },
  replied: { lead: 1200, next: 'done' },
}
