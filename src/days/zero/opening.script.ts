/** 20:37: the post that begins it all, and what the school thinks of it. */
import { type Nickname, signedBy } from '../../cast/accounts'
import type { Comment, ForumPost } from '../../phone/wall/records'

export type ReadReason = 'dwell' | 'expand' | 'comments' | 'like' | 'comment'

declare module '../../phone/records' {
  interface Story {
    stage?: 'creation' | 'message_received' | 'wall_required' | 'forum_read'
    openingDismissed?: boolean
    /** She has read the rules. */
    read?: boolean
    readReason?: ReadReason
    /** The rules are not among the wall's posts: what changes about them is kept here. */
    postLikes?: number
    postLiked?: boolean
    comments?: Comment[]
    commentDraft?: string
    commentDraftAnswers?: ForumPost['draftAnswers']
    /** Every save has these three, though nothing changes them. */
    invited?: false
    joined?: false
    inviteDue?: null
  }
}

export const OPENING_LINE = '【玩家名字】，你看到校园墙上的东西没？'

export const RULES = {
  time: '20:37',
  title: '即将实施四日特殊新规',
  body: [
    '【即将实施四日特殊新规】',
    '1. 新规实施期间，所有学生不得离开宿舍楼。',
    '2. 每日22:00至次日16:00，请留在本人宿舍内。',
    '3. 每日零点，校园墙将公布一条新规则。',
    '4. 对校园墙公示“已经离校”的同学，请勿作出任何形式的回复。',
    '5. 违反规则者，将被请离学校。',
    '6. 新规期间停课，校内无值班教职工，请勿等待。',
    '以上规则于今晚21:00起生效。',
  ].join('\n'),
}

export const REASON = '因空气质量急剧恶化，学校将进行为期四日的新规计划'

const comment = (id: string, likes: number, name: Nickname, text: string, replies: Comment[] = []): Comment => ({
  id,
  ...signedBy(name),
  text,
  likes,
  replies,
})

export const FIRST_COMMENTS = [
  comment('c-no-class', 399, '呆呆猫', '前五条：学校疯了吧　第六条：母校我爱你'),
  comment('c1', 299, '冰美式', '日躺18小时，我的作息写进校规了'),
  comment('c2', 126, '地球不好混', '懂了，她不回我消息，是以为我离校了', [
    comment('r1', 88, '命运你阿帕次', '规则九点才生效'),
  ]),
  comment('c4', 43, '开水鉴心', '“请勿等待”，教务处头一回说实话'),
  comment('c5', 17, '小咪脆角', '请离包车票吗，包的话我先违一个'),
]
