/** 08:33 in the help group: the parcels have come, and nobody thinks of the second rule. */
import { HG_ID } from '../../cast/chats'
import { removal } from '../../dorm/departures'
import { deliveryOrders } from '../../dorm/supplies/logistics-pages'
import { isInItsLocker } from '../../dorm/supplies/parcels'
import { line, type Scripts } from '../../story/chat/rows'
import { choice, say } from '../../story/choices'
import { type Steps, speaks } from '../../story/scene/steps'

type InTheGroup = 'invitation' | 'choice' | 'accept' | 'leave-button' | 'refuse'
type Outside = 'door' | 'campus-notice' | 'profile' | 'dead'
export type FirstMorningPhase = 'idle' | 'intro' | 'delivery' | InTheGroup | Outside | 'common'

export interface FirstMorningRecord {
  phase: FirstMorningPhase
  step: number
  due: number | null
  /** She goes along, goes later, or has ordered nothing. */
  choice: number | null
  left: ('su' | 'qin')[]
  doorLine: number
  readStarted?: boolean
  suDeparted?: boolean
}

declare module '../../phone/records' {
  interface Story {
    firstMorning?: FirstMorningRecord
    morningCommonReady?: boolean
  }
  interface Game {
    restriction?: { date: string; until: string; text: string }
  }
}

export const RESTRICTION = { date: '2045-09-08', until: '16:00', text: '16:00前不得离开本人宿舍' }

export const PARCEL_HAS_COME = '你的订单已送达女生B栋宿舍楼楼顶接收平台，请于今日22:00前领取'

const hasAParcel = () => deliveryOrders().some(isInItsLocker)

const BY_THE_RULE = { cause: 'day1-rule' } as const

type Cue = 'answers' | 'su-departs' | 'su-is-removed' | 'qin-is-removed' | 'falls-quiet'

export const FIRST_MORNING: Scripts<FirstMorningRecord, FirstMorningPhase, Cue> = {
  invitation: {
    arrives: 'once-opened',
    announces: true,
    clock: '08:33',
    rows: [
      line('zhao', '我的饼干到了！！真的是无人机送的'),
      line('zhao', '谁陪我去楼顶拿啊！！回来饼干分你一半'),
      line('su', '走走走，我牙都刷完了'),
      line('qin', '带上我，我不想一个人在屋里'),
    ],
    next: 'choice',
  },

  choice: {
    callsBack: true,
    answerId: 'fm-player-choice',
    choice: choice({ id: 'day1-morning-pickup', chat: HG_ID }, [
      say('我也去（结识更多人，获取更多信息）', {
        text: '我也去',
        when: hasAParcel,
        next: 'accept',
        cue: 'answers',
        value: 0,
      }),
      say('我晚点自己去吧（我更想独自行动）', {
        text: '我晚点自己去吧',
        when: hasAParcel,
        next: 'refuse',
        cue: 'answers',
        value: 1,
      }),
      say('我昨天根本没买', { when: () => !hasAParcel(), next: 'refuse', cue: 'answers', value: 2 }),
    ]),
  },

  accept: { rows: [line('zhao', '好！！七楼楼梯口等你')], next: 'leave-button' },

  'leave-button': { choice: { options: [say('前往取件', { silent: true, next: 'door' })] } },

  refuse: {
    rows: [
      line('wen', '我也去，等我两分钟，换件衣服', { at: '08:34' }),
      line('zhao', '好的好的！！楼梯口见'),
      line('shen', '你们疯了吗，现在才八点多，下午四点前不能出宿舍', { at: '08:35' }),
      line('zhao', '天哪！！我光想着饼干了，对不起对不起'),
      line('su', '？', { id: 'fm-refuse-su-question', cue: 'su-departs' }),
      removal('su', BY_THE_RULE, { id: 'fm-refuse-4', cue: 'su-is-removed' }),
      removal('qin', BY_THE_RULE, { id: 'fm-refuse-5', cue: 'qin-is-removed' }),
      line('zhao', '对不起对不起，是我叫她们去拿饼干的', { id: 'fm-refuse-6' }),
      line('linqing', '……', { id: 'fm-refuse-7' }),
      line('zhao', '我不知道会这样，我就是饿了', { id: 'fm-refuse-8', at: '08:36' }),
      line('wen', '我只换了两分钟衣服，出什么事了', { id: 'fm-refuse-9' }),
      line('shen', '规则就那么几条，怎么到现在还有人不看', { id: 'fm-refuse-10', at: '08:37' }),
      line('shen', '还要再少几个，大家才肯记住', { id: 'fm-refuse-11' }),
      line('jiang', '以后小心点，先看时间再开门', { id: 'fm-refuse-12', at: '08:38' }),
    ],
    cue: 'falls-quiet',
    next: 'common',
  },
}

const DOOR = { src: 'assets/first-morning-door.png', alt: '第一人称视角，408宿舍门口' }

export const AT_THE_DOOR: Steps<FirstMorningPhase, 'steps-outside'> = {
  door: {
    picture: DOOR,
    rows: [
      { text: '你一只脚迈进走廊。门轴响了一声，林晴从床上坐起来喊你。', sfx: 'doorOpen' },
      speaks('linqing', '【玩家名字】，你疯了吗？'),
    ],
    cue: 'steps-outside',
    next: 'campus-notice',
  },
  'campus-notice': { picture: DOOR, waitsForPanel: true },
}
