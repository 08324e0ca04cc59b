/** 11:49 in the help group: 程昕 and 温宁 fall out over the archivists. Both are of the union, and play to the house. */
import { line, type Scripts } from '../../story/chat/rows'

export interface RoleDiscussionRecord {
  phase: 'idle' | 'reading' | 'invited' | 'running' | 'ending' | 'cg' | 'done'
  /** When she opened the school's notice. */
  readAt: number | null
  due: number | null
  step: number
  banner: boolean
}

declare module '../../phone/records' {
  interface Story {
    roleDiscussion?: RoleDiscussionRecord
  }
}

export const MINUTE = '11:49'

export const FORWARD = {
  from: '校园墙 · 转发帖子',
  title: '【身份说明·特殊身份】',
  below: '当前存活人数：57人',
}

export const FORWARD_PREVIEW = '程昕（602）：转发了【身份说明·特殊身份】'

export const ZHAO_COUNTS = '什么？？我们这栋楼几乎占了一大半人数'

export const ROLE_DISCUSSION: Scripts<RoleDiscussionRecord, RoleDiscussionRecord['phase']> = {
  running: {
    clock: MINUTE,
    rows: [
      line('cheng', '提醒一句，有特殊身份的没必要这么早跳出来'),
      line('cheng', '真查到什么，私聊信得过的人就行'),
      line('wen', '话都放到私下说，所以谁骗了谁也没人知道，这个建议挺怪的'),
      line('wen', '都到现在了，还有谁算信得过的人呢，你吗'),
      line('cheng', '我说过是我吗'),
      line('cheng', '换个角度想，最盼着档案员在群里开口的是谁'),
      line('shen', '吵下去只会便宜学生会，大家先冷静，去吃点东西'),
    ],
    next: 'ending',
  },
  ending: { untilRead: 'one interval', next: 'cg' },
}
