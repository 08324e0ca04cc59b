/** 21:04 to 21:15 on the wall: many people typing at once, under a joke that is still pinned above them. */
import type { Nickname } from '../../cast/accounts'
import { GROUP_NAME } from '../../cast/chats'
import type { CommentRow } from '../../phone/wall/rows'
import { choice, say } from '../../story/choices'
import { stillOnTheFirstEvening } from './early-checkpoints'

export interface PostRow {
  id: string
  name: Nickname
  likes: number
  title?: string
  body: string
  comments?: CommentRow[]
  /** It shows a screenshot of the departed girl's comment. */
  capture?: true
  /** It invites to a help group; `preview` tells who is in it. */
  recruit?: boolean
  preview?: string
}

export interface AfterWallRecord {
  /** Her answer to 林晴. */
  choice: number | null
  zhouLeft: boolean
  wallUnlocked: boolean
  pendingPosts: PostRow[]
  nextPostAt?: number
  /** The likes that others have given the core post, and the number of steps in which they came. */
  heat: number
  ticks: number
  departures: number
  /** A departed student has commented. */
  anomaly: boolean
  coreExpandedAt?: number
  /** She has read the core post, and the help groups are founded. */
  coreReturned?: boolean
  recruitment: boolean
}

declare module '../../phone/records' {
  interface Story {
    afterWall?: AfterWallRecord
  }
}

declare module '../../phone/wall/records' {
  interface ForumPost extends Pick<PostRow, 'capture' | 'recruit' | 'preview'> {
    afterWall?: true
  }
}

export const REPLY_TO_LINQING = choice<never, 'thanks-linqing'>(
  {
    id: 'day0-linqing-reply',
    title: '回复林晴的提醒',
    chat: 'linqing',
    standsAt: (game) =>
      stillOnTheFirstEvening(game) && game.story.afterWall?.choice === null && !game.story.helpGroup?.joined,
  },
  [say('好'), say('嗯嗯，谢谢你提醒我', { cue: 'thanks-linqing' })],
)

/** 沈可欣, before anybody has asked her to take charge. */
const SHEN = '肯德基蛋挞唯一真神'

export const PANIC: PostRow[] = [
  {
    id: 'panic-teachers',
    name: '一只栗',
    likes: 27,
    body: '有人联系得上老师吗，哪个老师都行\n辅导员不接，宿管阿姨也不在，她电视还开着',
    comments: [
      ['爱是一场小雨', '我们辅导员关机了，打了六遍'],
      ['冰美式', '110占线，头回知道它也会占线'],
    ],
  },
  {
    id: 'panic-door',
    name: '心似我冷冰冰',
    likes: 43,
    body: '我室友在B栋门口，卡刷不开\n校园通突然说她离校了，她就下去拿个外卖啊\n一楼有没有人，能不能给她开一下',
    comments: [['doki', '我趴窗户看了，门口没人', [['心似我冷冰冰', '你别吓我 她说她就在楼下']]]],
  },
  {
    id: 'panic-home',
    name: '呆呆猫',
    likes: 35,
    body: '今晚不在宿舍的是不是全被注销了\n我朋友就回家住一晚，学籍没了，她还不知道',
    comments: [
      [
        '一只栗',
        '我室友也是',
        [
          ['呆呆猫', '你联系得上她吗'],
          ['一只栗', '没有，一直响，没人接'],
        ],
      ],
      ['心似我冷冰冰', '到底有没有人管啊'],
    ],
  },
  {
    id: 'doubt-db',
    name: '我的世界皓宸',
    likes: 19,
    body: '都冷静，校园通数据库崩了而已，选课那天也崩\n少看点规则怪谈，本人计算机二级',
    comments: [['忧郁ID', '数据库崩了，门禁和学籍能同时没？', [['我的世界皓宸', '一套系统，数据互通，说了你也不懂']]]],
  },
  {
    id: 'doubt-drill',
    name: 'momo',
    likes: 7,
    body: '有没有可能是大型应急演练，故意不通知的那种',
    comments: [
      ['开水鉴心', '演练先开除一千多个，挺下本'],
      ['momo', '系统显示而已，又不是真开除'],
    ],
  },
  {
    id: 'core',
    name: SHEN,
    likes: 10,
    title: '校园墙置顶的事情说的是真的',
    body: [
      '置顶不是玩笑，第四条一定要看。',
      '我室友没了。刚才有个显示离校的人找她，我说先别回，她说就回一句。',
      '她按完发送就不见了。就在我面前，耳机掉在椅子上，歌还在放。',
      '床上、厕所、柜子我都找过了，门是反锁的。不要回，谁发的都不要回。',
    ].join('\n\n'),
    comments: [
      ['命运你阿帕次', '认真的？编的现在删还来得及', [[SHEN, '我发誓，我也希望是编的']]],
      ['忧郁ID', '没了是怎么个没了', [[SHEN, '她就回了句“你在哪”，下一秒椅子是空的']]],
      ['茉莉雨', '打字也算吗？点赞算不算？'],
      ['momo', '显示离校的都别联系，电话也别接'],
    ],
  },
]

/** Each joins the core post when its heat has reached `at`. */
export const GROWING: { at: number; comment: CommentRow }[] = [
  { at: 30, comment: ['爱是一场小雨', '刚给一个显示离校的朋友发了消息，她没理我'] },
  { at: 50, comment: ['爱是一场小雨', '我室友也不见了，头发才吹到一半。楼主没骗人'] },
  { at: 75, comment: ['我的世界皓宸', '证据呢，打字谁不会，别带节奏', [[SHEN, '呵']]] },
  { at: 95, comment: ['忧郁ID', '这赞涨得不对，照这速度一分钟好几百'] },
  { at: 130, comment: ['doki', '楼主还在宿舍吗', [[SHEN, '在，门锁了，不敢动']]] },
]

export const FROM_THE_DEPARTED: CommentRow = ['小咪脆角', '你为什么要跟别人说我消失了']

export const AFTERMATH: PostRow[] = [
  {
    id: 'capture',
    name: '命运你阿帕次',
    likes: 38,
    body: '蛋挞，这个是不是你室友',
    capture: true,
    comments: [
      ['爱是一场小雨', '先别回她，我知道你想回'],
      ['忧郁ID', '点进去看了，状态真是已离校'],
    ],
  },
  {
    id: 'dont-reply',
    name: 'moke_7ov',
    likes: 64,
    body: '别回她。',
    comments: [
      ['茉莉雨', '我现在红点都不敢点了'],
      ['冰美式', '行，然后呢，有懂的吗'],
      ['momo', '待宿舍别动，先把电充上'],
    ],
  },
]

export const RECRUITMENT: PostRow[] = [
  {
    id: 'girls1',
    name: 'doki',
    likes: 24,
    title: '女生A栋临时互助群',
    body: 'A栋的进，我一层层敲过来太慢了\n先数一下自己宿舍还有几个人',
    recruit: true,
  },
  {
    id: 'boys1',
    name: '绘梨衣',
    likes: 18,
    title: '男生A栋临时互助群',
    body: '进群发住宿证明，拖鞋照片不算',
    recruit: true,
  },
  {
    id: 'boys2',
    name: '看一千次海',
    likes: 21,
    title: '男生B栋临时互助群',
    body: 'B栋的来，报一下今晚谁没回，平时就不回的也报',
    recruit: true,
  },
  {
    id: 'girls2',
    name: SHEN,
    likes: 46,
    title: GROUP_NAME,
    body: '还在B栋的同学先进来\n知道什么互相说一声，别一个人待着',
    recruit: true,
    preview: '34名成员\n1名联系人已加入：林晴',
  },
]

/** In the order of their minutes. */
export const THREAD = [...PANIC, ...AFTERMATH, ...RECRUITMENT]
