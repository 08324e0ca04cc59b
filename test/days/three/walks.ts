/** The main road through the third day. */
import type { Step } from '../../walk'
import { goHome } from '../../walks'
import { DEDUCTION, FEVER } from './deduction-walks'
import { TO_THE_LETTER } from './late-walks'
import { THIRD_MORNING } from './morning-walks'

const HER_THANKS: Step[] = [/^讯息，/, '新的好友申请', '同意', { until: '我什么都肯做' }, goHome]

/**
 * HER_THANKS goes off into the messages, so its closing goHome has to bring 进行推理 back within reach
 * before DEDUCTION starts with it.
 */
export const TO_A_PLAN: Step[] = [...THIRD_MORNING, ...FEVER, { until: '我的日常' }, ...HER_THANKS, ...DEDUCTION]

export const DAY_THREE: Step[] = [...TO_A_PLAN, ...TO_THE_LETTER, '继续睡觉', { until: '新规实施最后一日' }]
