/** The way from 黄依依's votes to 林晴's question at 21:37. */
import { goHome } from '../../her-game'
import type { Step } from '../../walk'
import { TO_THE_COUNTER, typing } from '../pickups'
import { VOTE_BOARD } from './board-solutions'

const NOTED = '我知道了'

/** The banner of a chat, by the beginning of its line. */
const banner = (words: string) => new RegExp(`^讯息.*${words}`)

/** She is at home when 黄依依 writes again. */
export const TO_THE_ATTACK: Step[] = [
  ...[NOTED, goHome, banner('有了'), '好，就按你说的做', '叫大家去加', '大家去加一下'],
  ...[banner('B栋的姐妹们好'), banner('A栋的人申请进群')],
]

export const FIRST_STAGE = { bad: '昨天许蓁蓁那样针对我', good: '我是在担心你并不会投' }
export const SECOND_STAGE = { bad: '你只是想骗一个普通生', good: '自相矛盾' }

type Outcome = 'bad' | 'good'

export const debating = (first: Outcome, second: Outcome, third = '你为什么能活到今天'): Step[] => [
  ...[...TO_THE_ATTACK, FIRST_STAGE[first], NOTED],
  ...[banner('群里我一直在看'), '去问沈可欣', SECOND_STAGE[second], NOTED],
  ...[third, NOTED, ...(first === 'good' && second === 'good' ? [] : [NOTED])],
  ...[banner('你11票了'), { until: '立即前往取件' }],
]

export const TO_THE_LOCKER = (scarf: string): Step[] => ['立即前往取件', scarf, ...TO_THE_COUNTER]

const BACK_AGAIN: Step[] = [...typing('8757'), /^继续$/]

/** With every answer that brings 林晴 closer. */
export const SCARF_AND_MEAL: Step[] = [
  ...[...TO_THE_LOCKER('那以后也帮我戴'), ...BACK_AGAIN, '好，我等你'],
  ...[
    '越来越离不开你',
    '为什么？',
    '是因为没有身份',
    '进入林晴回忆',
    '谁说看不到头',
    '只要是你买的',
    { until: '19:57' },
  ],
]

export const PLAIN_MEAL: Step[] = [
  ...[...TO_THE_LOCKER('原来是给我织的'), ...BACK_AGAIN, '你要去哪里'],
  ...['你怎么知道', '为什么呀', '跳过回忆', '嗯，很好吃', { until: '19:57' }],
]

export const COUNTERATTACK: Step[] = [banner('大家都在吗'), NOTED, NOTED, '光说谁不会', NOTED, '开始推理']

export const FINAL_EXCHANGE: Step[] = [
  ...['不仅一开始', NOTED, '做出的每个选择', '至少装装样子', NOTED, NOTED, NOTED],
  ...['你们还不明白吗', NOTED, '前往检举'],
]

export const naming = (text: string): Step[] => [{ field: '输入真实姓名', text }, '提交检举']

export const AFTER_THE_REPORT: Step[] = [
  ...[banner('黄依依已将张昕'), banner('谢谢你'), banner('可欣？')],
  { until: '21:37' },
]

export const TO_THE_LAST_FORM: Step[] = [...COUNTERATTACK, ...VOTE_BOARD, ...FINAL_EXCHANGE]

export const LAST_EVENING: Step[] = [...TO_THE_LAST_FORM, ...naming('沈可欣'), '确认提交', ...AFTER_THE_REPORT]

export const FROM_THE_DEBATE: Step[] = [...debating('good', 'good'), ...SCARF_AND_MEAL, ...LAST_EVENING]
