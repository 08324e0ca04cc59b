/** What the curious players know of each day, and a little more: the explorer has to go on from anywhere. */
import type { Knowledge } from '../../curious-player'
import { EPILOGUE } from '../../days/curious/epilogue'
import { FIRST_DAY } from '../../days/curious/first-day'
import { FIRST_EVENING } from '../../days/curious/first-evening'
import { FOURTH_DAY } from '../../days/curious/fourth-day'
import { FIRST_NIGHT, SECOND_DAY } from '../../days/curious/second-day'
import { THIRD_DAY } from '../../days/curious/third-day'
import { APPLICATION, TO_THE_PROMPT } from '../../days/three/morning-to-quarrel'
import { SLEEP } from '../../days/two/free-hours'
import { after, PLAYS_IT_AGAIN } from '../../walk'

const ANY_DAY: Knowledge = {
  knows: [[/^说说你|想做/, '说不好']],
  solves: [
    [/剩余行动.*你的精力太差/s, SLEEP],
    [/^6\/5\n发送$/m, [{ field: '输入文字', text: '在宿舍啊' }, /^发送$/]],
    [/^8\/6\n返回主页/m, ['返回主页']],
    [/为什么你比别人更值得留下？\n/, after(APPLICATION, '会承认自己出错的人')],
  ],
  heeds: [PLAYS_IT_AGAIN, /^(发送|确认提交)$/],
}

/** She may come into the questionnaire with any of its answers given, so its walk is of no use to her. */
const QUESTION_BY_QUESTION: Knowledge = {
  ...FIRST_DAY,
  solves: FIRST_DAY.solves?.filter(([shown]) => !shown.test('1/5')),
  heeds: [/^2人$/, /^(否|无法确认|愿意|林晴)$/, ...(FIRST_DAY.heeds ?? [])],
}

function together(...parts: Knowledge[]): Knowledge {
  const all = [ANY_DAY, ...parts]
  return {
    knows: all.flatMap(({ knows = [] }) => knows),
    solves: all.flatMap(({ solves = [] }) => solves),
    heeds: all.flatMap(({ heeds = [] }) => heeds),
    shuns: parts[0]?.shuns,
  }
}

/** By the number of the day. */
export const KNOWLEDGE = [
  together(FIRST_EVENING, FIRST_NIGHT),
  together(QUESTION_BY_QUESTION, FIRST_NIGHT),
  together(SECOND_DAY),
  together(THIRD_DAY, FIRST_NIGHT, {
    heeds: after(TO_THE_PROMPT, '我知道了，前往作答').map((answer) => new RegExp(`^${answer}`)),
  }),
  together(FOURTH_DAY),
  together({ ...EPILOGUE, shuns: /返回主页/ }, FOURTH_DAY),
]
