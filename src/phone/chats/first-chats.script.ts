/** The chats as they stand on the phone: the last words of an ordinary week. */
import { PEOPLE, type PersonId } from '../../cast/people'
import type { ContactRecord, MessageRecord } from './records'

export const FIRST_CONTACTS: ContactRecord[] = [
  {
    id: 'linqing',
    name: '林晴',
    avatar: 'linqing',
    status: '在线',
    online: true,
    preview: '',
    time: '20:41',
    unread: 0,
  },
  {
    id: 'room408',
    name: '408宿舍（4）',
    avatar: 'chat_help_group',
    members: ['me', 'linqing', 'zhouhe', 'chenyue'],
    status: '4 位成员',
    preview: '周禾：家里有急事，需要请假两天回老家',
    time: '15:21',
    unread: 0,
  },
]

const DIVIDER = { type: 'time', text: '15:21' } as const
const says = (who: PersonId, text: string) => ({ type: 'text', sender: who, name: PEOPLE[who].name, text }) as const

export const FIRST_MESSAGES: Record<string, MessageRecord[]> = {
  // Her name is not known yet: the line is filled in when the story starts.
  linqing: [{ id: 'opening', ...says('linqing', ''), time: '20:41', gameDate: '2045-09-07', messageOrder: 1 }],
  room408: [
    DIVIDER,
    says('zhouhe', '跟你们说一声，家里有急事，我需要请假两天回老家'),
    says('zhouhe', '晚上要是查人，麻烦帮我说一声，假条压在我杯子底下'),
    DIVIDER,
    says('linqing', 'ok'),
    says('linqing', '那你后天回来嘛'),
    says('zhouhe', '嗯，后天就回'),
  ].map((row, index) => ({
    id: `morning-${index}`,
    ...row,
    time: '15:21',
    gameDate: '2045-09-06',
    messageOrder: index + 2,
  })),
}
