/** The wall of the real world: the night of the fire, the morning after it, and what the school says about 林晴. */
import type { Comment, ForumPost } from '../../phone/wall/records'

export const SIGNS_OF_LIFE = 'reality-accident-4'
export const DREAM_COMMENT = 'reality-accident-dream'

export const THE_DREAMER = { author: 'reality-accident-dream-author', name: '命运你阿帕次', gender: 'female' } as const

export const DREAMERS_ANSWERS = {
  shared: (name: string) => `等等，你是谁？你是不是${name}？`,
  /** She goes by her own name there. */
  sharedByName: '等等，这是你真名？408的？',
  serious: '梦先放一边，你旁边有人吗？有就喊一声，没人就打12356，现在就打',
  otherwise: '不知道怎么说，我总觉得那些都不是梦，到现在还不敢点开校园通',
}

type Said = [id: string, name: string, text: string, details?: Partial<Comment>]

const comments = (prefix: string, rows: Said[]): Comment[] =>
  rows.map(([suffix, name, text, details]) => {
    const id = `${prefix}${suffix}`
    return { id, author: id, name, gender: 'female', text, likes: 0, replies: [], ...details }
  })

const DAILY = { category: '校园日常', preserveForumNames: true, likes: 0, replies: [] } satisfies Partial<ForumPost>

const accident = (number: number) => ({
  ...DAILY,
  id: `reality-accident-${number}`,
  author: `reality-author-${number}`,
})

export const JUST_NOW = { date: '2045-09-09', time: '09:13' }
const justNow = (rows: Comment[]) => rows.map((row) => ({ ...row, ...JUST_NOW }))

const ACCIDENT_POSTS: ForumPost[] = [
  {
    ...accident(1),
    name: '匿名用户',
    gender: 'male',
    date: '2045-09-07',
    time: '00:58',
    title: '女生宿舍那边怎么了？',
    body: '楼下来了好多消防车和救护车，数不过来，还在往里开',
    likes: 2889,
  },
  {
    ...accident(2),
    name: '过路人',
    gender: 'male',
    date: '2045-09-07',
    time: '01:34',
    title: '男寝这边也有人头晕被接走了，但是情况好像没有女生宿舍严重。',
    body: '救护车从B栋那边一辆接一辆地出来\n天哪，怎么还有',
    likes: 678,
  },
  {
    ...accident(3),
    name: '校园墙管理员',
    date: '2045-09-07',
    time: '07:42',
    title: '请大家不要传播未经确认的消息。',
    body: '事故原因还在调查，请等学校的正式通报。',
    likes: 1973,
  },
  {
    ...accident(4),
    name: '我一直在哭',
    gender: 'female',
    date: '2045-09-09',
    time: '07:08',
    title: '有没有B栋醒来的同学报个平安？',
    body: '',
    likes: 379,
    replies: [
      {
        id: DREAM_COMMENT,
        ...THE_DREAMER,
        date: '2045-09-09',
        time: '09:12',
        pinned: true,
        likes: 29,
        text: '醒了。问个怪问题，有没有人也经历了那个“普通生”和“学生会”？还是只有我做了这个梦',
        replies: justNow(
          comments(`${DREAM_COMMENT}-`, [
            ['sleep', '睡不醒', '啊？什么学生会'],
            ['dumpling', '早点水饺', '我也梦到了，刚才护士来点名，我没敢答应', { likes: 10 }],
            ['toast', '云朵吐司', '没看懂，你们说的是同一个梦吗'],
          ]),
        ),
      },
      ...justNow(
        comments('reality-', [
          ['thought', '思绪', '我室友醒了，就是记事有点乱，一直问我今天还剩几个人'],
          ['burger', '我想吃汉堡', '我朋友还在ICU，不让进，我在楼下'],
          [
            'sleep',
            '睡不醒',
            '我朋友没了，她的快递今天早上到的',
            {
              replies: justNow(comments('reality-', [['condolence', '思绪', '对不起，抱抱你', { replyTo: '睡不醒' }]])),
            },
          ],
          ['cat', '我有猫饼', '都回来吧，一个都别少'],
        ]),
      ),
    ],
  },
]

const FROM_THE_SCHOOL = {
  ...DAILY,
  author: 'reality-student-affairs',
  name: '东川大学学生工作处｜官方',
} satisfies Partial<ForumPost>

const MEDICAL_AID: ForumPost = {
  ...FROM_THE_SCHOOL,
  id: 'reality-lin-medical-aid',
  date: '2045-09-01',
  time: '18:20',
  title: '学校已为林晴同学启动“在校生重大医疗应急援助”，先行垫付抢救及住院费用，并将协助申请医疗救助与长期护理补贴',
  body: [
    '应同学们的要求，现开通自愿捐助渠道。善款全部存入学校专用账户，由工作人员直接向医院及康复机构支付，不经任何个人或家属之手。',
    '每笔收支均登记并定期公示，仅用于林晴同学的治疗、护理、康复及基本生活。',
    '感谢各位师生的关心。也请大家尊重她的隐私，不打听，不猜测。',
  ].join('\n\n'),
  likes: 2876,
  replies: comments('reality-medical-aid-', [
    ['rain', '小雨', '快点醒吧，夜班换了人，我都不习惯'],
    ['orange', '一颗橘子', '不多，一个星期的奶茶钱，希望用得上'],
  ]),
}

export const IN_EVERY_ENDING = [...ACCIDENT_POSTS, MEDICAL_AID]

export const RECOVERY: ForumPost = {
  ...FROM_THE_SCHOOL,
  id: 'reality-lin-medical-aid-recovery',
  date: '2045-09-09',
  time: '10:02',
  title: '关于林晴同学医疗援助项目的阶段性进展',
  body: [
    '林晴同学已于今日上午恢复意识，生命体征平稳，目前仍需住院观察。',
    '援助项目继续进行，后续费用仍由学校专用账户直接与医院结算。',
    '收支明细将按原计划公示。',
    '感谢每一位帮助过她、等过她的人。',
  ].join('\n\n'),
  replies: comments('reality-aid-recovery-', [
    ['orange', '一颗橘子', '太好了！！恭喜，今天这杯奶茶我要喝'],
    ['rain', '小雨', '在食堂看哭了，以后都要平平安安的'],
    ['tart', '肯德基蛋挞唯一真神', '欢迎回家'],
  ]),
}

export const CLOSURE: ForumPost = {
  ...FROM_THE_SCHOOL,
  id: 'reality-lin-medical-aid-closure',
  date: '2045-09-09',
  time: '07:40',
  title: '关于林晴同学医疗援助项目的后续说明',
  body: [
    '林晴同学今日凌晨病情突然恶化，经抢救无效，于1时28分离世。',
    '捐助渠道即日起不再接收新的款项。',
    '已产生的费用由学校专用账户结算，核对后公示。',
    '尚未使用的善款将按原路退回，不转交任何个人或家属。',
    '感谢大家这些天的关心。请勿传播未经确认的消息。',
  ].join('\n'),
  replies: comments('reality-aid-closure-', [
    ['anonymous', '匿名用户', '节哀。我不想要那笔退款'],
    ['rain', '小雨', '晚安，林晴'],
  ]),
}
