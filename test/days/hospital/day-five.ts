/** Ways through the epilogue, from the card of ending 023 to the four last cards. */
import { continueWith } from '../../her-game'
import type { Player } from '../../player'
import type { Step } from '../../walk'
import { awake, THE_CALL } from './mothers-call'

/** She has just confirmed that both of them woke. */
export async function bothAwake<She extends Player>(she: She) {
  await awake(she, '023')
  await continueWith(she, ({ story }) => {
    const call = { phase: 'done', completed: true, noticePhase: 'confirmed', endingConfirmed: true }
    Object.assign(story.dayFourSleep?.phone?.motherCall ?? {}, call)
  })
  return she
}

export const HOME = /^返回桌面/
const BACK = /^返回/

export const TO_THE_MALL: Step[] = [/我今天出院了/, '今天最好的消息！', /^购物商城/]

export const buying = (what: string | RegExp): Step[] => [what, /^确认付款/, '继续逛逛']

export const THANKED: Step[] = [/林晴.*谢谢你/s, '都是我妈妈买的，别有心理负担', '快试试合不合身', /今天要不要去逛街/]

export const TO_THE_CARS: Step[] = [
  { until: '上车了把行程分享给我' },
  BACK,
  HOME,
  /^打车/,
  { field: '目的地', text: '东川' },
  /北区一楼入口/,
]

const SHARING: Step[] = ['分享行程给林晴', { until: '我也快到了' }, '查看分享的行程']

export const POSTING_THE_DINNER: Step[] = [
  '不仅要拍，我还要发朋友圈',
  '拍摄照片',
  /^返回手机主页/,
  /^讯息/,
  /^朋友圈/,
  /^发朋友圈/,
  '发送',
]

/** 125: every answer that brings them closer. */
export const TO_THE_BLUSH: Step[] = [
  ...TO_THE_MALL,
  ...buying(/两件打包/),
  ...THANKED,
  '是只邀请我一个人，还是也邀请别人了？',
  '只是今天邀请我一个人嘛……',
  '我想',
  '嗯嗯',
  ...TO_THE_CARS,
  /无人驾驶/,
  /^确认打车/,
  ...SHARING,
  '你今天好漂亮呀',
  '没你好看',
  '银栖饰集',
  '还不错，我再给你看看这个发卡',
  '都好好看啊，都买了吧',
  '装委屈',
  ...POSTING_THE_DINNER,
  '好，我听你的',
  '呸呸呸，说什么不吉利的话呢',
  '没有呢，你是第一个这么说的哦',
  '我也是，我也很开心',
  /你到家了吗/,
  '嗯嗯，刚到',
  { until: '你们在脸红什么呢？' },
]

/** The main road, from her mother's call. */
export const DAY_FIVE: Step[] = [...THE_CALL, /^确认$/, ...TO_THE_BLUSH, /珍藏这一刻/]

/** 90, and her hand lies beside 林晴's. */
export const TO_THE_TOUCH: Step[] = [
  ...TO_THE_MALL,
  ...buying('选购秋冬复古风'),
  ...THANKED,
  '你说想要我陪你去，我就去',
  '看来你也没有那么想陪我去嘛',
  ...TO_THE_CARS,
  /^确认打车/,
  ...SHARING,
  '你今天好漂亮呀',
  '哎呀，我哪天不漂亮',
  '一川茶饮',
  '四季奶青 16元',
  '不完全是，就是觉得你应该也会喜欢',
  '不拍了，我快被馋死了',
  '好，我听你的',
  '以后你可不能什么事都瞒着我们了',
  '没有呢，你是第一个这么说的哦',
  '那就好好享受当下这一刻吧',
  '我还想和你去更多的地方',
  '我养你啊！',
  '我认真的',
  { until: '收回手' },
]

export const ASKING_AFTER_HER_HEALTH: Step[] = [...THANKED, '你身体没事吗？现在流感很多诶', ...TO_THE_CARS]

export const TO_THE_BIRDS: Step[] = [
  /^确认打车/,
  /上车了吗/,
  '上了',
  { until: '说好发给我的' },
  BACK,
  '不愧是我挑的衣服，你穿起来真好看',
  '没你好看',
  '小岛杂货',
  '假装难过',
  { until: '已支付58.00元' },
]

/** 20: the least there is. */
export const toTheJourney = (...destinations: string[]): Step[] => [
  ...TO_THE_MALL,
  ...buying('选购温柔千金风'),
  ...ASKING_AFTER_HER_HEALTH,
  ...TO_THE_BIRDS,
  '不拍了，我快被馋死了',
  '依赖我不好吗',
  '呸呸呸，说什么不吉利的话呢',
  '是你笑点太低了吧！',
  '你以后会有比现在更开心的时候的',
  '那周姐呢？',
  '不错不错',
  '说说想去的地方',
  ...destinations.flatMap((text) => [{ field: '想去的地方', text }, '告诉林晴']),
  /我们一起去旅行吧/,
  '什么时候？',
  { until: '番外 完' },
]
