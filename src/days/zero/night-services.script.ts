/** The campus notices of the first night, and the help group just before midnight. */
import type { Notice } from '../../phone/director'
import { at } from '../../phone/routes'
import { card, line, type Scripts } from '../../story/chat/rows'
import { CHAPTER_TWO, LIFE_SUPPORT } from './night-posts.script'

export interface NightServicesRecord {
  banner: keyof typeof CAMPUS_NOTICES | null
  /** The post on life support is out, and campus coins are the only money. */
  life: boolean
  lifeDue: number | null
  lifeReadAt?: number
  walletNoticeDue?: number
  walletNotified?: boolean
  walletSeen?: boolean
  walletPaymentConfirmed?: boolean
  healthUnlockDue?: number | null
  healthUnlocked: boolean
  healthEntryVersion?: number
  healthSeen: boolean
  nightStarted: boolean
  nightStep: number
  nightDue: number | null
  nightReadStarted?: boolean
  /** The second chapter is out. */
  rules: boolean
  rulesRead: boolean
  rulesReturned: boolean
  reactionStartedAt?: number
  reactionStep: number
  closeAt?: number
  commentsClosed: boolean
  identityAt?: number
  identityFallbackAt?: number
  identityReady: boolean
  identityConfirmed: boolean
  productDue?: number | null
  productsUpdated?: boolean
}

declare module '../../phone/records' {
  interface Story {
    nightServices?: NightServicesRecord
    starterSuppliesRemoved?: boolean
  }
}

declare module '../../phone/routes' {
  interface Views {
    'ns-identity': true
  }
}

export const LIFE_POST = at('post', LIFE_SUPPORT.id)
export const RULES_POST = at('post', CHAPTER_TWO.id)

export const CAMPUS_NOTICES = {
  life: { kind: 'wall', title: '校园墙', text: '【新规实施期间校内生活保障安排】', target: LIFE_POST },
  wallet: { kind: 'system', title: '校园钱包', text: '校园钱包已更新', target: at('wallet') },
  health: { kind: 'system', icon: 'user', title: '健康状态', text: '健康状态已解锁', target: at('health') },
  rules: { kind: 'wall', title: '校园墙', text: '新的校园新规已发布', target: RULES_POST },
  identity: { kind: 'identity', title: '校园身份系统', text: '你的身份档案已生成', target: at('ns-identity') },
  products: { kind: 'system', title: '物资中心', text: '物资已更新。', target: at('supply') },
} satisfies Record<string, Omit<Notice, 'id' | 'clear'>>

export const ROOF = { src: 'assets/drone-rooftop-v2.png', title: '楼顶无人机接收点' }

export const NIGHT_CHAT: Scripts<NightServicesRecord, 'night', 'midnight'> = {
  night: {
    arrives: 'once-opened',
    lead: 0,
    pace: 2000,
    rows: [
      line('zhao', '无人机那个接收点是在楼顶吗？？', { at: '23:56' }),
      line('shen', '对，七楼玻璃门出去就是'),
      card('shen', { type: 'text', text: '[楼顶无人机接收点图片]', nsRoof: true }),
      line('zhao', '太好了不用出楼！！'),
      line('su', '好什么，一分钱都没有', { at: '23:58' }),
    ],
    cue: 'midnight',
  },
}
