/** What is posted after the waking: on the day of the discharge, under the dinner's photo, and over three years. */
import type { MomentPost } from '../../../phone/moments/records'

export const DISCHARGE_MOMENT: MomentPost = {
  id: 'epilogue-023-discharge',
  date: '2045年9月17日 11:08',
  text: '今天出院了\n谢谢每一个帮过我的人，往后的日子是你们给的，我会慢慢还',
  replies: [
    { name: '周禾', text: '还什么还，好好吃饭' },
    { name: '小奶芙芙', text: '恭喜出院！食堂今天有糖醋排骨，我替你多吃一块' },
    { name: '地球用户1022', text: '学姐加油' },
    { name: '垂耳兔', text: '笔记要不要？字丑，但是全' },
    { name: '苹果派', text: '啊啊啊啊啊太好了' },
  ],
}

/** As all that is written here, they can be read under anything. */
export const DINNER_REPLIES = [
  { id: 'dinner-zhou-1', name: '周禾', text: '你俩出去吃饭了？' },
  { id: 'dinner-zhou-2', name: '周禾', text: '……没叫我？慢慢吃' },
  { id: 'dinner-mom-1', name: '妈妈', text: '看着真不错，跟谁一起吃的？' },
]

/** Each of the two answers her once. */
export const DINNER_ANSWERS = {
  zhou: { name: '周禾', text: '……行，早点回来' },
  mom: { name: '妈妈', text: '给你转了两百，这顿你请，周末回家吃' },
}

/** The newest first. */
export const LINS_YEARS: MomentPost[] = [
  {
    id: 'epilogue-023-travel-new-year',
    date: '2048年1月1日 10:51',
    text: [
      '新年好。第一次写这么长的，大家将就看。',
      '剩下的钱，今年夏天就能还完了。我和我爸已经没有来往。我替他还掉的那些，会通过法院一笔一笔要回来，律师阿姨说不难，就是慢。慢我不怕。',
      '前阵子回学校，想要一份当年捐款的名单。老师不给，说好多人留的就是“同学”两个字，她也不知道是谁。',
      '那我就还给别人吧。从这个月起，吃饱睡够以后剩下的钱，我会拿去帮正难着的人。署名写“东川大学的同学”，所以也有你们一份。',
    ].join('\n\n'),
    replies: [
      { name: '周禾', text: '吃饱睡够这四个字我截图了' },
      { name: '【玩家名字】', text: '大过年的把我看哭了TT' },
      { name: '猫薄水', text: '当年捐了二十，没想到还有后续' },
      { name: '总是任性', text: '算我一个，怎么加入' },
      { name: '早点水饺', text: '东川大学的同学收到' },
      { name: '鱼鱼鱼', text: '新年快乐林晴' },
    ],
  },
  {
    id: 'epilogue-023-travel-tomorrow',
    date: '2047年10月31日 20:59',
    text: '现在不怕睡觉了\n也不怕明天\n后天大后天，也都想看看',
  },
  {
    id: 'epilogue-023-travel-work',
    date: '2045年9月27日 09:02',
    text: '新工作的第一天',
    image: 'assets/epilogue-first-workday.jpg',
    imageAlt: '新工作第一天，办公桌上的咖啡与窗外阳光',
    replies: [
      { name: '周禾', text: '光有咖啡，早饭呢' },
      { name: '【玩家名字】', text: '诶，是靠窗的！下班我去接你' },
      { name: '白米饭', text: '开工大吉' },
    ],
  },
]

export const ZHOUS_NEW_YEAR: MomentPost = {
  id: 'epilogue-023-travel-zhou-new-year',
  date: '2046年2月5日 20:59',
  text: '新年快乐！',
  replies: [
    { name: '【玩家名字】', text: '周姐居然会打感叹号' },
    { name: '林晴', text: '新年快乐，饺子吃了十六个，汇报完毕' },
  ],
}
