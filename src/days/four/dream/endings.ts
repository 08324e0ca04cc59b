/** The three moments at which 林晴's trust settles the ending, and the checkpoints on the way to each. */
import { trustOf } from '../../../dorm/trust'
import type { Checkpoint } from '../../../story/checkpoints'
import type { DreamEndingRecord, EndingDecision, LastEnding } from './record'

/**
 * The limits are strict, so the border values matter: 119 gives 022 and 120 gives 019 for sleep,
 * 170 still gives 021 for staying, and 160 still gives 021 for leaving.
 */
const ENDINGS = {
  sleep: (trust) => (trust < 120 ? '022' : '019'),
  stay: (trust) => (trust > 170 ? '020' : '021'),
  leave: (trust) => (trust > 160 ? '023' : '021'),
} satisfies Record<string, (trust: number) => LastEnding>

/** What has been decided, or else what would be decided now. */
export function decisionOn(moment: keyof typeof ENDINGS, dream: DreamEndingRecord): EndingDecision {
  const affection = trustOf('linqing')
  // A recorded decision wins over the present trust, so later changes cannot move an ending
  // already settled. Nothing is written here; the callers in dream.tsx store the result. The key
  // is built from the moment's name, so a new moment needs a matching field in the record.
  return dream[`${moment}Decision`] ?? { affection, endingId: ENDINGS[moment](affection) }
}

/**
 * The keys must equal what checkpointIdOf builds, or dreamNode finds nothing and the choice has no
 * checkpoint.
 */
const TITLES = {
  'day5-release-notice': '校园新规解除通知',
  'day4-hospital-goodnight': '回应林晴的晚安',
  'day4-continue-sleep': '继续睡觉',
  'day4-hospital-nurse-question': '向护士询问',
  'day4-hospital-zhou-question': '向周禾询问',
  'day5-follow-rise': '起来跟上她',
  'day5-follow-concern': '回应林晴的询问',
  'day5-follow-stay-choice': '留下还是离开',
  'day5-stay-promise-choice': '回应林晴的挽留',
  'day5-stay-promise-confirm': '我愿意，我会一直陪着你的',
  'day5-leave-low-choice': '陪林晴面对',
  'day5-leave-high-choice': '牵手离开',
  'day5-low-nurse-question': '医院苏醒',
  'day5-low-lin': '询问林晴的近况',
  'day5-reunion-why': '回应林晴的拒绝',
  'day5-reunion-nurse-question': '向护士寻找林晴',
  'day5-reunion-zhou-question': '向周禾询问林晴',
  'day5-reunion-location': '询问林晴的病床',
  'day5-reunion-visit-choice': '想去见林晴',
  'day5-reunion-bed-choice': '在林晴病床旁',
  'day5-together-zhou-question': '向周禾询问林晴',
  'day5-together-reunion-location': '询问林晴的病床',
  'day5-together-reunion-visit-choice': '请周禾带你探望',
  'day5-together-reunion-bed-choice': '唤醒林晴',
  'day5-together-call-choice': '握住林晴的手',
}

export const DREAM_NODES: Checkpoint[] = Object.entries(TITLES).map(([id, title]) => ({ id, title }))

export const dreamNode = (id: string) => DREAM_NODES.find((node) => node.id === id)

/** The endings share their scenes in hospital, but each has checkpoints of its own there. */
export function checkpointIdOf({ script, endingId }: DreamEndingRecord): string {
  const key = script ?? ''
  const isAQuestion = key === 'nurse-question' || key === 'zhou-question'
  // The scenes of 023 are sorted out first: 'reunion-location' becomes
  // 'day5-together-reunion-location', while for 021 it falls through to 'day5-reunion-location'. A
  // key such as 'together-call-choice' already carries the word and must fall through as well, or
  // it would be doubled.
  if (endingId === '023' && (isAQuestion || key.startsWith('reunion-'))) return `day5-together-${key}`
  if (endingId === '022') return key === 'zhou-question' ? 'day5-low-lin' : `day5-low-${key}`
  if (endingId === '021' && isAQuestion) return `day5-reunion-${key}`
  // Reached with no ending set too, as at 'goodnight', which becomes 'day4-hospital-goodnight'.
  return isAQuestion || key === 'goodnight' ? `day4-hospital-${key}` : `day5-${key}`
}
