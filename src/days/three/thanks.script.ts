/** 江晓 has gone, and 周茉 thanks her for yesterday. It is far too much gratitude for two biscuits. */
import { line, type Scripts } from '../../story/chat/rows'

export interface ThanksRecord {
  phase: 'request' | 'chat' | 'done'
  accepted: boolean
  index: number
  remaining: number
  /** The banner of her request that has stood its time. */
  called?: string
}

declare module '../../phone/records' {
  interface Story {
    dayThreeZhou?: ThanksRecord
  }
}

declare module '../../phone/routes' {
  interface Views {
    'day3-zhou-friend': true
  }
}

export const REQUEST = '谢谢你'

export const THANKS: Scripts<ThanksRecord, ThanksRecord['phase']> = {
  chat: {
    arrives: 'then-in-chat',
    rows: [
      line('zhoumo', '昨天的事，真的真的谢谢你'),
      line('zhoumo', '晓晓本来一直觉得对不起你们'),
      line('zhoumo', '你们来过以后她可高兴了，是笑着睡的'),
      line('me', '其实那些吃的是林晴的，我就跑了个腿', { forceTap: true }),
      line('zhoumo', '那你帮我也谢谢她好不好'),
      line('zhoumo', '以后你们有事，一定要叫我'),
      line('zhoumo', '我不太会什么，但是我什么都肯做', { wait: 0 }),
    ],
    next: 'done',
  },
}
