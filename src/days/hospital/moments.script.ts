/**
 * What her roommates write under a moment of hers. Sets of one kind take turns, and each has to read well without 林晴.
 * Nobody can tell from a few words how she is: all but the joke about the second one are kind under anything.
 */
import type { MomentReply } from '../../phone/moments/records'

const zhou = (text: string, replyTo?: string): MomentReply => ({ name: '周禾', text, replyTo })
const lin = (text: string, replyTo?: string): MomentReply => ({ name: '林晴', text, replyTo })

/** On 9 September, when she should be lying still. */
const IN_THE_WARD = {
  rest: [
    [zhou('还在看手机？躺好了看，我这就上来'), lin('让她看吧，我陪她说说话', '周禾')],
    [zhou('眼睛歇会儿，我就在楼下，马上到'), lin('躺好等她，我也在')],
    [zhou('吃的马上好，你躺着等我'), lin('躺不住就跟我说话')],
  ],
  'downstairs-023': [[zhou('我才刚下楼，你就拿起手机了，等我'), lin('买吃的？我也要，三个人一起吃', '周禾')]],
  second: [
    [
      zhou('……'),
      zhou('你等我买完关东煮就上楼收你手机'),
      lin('完了，你把周姐惹毛了'),
      zhou('你也是，你俩没一个肯好好躺着', '林晴'),
    ],
  ],
  comfort: [
    [zhou('会好的，我在，这回不走了'), lin('【玩家名字】，怎么了')],
    [zhou('快到了，吃的还热着'), lin('先吃两口，别的慢慢说')],
    [zhou('我上来了，别一个人忍着'), lin('【玩家名字】，我醒着呢')],
    [zhou('凳子拉过来了，你说，我听着'), lin('不想说也行，我陪你醒着')],
  ],
  'second-comfort': [[zhou('买完吃的就上来，不许一个人瞎想'), lin('你这样，我会担心')]],
  /** After the night in which 林晴 died. */
  mourning: [
    [zhou('我在门外，要我进来就说一声')],
    [zhou('我也没缓过来，让我在这儿坐会儿')],
    [zhou('水给你放床头了，温的')],
  ],
}

/** Also late at night, when she has just come home from dinner. */
const ON_ANY_DAY = {
  days: [
    [zhou('明天来找你，给你带吃的'), lin('多带一份，我也来')],
    [zhou('有空没，我过去'), lin('她鞋都穿好了')],
    [zhou('吃了没'), lin('意思是想你了')],
  ],
  'days-comfort': [
    [zhou('在哪，我过来'), lin('我也来，带吃的')],
    [zhou('先坐下，别硬撑'), lin('想说就说，不说我就坐着')],
    [zhou('今晚别一个人待着'), lin('我也不想一个人')],
  ],
  /** She does not want to live. */
  danger: [
    [
      zhou('【玩家名字】，我现在过来，你哪儿也别去'),
      zhou('我到之前先打12356，心理援助热线，有人听你说'),
      zhou('这不叫麻烦，听见没有'),
      lin('那天是你来找我的'),
      lin('这次换我'),
    ],
    [zhou('在路上了，你就坐着别动'), zhou('12356，打通了就别挂，等我到了再说'), lin('【玩家名字】，等我')],
  ],
}

export const REPLIES = { ...IN_THE_WARD, ...ON_ANY_DAY } satisfies Record<string, MomentReply[][]>
export type ReplyGroup = keyof typeof REPLIES

/** Once she is out of hospital. */
export const LINQINGS_NEW_SIGNATURE = '允许自己像一朵花、一棵树、一根草'
export const MOMENTS_TAKEN_DOWN = ['rain', 'music']
