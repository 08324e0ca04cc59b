/** 11:40 on the wall: the school counts those who are left, and tells them of the archivists. */
import type { Nickname } from '../../cast/accounts'
import type { NightPostRow } from '../../dorm/official-posts'

export interface IdentityNoticeRecord {
  published: boolean
  due: number | null
  banner: boolean
  /** How many of the comments have come, and when the next one may. */
  commentStep: number
  nextGrowth: number
  roleSchemaVersion: number
}

declare module '../../phone/records' {
  interface Story {
    specialNotice?: IdentityNoticeRecord
  }
}

export const ARCHIVISTS = '档案员：3人'

export const SPECIAL_NOTICE: NightPostRow = {
  id: 'special-role-notice',
  date: '2045-09-08',
  time: '11:40',
  tag: '身份说明',
  title: '【身份说明·特殊身份】',
  body: [
    '目前存活人数：57人',
    '',
    '当前身份配置：',
    '普通生：44人',
    '学生会：13人',
    '',
    '普通生中，仅有3人拥有特殊身份。',
    '',
    ARCHIVISTS,
    '每日可选择两名存活学生，查询二人是否属于同一阵营。',
    '系统仅答复“相同”或“不同”，不会显示二人身份。',
  ].join('\n'),
}

interface CommentRow {
  time: string
  name: Nickname
  text: string
  /** The comment under which it hangs, by its place, and whom it answers there. */
  under?: number
  replyTo?: Nickname
}

export const SPECIAL_COMMENTS: CommentRow[] = [
  { time: '11:40', name: '命运你阿帕次', text: '57？全校？是不是少打了两个零' },
  { time: '11:41', name: '忧郁ID', text: '昨晚那个帖子光点赞就一百五，人呢' },
  { time: '11:42', name: '茉莉雨', text: '通知一直写的是“请离”，怎么有的地方写“清理”' },
  { time: '11:42', name: 'moke_7ov', text: '看到了，不是手滑', under: 2, replyTo: '茉莉雨' },
  { time: '11:43', name: '呆呆猫', text: '可能就是没统一吧，两个词读起来也像', under: 2, replyTo: 'moke_7ov' },
  { time: '11:43', name: 'moke_7ov', text: '都这时候了，你还当错别字', under: 2, replyTo: '呆呆猫' },
  { time: '11:45', name: '茉莉雨', text: '档案员千万别冒头，学生会肯定先找你们' },
  { time: '11:46', name: '命运你阿帕次', text: '查到了又怎样，档案不能给人看，谁信你' },
]
