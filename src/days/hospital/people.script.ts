/** Her people as they really are: what they wrote while she slept, and what they had posted before. */
import type { MomentPost } from '../../phone/moments/records'

export const LINQINGS_LAST_MESSAGE = '能和你做朋友，我真的很开心'

export const ZHOUHES_FRIGHT = '你怎么样？墙上说的是不是真的？看到了回我，一个字也行'

/** In the dream it was 林晴 who answered 周禾 in the room's chat. In truth that can't have been. */
export const IN_CHENYANS_WORDS: Partial<Record<string, string>> = { ok: 'ok', 那你后天回来嘛: '那你后天还回来吗' }

export const MOTHERS_NUMBER = '680173'
export const MOTHERS_SIGNATURE = '人在决定幸福时幸福'

export const COLLECTION = { id: 'reality-chen-fundraiser', over: '辅导员已核实 · 已结束' }

export const REALITY_PROFILES: Record<'chenyue' | 'zhouhe', { signature: string; moments: MomentPost[] }> = {
  chenyue: {
    signature: '先吃饭，吃完再说',
    moments: [
      {
        id: COLLECTION.id,
        date: '2045年8月28日 12:26',
        text: '麻烦大家帮忙转一下\n是我室友林晴，现在在医院\n情况辅导员核实过了，不放心可以问她\n人还没醒\n一块两块都行，转一下也行，谢谢你们',
        linkCard: { title: '帮帮东川大学的林晴同学', detail: '已筹 36,408 元', status: '辅导员已核实 · 筹款中' },
        replies: [
          { name: '周禾', text: '转了。你先下来吃口东西，我替你守着' },
          { name: '沈可欣', text: '已经发到年级群了，需要统计的话交给我，辛苦了' },
          { name: '苏姚', text: '捐了一点，她在便利店帮我热过饭' },
          { name: '江晓', text: '已经捐了，祝她早点醒' },
          { name: '陈妍', replyTo: '江晓', text: '谢谢你，你都不认识她' },
          { name: '江晓', replyTo: '陈妍', text: '一栋楼的，我在316，要人跑腿就叫我' },
        ],
      },
      {
        id: 'reality-chen-dinner',
        date: '2045年7月30日 19:07',
        text: '这一桌全是林晴做的\n我负责了米饭',
        image: 'assets/reality-chen-dinner.jpg',
        imageAlt: '林晴做的一桌饭菜',
        replies: [
          { name: '周禾', text: '我的呢' },
          { name: '陈妍', replyTo: '周禾', text: '替你吃了，你说很好吃' },
          { name: '周禾', replyTo: '陈妍', text: '……行，连【玩家名字】都一声不吭' },
        ],
      },
    ],
  },
  zhouhe: {
    signature: '回得慢，急事打电话',
    moments: [
      {
        id: 'reality-zhou-awake',
        date: '2045年9月9日 09:30',
        text: '【玩家名字】醒了\n这两天帮忙的、来问的，都谢谢\n消息先不一个个回了',
        replies: [
          { name: '江颜悦', text: '太好了！你也两天没合眼了吧' },
          { name: '周禾', replyTo: '江颜悦', text: '我没事，车上睡过' },
          { name: '辅导员', text: '收到，我中午过去。缺什么跟我说' },
          { name: '周禾', replyTo: '辅导员', text: '谢谢老师，麻烦带双拖鞋' },
        ],
      },
      {
        id: 'reality-zhou-class',
        date: '2045年3月20日 07:57',
        text: '本学期第一次早八没迟到\n记一下',
        replies: [
          { name: '【玩家名字】', text: '周姐，今天这节换教室了' },
          { name: '周禾', replyTo: '【玩家名字】', text: '……我说怎么一个人都没有' },
          { name: '【玩家名字】', replyTo: '周禾', text: '跑快点，还有两分钟' },
        ],
      },
    ],
  },
}

/** What 周禾 writes that morning instead, after the night in which 林晴 has died. */
export const AFTER_A_DEATH: MomentPost = {
  id: 'reality-zhou-awake',
  date: '2045年9月9日 09:30',
  text: '【玩家名字】醒了\n这两天帮忙的、来问的，都谢谢\n别的，先别问我',
  replies: [
    { name: '江颜悦', text: '不问。我在楼下，要人就喊一声' },
    { name: '辅导员', text: '林晴的手续我来办，你别管' },
    { name: '周禾', replyTo: '辅导员', text: '谢谢老师。她的东西，我来收' },
  ],
}

/** What she herself noted down, a week before the fire. */
export const MEDICAL_AID_NOTE = {
  date: '2045年9月1日',
  title: '关于林晴的治疗',
  paragraphs: [
    '学校给林晴启动了在校生重大医疗应急援助，今天下的通知。',
    '抢救和住院的钱，学校先垫上了。辅导员说不会因为钱停药。我问了两遍。',
    '后面的治疗接市里的救助项目，有一位医务社工在跟。材料她来跑，不用我们。',
    '还有好多同学自己来捐钱，大半不认识她。等她醒了要告诉她，不是借的。',
  ],
}
