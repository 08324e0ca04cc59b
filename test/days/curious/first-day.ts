/** Day one, for a player who has read the rules, looks her code up, and leaves the sixth of five questions alone. */
import type { Stretch } from '../../curious-player'
import { after } from '../../walk'
import { ONLY_WATER } from '../nights'
import { QUESTIONNAIRE } from '../one/day-one'
import { typing } from '../pickups'

export const FIRST_DAY: Stretch = {
  day: 1,
  isOver: ({ story }) => story.secondMorningReady === true,
  knows: [[/输入真实姓名/, '温宁']],
  solves: [
    [/^输入取件码$/m, typing('6116')],
    [/^1\/5$/m, after(QUESTIONNAIRE, /^点击查看$/)],
    [/^前往购买$/m, ['前往购买', ...ONLY_WATER]],
  ],
  heeds: [
    /^确认提交$/,
    /^(提交检举|完成调查|添加温宁|发送好友申请|继续睡觉)$/,
    /^把取件记录发到群里$|八点多根本没有取件记录$/,
    /(私聊温宁|整理群成员楼层).*可调查$/,
    /可调查$/,
  ],
  shuns: /^(我也去|暂时不说)/,
}
