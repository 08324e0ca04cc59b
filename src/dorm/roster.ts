/** The help group at noon of the first day, floor by floor, with the rooms that its members gave themselves. */
import { PEOPLE, type Speaker } from '../cast/people'

export const FLOORS: Speaker[][] = [
  ['xianing', 'yuwei', 'yelin', 'songjia', 'linxia'],
  ['qiaoan', 'luyao', 'ningke', 'zhao', 'fangtian', 'baizhi'],
  ['gunian', 'heyu', 'mengshu', 'jiang', 'zhoumo'],
  ['xutang', 'songyan', 'me', 'linqing', 'jiangning'],
  ['hanlu', 'qiyue', 'shen', 'zhengning', 'hean'],
  ['cheng', 'liangyin', 'guyao', 'yeshu'],
  ['wen'],
]

export const roomOf = (who: Speaker) => PEOPLE[who === 'me' ? 'linqing' : who].room

const entryOf = (who: Speaker) => `${who === 'me' ? '【玩家名字】' : PEOPLE[who].name}${roomOf(who)}`

export const ROSTER = [
  '当前成员：31人',
  '以下宿舍号为成员自行填写，不代表系统认证。',
  '',
  ...FLOORS.map((floor, index) => `${index + 1}楼：${floor.map(entryOf).join('、')}`),
].join('\n')
