/** The main road through the third day. */
import { goHome } from '../../her-game'
import type { Step } from '../../walk'
import { DEDUCTION, FEVER } from './fever-to-plan'
import { THIRD_MORNING } from './morning-to-quarrel'
import { TO_THE_LETTER } from './plan-to-letter'

const HER_THANKS: Step[] = [/^讯息，/, '新的好友申请', '同意', { until: '我什么都肯做' }, goHome]

/**
 * Her thanks are a detour between the fever and the reasoning. They end with `goHome`, and the
 * reasoning is taken up from there.
 */
export const TO_A_PLAN: Step[] = [...THIRD_MORNING, ...FEVER, { until: '我的日常' }, ...HER_THANKS, ...DEDUCTION]

export const DAY_THREE: Step[] = [...TO_A_PLAN, ...TO_THE_LETTER, '继续睡觉', { until: '新规实施最后一日' }]
