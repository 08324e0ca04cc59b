/** The wall in the days before: small questions, kindly answered. Two of the older posts will matter later. */
import { signedBy, THE_POSTER } from '../../cast/accounts'
import type { ForumPost } from './records'

/**
 * Spread into the three posts dated here, each of which adds its own time. Changing the date moves
 * all three in the feed together.
 */
const YESTERDAY = { ...signedBy('命运你阿帕次'), date: '2045-09-06' }

/**
 * The two archive posts share these writers. A portrait is bound to the name, so each keeps one
 * animal in both threads. `as const` keeps the gender a literal, since a plain string would not
 * fit the type.
 */
const PUFF = { author: 'archive-puff', name: '奶油泡芙', gender: 'female' } as const
const SLEEPER = { author: 'archive-sleep', name: '在睡觉', gender: 'male' } as const
/** 程昕, in the days of helping strangers and giving them the number of the room. */
const NAIVE = { author: 'archive-cheng', name: '也许想法天真', gender: 'female' } as const

/**
 * The closing map gives each reply the post's date, since the entries carry only a time. In the
 * fourth reply `name` comes after the spread and so replaces the signed nickname. `replyTo` takes
 * its text from the same constants as the names, so the two cannot drift apart. With nothing
 * nested, commentCount gives 5.
 */
const WALL_ARCHIVE_POST: ForumPost = {
  id: 'prelock-room316',
  ...signedBy('茉莉雨'),
  date: '2045-09-03',
  time: '17:26',
  category: '互助问答',
  title: 'B栋3楼有没有宝宝可以帮我带个东西出来',
  body: '实验报告落在宿舍桌上了，六点就要交，室友一个都不在\n门没锁，有没有三楼的顺路帮我带下来，请你喝奶茶',
  likes: 0,
  preserveForumNames: true,
  replies: [
    { ...PUFF, time: '17:27', text: 'A栋的路过，帮顶' },
    { ...NAIVE, time: '17:29', text: '我在318，我可以帮你拿' },
    {
      ...signedBy('茉莉雨'),
      name: THE_POSTER,
      replyTo: NAIVE.name,
      time: '17:29',
      text: '太谢谢了！你讯息号多少，我加你',
    },
    { ...NAIVE, replyTo: THE_POSTER, time: '17:29', text: 'celine07' },
    { ...SLEEPER, time: '17:31', text: '男的，上不去，奶茶可以帮喝' },
  ].map((reply) => ({ ...reply, date: '2045-09-03' })),
}

/** The girl is 戚悦, and the girlfriend 江晓. */
const ALIVE_GOSSIP_POST: ForumPost = {
  id: 'day2-gossip-qiyue',
  author: 'gossip-early-class',
  name: '今天也不想早八',
  gender: 'female',
  date: '2045-09-01',
  time: '22:14',
  category: '吃瓜',
  title: '【有图】508某人是不是在知三当三？',
  body: '刚才北门，qy和zh打一把伞回来的\n雨早停了，伞一直没收\nzh有女朋友，还跟她住同一栋，她不可能不知道吧\n图先不放了，认识的自己对',
  likes: 0,
  preserveForumNames: true,
  replies: [
    { id: 'gossip-qiyue-c1', ...PUFF, text: '宿舍号都写出来了，打缩写还有什么用' },
    { id: 'gossip-qiyue-c2', ...SLEEPER, text: '为了“有图”两个字爬起来的' },
  ].map((reply) => ({ ...reply, date: '2045-09-01', time: '22:14', replies: [] })),
}

/**
 * Ids must differ, because postOf returns the first match. The feed sorts by itself: at equal rank
 * 19:42 stands before 19:30 and 18:15, and the older dates follow.
 */
export const FIRST_POSTS: ForumPost[] = [
  {
    id: 'f1',
    ...YESTERDAY,
    time: '19:42',
    category: '校园日常',
    title: '求点自习能听的歌',
    body: '要安静的，别有词\n有词我会跟着唱',
    likes: 12,
    replies: [{ ...signedBy('绘梨衣'), text: '雨声，听了三年，没学会唱', time: '19:48' }],
  },
  {
    id: 'f2',
    ...YESTERDAY,
    time: '19:30',
    category: '互助问答',
    title: '图书馆几楼靠窗有插座',
    body: '二楼那排是装饰吗，插了一下午还剩3%',
    likes: 5,
    replies: [],
  },
  {
    id: 'f3',
    ...YESTERDAY,
    time: '18:15',
    category: '失物招领',
    title: '食堂捡到一把灰色折叠伞',
    body: '给你叠好了，放在服务台，跟阿姨说一声就能拿',
    likes: 8,
    replies: [],
  },
  WALL_ARCHIVE_POST,
  ALIVE_GOSSIP_POST,
]
