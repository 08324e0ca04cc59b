/*
 * Explores every option of the tab that days zero and one share, from a store at morning 2. Most
 * detours load a card of this same tab and choose differently there; the first goes through
 * endings 014 and 018 instead.
 */
import { FIRST_DAYS } from '../../../src/progress/map/tabs/first-days'
import { FIND_CHENG, investigate } from '../../days/one/day-one'
import { TO_THE_RECORD } from '../../days/pickups'
import { AGAINST_ZHAO } from '../../days/three/starting-points'
import { goHome } from '../../her-game'
import { storeAtMorning } from '../../main-road'
import { type Step, upTo } from '../../walk'
import { from, toThe } from './detours'
import { exploreEveryOption } from './explorer'

/**
 * The detours tap the tab by the label that the map itself uses, so the two cannot drift apart.
 */
const { label } = FIRST_DAYS

/** She leaves the group's list alone, too. */
const ABOUT_HER_FLOOR: Step[] = [
  ...[...investigate('私聊温宁'), '添加温宁', '你们七楼'],
  ...['查看408智能门锁', '调查黑头像发布者'].flatMap((card) => [...investigate(card), '完成调查']),
  ...[...investigate('私聊林晴'), '门开了整整五分钟', ...TO_THE_RECORD],
]

exploreEveryOption({
  tab: FIRST_DAYS,
  // Morning 2, and not 1, because the tab runs to the end of the first day.
  mainRoad: () => storeAtMorning(2),
  detours: {
    'to the endings that no option leads to': toThe('014', '018'),
    'buying nothing': from([label, '物资中心开启'], /^物资中心/, '水房没水了', goHome, { until: '还不睡' }),
    'hiding her noodles': from([label, '回应林晴食物询问'], '有所隐瞒'),
    'asking 温宁 only about her floor': from(
      [label, '自由行动选择'],
      '自由行动',
      ...ABOUT_HER_FLOOR,
      '把取件记录发到群里',
    ),
    'finding 程昕': from([label, '自由行动选择'], goHome, ...FIND_CHENG, '在群内和程昕对峙', '开始调查'),
    'against 程昕': from([label, '把取件记录发到群里'], '把取件记录发到群里', '因为七楼离取件平台最近'),
    'against 赵诗雨': from([label, '自由行动选择'], '自由行动', ...upTo(AGAINST_ZHAO, '有人开始讨论刚才的错误检举')),
  },
})
