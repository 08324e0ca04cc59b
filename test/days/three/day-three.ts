/** The main road through the third day. */
import type { Stretch } from '../../curious-player'
import { goHome } from '../../her-game'
import type { Player } from '../../player'
import { after, type Step, walk } from '../../walk'
import { ONLY_WATER } from '../nights'
import { typing } from '../pickups'
import { eating } from '../two/day-two'
import { DEDUCTION, FEVER } from './fever-to-plan'
import { APPLICATION, rating, THIRD_MORNING } from './morning-to-quarrel'
import { TO_THE_LETTER } from './plan-to-letter'

const HER_THANKS: Step[] = [/^讯息，/, '新的好友申请', '同意', { until: '我什么都肯做' }, goHome]

export const TO_A_PLAN: Step[] = [...THIRD_MORNING, ...FEVER, { until: '我的日常' }, ...HER_THANKS, ...DEDUCTION]

export const DAY_THREE: Step[] = [...TO_A_PLAN, ...TO_THE_LETTER, '继续睡觉', { until: '新规实施最后一日' }]

/** She may have eaten one out of curiosity. */
async function eatingAllHotPots(she: Player) {
  while ((await she.buttons()).some(({ name }) => name === '使用自嗨锅')) await walk(she, eating('自嗨锅'))
}

/** For a curious player. She spares the timid applicant, can solve the board, and looks her code up. */
export const THIRD_DAY: Stretch = {
  day: 3,
  isOver: ({ story }) => story.dayThreeLastLetter?.phase === 'done',
  knows: [[/输入真实姓名/, '江柠']],
  solves: [
    [/作答须知/, after(APPLICATION, '点击查看')],
    [/请为两份答卷给出不同的分数/, rating(4, 2)],
    [/从哪两份资料/, after(DEDUCTION, '进行推理')],
    [/^输入取件码$/m, typing('4132')],
    [/^前往购买$/m, ['前往购买', ...ONLY_WATER, '继续逛逛', goHome, /^健康/, eatingAllHotPots]],
  ],
  heeds: [/^确认提交$/, /^提交检举$/, /^(查看问卷|我知道了，开始评审|点击继续|点击玻璃门开门|继续睡觉)$/],
}
