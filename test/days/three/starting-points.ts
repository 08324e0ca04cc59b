/** Other ways to the third morning than the main road, and places on it that many tests start from. */
import { goHome } from '../../her-game'
import { endOf, morningOf } from '../../main-road'
import type { Step } from '../../walk'
import { ordering, readingTheChapter, reporting, TO_BED } from '../nights'
import {
  ASKING_NOBODY,
  FREE_HOURS,
  firstNight,
  investigate,
  KEEPING_THE_WARNING,
  LINQING_LOOKS_IN,
  NOODLES_FOR_TWO,
  QUESTIONNAIRE,
  TELLING_OF_THE_WARNING,
  TO_NOON,
  WRONG_CODES,
} from '../one/day-one'
import { TO_THE_RECORD } from '../pickups'
import { DAY_TWO, HAVING_EATEN_WITHOUT_JIANG } from '../two/day-two'
import { TO_A_PLAN } from './day-three'
import { THIRD_MORNING } from './morning-to-quarrel'

const toNine = (...debate: Step[]) => [
  ...[...TO_THE_RECORD, '把取件记录发到群里', ...debate, { until: '时间来到17:00' }],
  ...[...NOODLES_FOR_TWO, ...WRONG_CODES, ...QUESTIONNAIRE],
]

/** The group has voted out 程昕, and 温宁 is still there. The first night has taken 江晓. */
export const withoutChengAndJiang = endOf('without-cheng-and-jiang', () => morningOf(1), [
  ...[...TO_NOON, ...FREE_HOURS, ...toNine('因为七楼离取件平台最近')],
  ...firstNight(TELLING_OF_THE_WARNING),
  ...HAVING_EATEN_WITHOUT_JIANG,
])

/** From the first afternoon. On her hint the group votes out 赵诗雨; 温宁, 程昕 and 江晓 stay. */
export const AGAINST_ZHAO: Step[] = [
  ...[...investigate('私聊温宁'), '添加温宁', '黄色外套？', '有没有可能就是她？'],
  ...[{ until: '诗雨，想问一下' }, goHome, '自由行动', ...ASKING_NOBODY],
  ...toNine('因为七楼离取件平台最近'),
  ...[...reporting('温宁'), ...LINQING_LOOKS_IN, '有人开始讨论刚才的错误检举', '是你先主动引导我的'],
  ...['返回聊天列表', '新的好友申请', '同意', KEEPING_THE_WARNING, { until: '室友也别说' }],
  ...['返回聊天列表', '女生B栋临时互助群', ...ordering('面包'), ...TO_BED, ...readingTheChapter('第三章')],
  ...DAY_TWO,
]

export const withoutZhao = endOf('without-zhao', () => morningOf(1), [...TO_NOON, '开始调查', ...AGAINST_ZHAO])

/** At 10:30 on the main road, on her last thought about the quarrel. */
export const afterTheDefence = endOf('after-the-defence', () => morningOf(3), THIRD_MORNING)

/** At 15:56 on the main road, in the help group. */
export const withAPlan = endOf('with-a-plan', () => morningOf(3), TO_A_PLAN)
