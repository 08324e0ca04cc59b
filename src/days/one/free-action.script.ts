/** The first afternoon: whom she can question, what they say, and what she notes of it. */
import { HG_ID } from '../../cast/chats'
import { type Action, FREE_REST_ACTION, type Outcome } from '../../dorm/free-action/afternoon'
import { DoorLog, unlockHousing } from '../../dorm/free-action/housing'
import type { FreeActionState } from '../../dorm/free-action/records'
import { ending, minutesIn, type Talks } from '../../dorm/free-action/talks'
import { isTired } from '../../dorm/supplies/vitals'
import { addGroupSuspicion, type Suspect } from '../../dorm/suspicion'
import { changeTrust, trust } from '../../dorm/trust'
import type { MomentPost } from '../../phone/moments/records'
import { state } from '../../phone/session'
import { toast } from '../../phone/toast'
import { now } from '../../runtime/clock'
import { card, line, recalled, system, typing } from '../../story/chat/rows'
import { say } from '../../story/choices'
import { amend } from '../../story/segment'
import { AuthorPage, MembersPage } from './free-action-pages'

/**
 * The afternoon's saved progress. The record can exist long before noon, because finding the
 * handle creates it early, so its presence does not mean that the free hours have opened. The
 * second flag stays absent until 温宁 speaks the first line of `wenPublic`, and absent counts as not
 * accused.
 */
export interface FirstAfternoon extends FreeActionState {
  /** She has looked up the handle from the wall, and found 程昕. */
  chengConfirmed: boolean
  /** 温宁 has accused 赵诗雨 in front of everybody. */
  yellowConfrontation?: boolean
}

/**
 * Declaration merging adds these fields to the shared records for the type checker only; nothing
 * is created at runtime. They are optional, so readers have to allow for their absence, as
 * `record()?.` does below.
 */
declare module '../../phone/records' {
  interface Story {
    freeAction?: FirstAfternoon
  }
  interface Game {
    /**
     * Labels gathered by suspect. `labelSuspect` merges into them, so a label stays until the same
     * suspect is given a new one.
     */
    suspectLabels?: Record<string, string>
    /**
     * Filled once, with a copy of the facts, when the afternoon opens.
     */
    freeActionTruth?: { facts: typeof HIDDEN_FACTS }
  }
}

/** What lies behind the answers that she gets. No page ever shows it. */
export const HIDDEN_FACTS = {
  cheng: { actualRoom: '318', displayRoom: '602', former602LeftOnDayZero: true },
  jiang: { room: '316', roommate: '周茉', reasonForRecall: '担心被学生会清理' },
  wen: { intent: '利用模糊目击引导普通生检举赵诗雨' },
  lin: {
    countedInCampusPopulation: false,
    left408: true,
    intent: '验证自己是否不受校园新规影响',
    pastThought: '曾认为无法继续坚持时可以主动违规被请离',
    result: '发现自己无法通过违规被请离后更加崩溃',
  },
}

/**
 * Looked up afresh on every call, since the record may not exist when this module loads and may be
 * created at any later moment.
 */
const record = () => state.story.freeAction

/** Whether she has spent an hour of the first afternoon on it. */
export const hasInvestigated = (action: string) => record()?.completed.includes(action) === true

/**
 * Writes the label in two places: the afternoon's own suspicions, changed in place, and the game's
 * labels, replaced by a merged object. Labels already in the game survive unless the afternoon has
 * one for the same suspect. After the door log and then 程昕's confrontation, the game holds both
 * `lin` and `cheng`. With no afternoon record, the label goes to the game alone.
 */
export function labelSuspect(who: Suspect, label: string) {
  const suspicions = record()?.suspicions ?? {}
  suspicions[who] = label
  state.game.suspectLabels = { ...state.game.suspectLabels, ...suspicions }
}

/**
 * The ids matter beyond this list: `hasInvestigated` looks for them among the completed actions,
 * and each of the four actions written here with a `talk` shares its id with its first script in
 * TALKS. The `talk` value is the chat instead, which is why the action `lin` has the chat
 * `linqing`. Renaming an id means renaming the script and the checks with it.
 */
export const ACTIONS: Action[] = [
  {
    id: 'cheng',
    name: '在群内和程昕对峙',
    description: '查看群内的讨论',
    face: { icon: 'chat', tone: 'jade' },
    // Asked anew whenever it is called, so finding the handle during the afternoon opens this
    // action. The comparison with true makes a missing record count as not found.
    requires: () => record()?.chengConfirmed === true,
    lacking: '缺少前置线索：不妨去校园墙找找',
    talk: HG_ID,
  },
  {
    id: 'door',
    name: '查看408智能门锁',
    description: '查看宿舍门锁信息',
    face: { icon: 'lock', tone: 'slate' },
    Page: DoorLog,
    begins() {
      unlockHousing()
      toast('住宿服务已解锁')
    },
  },
  {
    id: 'author',
    name: '调查黑头像发布者',
    description: '查看校园墙发布者',
    face: 'black',
    Page: AuthorPage,
    // The start is stamped into the run, not kept by the page, because AuthorPage counts its three
    // deadlines from it. Started at 10000, the refusal is due at 12000, the denial at 13200 and
    // the refusal again at 13900. Opening the page a second time therefore goes on from where the
    // scene stands.
    begins: (run) => amend(run, { phase: 'account', accountStartedAt: now() }),
  },
  { id: 'wen', name: '私聊温宁', description: '查看温宁的讯息', talk: 'wen', request: '添加温宁' },
  {
    id: 'zhao',
    name: '私聊赵诗雨',
    description: '查看赵诗雨的讯息',
    // It is enough that the talk with 温宁 was completed. Whether it ended in public, quietly or
    // with the glass door makes no difference here, and each of those three outcomes announces
    // this unlocking.
    requires: () => hasInvestigated('wen'),
    talk: 'zhao',
  },
  {
    id: 'members',
    name: '整理群成员楼层',
    description: '查看互助群成员',
    face: { icon: 'user', tone: 'jade' },
    Page: MembersPage,
  },
  {
    id: 'lin',
    name: '私聊林晴',
    description: '查看林晴的讯息',
    // Her first question in this talk is about the door being opened after one at night, which she
    // knows from the log, so the log has to come first.
    requires: () => hasInvestigated('door'),
    prelude: ['林晴就坐在旁边那张桌前，伸手就够得着。你看了她一会儿，低头点开了她的对话框。'],
    talk: 'linqing',
  },
  { ...FREE_REST_ACTION, when: () => isTired(state.game) || record()?.recoveryPromptSeen === true },
]

const SUSPECTED = '群体高度怀疑'

/**
 * What each investigation leaves her with. The page actions `door`, `author` and `members` have an
 * outcome under their own id, while the talks name theirs through `endsWith`, and one talk may
 * have several. The `satisfies` checks every entry and still keeps the exact keys, which
 * `endsWith` needs; a plain annotation would widen them to any string. `trust` prepares an effect
 * for later, whereas `changeTrust` acts at once and so has to stand inside a function.
 */
export const OUTCOMES = {
  cheng: {
    title: '318与602',
    text: '校园墙上的“也许想法天真”就是程昕。她曾公开表示自己住318，如今群备注却是602，自称换过宿舍。',
    // The only outcome here that changes trust, suspicion and label together. The question was put
    // in the group, so the suspicion it adds is the group's as well.
    does() {
      changeTrust('others', 10)
      addGroupSuspicion('free-cheng', { cheng: 50 })
      labelSuspect('cheng', SUSPECTED)
    },
  },
  door: {
    title: '深夜门锁记录',
    text: '第一日凌晨01:17至01:22，408的门开了五分钟。当时宿舍里只有你和林晴。',
    // The log gives 林晴 a label but adds nothing to the group's suspicion.
    does: () => labelSuspect('lin', '凌晨门锁异常'),
  },
  author: {
    title: '无法追踪的发布者',
    text: '发布新规的账号没有院系、学号和注册时间。它从校园服务器登录，似乎拥有最高权限。',
  },
  wenPublic: {
    title: '穿着黄色外套的女孩',
    text: '温宁称08:30左右，看见一个穿黄色外套的人从平台的取货柜里取出包裹。她在群里公开质疑赵诗雨，多数成员已开始怀疑赵诗雨。',
    unlocks: '新的自由行动已解锁：私聊赵诗雨',
    // Of 温宁's three outcomes only this one turns the group on 赵诗雨. The quiet one and the one about
    // the glass door raise the trust of the others by 5 and leave suspicion alone.
    does() {
      addGroupSuspicion('free-wen-public', { zhao: 70 })
      labelSuspect('zhao', SUSPECTED)
    },
  },
  wenQuiet: {
    title: '黄色外套',
    text: '温宁称08:30左右，看见一个穿黄色外套的人从平台的取货柜里取出包裹。她私下提到了赵诗雨，没有公开指认任何人。',
    unlocks: '新的自由行动已解锁：私聊赵诗雨',
    does: trust('others', 5),
  },
  wenFloor: {
    title: '七楼取货通道',
    text: '七楼有一扇玻璃门直通取货平台。温宁称08:30左右隔着它看见有人从柜里取出包裹，没有认出是谁。',
    unlocks: '新的自由行动已解锁：私聊赵诗雨',
    does: trust('others', 5),
  },
  zhaoStory: {
    title: '赵诗雨的证词',
    text: '赵诗雨称自己当时还在214的床上。苏沐已经洗漱完毕，打开宿舍门后便消失了。',
    does: trust('others', 5),
  },
  zhaoDeny: {
    title: '赵诗雨的反驳',
    text: '赵诗雨否认早上离开过214，没有谈起苏沐消失的经过。',
    does: trust('others', -5),
  },
  members: {
    title: '女生B栋成员楼层',
    text: '你根据群成员自行填写的宿舍号，整理了目前31名成员所在的楼层。宿舍号不代表系统认证。',
  },
  linPress: {
    title: '被回避的五分钟',
    text: '林晴承认01:17开过门，但不承认离开过408。那五分钟里发生了什么，她不愿解释。',
    does: trust('linqing', -5),
  },
  linKind: { title: '林晴的解释', text: '林晴承认凌晨开过门，只说听见了动静，后来走了神。', does: trust('linqing', 5) },
} satisfies Record<string, Outcome>

/**
 * Fixes the type argument without calling `ending`, so a talk that names an outcome missing from
 * OUTCOMES fails to compile. The result is spread into a script, or stands as the whole script
 * when there is nothing left to say.
 */
const endsWith = ending<keyof typeof OUTCOMES>

/**
 * The names of all the scripts, built from a prefix and a suffix: `lin${'' | 'Typing'}` gives
 * `lin` and `linTyping`. A new script needs its suffix here. These names are separate from the
 * outcome keys even where they look alike: the outcome `wenFloor` is reached from the script
 * `wenBack`, and `linPress` from `linSorry`.
 */
type Talk =
  | `cheng${'' | 'Evidence' | 'Ask' | 'Reply'}`
  | `wen${'' | 'Answer' | 'Coat' | 'Suspect' | 'PublicLead' | 'Public' | 'Quiet' | 'Floor' | 'Back'}`
  | `zhao${'' | 'Story' | 'End' | 'Deny'}`
  | `lin${'' | 'Typing' | 'Press' | 'Sorry' | 'Kind' | 'Trust' | 'End'}`

/**
 * Used both as the option she picks and as the message she sends, so the two wordings cannot drift
 * apart.
 */
const CALLING_CHENG_OUT = '也许想法天真是你吧？ @程昕（602）'

/**
 * Runs with the first line of the accusation, not with the outcome at the end, so the flag holds
 * as soon as the question stands in the group. 赵诗雨's opening line depends on it.
 */
function accusedInPublic() {
  const afternoon = record()
  if (afternoon) afternoon.yellowConfrontation = true
}

/**
 * Each talk runs from the script named after its action along `next` until one that uses
 * `endsWith`. Where a script has a `clock`, it lists one minute for each row and one more for the
 * choice if there is one: in `wenAnswer`, 1, 1, 2 puts both rows at minute 1 and the choice at
 * minute 2. Adding or removing a row means changing that list too. The minutes never fall along a
 * path, so a branch must start no earlier than the script before it ended.
 */
export const TALKS: Talks<Talk> = {
  cheng: { choice: { options: [say(CALLING_CHENG_OUT, { text: CALLING_CHENG_OUT, next: 'chengEvidence' })] } },
  chengEvidence: {
    rows: [card('me', { type: 'forum-shot', text: 'p1', src: 'assets/p1-room318.png' })],
    next: 'chengAsk',
  },
  chengAsk: {
    clock: minutesIn(1),
    choice: { options: [say('你以前说自己住318，为什么现在备注是602？', { next: 'chengReply' })] },
  },
  chengReply: {
    clock: minutesIn(1, 1, 2, 2, 2, 3, 3),
    ...endsWith('cheng', [
      line('cheng', '是我，帮人带个东西而已'),
      line('cheng', '后来换宿舍了，没必要特地通知谁吧'),
      line('shen', '程昕，名单是照备注记的，你现在确实住602吗？'),
      line('cheng', '备注写的是几就是几'),
      line('cheng', '我不会拍门牌给谁看，也请你们别再翻我的旧帖'),
      recalled('jiang', '江晓撤回了一条消息'),
      system('群成员开始怀疑程昕'),
    ]),
  },

  // There never was anybody on the platform. 温宁 claims no face, no name and no exact minute.
  wen: {
    rows: [line('wen', '你好，找我是有什么事吗？')],
    choice: { options: [say('你早上换好衣服以后，没有出门吗？', { next: 'wenAnswer' })] },
  },
  wenAnswer: {
    clock: minutesIn(1, 1, 2),
    rows: [
      line('wen', '没有，八点半左右我刚走到门口，就看到了沈可欣的提醒'),
      line('wen', '倒是隔着玻璃，看见平台上有个穿黄色外套的人，从柜子里取了个包裹出来'),
    ],
    choice: {
      options: [
        say('黄色外套？', { next: 'wenCoat' }),
        say('你们七楼是连着取货平台的？', { text: '你们七楼是连着取货平台的吗？', next: 'wenFloor' }),
      ],
    },
  },
  wenCoat: {
    clock: minutesIn(2, 2, 2, 3),
    rows: [
      line('wen', '嗯，很亮的那种黄，我只看到背影'),
      line('wen', '当时觉得眼熟，想了一上午'),
      line('wen', '赵诗雨前几天发的朋友圈里，好像穿过一件'),
    ],
    choice: {
      options: [
        say('有没有可能就是她？', { next: 'wenSuspect' }),
        say('好的，我知道了', { text: '好的，我知道了。', next: 'wenQuiet' }),
      ],
    },
  },
  wenSuspect: {
    clock: minutesIn(3, 3, 4, 4),
    rows: [
      line('wen', '这是你说的，我不下结论'),
      line('wen', '只是第二章写了，学生会不受新规约束，所以她们出去了也能好好地回来'),
      line('wen', '早上八点三十三分，是谁先在群里喊人上楼的呢'),
    ],
    choice: { options: [say('你的意思是，她可能是故意骗那些忘记规则的人出门？', { next: 'wenPublicLead' })] },
  },
  wenPublicLead: {
    clock: minutesIn(5, 5),
    rows: [line('wen', '原来你也这么想，所以不是我多心'), line('wen', '那就不该只有我们两个知道，我去群里问问她')],
    next: 'wenPublic',
  },
  wenPublic: {
    chat: HG_ID,
    arrives: 'once-opened',
    announces: true,
    clock: minutesIn(8, 8, 8, 9, 9, 9, 10, 10, 10, 11, 11, 11, 12, 12, 12, 13, 13, 13),
    ...endsWith('wenPublic', [
      line('wen', '诗雨，想问一下，你是不是有一件黄色的外套？', { id: 'fa-wenPublic-0', does: accusedInPublic }),
      line('zhao', '有啊！！吃日料那天还穿了，怎么了'),
      line('wen', '早上八点半左右，我看见平台上有人取件，穿的就是黄色外套'),
      line('wen', '那个时间出了门还没事的只有一种人，我不下结论'),
      line('zhao', '你什么意思？？我连床都没下！！'),
      line('wen', '八点三十三分你就在约人上楼了，所以那时候还没有下床？'),
      line('wen', '苏沐和秦琦都是你叫的，所以我才想问清楚'),
      line('zhao', '我忘了啊！！我当时满脑子都是饼干'),
      line('zhao', '那是苏沐啊，我害她干什么'),
      line('zhao', '她吃什么都给我留最后一口'),
      line('jiangning', '叫人的没出去，被叫的都没了，奇怪'),
      line('shen', '一件外套证明不了什么，大家先别急着定谁'),
      line('wen', '我也希望是我看错了'),
      line('zhao', '外套就在柜子里！！上面的酱油还是苏沐帮我擦的'),
      line('zhao', '她说拿完饼干回来，再帮我洗一遍'),
      system('有人开始往上翻早晨的聊天记录'),
      system('少数成员认为证据不足'),
      system('更多的成员开始怀疑赵诗雨'),
    ]),
  },
  wenQuiet: { clock: minutesIn(4), ...endsWith('wenQuiet', [line('wen', '嗯，我也只是跟你提一句，你自己留心就好')]) },
  wenFloor: {
    clock: minutesIn(3, 3, 3, 4),
    rows: [
      line('wen', '对，走廊尽头有扇玻璃门，出去就是平台'),
      line('wen', '701离得最近，所以从我这里正好能看到取货柜'),
      line('wen', '她面朝柜子站着，一直没有回头'),
    ],
    choice: { options: [say('所以你只看见了背影？', { next: 'wenBack' })] },
  },
  wenBack: { clock: minutesIn(4), ...endsWith('wenFloor', [line('wen', '脸没有看到，没看到的我不会乱说')]) },

  zhao: {
    clock: minutesIn(0, 1),
    // A function, so that the flag is read when the talk is played; a plain list would be fixed at
    // load, before anybody could have been accused. After the quiet ending or the one about the
    // glass door she still opens with her apology.
    rows: () => [
      line('zhao', record()?.yellowConfrontation ? '你也是来问黄色外套的？' : '对不起对不起才看到！！你找我吗'),
    ],
    choice: {
      options: [say('早上到底发生了什么？', { next: 'zhaoStory' }), say('你早上没去取快递吗？', { next: 'zhaoDeny' })],
    },
  },
  zhaoStory: {
    clock: minutesIn(2, 2, 2, 3, 3, 3, 4, 4, 5),
    rows: [
      line('zhao', '我发完消息又躺回去了，还在猜饼干是咸的还是甜的'),
      line('zhao', '苏沐已经洗漱好了，说她先去按电梯'),
      line('zhao', '她开门的时候还在笑我，说饼干又不会跑'),
      line('zhao', '笑到一半就没声了'),
      line('zhao', '我掀开帘子，门开着，门口没有人'),
      line('zhao', '她自己什么都没买，她就是陪我去拿吃的'),
      line('zhao', '我真的好后悔'),
      line('zhao', '就为了一包饼干，我叫她干嘛啊'),
    ],
    choice: { options: [say('我知道了，你先冷静一下。', { next: 'zhaoEnd' })] },
  },
  zhaoEnd: endsWith('zhaoStory'),
  zhaoDeny: {
    clock: minutesIn(2, 2),
    ...endsWith('zhaoDeny', [
      line('zhao', '我要是去了，现在是谁在回你消息？？'),
      line('zhao', '我一步都没出过214！！饼干到现在都没去拿'),
    ]),
  },

  // 林晴 stood in the corridor to be taken by the rules, and was not. Every row is still true once that is known.
  lin: { choice: { options: [say('昨晚一点多，你开过门吗？', { next: 'linTyping' })] } },
  linTyping: {
    clock: minutesIn(1, 1, 1, 2),
    rows: [typing('linqing', 3000), line('linqing', '开过'), line('linqing', '睡不着，听见走廊的灯在响')],
    choice: {
      options: [
        say('门开了整整五分钟', { text: '晴，门开了整整五分钟。', next: 'linPress' }),
        say('你在外面看见什么了？', { next: 'linKind' }),
      ],
    },
  },
  linPress: { choice: { options: [say('你为什么开那么久？你是出门了吗？', { next: 'linSorry' })] } },
  linSorry: {
    clock: minutesIn(3, 3),
    ...endsWith('linPress', [
      line('linqing', '对不起，以后不开那么久了'),
      line('linqing', '心里有点闷，站了一会儿，别问了'),
    ]),
  },
  linKind: {
    clock: minutesIn(3, 3, 4),
    rows: [line('linqing', '什么都没有'), line('linqing', '发了会儿呆，没注意时间')],
    choice: { options: [say('你是不是有什么心事？可以和我说。', { next: 'linTrust' })] },
  },
  linTrust: {
    clock: minutesIn(5, 5, 5, 6),
    rows: [line('linqing', '都不是什么好听的'), line('linqing', '听了会跟着难受的那种'), line('linqing', '也可以说吗')],
    choice: { options: [say('当然了。', { next: 'linEnd' })] },
  },
  linEnd: endsWith('linKind'),
}

/**
 * Newest first. The post of 4 September is the evidence 温宁 alludes to in `wenCoat`, and the
 * Japanese meal is the one 赵诗雨 mentions in the group, so picture, description and both talks have
 * to agree on the yellow coat.
 */
export const ZHAOS_MOMENTS: MomentPost[] = [
  {
    date: '2045年9月4日 18:32',
    text: '天哪这家日料！！说好只吃七分饱的',
    image: 'assets/zhao-yellow-photo.jpg',
    imageAlt: '赵诗雨穿着一件黄色外套，坐在一桌日料前',
  },
  {
    date: '2045年9月2日 21:06',
    text: '她怎么这么可爱啊，嘴上喊穷，还把最后一口留给我',
    image: 'assets/zhao-sumu-photo.jpg',
    imageAlt: '赵诗雨和苏沐的合照',
    replies: [
      { name: '苏沐', text: '那是我没抢过你，删了，我脸好大' },
      { name: '赵诗雨', replyTo: '苏沐', text: '不删！！留到毕业' },
    ],
  },
]

/**
 * The line break inside the text is part of the post.
 */
export const WENS_MOMENTS: MomentPost[] = [
  {
    date: '2045年6月29日 09:11',
    text: '暑假第一天，七点就醒了，所以起来拼豆\n颜色全部分好，一颗都没有放错',
    image: 'assets/wenning-beads.jpg',
    imageAlt: '一整架按颜色分好的拼豆材料',
  },
]
