/** What the school posts at 21:27 and at midnight, and what those who are left make of it. */
import type { NightPostRow } from '../../dorm/official-posts'

/**
 * Midnight already belongs to the next day, so posts that spread this bear 8 September, while the
 * school's first post bears the 7th.
 */
const MIDNIGHT = { date: '2045-09-08', time: '00:00' }

/**
 * Its id serves night-posts.ts twice, to tell whether the post is open and to find it when likes
 * are added. Each comment is a name and a text, with an optional list of replies of the same
 * shape.
 */
export const LIFE_SUPPORT: NightPostRow = {
  id: 'night-life',
  date: '2045-09-07',
  time: '21:27',
  tag: '校园通知',
  title: '【新规实施期间校内生活保障安排】',
  body: [
    '为保障留校学生的基本生活，现作如下安排：',
    '1. 暂停到店购物及自提。',
    '2. 所有物资仅由无人机配送。',
    '3. 原校园钱包余额已清零。',
    '4. 新货币的获取方式将另行公布。',
    '请合理规划物资，留意身体状况。',
  ].join('\n'),
  comments: [
    ['命运你阿帕次', '清零是什么意思，我昨天刚充的五百'],
    ['doki', '去看了，真是0，连那三毛都没留', [['忧郁ID', '没有扣款记录，直接就是0']]],
    ['爱是一场小雨', '想给我妈打个电话，拨出去没有声音'],
    ['我的世界皓宸', '基站过载，常识，发消息就行', [['忧郁ID', '发了十一条，校外的一条都没出去']]],
    ['momo', '先数数抽屉里还有什么吃的吧'],
  ],
}

/**
 * Has no comments of its own: the questions come as separate posts from REACTIONS, and
 * COMMENTS_CLOSED appears on it later.
 */
export const CHAPTER_TWO: NightPostRow = {
  id: 'night-rules',
  ...MIDNIGHT,
  tag: '校园新规',
  title: '【校园新规·第二章】',
  body: [
    '所有留校学生将获得以下身份之一：普通生、学生会。',
    '1. 每名学生拥有一份仅本人可见的身份档案。部分身份拥有特殊能力。',
    '2. 不得向任何人出示身份档案。',
    '3. 学生会成员不受校园新规约束，拥有独立群聊，并知晓彼此身份。',
    '4. 每晚，学生会共同选择3名普通生，由学校请离。',
    '5. 每晚，每名普通生须检举1名学生会成员。每晚被检举次数最多的人将被请离学校。',
    '6. 每晚必须提交检举。首次检举错误将被记录，再次检举错误者将被请离。犯错误是愚蠢的行为。',
    '7. 检举正确获得50校园币，检举失败获得0校园币。学生会成员每晚获得50校园币。',
    '8. 第四晚为最后一次检举。第四日结束时，普通生人数多于学生会人数，普通生存活；否则，学生会存活。',
    '身份分配将于一分钟后开始。',
  ].join('\n'),
}

export const COMMENTS_CLOSED = '为避免身份信息泄露，本帖已关闭评论。'

/**
 * The order counts, for react puts them up from the front as their time comes. The length counts
 * too, as it is the most that reactionsDue can give, so a fourth post would follow at the same
 * pace without other changes.
 */
export const REACTIONS: NightPostRow[] = [
  { id: 'night-question1', ...MIDNIGHT, name: '茉莉雨', body: '学生会凭什么决定谁消失\n我什么规则都没违反也会被选吗' },
  {
    id: 'night-question2',
    ...MIDNIGHT,
    name: '命运你阿帕次',
    body: '第四天“存活”是什么意思\n没存活的那边呢',
    comments: [['momo', '可能就是用词不当吧']],
  },
  {
    id: 'night-question3',
    ...MIDNIGHT,
    name: 'doki',
    body: '又看了一遍，他们互相认识，还有群\n为什么我们谁都不知道谁',
  },
]
