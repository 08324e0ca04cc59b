/**
 * The ways to all endings, as one player goes them who has come to the end of the main road. Each begins at a card of
 * the map. A card holds the game that last came by it, so she works her way back from the last choice to the first.
 */
import type { EndingId } from '../../src/story/endings/table.script'
import { TO_ENDING_001 } from '../days/day-zero'
import { FOURTH_MORNING } from '../days/four/day-four'
import { debating, LAST_EVENING, naming, PLAIN_MEAL } from '../days/four/debate-to-night'
import {
  following,
  LEFT_AT_THE_GATE,
  ODEN,
  REFUSED,
  STAYING,
  TO_THE_TEN_SECONDS,
  waking,
} from '../days/four/night-to-endings'
import { TO_THE_TOUCH, toTheJourney } from '../days/hospital/day-five'
import { THE_CALL } from '../days/hospital/mothers-call'
import { ordering, payingFor, readingTheChapter, reporting, TO_BED, TO_THE_FORM } from '../days/nights'
import * as one from '../days/one/day-one'
import { intoRoom, SECOND_PICKUP, TO_THE_COUNTER, TO_THE_RECORD, toFloor, typing } from '../days/pickups'
import { DEDUCTION, FEVER } from '../days/three/fever-to-plan'
import { DEFENCE, rating, THIRD_MORNING, TO_THE_QUARREL } from '../days/three/morning-to-quarrel'
import { BEDTIME, PLANS, PROBE, THIRD_PICKUP, TO_THE_BEDTIME, TO_THE_MINUTE } from '../days/three/plan-to-letter'
import { AGAINST_ZHAO } from '../days/three/starting-points'
import * as two from '../days/two/day-two'
import { act, OVER, SLEEP, TO_THE_CONFRONTATION } from '../days/two/free-hours'
import { goHome } from '../her-game'
import { after, type Step } from '../walk'

/** The main road leads to the first of them, by way of ending 023. */
export const FINISHES = ['你们在脸红什么呢？', '今晚的风有点大', '你们都是彼此最好的朋友', '一起去旅行吧！'] as const

/**
 * The detours load the card of `from` by the map, take the steps, and then wait for the last page.
 * The steps must therefore start from what the card shows, and must not leave the page at the end.
 */
export interface Way {
  /**
   * The finishes go by their titles, the other endings by their numbers. One ending may have
   * several ways, as 021 has, and toThe takes them all. The first finish has no way here, since
   * the main road leads to it.
   */
  to: EndingId | (typeof FINISHES)[number]
  /** The tab of the map, and the card on it. */
  from: readonly [tab: string, card: string]
  /** Up to the page that names the ending. */
  steps: readonly Step[]
}

/**
 * Closes 005 and 003, while 006 stops at the first of the two. The anchors keep the pattern from
 * taking a longer name, such as 继续逛逛 or 继续睡觉.
 */
const CARD_REVOKED: Step[] = ['信息更新成功', /^继续$/]
/**
 * Takes whichever of the two buttons is there. The anchors belong to the second name alone, so the
 * first may stand anywhere within a longer one.
 */
const SUMMONED: Step[] = [/校园通已更新|^点击查看$/, /^继续$/]
/**
 * For the ways on which she is still there at night: she orders bread, goes to bed, and is
 * summoned after that. Where the summons follows right upon the report, as in 017, 008 and 011,
 * SUMMONED stands alone.
 */
const LYING_DOWN: Step[] = [...ordering('面包'), ...TO_BED, ...SUMMONED]
/**
 * All ways that end after the fourth night's sleep by way of the call share this: 019, 022 and
 * both ways to 021.
 */
const IN_HOSPITAL: Step[] = [waking, ...THE_CALL]
/**
 * The two answers after the call belong to 021. On the ways to 019 and 022 she asks after 林晴
 * before IN_HOSPITAL instead, and those steps end with the call.
 */
const WAITING_FOR_HER: Step[] = [...IN_HOSPITAL, '林晴也快醒了', '她会回来的']

/**
 * Each name takes two steps in, to the profile and to its 朋友圈, and so two steps back. Without the
 * second return the next 查看 button would not be before her.
 */
const LOOKING_EVERYBODY_UP: Step[] = [
  ...[goHome, /^讯息/, '通讯录'],
  ...['林晴', '沈可欣', '江晓', '孟舒', '周茉'].flatMap((name) => [`查看${name}资料`, /^朋友圈/, /^返回/, /^返回/]),
]

/** One kind answer fewer on the third night, and none on the fourth day. She also answers badly in the debate. */
const KEEPING_HER_DISTANCE: Step[] = [
  ...[...BEDTIME.map((answer) => (answer === '恐怖故事我可不听哦' ? '嗯嗯' : answer)), '亲爱的', '继续睡觉'],
  ...[...FOURTH_MORNING, ...debating('bad', 'bad'), ...PLAIN_MEAL, ...LAST_EVENING],
  ...[...ODEN, ...LOOKING_EVERYBODY_UP, ...TO_THE_TEN_SECONDS],
]

/**
 * Sleeps through the free hours: four sleeps between the knitting and OVER. A way that does
 * something else there gives up sleeps for it. 010 has two sleeps and two acts, which makes four
 * again.
 */
const DOZING: Step[] = [...two.KNITTING, ...SLEEP, ...SLEEP, ...SLEEP, ...SLEEP, OVER]

/** She eats nothing in the break. */
const toTheSecondReport = (request: string): Step[] => [
  ...[...SECOND_PICKUP, ...two.TO_THE_BREAK],
  ...[/^自由探索$/, request, '我想分一些给她'],
]

/**
 * Shared by 024 and 010. The way to 009 spells the same steps out, because it waits for the group
 * to show 21 members before she goes on to the night.
 */
const AFTER_A_WRONG_VOTE: Step[] = [...reporting('孟舒'), '移出群聊', ...LYING_DOWN]

/** The night takes 江晓. With what she orders, her backpack will hold five kinds of things. */
const TELLING_MENGSHU: Step[] = [
  ...[one.TELLING_OF_THE_WARNING, ...ordering('面包')],
  ...['饼干', '桶装泡面', '矿泉水'].flatMap((thing) => [...payingFor(thing), '继续逛逛']),
  ...[...TO_BED, ...readingTheChapter('第三章')],
]

/**
 * Has to match the label on the map to the letter, since she taps the tab by it.
 */
const DAYS_0_AND_1 = '第零日 + 第一日'

/**
 * The order carries meaning, and toThe keeps it when it filters. 020 and 019 begin at 留下还是离开 and
 * 继续睡觉 before 022 replays the story from the third night with KEEPING_HER_DISTANCE; the two ways
 * to 021 begin at the same cards after it. Likewise 024 goes back to the first day and loses 江晓 in
 * the night, and 010, 008 and 007 then start from the chat after she has gone. Moving a way past
 * one that replays its card changes the game it begins with.
 */
export const WAYS: Way[] = [
  {
    to: '今晚的风有点大',
    from: ['第五日', '林晴出院的消息'],
    steps: [...after(TO_THE_TOUCH, /我今天出院了/), '不动', '好像是'],
  },
  {
    to: '你们都是彼此最好的朋友',
    from: ['第五日', '林晴表达自己的喜悦'],
    steps: [...after(TO_THE_TOUCH, '没有呢，你是第一个这么说的哦'), '收回手'],
  },
  { to: '一起去旅行吧！', from: ['第五日', '林晴出院的消息'], steps: after(toTheJourney('大理'), /我今天出院了/) },

  { to: '020', from: ['第五日', '留下还是离开'], steps: [...STAYING, '我明天要走了', '嗯，不离开你', /^继续$/] },
  { to: '019', from: ['第五日', '继续睡觉'], steps: ['继续睡觉', '林晴在哪里', '林晴呢', ...IN_HOSPITAL] },
  { to: '017', from: ['第四日', '提交最终日检举'], steps: [...naming('叶琳'), '确认提交', ...SUMMONED] },

  {
    to: '022',
    from: ['第三日', '林晴的睡前故事'],
    steps: [...KEEPING_HER_DISTANCE, '继续睡觉', '我为什么在这里', '林晴呢', '周姐', ...IN_HOSPITAL],
  },
  {
    to: '021',
    from: ['第五日', '继续睡觉'],
    steps: [...following('我担心你'), ...LEFT_AT_THE_GATE, ...WAITING_FOR_HER],
  },
  { to: '021', from: ['第五日', '留下还是离开'], steps: [...REFUSED, ...WAITING_FOR_HER] },
  {
    to: '016',
    from: ['第三日', '匿名答卷评审'],
    steps: [
      ...['我知道了，开始评审', ...rating(1, 2), ...TO_THE_QUARREL, ...DEFENCE, ...FEVER, ...DEDUCTION],
      ...[...PROBE, ...THIRD_PICKUP, ...PLANS, ...reporting('江柠'), ...TO_THE_MINUTE, ...ordering('面包')],
      ...[...TO_THE_BEDTIME, ...BEDTIME, ...SUMMONED],
    ],
  },

  {
    to: '006',
    from: ['第二日', '首次输入楼层'],
    steps: [...toFloor('8'), ...intoRoom('8'), '信息更新成功'],
  },
  {
    to: '013',
    from: ['第二日', '取件选择'],
    steps: [
      ...[
        ...after(toTheSecondReport('有件事想求你'), '立即前往取件'),
        ...reporting('孟舒'),
        ...ordering('面包'),
        ...TO_BED,
      ],
      ...[...readingTheChapter('第四章'), ...SUMMONED],
    ],
  },
  {
    to: '005',
    from: ['第二日', '取件选择'],
    steps: ['自己去', '你去哪了？', '我和其他人约好了', ...CARD_REVOKED],
  },
  {
    to: '009',
    from: ['第二日', '林晴在织什么'],
    steps: [
      ...[...two.KNITTING, ...TO_THE_CONFRONTATION, '什么也不说', OVER],
      ...[...toTheSecondReport('我来求你'), ...reporting('孟舒')],
      ...['移出群聊', { until: '群成员：21人' }, ...LYING_DOWN],
    ],
  },

  {
    to: '024',
    from: [DAYS_0_AND_1, '孟舒私聊'],
    steps: [
      ...[...TELLING_MENGSHU, ...two.ZHOUMO_CRIES, '暂时什么也不做', ...DOZING],
      ...[...toTheSecondReport('在吗'), ...AFTER_A_WRONG_VOTE],
    ],
  },
  {
    to: '010',
    from: ['第二日', '江晓被请离后的群聊'],
    steps: [
      ...['私聊孟舒', '为什么要打听江晓', '江晓都跟你说什么了？', ...two.KNITTING, ...SLEEP, ...SLEEP],
      ...[...act('私聊叶琳'), '发送好友申请', '你和江晓关系怎么样？', ...act('公开孟舒、叶琳的信息'), OVER],
      ...[...toTheSecondReport('在吗'), ...AFTER_A_WRONG_VOTE],
    ],
  },
  {
    to: '008',
    from: ['第二日', '江晓被请离后的群聊'],
    steps: [
      ...['在群里公开质疑孟舒', '你就不怕我跟江晓是一伙的？', '太巧了', ...DOZING],
      ...[...toTheSecondReport('在吗'), ...reporting('孟舒'), ...SUMMONED],
    ],
  },
  {
    to: '007',
    from: ['第二日', '江晓被请离后的群聊'],
    steps: [
      ...[...two.PRESSING_MENGSHU, '保孟舒', two.HER_QUESTION, '因为我不觉得你会害我', ...DOZING],
      ...[...toTheSecondReport('在吗'), ...reporting('孟舒'), ...LYING_DOWN],
    ],
  },

  {
    to: '011',
    from: [DAYS_0_AND_1, '第一日检举开始前'],
    steps: [
      ...one.firstNight(one.KEEPING_THE_WARNING, { reported: '江晓', bought: '矿泉水' }),
      ...[...two.TWO_CONFIDENCES, ...DOZING, ...toTheSecondReport('有件事想求你'), ...reporting('叶琳'), ...SUMMONED],
    ],
  },
  {
    to: '012',
    from: [DAYS_0_AND_1, '第一日检举开始前'],
    steps: [...TO_THE_FORM, (she) => she.wait(5 * 60_000), ...SUMMONED],
  },
  {
    to: '004',
    from: [DAYS_0_AND_1, '？？？问卷'],
    steps: ['重新作答', ...one.FIVE_ANSWERS, '我不知道', ...SUMMONED],
  },
  {
    to: '003',
    from: [DAYS_0_AND_1, '前往取件'],
    steps: ['立即前往取件', ...TO_THE_COUNTER, ...typing('6161'), ...CARD_REVOKED],
  },
  {
    to: '015',
    from: [DAYS_0_AND_1, '自由行动选择'],
    steps: [
      ...['自由行动', ...AGAINST_ZHAO, ...THIRD_MORNING, ...FEVER, ...DEDUCTION],
      ...[...PROBE, ...THIRD_PICKUP, ...PLANS, ...reporting('江柠'), ...SUMMONED],
    ],
  },
  {
    to: '014',
    from: [DAYS_0_AND_1, '物资中心开启'],
    steps: [
      // The biscuits take her last coin.
      ...[/^物资中心/, ...payingFor('饼干'), '继续逛逛', '水房没水了', '回床休息', ...one.TO_NOON, '开始调查'],
      ...[...one.ASKING_NOBODY, ...one.investigate('私聊林晴'), '你在外面看见什么了？', ...TO_THE_RECORD, '暂时不说'],
      ...['把泡面收起来', ...one.WRONG_CODES, ...one.QUESTIONNAIRE, ...reporting('程昕'), ...one.LINQING_LOOKS_IN],
      ...['有人开始讨论刚才的错误检举', ...one.MENGSHU_ASKS, one.KEEPING_THE_WARNING, ...LYING_DOWN],
    ],
  },
  {
    to: '002',
    from: [DAYS_0_AND_1, '物资中心开启'],
    steps: [/^物资中心/, ...payingFor('矿泉水'), '回床休息', ...one.TO_THE_ROOF, /^继续$/],
  },
  {
    to: '018',
    from: [DAYS_0_AND_1, '回复林晴的提醒'],
    steps: [
      ...['嗯嗯，谢谢你提醒我', '校园墙，有新内容', '校园墙置顶的事情说的是真的', '回复小咪脆角'],
      ...[{ field: '回复内容', text: '你在哪' }, /^发布$/, ...SUMMONED],
    ],
  },
  {
    to: '001',
    from: [DAYS_0_AND_1, '陈妍邀请前往超市'],
    steps: after(TO_ENDING_001, '陈妍：要不要'),
  },
]
