/** The 24 endings. A description says what led there; a note is what somebody would leave on her desk. */

export interface Ending {
  name: string
  /** Without one she was sent away. */
  category?: 'survival' | 'hidden'
  /**
   * May run over several lines: '020' holds a line break and '019' an empty line, so whatever
   * draws it has to keep them.
   */
  description: string
  /**
   * Only endings in which she is lost have one, and not all of those: '007' does, '001' doesn't.
   */
  hint?: string
  /**
   * Pairs of sender and words, in the order written. The list may be empty, as in '022', so don't
   * count on a first letter. Those of '020' and '021' contain 【玩家名字】 where her name belongs.
   */
  letters: readonly (readonly [name: string, text: string])[]
  /** It is about losing somebody, so the gallery says where a reader finds help. */
  heavy?: true
}

/**
 * Meant for the endings marked `heavy`, which are '020' and '022'. The mark is independent of the
 * category: one of them is hidden, the other a survival.
 */
export const WHERE_TO_FIND_HELP = '如果这个故事让你想起了自己或身边的人，找一个人说说。全国统一心理援助热线：12356'

/**
 * `satisfies` checks each entry against `Ending` yet keeps the exact keys. Annotated as a
 * `Record<string, Ending>` instead, the table would make `EndingId` any string, and a mistyped
 * number would no longer be caught.
 */
const TABLE = {
  '001': {
    name: '规则已生效。',
    description: '21:00，你不在宿舍楼里。下次有人约你出门，先看完置顶的帖子。',
    letters: [['林晴', '我在408等了你很久']],
  },
  '002': {
    name: '校园新规，你忘了吗？',
    description: '早上八点多，你推开了宿舍门。16:00以前，请留在房间里。',
    letters: [['林晴', '我喊你了']],
  },
  '003': {
    name: '犯错误是愚蠢的。',
    description: '机器只接受正确的数字，订单里就写着。那天晚上，林晴还是烧了两个人的水。',
    letters: [['黑头像', '输入有误']],
  },
  '004': {
    name: '真是一份奇怪的问卷。',
    description: '有些问题只有一个答案，有些问题不该回答。问卷结束以后，别再选了。',
    letters: [['林晴', '你睡着的时候，一直在说话']],
  },
  '005': {
    name: '不要独自进入电梯。',
    description: '你说约了别人，然后一个人走进了电梯。',
    letters: [['林晴', '你没有约别人，我知道']],
  },
  '006': {
    name: '随意更换宿舍者将被直接抹除。',
    description: '门后不是你们的宿舍。电梯和门牌，是按同一个顺序打乱的。',
    letters: [['林晴', '那扇门不是我们的']],
  },
  '007': {
    name: '表现得太聪明和强势也不是好事。',
    description: '你问她们是不是在保孟舒。被你问到的人，晚上都记得。',
    hint: '不要公开怀疑站队的人',
    letters: [['孟舒', '你很聪明，可惜说出来了']],
  },
  '008': {
    name: '大家都在怀疑你。',
    description: '群里的人写下了一个名字，是你的。',
    hint: '与孟舒对质时，选择「你是在确认她有没有骗你吗？」',
    letters: [['孟舒', '我什么都没说，是她们自己想的']],
  },
  '009': {
    name: '你需要相信并帮助对的人。',
    description: '江晓被投了出去。早上她说过，她赌你。',
    hint: '帮助江晓，说出孟舒找自己的事',
    letters: [['江晓', '不怪你，我也信错过人']],
  },
  '010': {
    name: '你似乎相信了错误的人。',
    description: '你把关于叶琳的话说给了所有人听。那句话，最早是谁告诉你的？',
    hint: '你公开指向叶琳的信息，最初是谁告诉你的？这真的可信吗？',
    letters: [['叶琳', '我说了不是我，你听了吗']],
  },
  '011': {
    name: '你失去了第三次检举的机会。',
    description: '你写错过两次。第一次，学校替你记着。第二次，就不用再记了。',
    letters: [['作者', '再选一次吧，我不笑你']],
  },
  '012': {
    name: '检举提交已超时。',
    description: '五分钟过去了，你没有写下任何人的名字。第二天的名单上，少了你的。',
    letters: [['黑头像', '未收到提交']],
  },
  '013': {
    name: '你好像忘记了进食。',
    description: '你记得所有人的房间号，忘了自己没吃饭。',
    letters: [['林晴', '饿了就踢我一下，我又没睡']],
  },
  '014': {
    name: '你似乎有些倒霉。',
    description: '没有线索，大家就写了最安静的人。那天夜里，学生会选中了你。',
    hint: '群聊内的人没有获得任何有效信息：可以试试在第零日晚上购买矿泉水－自由行动私聊温宁－询问黄色外套－整理成员楼层－把取件记录公开在群内',
    letters: [['林晴', '你的被子还是热的']],
  },
  '015': {
    name: '你早早落下了话柄。',
    description: '第一日，你帮着送走了赵诗雨。第三日，有人重新提起了这件事。',
    hint: '第一日让大家检举出正确的人。',
    letters: [['赵诗雨', '黄外套还在衣柜里，你要看吗']],
  },
  '016': {
    name: '你选择了最有可能活下去的人，可她设想的幸存者里只有自己。',
    description: '那份胆小的答卷是周茉写的。夜里，没有人保护你。',
    hint: '你对两份问卷的评分造成了不可挽回的后果。',
    letters: [['周茉', '没关系，她写得是比我好']],
  },
  '017': {
    name: '你是故意的吗？',
    description: '她们把票交给了你，你写错了名字。交的时候，谁也没问过你会写谁。',
    letters: [['沈可欣', '谢谢大家这么信任她']],
  },
  '018': {
    name: '看来你的好奇心比求生欲更强。',
    description: '你回复了一个已经离校的人。',
    letters: [['作者', '我就知道有人会回']],
  },
  '019': {
    name: '你成功苏醒了。',
    category: 'survival',
    description: '你睡到了新规解除，在医院醒来。\n\n408还有一个人没有醒。',
    letters: [
      ['林晴', '你醒了就好'],
      ['周茉', '晓晓的拖鞋，我放回门口了'],
      ['叶琳', '谁把灯开这么亮'],
    ],
  },
  '020': {
    name: '明天也请留在这里吧。',
    category: 'hidden',
    description: '你没有走。\n时间停在一点半，你想不起要回哪里去了。',
    letters: [['林晴', '【玩家名字】，今天也是一点半']],
    heavy: true,
  },
  '021': {
    name: '故事还没有结束。',
    category: 'survival',
    description: '她把你送到了门外。\n她走得慢，但是在往外走。',
    letters: [
      ['林晴', '【玩家名字】，你先走，我认得路'],
      ['周禾', '我天天来，你俩谁也别想跑'],
      ['陈妍', '等她醒了，第一顿我请'],
      ['江晓', '祝她早点醒，这句还算数'],
    ],
  },
  '022': {
    name: '你成功活下来了。',
    category: 'survival',
    description: '新规解除了，你活了下来。凌晨一点二十八分，林晴走了。',
    letters: [],
    heavy: true,
  },
  '023': {
    name: '你们一起回来了。',
    category: 'hidden',
    description: '你们一起走出了校门。她醒来的时候，你正握着她的手。',
    letters: [
      ['林晴', '说好了，今天我请'],
      ['周禾', '都醒了就好，我出去哭一会儿'],
    ],
  },
  '024': {
    name: '你没能找到正确的线索',
    description: '叶琳被投了出去。没有人拿得出别的线索，你也没有。',
    hint: '可以试试公开质问孟舒，让群聊里的人获得更多的信息',
    letters: [['叶琳', '全群凑不出一句有用的']],
  },
} satisfies Record<string, Ending>

export type EndingId = keyof typeof TABLE

/**
 * The same object under a wider type. In `TABLE` an entry has only the fields written there, so
 * reading `hint` by an arbitrary id would not compile; here it may be read from each and is
 * undefined for '001'.
 */
export const ENDINGS: Record<EndingId, Ending> = TABLE

/**
 * In the order of the table. The leading zeros matter: JavaScript puts keys that are plain whole
 * numbers, such as '100', ahead of all others, while '001' counts as an ordinary string and keeps
 * its place.
 */
export const ENDING_IDS = Object.keys(TABLE) as EndingId[]
