/** What her roommates write under a moment of hers. Each set has to read well without 林晴. */
import type { MomentReply } from '../../phone/moments/records'

const zhou = (text: string, replyTo?: string): MomentReply => ({ name: '周禾', text, replyTo })
const lin = (text: string, replyTo?: string): MomentReply => ({ name: '林晴', text, replyTo })

export const REPLIES = {
  rest: [zhou('怎么还在玩手机，躺好'), lin('让她玩一会儿吧，睡了那么久', '周禾')],
  'downstairs-023': [zhou('我才刚下楼，你就摸上手机了'), lin('下楼买什么，我也要', '周禾')],
  comfort: [zhou('会好的。我在，这回哪儿也不去'), lin('【玩家名字】，怎么了')],
  second: [
    zhou('……'),
    zhou('你等我买完关东煮就上楼收你手机'),
    lin('完了，你把周姐惹毛了'),
    zhou('你也是，你俩没一个肯好好躺着', '林晴'),
  ],
  'second-comfort': [zhou('买完吃的就上来，不许一个人瞎想'), lin('你这样，我会担心')],
}

/** Once she is out of hospital. */
export const LINQINGS_NEW_SIGNATURE = '允许自己像一朵花、一棵树、一根草'
export const MOMENTS_TAKEN_DOWN = ['rain', 'music']
