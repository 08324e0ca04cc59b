/** The last day until she wakes, with the two boards, the code and the name handed to her. */
import type { Stretch } from '../../curious-player'
import { TESTIMONY_BOARD, VOTE_BOARD } from '../four/board-solutions'
import { naming } from '../four/debate-to-night'
import { typing } from '../pickups'

export const FOURTH_DAY: Stretch = {
  day: 4,
  isOver: ({ story }) => story.dayFourSleep?.phase === 'done' || story.dayFourSleep?.phase === 'hidden-ending',
  knows: [[/^说说你/, '说不好']],
  solves: [
    [/哪一组取件搭档/, TESTIMONY_BOARD],
    [/今天还剩多少名学生会/, VOTE_BOARD],
    [/^输入取件码$/m, typing('8757')],
    [/请输入你要检举的对象/, [...naming('沈可欣'), '确认提交']],
  ],
  heeds: [/^(发送|申请成为委托人|点击继续|点击玻璃门开门|继续睡觉)$/],
}
