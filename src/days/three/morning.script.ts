/** 08:56 in the help group: whom the night has taken, and that the wall has fallen silent. */
import { removal } from '../../dorm/departures'
import { added } from '../../dorm/help-group'
import { line, type Scripts } from '../../story/chat/rows'

export interface ThirdMorningRecord {
  phase: 'sleep' | 'transition' | 'chat' | 'survey-wait' | 'done'
  date: string
  remaining: number
  index: number
  /** 江晓 was still there when she went back to sleep. */
  jiangAlive: boolean
  removalApplied?: boolean
  /** The campus count has lost those whom the night took from the other buildings. */
  otherDormPopulationApplied?: boolean
}

declare module '../../phone/records' {
  interface Story {
    dayThreeMorning?: ThirdMorningRecord
  }
}

export const WAKES_AT = '08:56'

/** The line in which 周茉 finds nothing to say. */
export const ZHOUMOS_SILENCE = 'day3-morning-1'

const JIANG_IS_GONE = [
  removal(
    'jiang',
    { cause: 'day3-morning', counted: true },
    { text: '沈可欣已将江晓移出群聊', cue: 'jiang-is-removed' },
  ),
  line('zhoumo', '……'),
]

const NOBODY_IS_GONE = [line('shen', '我点过了，群里没少人，昨晚应该是别的楼')]

const THE_WALL = [
  line('shen', '还有件事跟大家说一声，校园墙发不了帖了'),
  line('shen', '我从七点试到现在，都是无法连接'),
  line('shen', '原因我也不清楚，大家先别试了，手机省着点电'),
  line('xianing', '校外的电话和消息一直不通'),
  line('xianing', '校园墙是我们和其他楼唯一的联系'),
  line('yelin', '别的楼没群吗，加啊'),
  line('xianing', '我加过一个，现在已经关闭入群'),
  line('shen', '她们也没来找过我们'),
  line('yelin', '行，各关各的，一大早没一件好事', { wait: 0 }),
]

// Their places fit both mornings.
const YUWEI_COMFORTS = added('day3-wall', [line('yuwei', '可欣你别急，连不上又不是你的错')])
const SHEN_TAKES_CARE = added('day3-water', [line('shen', '水不够的跟我说一声，我来记')])

export const THIRD_MORNING: Scripts<ThirdMorningRecord, 'chat', 'jiang-is-removed' | 'falls-quiet'> = {
  chat: {
    clock: WAKES_AT,
    rows: ({ jiangAlive }) => [...(jiangAlive ? JIANG_IS_GONE : NOBODY_IS_GONE), ...THE_WALL],
    inserts: { 4: () => YUWEI_COMFORTS, 10: () => SHEN_TAKES_CARE },
    cue: 'falls-quiet',
  },
}
