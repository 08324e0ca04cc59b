/** 13:44 to 15:57, over four chats: a tug-of-war that she can count. Each side sounds right while it speaks. */
import { A_GROUP_ID, type ChatId } from '../../cast/chats'
import { PEOPLE, type PersonId } from '../../cast/people'
import { state } from '../../phone/session'
import { branch, line, picture, type Scripts } from '../../story/chat/rows'
import { choice } from '../../story/choices'
import type { Steps } from '../../story/scene/steps'
import { REFUSALS, retort, supporter, wenFirst } from './common'
import { type Effects, type VoteEvent, voteCounts } from './votes/ledger'

// biome-ignore format: one stage a line
export type DebateScript =
  | 'suggestion' | 'invite' | 'aEvidence' | 'challenge'
  | 'attack' | 'round1bad' | 'round1badEnd' | 'round1good' | 'round1press' | 'round1goodEnd'
  | 'hean' | 'witness' | 'invitation' | 'risk' | 'round2bad' | 'round2good'
  | 'round3' | 'round3alive' | 'round3risk'
  | 'closing' | 'rescue' | 'relief' | 'reliefEnd'

/**
 * One record serves three players. The chat keeps its place in script, chat and index, the picture
 * in cgIndex, and the arrivals in building A's group in joinIndex. Phase says which of them has
 * the turn, and next holds the script to come while a vote notice and the breath after it are in
 * between.
 */
export interface DebateRecord {
  /**
   * It opens on 'notice', goes through 'notice-wait' to 'chat', and returns to 'notice' whenever a
   * stage has moved votes. 'joiners' and 'challenge-wait' come once, between her invitation and
   * the proof in building A's group. 'cg' lies on the bad branch of the first round alone, and
   * 'done' follows the last line of 'reliefEnd'.
   */
  phase: 'notice' | 'notice-wait' | 'chat' | 'choice' | 'joiners' | 'challenge-wait' | 'cg' | 'done'
  /**
   * 'initial' stands until the first script starts. It has no entry in THE_DEBATE, HER_TURN or
   * VOTES, so nothing can be played, announced or counted from it.
   */
  script: DebateScript | 'initial'
  /**
   * Changes with the script: the talk moves between Huang's chat, building A's group, the help
   * group and He An's chat.
   */
  chat: ChatId
  index: number
  /**
   * Milliseconds left of whatever is being waited for: 3000 after a vote, 900 between two
   * arrivals, 2000 before the proof, or the chat's own pacing. Whoever changes the phase to a wait
   * must set it in the same step, or the old rest would be used.
   */
  remaining: number
  /**
   * Keyed by script and empty at first, so a reader has to expect a missing entry, also for the
   * branch she did not take.
   */
  decisions: Partial<Record<DebateScript, number>>
  effects: Effects
  /** What follows the notice of a vote. */
  next: DebateScript
  /**
   * How many of JOINERS have had their turn, including those passed over because they have
   * departed. It is therefore a position in the list and not the number of new members.
   */
  joinIndex: number
  cgIndex: number
  /**
   * Set when a record is restored during the picture. The first row then comes without its
   * 'shaking' look, so the effect is not played a second time.
   */
  shaken?: boolean
}

/**
 * Lets state.story carry the record under the segment's own name. It is optional, as there is none
 * until the debate has started.
 */
declare module '../../phone/records' {
  interface Story {
    dayFourDebate?: DebateRecord
  }
}

/**
 * Where a script's next or an answer may lead: to another script, or out of the chat. 'round1bad'
 * leaves for 'cg' and 'reliefEnd' for 'done'.
 */
export type DebatePhase = DebateScript | 'cg' | 'done'
/**
 * 'invites' comes from her single option in 'invite'. 'moves-votes' ends seven scripts, and those
 * seven are the keys of VOTES. The two must be kept in step: a script with the cue but without an
 * entry would leave the debate standing where it is.
 */
export type DebateCue = 'invites' | 'moves-votes'

/** Those who come over to building A's group to see for themselves. */
export const JOINERS: readonly PersonId[] = ['yuwei', 'yelin', 'songjia', 'qiaoan', 'luyao']

/** Twice it is her turn in a group in which nobody has written. */
export const HER_TURN: Partial<Record<DebateRecord['script'], string>> = {
  invite: '叫大家去加A栋的群',
  witness: '去问沈可欣邀请何安的事',
}

/** The scripts after which votes move, and what follows. */
export const VOTES: Partial<Record<DebateRecord['script'], [event: VoteEvent, next: DebateScript]>> = {
  round1badEnd: ['bad1', 'hean'],
  round1goodEnd: ['good1', 'hean'],
  round2bad: ['bad2', 'round3'],
  round2good: ['good2', 'round3'],
  round3alive: ['good3', 'closing'],
  round3risk: ['good3', 'closing'],
  rescue: ['rescue', 'relief'],
}

/** Its first line finds her wherever she is. */
const CALLS = { arrives: 'then-in-chat', announces: true } as const

/**
 * A script that names no chat is played in the help group, so each script set in this chat has to
 * name it, 'reliefEnd' included, although it directly follows 'relief'.
 */
const HUANG = PEOPLE.huang.chat

/**
 * A tie is good enough: 9 against 9 gives true and leads to 'relief', while 8 against 9 gives
 * false and leaves 'closing' to go on to 'rescue'. It is handed to branch uncalled, so that the
 * votes are counted when the row is reached and not when the module loads.
 */
function isNotBehind(): boolean {
  const { shen, me } = voteCounts(state.story)
  return me >= shen
}

/**
 * After the invitation and the proof come three rounds. In the first two her answer picks a bad or
 * a good branch, which moves different votes but meets the other again, at 'hean' and at 'round3'.
 * Both answers of the third move 'good3' and reach 'closing'. There the count decides: level or
 * ahead she goes straight to 'relief', behind she first gets 'rescue'. Scripts that end on
 * 'moves-votes' take their successor from VOTES, the others from next or from the chosen option.
 */
export const THE_DEBATE: Scripts<DebateRecord, DebatePhase, DebateCue> = {
  suggestion: {
    ...CALLS,
    chat: HUANG,
    rows: [
      line('huang', '有了！你叫你们楼的都来加我们群，这回我全放', { at: '13:44' }),
      line('huang', '截图我自己往群里发，省得她说是你编的'),
    ],
    choice: { options: [retort('好，就按你说的做', 'invite'), retort('OK，我去试试看', 'invite')] },
  },
  invite: { choice: { options: [{ label: '大家去加一下校园墙A栋的群吧', cue: 'invites' }] } },
  aEvidence: {
    ...CALLS,
    chat: A_GROUP_ID,
    rows: [
      line('huang', 'B栋的姐妹们好，我是黄依依，你们那个群我申请三天了', { at: '13:59' }),
      line('huang', '一次都没过，全是你们群主拒的，自己看'),
      picture('huang', REFUSALS),
    ],
    next: 'challenge',
  },
  challenge: {
    ...CALLS,
    rows: [
      line('yelin', '@沈可欣 A栋的人申请进群，你拒人家干什么'),
      line('yelin', '昨天谁说的，别的楼也没来找过我们'),
      line('yelin', '说话'),
      line('shen', '我刚翻了一遍，我这边没有收到过她的申请'),
      line('zhao', '谁没吃早饭你都记得，她的申请你说没收到'),
      line('zhao', '我票都给你了，饼干也分过你，解释一下吧'),
    ],
    next: 'attack',
  },

  attack: {
    rows: [
      line('shen', '大家先别急，这样的图，会修图的人几分钟就能做一张'),
      line('shen', '这位黄同学，我们谁都没有见过'),
      line('shen', '四天没有消息，偏偏在今天，偏偏在大家委托完以后'),
      line('shen', '【玩家名字】，上午你问我，我一句一句都答了'),
      line('shen', '我不怪你，我只是想不通你为什么这么着急'),
      line('shen', '你是不是担心，我今晚真的会把许蓁蓁投出去？'),
      line('cheng', '换个角度想，那个黄依依刚把票全给了谁'),
      line('cheng', '她和【玩家名字】本来就是一边的'),
      line('cheng', '自己人给自己人作证，没必要当真'),
      line('gunian', '早上可欣说投许蓁蓁，你转头就去申请委托人，挺巧的'),
    ],
    choice: choice({ id: 'day4-debate-attack-choice', title: '回应群内的反指控' }, [
      retort('昨天许蓁蓁那样针对我，我怎么可能是担心这个', 'round1bad'),
      retort('我是在担心你并不会投许蓁蓁，明白吗？', 'round1good'),
    ]),
  },
  round1bad: {
    rows: [
      line('shen', '当着大家吵一架，说明不了两个人不是一边的'),
      line('gunian', '说到昨天，最替你说话的是周茉吧'),
      line('gunian', '你给她送过一趟吃的，她就什么都信你'),
      line('gunian', '替你说完话，人今天早上就没了'),
    ],
    next: 'cg',
  },
  round1badEnd: {
    rows: [
      line('yeshu', '怎么不说话了，刚才不是挺能说的'),
      line('linqing', '别提周茉'),
      line('shen', '好，不提了，周茉的事大家都不好受'),
      line('shen', '可是怀疑一个人，不能只靠一张来路不明的图'),
      line('shen', '有实在的证据就拿出来，我在这里等'),
    ],
    cue: 'moves-votes',
  },
  round1good: {
    rows: [
      line('shen', '早上我当着全群保证过，记录都还在'),
      line('me', '保证是你说的，九点你到底写了谁，谁看得见？'),
      line('gunian', '谁也看不见，可我知道可欣会写谁'),
    ],
    choice: { options: [retort('哦，我忘记了，你的学生会队友一定知道', 'round1press')] },
  },
  round1press: {
    rows: [
      line('me', '沈可欣，多一个楼的人进来商量，对普通生只有好处'),
      line('me', '你到底怕她跟我们说什么？'),
      line('shen', '我没有怕什么，申请我确实没有收到'),
      line('shen', '你说我可以，先不要把别的同学也扯进来'),
      line(wenFirst, '可欣的票要是少了，今晚最安全的就是许蓁蓁'),
      line(wenFirst, '你忙了一整天，保的是谁，大家自己看'),
    ],
    choice: { options: [retort('@许蓁蓁，她们说我保护你，怎么不出来感谢我', 'round1goodEnd')] },
  },
  round1goodEnd: { rows: [line('zhengning', '……')], cue: 'moves-votes' },

  hean: {
    ...CALLS,
    chat: PEOPLE.hean.chat,
    rows: [
      line('hean', '群里我一直在看，她约我取件那件事，你说出来吧'),
      line('hean', '说实话有点怕，但你提了我就作证'),
    ],
    next: 'witness',
  },
  witness: {
    choice: { options: [retort('沈可欣，你说你没去取件，那为什么一开始又要邀请何安？', 'invitation')] },
  },
  invitation: {
    rows: [
      line('hean', '【玩家名字】说的是真的，前天下午她私聊约的我，我没答应'),
      line('shen', '是有这回事，我没想过要瞒'),
      line('shen', '何安不愿意，一个人又不能进电梯，我就没有去'),
    ],
    choice: { options: [retort('你下午约何安的时候，说的是一起去取件，对吧', 'risk')] },
  },
  risk: {
    rows: [
      line('shen', '对，我是这么说的'),
      line('shen', '那天电梯的规则刚出来，谁都不敢坐'),
      line('shen', '我想找个人一起试一次，没事的话，大家就都能去拿吃的了'),
      line('shen', '群是我建的，这个风险总该我先来担'),
    ],
    choice: choice({ id: 'day4-debate-risk-choice', title: '质疑沈可欣邀请同行的理由' }, [
      retort('你只是想骗一个普通生和你乘电梯吧', 'round2bad'),
      retort('所以，你在和早上的自己自相矛盾吗', 'round2good'),
    ]),
  },
  round2bad: {
    rows: [
      line('shen', '原来你是这么想我的'),
      line('me', '不然呢，何安要是答应了，现在还在不在这个群里？'),
      line('shen', '没有发生过的事，我不知道要怎么证明'),
      line('shen', '何安和我住一层，我约她，只是因为离得近'),
      line('shen', '没关系，大家都害怕，总要有个人被怀疑'),
      line('yuwei', '我不是怪谁，可是可欣这几天一个整觉都没睡过'),
      line('yeshu', '会不会就是想找个伴呀，你们想得也太吓人了'),
    ],
    cue: 'moves-votes',
  },
  round2good: {
    rows: [
      line('shen', '没关系，你先说哪里对不上，大家一起听'),
      line('me', '上午你说自己一次件都没取过，记录也发了，一单都没有'),
      line('me', '现在又说，你约何安是去取件'),
      line('me', '一单都没有，你去取什么？'),
      line('shen', '取件只是个说法，我主要是想试电梯'),
      line('shen', '直接说试电梯，我怕她不敢来'),
      line('songjia', '那个……所以何安当时不知道是去试的？'),
      line('yuwei', '可欣也是为了大家啊'),
      line('shen', '是我当时没有说清楚，跟大家说声抱歉'),
      line('shen', '这两天事情太多，有些话我记不准了'),
      line('yuwei', '她都这样了，你们还要她怎么样'),
      line('linqing', '上午那张截图，左上角是08:31'),
      line('linqing', '【玩家名字】是10:48才问的她'),
    ],
    cue: 'moves-votes',
  },

  round3: {
    ...CALLS,
    rows: [
      line('yuwei', '可是这四天提醒规则的是可欣，担风险的也是可欣'),
      line('gunian', '四天的记录我翻了一遍，没看见【玩家名字】为大家做过什么'),
      line('linqing', '要我一件一件数吗'),
    ],
    choice: choice({ id: 'day4-debate-round3-choice', title: '追问沈可欣的立场' }, [
      retort('沈可欣，你为什么能活到今天呢', 'round3alive'),
      retort('你说你承担风险，前提是你是普通生', 'round3risk'),
    ]),
  },
  round3alive: {
    rows: [
      line('shen', '你先别急，这话是什么意思'),
      line('me', '学生会每晚挑三个人，挑的都是碍事的'),
      line('me', '宋妍昨天就发了一张截图，今天早上人没了'),
      line('me', '你建群，点名，每条规则都带着大家看'),
      line('me', '我要是学生会，第一晚就选你'),
      line('shen', '她们怎么选人，我和大家一样不知道'),
      line('shen', '也许留着我，就是为了今天让你这样问我'),
      line('me', '第一晚她们就知道今天要选委托人？'),
      line('me', '这条规则是今天零点才出的'),
      line('me', '三个晚上，九个名额，怎么一次都没轮到你？'),
      line('yeshu', '活着也有错了是吧'),
    ],
    cue: 'moves-votes',
  },
  round3risk: {
    rows: [
      line('me', '规则写的是，普通生无权和学生会同时在电梯里'),
      line('me', '学生会自己根本不受规则管'),
      line('me', '你要是学生会，坐那一趟就跟下楼散步一样，出事的只有何安'),
      line('shen', '我和大家一样，都是普通生'),
      line('shen', '我也不知道何安是什么身份，坐进去也会怕'),
      line('me', '你说你敢担风险，所以你是普通生'),
      line('me', '又说你是普通生，所以那才叫风险，这不是绕回来了吗？'),
      line('shen', '没关系，你已经认定了，我怎么说都是绕'),
    ],
    cue: 'moves-votes',
  },

  closing: {
    ...CALLS,
    rows: [
      line('shen', '该说的我都说了，再吵下去，只会让大家更难受'),
      line('shen', '九点之前委托都可以改，想改的同学不用告诉我'),
      line('shen', '中午没吃东西的，先去吃一点'),
      line('shen', '但我不会害大家的，我也不希望大家被骗了', { at: '15:42' }),
      branch(isNotBehind, 'relief'),
    ],
    next: 'rescue',
  },
  rescue: {
    ...CALLS,
    rows: [
      line('linqing', '我说几句'),
      line('linqing', '刚才有人问【玩家名字】做过什么，我和她住一间，我来答'),
      line('linqing', '前天下午电梯的规则刚出，她坐了，回来的时候手是凉的'),
      line('linqing', '那天晚上周茉已经两天没吃东西了，是她下楼去敲的门'),
      line('linqing', '昨天上午她烧得站不住，醒了就趴在桌上，一层一层对宿舍号'),
      line('linqing', '15点56分她在群里问了江柠一句话，昨晚你们写的那个名字，是这么来的'),
      line(supporter, '室友说的话，能算数吗'),
      line('yeshu', '平时一声不吭，今天话这么多'),
      line('linqing', '【玩家名字】哪天几点说过什么，往上翻都在，不用信我'),
      line('linqing', '沈可欣的也在，你们一起翻'),
      line('linqing', '她提醒过很多次，也移出过很多人'),
      line('linqing', '四天，她没有找出过一个学生会'),
      line('linqing', '我说完了'),
      line('yelin', '翻完了，行吧，还真是'),
      line('gunian', '408感情真好，没别的意思'),
    ],
    cue: 'moves-votes',
  },
  relief: {
    ...CALLS,
    chat: HUANG,
    clock: '15:57',
    // A function, because the text quotes her present votes. A plain array would be built when the
    // module loads, long before the rounds and 'rescue' have moved any.
    rows: () => [
      line('huang', `姐妹！你${voteCounts(state.story).me}票了？我刷新了三遍！`),
      line('huang', '那我们是不是……没事了？'),
    ],
    choice: { options: [retort('算是吧', 'reliefEnd')] },
  },
  reliefEnd: {
    chat: HUANG,
    rows: [line('huang', '救命，我腿都蹲麻了哈哈哈，我去泡个面，你也快去吃点')],
    next: 'done',
  },
}

/**
 * A single step that names no next: the cue 'looks-back' is what returns her to the chat, at
 * 'round1badEnd'. Without a handler for it the bad branch would end in the picture and its votes
 * would never move.
 */
export const HER_ANGER: Steps<'cg', 'looks-back', DebateRecord> = {
  cg: {
    picture: { src: 'assets/day4-zhoumo-debate-updated.png', alt: '握着手机的手' },
    // Built from the record, so that the first row can leave out the shaking when shaken is set.
    // The other two rows are the same either way.
    rows: ({ shaken }) => [
      { text: '你打了三个字，错了两个。手不听使唤。', look: shaken ? undefined : 'shaking' },
      '周茉连一杯水都要谢两遍。她最后惦记的，是一根没还的发绳。',
      '人是今天早上没的。才到下午，她们就拿她来换票了。',
    ],
    cue: 'looks-back',
  },
}
