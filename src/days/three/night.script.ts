/** After the vote: who stood beside 江柠 in the afternoon has always had her doubts. Then the last chapter of the rules. */
import { added } from '../../dorm/help-group'
import type { MinutePhase } from '../../dorm/night/last-minute'
import type { Chapter, MidnightPhase } from '../../dorm/night/midnight'
import { hasDeparted } from '../../phone/departed'
import { line, type Scripts } from '../../story/chat/rows'
import type { Bedtime } from './bedtime.script'

export interface ThirdNight extends Bedtime {
  /**
   * `finished` and `done` are different ends. The last letter starts on `finished` and itself
   * moves the record to `done`, which is what the night segment counts as over.
   */
  phase: 'group' | 'group-wait' | MinutePhase | MidnightPhase | 'cg' | 'choice' | 'finished' | 'done'
  date: string
  index: number
  rulesPublished?: true
}

declare module '../../phone/records' {
  interface Story {
    dayThreeNight?: ThirdNight
  }
}

const SHEN_SAYS_GOOD_NIGHT = added('day3-good-night', [line('shen', '今天大家辛苦了，早点睡，明天我还是八点起来点名')])

/**
 * A single script, whose cue `falls-silent` is answered in the night segment with the timed
 * `group-wait`.
 */
export const AFTER_THE_VOTE: Scripts<ThirdNight, 'group', 'falls-silent'> = {
  group: {
    arrives: 'then-in-chat',
    announces: true,
    // The rows are a function because one line depends on who is left: 温宁 is named only if `wen`
    // has not departed when they are built. The other two names are fixed.
    rows: () => [
      line('songyan', '我把今天的记录从头翻了一遍，一环套一环'),
      line('songyan', '要不是【玩家名字】来问取快递的事，我根本想不到'),
      line('songyan', '我本来都想好填谁了，不是江柠'),
      line('zhoumo', `许蓁蓁，蒋小雪，${hasDeparted('wen') ? '' : '温宁，'}你们不说点什么吗`),
      line('yeshu', '我也是被江柠骗了呀，我一直当她是好人', { wait: 0 }),
    ],
    inserts: { 5: () => SHEN_SAYS_GOOD_NIGHT },
    cue: 'falls-silent',
  },
}

export const LAST_CHAPTER: Chapter = {
  id: 'chapter-five-midnight-rules',
  title: '【校园新规·终章】',
  news: '终章规则已发布',
  body: `今晚，系统不再接受学生本人提交的集体检举票。
21:00前，每人必须指定一名仍在校的同学作为委托人，不得指定自己。
委托人不限身份，任何人均可申请成为委托人。
21:00整，委托人的检举对象即为你的检举对象。
21:00前可以随时更换委托人，结算前你无法得知对方的选择。
逾期未指定委托人者，视为自愿放弃本次检举。

阵营结算将于今夜1点进行，时间在学生会行动之后。`,
}
