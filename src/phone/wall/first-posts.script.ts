/** The wall on the day before: small questions, kindly answered. */
import { signedBy } from '../../cast/accounts'
import type { ForumPost } from './records'

const YESTERDAY = { ...signedBy('命运你阿帕次'), date: '2045-09-06' }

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
]
