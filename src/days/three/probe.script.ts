/** 15:56 in the help group: she holds nothing against 江柠, and asks her to show a page. */
import { HG_ID } from '../../cast/chats'
import { added } from '../../dorm/help-group'
import { hasMessage } from '../../phone/chats/records'
import { hasDeparted } from '../../phone/departed'
import { state } from '../../phone/session'
import { branch, line, picture, type Scripts } from '../../story/chat/rows'
import { say } from '../../story/choices'

type Asking = 'intro' | 'jiang' | 'evidence' | 'morning' | 'suspicion'
/**
 * Besides the scripts in `Asking`, these three carry the group's reaction, which both ways of
 * pressing 江柠 lead to.
 */
export type ProbeScript = Asking | 'counter' | 'zhou-alive' | 'zhou-left'

export interface ProbeRecord {
  phase: 'chat' | 'choice' | 'pickup-wait' | 'done'
  script: ProbeScript
  index: number
  remaining: number
  /**
   * Partial, because the answers come one at a time. The three keys are the `decision` names used
   * in the choices of `PROBE`.
   */
  decisions: Partial<Record<'purpose' | 'record' | 'pressure', string>>
  date: string
  time: string
}

declare module '../../phone/records' {
  interface Story {
    dayThreeReasoningProbe?: ProbeRecord
  }
}

const LIKE_ZHAO = added('day3-self-proof-zhao-departed', [
  line('jiangning', '赵诗雨当时也说自己没出门'),
  line('jiangning', '你是怎么对她的？'),
  line('jiangning', '结果呢，现在还想再来一遍？'),
])

const WEN_REMEMBERS = added('day3-self-proof', [
  line('wen', '又开始查记录了'),
  line('wen', '你这么会问，当初怎么没去考警校'),
])

/**
 * This shares its id with the lines of `wen`, and `againstProof` returns only one of the two.
 */
const CHENG_OBJECTS = added('day3-self-proof', [line('cheng', '又是自证陷阱，没必要接')])

/** Whoever she has crossed before has something to say about being asked for proof. */
function againstProof() {
  if (hasDeparted('zhao')) return LIKE_ZHAO
  // The discussion may never have taken place. The empty object then leaves both fields undefined,
  // and the choice falls to `CHENG_OBJECTS`.
  const { phase, result } = state.story.pickupRecordDiscussion ?? {}
  // All three conditions must hold for `wen` to speak. A finished discussion that ended in
  // `conflict` still gives `CHENG_OBJECTS` if `wen` has departed since, so nobody speaks after
  // leaving the group.
  return phase === 'done' && result === 'conflict' && !hasDeparted('wen') ? WEN_REMEMBERS : CHENG_OBJECTS
}

const YUWEI_MOURNS = added('day3-zhao-defense-zhao-departed', [
  line('yuwei', '上次听了【玩家名字】的，诗雨就没了'),
  line('yuwei', '我也想信你，可是我不敢了'),
])

/**
 * These lines take for granted that the group has already heard about the two minutes in bed, so
 * they are used only when the matching message is found there.
 */
const ZHAO_KNOWS_THIS = added('day3-zhao-defense', [
  line('zhao', '我多赖了两分钟床，就成了我要害苏沐'),
  line('zhao', '【玩家名字】昨晚没出事，也成了她的错'),
  line('zhao', '那我今天还吃了早饭，是不是也要查'),
])

const ZHAO_DOUBTS = added('day3-zhao-defense', [line('zhao', '这也太牵强了吧！！下一个是不是查谁吃了早饭')])

/**
 * Chooses what is said in reply to the remark that she is still unharmed. The departure comes
 * first, because both other sets of lines are spoken by `zhao`.
 */
function onBeingSpared() {
  if (hasDeparted('zhao')) return YUWEI_MOURNS
  // The group's message history serves as the memory here: the id is looked up in the chat, and no
  // separate flag is kept for it.
  return hasMessage(HG_ID, 'fa-wenPublic-0') ? ZHAO_KNOWS_THIS : ZHAO_DOUBTS
}

/**
 * Each of these two is given to `say` twice, as the option and as its `text`. The constant keeps
 * the two the same.
 */
const TO_CHECK = '想核对一些事情'
const JUST_ASKING = '没什么，想了解一下情况'

/**
 * The first two choices only colour the talk, since both options of each lead to the same next
 * script. The third forks into `morning` or `suspicion`, and both meet again in `counter`. There
 * the `branch` row turns to `zhou-left` if `zhoumo` has departed; otherwise `next` leads to
 * `zhou-alive`. Both endings give the cue `has-had-her-say`, so whoever handles it needn't know
 * which was played. A new ending needs that cue too.
 */
export const PROBE: Scripts<ProbeRecord, ProbeScript, 'has-had-her-say'> = {
  intro: {
    rows: [
      line('me', '@宋妍 问一下，你这两天去取过快递吗', { forceTap: true }),
      line('songyan', '没有'),
      line('songyan', '我囤了一箱泡面，这两天什么都没买'),
      line('songyan', '怎么了'),
    ],
    answerId: 'day3-probe-choice-purpose',
    choice: {
      decision: 'purpose',
      options: [
        say(TO_CHECK, { id: 'check', text: TO_CHECK, next: 'jiang' }),
        say(JUST_ASKING, { id: 'ask', text: JUST_ASKING, next: 'jiang' }),
      ],
    },
  },

  jiang: {
    rows: [
      line('me', '@江柠 你在吗'),
      line('jiangning', '我？干嘛'),
      line('me', '一样的问题，你这两天取过快递吗'),
      line('jiangning', '一次都没去过'),
    ],
    answerId: 'day3-probe-choice-record',
    choice: {
      decision: 'record',
      options: [
        say('发一下物流记录看看', { id: 'show', next: 'evidence' }),
        say('光说有什么用，证据呢', { id: 'proof', next: 'evidence' }),
      ],
    },
  },

  evidence: {
    rows: [
      line('jiangning', '奇怪，宋妍也说没去，你怎么不找她要记录'),
      picture('songyan', {
        src: 'assets/day3-songyan-logistics.svg',
        text: '我的物流记录：这两天没有下单，也没有待取包裹',
      }),
      line('songyan', '截好了，我的在这'),
      line('me', '她发了，江柠，到你了'),
      line('jiangning', '你说发就发？我凭什么自证'),
    ],
    inserts: { 5: againstProof },
    answerId: 'day3-probe-choice-pressure',
    choice: {
      checkpoint: { id: 'day3-probe-pressure', title: '追问江柠的物流记录', chat: HG_ID },
      decision: 'pressure',
      options: [
        say('早上许蓁蓁不也是这样怀疑林晴的吗？', { id: 'morning', next: 'morning' }),
        say('因为我怀疑你是学生会', { id: 'suspicion', next: 'suspicion' }),
      ],
    },
  },

  morning: {
    rows: [
      line('jiangning', '那你找许蓁蓁去啊，关我什么事'),
      line('me', '早上她怀疑林晴的时候，你接话接得挺快的'),
      line('me', '她一句你一句，全往林晴身上引'),
      line('me', '现在轮到自己，就不关你的事了？'),
    ],
    next: 'counter',
  },

  suspicion: {
    rows: [
      line('jiangning', '没证据就说我是学生会，这叫造谣'),
      line('me', '所以才找你要记录嘛，我错了就在群里给你道歉'),
      line('me', '电梯不能一个人坐，四楼还能问的只有你和宋妍'),
      line('me', '她说没去，图也发了'),
      line('me', '你也说没去，你的图呢？'),
    ],
    next: 'counter',
  },

  counter: {
    rows: [
      line('jiangning', '行，我说什么你都能挑出毛病'),
      line('jiangning', '昨天把孟舒的事抖出来的也是你吧'),
      line('jiangning', '那昨晚走的怎么不是你？奇怪，没人问问她'),
      line('jiangning', '别再@我了'),
      line('yeshu', '对呀，你昨天那些话，学生会听了不怕吗'),
      line('yeshu', '可你今天还好好的'),
      line('yeshu', '会不会你们本来就是一伙的，孟舒是故意扔出来的呀'),
      line('yeshu', '少她一个，你再出来主持公道，普通生不就都信你了，我瞎猜的哈'),
      branch(() => hasDeparted('zhoumo'), 'zhou-left'),
    ],
    inserts: { 8: onBeingSpared },
    next: 'zhou-alive',
  },

  'zhou-alive': {
    rows: [
      line('zhoumo', '我昨天一口水都没有了，站都站不起来'),
      line('zhoumo', '是林晴和【玩家名字】给我送的水，还有吃的'),
      line('zhoumo', '她们要是学生会，不管我就行了'),
      line('zhoumo', '我信她们是普通生'),
      line('zhengning', '真天真'),
      line('zhengning', '两块饼干就信了'),
      line('zhengning', '人家要的就是这句'),
      line('zhoumo', '你说够了没有'),
      line('zhoumo', '救人也是装的？那你装一次给我看'),
      line('zhoumo', '我是胆子小，我没那么笨', { wait: 0 }),
    ],
    cue: 'has-had-her-say',
  },

  'zhou-left': {
    rows: [
      line('zhengning', '配合得不错'),
      line('zhengning', '今晚再投错，至少走9个'),
      line('zhengning', '最后一次机会，想骗我们用掉'),
      line('me', '原来你也知道只剩一次机会'),
      line('me', '那你还护着一个连截图都发不出来的人'),
      line('me', '我就核对一下江柠有没有撒谎，怎么成害大家了'),
      line('me', '许蓁蓁，你是怕投错，还是怕我接着问？', { wait: 0 }),
    ],
    cue: 'has-had-her-say',
  },
}
