/** Day three, for a player who spares the timid applicant, can solve the board, and looks her code up. */
import type { Stretch } from '../../curious-player'
import { goHome } from '../../her-game'
import type { Player } from '../../player'
import { after, walk } from '../../walk'
import { ONLY_WATER } from '../nights'
import { typing } from '../pickups'
import { DEDUCTION } from '../three/fever-to-plan'
import { APPLICATION, rating } from '../three/morning-to-quarrel'
import { eating } from '../two/day-two'

/** She may have eaten one out of curiosity. */
async function eatingAllHotPots(she: Player) {
  while ((await she.buttons()).some(({ name }) => name === '使用自嗨锅')) await walk(she, eating('自嗨锅'))
}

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
