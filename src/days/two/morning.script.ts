/** 09:01, in two versions. Without 江晓 a girl cries among strangers; with 江晓, two reasonable people, and one lies. */
import { type ChatId, HG_ID } from '../../cast/chats'
import { PEOPLE } from '../../cast/people'
import { hasReported } from '../../dorm/report/record'
import { hasDeparted } from '../../phone/departed'
import { line, type Row, type Scripts, typing } from '../../story/chat/rows'
import { choice, say } from '../../story/choices'

/**
 * The empty alternative yields the bare name, so this stands for private, privateWhy, privateDoubt
 * and privateDone.
 */
type InPrivate = `private${'' | 'Why' | 'Doubt' | 'Done'}`
/**
 * Suffixes for the branch in which the player keeps questioning 孟舒. They become script names in
 * the union below, where Verify turns into publicVerify. Both ways out of this branch, Team and
 * Strange, give the result publicSuccess.
 */
type Pressing = 'Verify' | 'Press' | 'Again' | 'Confirm' | 'Content' | 'Identity' | 'Support' | 'Team' | 'Strange'
/**
 * Five suffixes: Bet, then Coincidence and Motives, each with and without End. This is the branch
 * in which 孟舒 turns the questions on the player, and its two closing scripts give different
 * results.
 */
type TurnedRound = 'Bet' | `${'Coincidence' | 'Motives'}${'' | 'End'}`
type Alive = `alive${'Meng' | 'Know' | 'Think' | 'Jiang' | 'Ask' | 'Doubt' | 'Trust' | 'Finish'}`
/**
 * The names for both versions of the morning in one union. Each table below holds just its own
 * part of it, so a next that points to a name from the other version satisfies the type but finds
 * no script in its own table.
 */
export type MorningScript = 'intro' | InPrivate | `public${'' | Pressing | TurnedRound}` | 'none' | Alive

/**
 * How a morning came out. The scripts hand one of these over with their closing cue, and finish in
 * morning.ts looks up its consequences by the same name. Three of them, private, voteOutcome and
 * none, have no consequence there beyond being recorded.
 */
export type MorningResult = 'private' | 'publicSuccess' | 'playerSuspicion' | 'voteOutcome' | 'none' | 'aliveDone'

/**
 * One shape serves both versions, and kind tells them apart. They are stored under separate keys
 * in the story, so a reader has to know which of the two it wants. The question from 林晴, for one,
 * looks at the version without 江晓 alone.
 */
export interface MorningRun {
  dayTwoVersion: 1
  kind: 'death' | 'alive'
  phase: 'chat' | 'choice' | 'done'
  script: MorningScript
  index: number
  due: number | null
  /**
   * The place of the chosen option in its list, counted from 0. Challenging 孟舒 in the group is the
   * second option of intro and so is kept as 1. Code outside this chat compares these numbers, so
   * options may be reworded freely, but moving one or putting a new one before it alters what the
   * stored number means.
   */
  decisions: Partial<Record<MorningScript, number>>
  /**
   * Filled in when the chat finishes, with the result as its one key. Until then it is an empty
   * object.
   */
  effects: Partial<Record<MorningResult, true>>
  date: string
  /**
   * Absent while the chat is still running; finish sets it together with the phase done.
   */
  result?: MorningResult
  pending?: false
}

declare module '../../phone/records' {
  interface Story {
    /** One of the two, by whether 江晓 has seen the morning. */
    mengshuLeakConfrontation?: MorningRun
    /**
     * The version that runs when the first night took 戚悦 instead of 江晓.
     */
    jiangAliveMorning?: MorningRun
    /**
     * Set to false when either version begins and to true once the morning is really over. The two
     * moments can lie further apart than the chat itself, because a question from 林晴 may come in
     * between and must be answered first.
     */
    secondMorningMainReady?: boolean
    /** She has asked one question too many, and will not wake. */
    dayTwoNightDeath?: { date: string; scheduled: true; applied: boolean; reason: 'public-council-accusation' }
  }
}

/**
 * The two cues are the chats' way of reaching the game state. The first closes a morning and
 * carries its result. The second is tied to a single option in publicSupport and marks the player
 * for the coming night while the conversation goes on.
 */
type Morning = Scripts<MorningRun, MorningScript, 'ends' | 'goes-too-far'>

const MENG = PEOPLE.mengshu.chat
const JIANG = PEOPLE.jiang.chat

/**
 * Builds the checkpoint for a choice from the name of its script, so fork('private', …) gets the
 * id day2-script-private. The group is the default chat; a choice inside a private conversation
 * has to pass its own, as those with 孟舒 and 江晓 do. Renaming a script and its argument here changes
 * the id too.
 */
const fork = (script: MorningScript, title: string, chat: ChatId = HG_ID) => ({
  id: `day2-script-${script}`,
  title,
  chat,
})

/**
 * Spread into the last script of a path in place of a next. The const assertion keeps the cue as
 * the literal name that the table's type asks for.
 */
const endsWith = (value: MorningResult) => ({ cue: 'ends', value }) as const

/**
 * A function, so the list of the departed is consulted when the row is considered and not when the
 * module loads. It guards the one line that compares 周茉 with 赵诗雨.
 */
const WITH_ZHAO = { when: () => !hasDeparted('zhao') }

/** Whichever of 孟舒's own is still there speaks up. */
const support = (): Row[] =>
  hasDeparted('cheng')
    ? [
        line('wen', '她不回答，大概只是不想再被人挑字眼'),
        line('wen', '她怕江晓是学生会，所以问到江晓真找过你就放心了，也说得通吧'),
      ]
    : [
        line('cheng', '没必要这么逼人，她又不是每句都得答'),
        line('cheng', '换个角度想，她怕江晓是学生会，问到江晓真找过你，也就放心了'),
      ]

/**
 * Three ways lead out of intro. The private talk forks once and joins again in privateDone. The
 * public challenge splits at its first answer: Verify runs through several questions that join
 * again at publicConfirm and publicSupport, while Bet leads to one of two endings in which 沈 calls
 * a halt. Doing nothing goes straight to a result. A new path has to close with endsWith, since
 * the ends cue is what completes the run.
 */
export const WITHOUT_JIANG: Morning = {
  intro: {
    rows: [
      line('zhoumo', '晓晓不见了'),
      line('zhoumo', '我醒的时候她床上就没人了'),
      line('zhoumo', '被子是叠好的'),
      line('zhoumo', '牙刷还湿着'),
      line('zhoumo', '拖鞋也在，她穿什么走的啊'),
      line('zhoumo', '屋里就剩我了，谁跟我说句话好不好'),
      line('yelin', '一大早刷什么屏'),
      line('yelin', '是不是全群都得陪着哭一场'),
      line('zhao', '你让她说吧！！'),
      line('zhao', '苏沐的酸奶还在桌上，我到现在都没敢动'),
      line('shen', '周茉，你先坐下来，慢慢喘气'),
      line('shen', '三楼还有谁在，隔着墙应她一声，别开门'),
      line('zhoumo', '对不起'),
      line('zhoumo', '我不发了，我小声一点'),
      line('yelin', '少来，天天都有人没'),
      line('yelin', '就你室友是室友？'),
      line('yelin', '赵诗雨昨天也没像你这样', WITH_ZHAO),
      line('yelin', '睡一个屋，人没了都不知道，现在哭给谁看'),
      line('zhoumo', '我'),
      line('zhoumo', '……'),
      line('yelin', '怎么，我说错了？'),
      line('linqing', '叶琳，够了'),
      line('linqing', '不是她的错'),
      line('yelin', '行吧'),
    ],
    choice: choice(fork('intro', '江晓被请离后的群聊'), [
      say('私聊孟舒，问她昨天为什么打听江晓', { next: 'private' }),
      say('在群里公开质疑孟舒', { next: 'public' }),
      say('暂时什么也不做', { silent: true, next: 'none' }),
    ]),
  },

  private: {
    chat: MENG,
    leadsHerThere: true,
    rows: [
      line('me', '孟舒，你昨天为什么要打听江晓'),
      line('mengshu', '我就知道你会来问，你也怀疑我，对吧'),
      line('mengshu', '刚看到通知，我半天没缓过来'),
      line('me', '你问完，她夜里就没了'),
      line('mengshu', '换我我也会这么想'),
      line('mengshu', '可昨天是她先来找我的，这个你不知道吧'),
      line('mengshu', '一个不认识的人突然加你，说有话只能单独讲'),
      line('mengshu', '你不觉得像学生会在套话吗'),
      line('me', '所以你就来问我？'),
      line('mengshu', '她说她也找过你，我只能来跟你对一下'),
      line('mengshu', '我就是怕她在骗我，这不过分，对吧'),
    ],
    choice: choice(fork('private', '私聊质问孟舒', MENG), [
      say('江晓都跟你说什么了？', { next: 'privateWhy' }),
      say('你为什么会觉得她在骗你？', { next: 'privateDoubt' }),
    ]),
  },
  privateWhy: {
    chat: MENG,
    rows: [
      line('me', '江晓都跟你说什么了？'),
      line('mengshu', '这话我只跟你说'),
      line('mengshu', '她让我小心叶琳，没想到吧'),
      line('me', '叶琳？为什么'),
      line('mengshu', '没讲理由，她说话只说一半，跟你不也是这样吗'),
      line('mengshu', '我本来没当回事'),
      line('mengshu', '可你看叶琳刚才那个样子，你觉得呢'),
    ],
    next: 'privateDone',
  },
  privateDoubt: {
    chat: MENG,
    rows: [
      line('me', '你为什么会觉得她在骗你？'),
      line('mengshu', '因为她让我小心林晴，你信吗'),
      line('mengshu', '林晴是你室友，对吧'),
      line('mengshu', '我连她的面都没见过'),
      line('mengshu', '除非就是想让这话传开，不然图什么呢'),
      line('mengshu', '这边一句，那边一句，我们自己就先乱了'),
      line('mengshu', '你不用信我，你想想是不是这个道理？'),
    ],
    next: 'privateDone',
  },
  privateDone: { chat: MENG, rows: [line('me', '嗯，我再想想')], ...endsWith('private') },

  public: {
    rows: [
      line('me', '孟舒，有件事我想当着大家问你'),
      line('me', '你昨晚加我，第一句话就是问江晓'),
      line('mengshu', '是我问的，怎么了？'),
      line('me', '你晚上问完，她夜里就没了'),
      line('mengshu', '你是想说，这两件事有关系？'),
      line('me', '我想知道你为什么要问'),
      line('mengshu', '是她先来找的我，这个你怎么不问？'),
      line('mengshu', '一个不认识的人突然找你私聊，你会信她吗？'),
      line('mengshu', '她说她也找过你，我问你一句，有什么不对？'),
      line('mengshu', '说完了，你是不信，还是没听够？'),
    ],
    choice: choice(fork('public', '在群里公开质疑孟舒'), [
      say('你是在确认她有没有骗你吗？', { next: 'publicVerify' }),
      say('你就不怕我跟江晓是一伙的？', { next: 'publicBet' }),
    ]),
  },
  publicVerify: {
    rows: [
      line('me', '你是在确认她有没有骗你吗？'),
      line('mengshu', '不然你觉得呢？'),
      line('mengshu', '她让我小心林晴，还说跟你也讲过，没有吗？'),
      line('mengshu', '这种话，我不该找你对一下？'),
      line('me', '等等，我捋一下'),
      line('me', '可我昨天只跟你说江晓提醒我小心一个人'),
      line('mengshu', '那不就对上了吗？'),
    ],
    choice: choice(fork('publicVerify', '追问确认的目的'), [
      say('你为什么不追问？', { next: 'publicPress' }),
      say('我再问你一遍，你是真心来确认的吗？', { next: 'publicAgain' }),
    ]),
  },
  publicPress: {
    rows: [line('me', '你为什么不追问？'), line('me', '我没说是谁，你连名字都没问，怎么就对上了')],
    next: 'publicConfirm',
  },
  publicAgain: {
    rows: [
      line('me', '我再问你一遍，你是真心来确认的吗？'),
      line('mengshu', '是，你要我说几遍？'),
      line('me', '那你怎么不问我，那个人是谁'),
      line('me', '名字都没听到，你确认了什么？'),
    ],
    next: 'publicConfirm',
  },
  publicConfirm: {
    // A function, because who speaks up depends on who has departed by the time this script is
    // reached. Both versions of support give two rows, so the script has eight rows either way and
    // the row numbers used in the names of the lines do not shift.
    rows: () => [
      line('mengshu', '知道她确实找过你，还不够吗？'),
      line('me', '对，你只问到了这个'),
      line('me', '她让我小心谁，为什么，你都不关心'),
      line('me', '一听说她在到处提醒人，你就不问了'),
      line('me', '你想知道的到底是她说了什么，还是她是什么人？'),
      typing('mengshu', 3000),
      ...support(),
    ],
    choice: choice(fork('publicConfirm', '她只确认了江晓找过你'), [
      say('可孟舒说她怕的是江晓在“小心林晴”这件事上骗她', { next: 'publicContent' }),
      say('所以江晓找没找过我，跟是不是学生会有什么关系？', { next: 'publicIdentity' }),
    ]),
  },
  publicContent: {
    rows: [
      line('me', '可孟舒说她怕的是江晓在“小心林晴”这件事上骗她'),
      line('me', '那要对的就是这个名字嘛，偏偏名字她没问'),
    ],
    next: 'publicSupport',
  },
  publicIdentity: {
    rows: [
      line('me', '所以江晓找没找过我，跟她是不是学生会有什么关系？'),
      line('me', '普通生可以来找我'),
      line('me', '学生会也可以来找我'),
      line('me', '问完这一句，孟舒还是分不出江晓是哪边的'),
      line('me', '那她放的是什么心？'),
    ],
    next: 'publicSupport',
  },
  publicSupport: {
    rows: [
      line('yeshu', '孟舒会不会就是没想那么多呀'),
      line('yeshu', '她又不知道江晓夜里会出事'),
      line('me', '我没说她就是学生会'),
      line('me', '我只是把她说的和她做的，摆在一起看看'),
    ],
    choice: choice(fork('publicSupport', '有人替孟舒解释'), [
      say('还有，你们这是在保孟舒吗？', { next: 'publicTeam', cue: 'goes-too-far' }),
      say('但我也确实没证据', { next: 'publicStrange' }),
    ]),
  },
  publicTeam: {
    rows: [
      line('me', '还有，一个接一个替她解释，你们这是在保孟舒吗？'),
      line('me', '她自己都不说话了，你们急什么'),
      line('me', '刚才是谁开的口，我都记下了'),
    ],
    ...endsWith('publicSuccess'),
  },
  publicStrange: {
    rows: [line('me', '但我也确实没证据'), line('me', '就是觉得不对劲，你们自己看吧')],
    ...endsWith('publicSuccess'),
  },

  publicBet: {
    rows: [
      line('me', '你就不怕我跟江晓是一伙的？'),
      line('mengshu', '怕啊，不怕我会只问一句？'),
      line('me', '怕你还来问我？'),
      line('mengshu', '该我问你了吧？'),
      line('mengshu', '江晓找过你，这件事你自己最清楚，对吧'),
      line('mengshu', '知道的有两个人，为什么出了事只问我？'),
      line('mengshu', '周茉哭成那样，你一句没劝，开口就点我的名，急什么？'),
      line('mengshu', '今晚大家要是都填我，填错了呢？'),
      line('mengshu', '错一个，再搭进去五个，你赔吗？'),
      line('mengshu', '这一票浪费掉，对谁最有好处？'),
      line('mengshu', '我不说是谁，你觉得呢'),
    ],
    choice: choice(fork('publicBet', '回应孟舒的反问'), [
      say('我只是觉得会不会太巧了呢？', { next: 'publicCoincidence' }),
      say('你是在凭空给我编动机吗？', { next: 'publicMotives' }),
    ]),
  },
  publicCoincidence: {
    rows: [
      line('me', '我只是觉得会不会太巧了呢？'),
      line('me', '昨天打听，今天人就没了'),
      line('mengshu', '要说巧，还有更巧的，想听吗？'),
      line('mengshu', '现在整个群，还有哪间宿舍住着两个人？'),
      line('mengshu', '只有408，我没数错吧'),
      line('mengshu', '林晴平时一声不吭，今天她刚说完你就接上了，商量好的？'),
      line('mengshu', '学生会彼此都认识，规则是这么写的，对吧'),
      line('linqing', '孟舒，她问的是你'),
      line('linqing', '答不上来，别往她身上推'),
    ],
    next: 'publicCoincidenceEnd',
  },
  publicCoincidenceEnd: {
    rows: [line('shen', '两边都拿不出证据，这件事先到这里'), line('shen', '离晚上还早，大家各自再想想')],
    ...endsWith('playerSuspicion'),
  },
  publicMotives: {
    rows: [
      line('me', '你是在凭空给我编动机吗？'),
      line('mengshu', '我只是照你的办法推了一遍，不行吗？'),
      line('me', '我说的每一句，都是你昨晚真问过的'),
      line('me', '你说我想骗大家的票，哪一句是你看见的？'),
      line('me', '你到底知道什么，说出来啊'),
      line('mengshu', '……'),
    ],
    next: 'publicMotivesEnd',
  },
  publicMotivesEnd: {
    rows: [line('shen', '孟舒不想说，就先别追着问了'), line('shen', '没有证据的话容易伤到自己人，大家都缓一缓')],
    ...endsWith('voteOutcome'),
  },

  none: { lead: 0, ...endsWith('none') },
}

/**
 * The choices here colour the talk without changing its outcome: both answers to 孟舒 lead to
 * aliveJiang, both answers to 江晓 lead to aliveTrust, and the one result is aliveDone. The
 * conversation moves from one private chat to the other on the way, so each script has to name its
 * chat, or it would fall back to the group that morning.ts sets for the whole run.
 */
export const WITH_JIANG: Morning = {
  aliveMeng: {
    chat: MENG,
    rows: [
      line('mengshu', '看到通知了吧，怎么会是508的戚悦呢'),
      line('mengshu', '有件事我要是不说，你以后会怪我'),
      line('mengshu', '校园墙上有个旧帖，说她抢别人男朋友，你看过没有'),
      line('mengshu', '那个女朋友就是江晓'),
      line('me', '你是说，戚悦是江晓挑的？'),
      line('mengshu', '我可没这么说'),
      line('mengshu', '只是楼里这么多人，怎么偏偏是她呢'),
      line('mengshu', '帖子还在吃瓜那一栏，你自己去对，省得说是我编的，好吧'),
    ],
    choice: choice(fork('aliveMeng', '戚悦被请离，孟舒私聊', MENG), [
      say('我知道了', { next: 'aliveKnow' }),
      say('我会自己想想的', { next: 'aliveThink' }),
    ]),
  },
  aliveKnow: { chat: MENG, rows: [line('me', '我知道了')], next: 'aliveJiang' },
  aliveThink: { chat: MENG, rows: [line('me', '我会自己想想的')], next: 'aliveJiang' },

  aliveJiang: {
    chat: JIANG,
    // Decided when the script is reached, since 江晓's reply depends on whether the player reported
    // 林晴 too. The reasoning after it has to stay contradictory. 唐瑶 is ordinary and differs from
    // 林晴, which makes 林晴 council; 林晴 differs from 孟舒, which makes 孟舒 ordinary. The failed report
    // then says that 林晴 is not council, yet an ordinary 林晴 could not differ from 唐瑶. Changing one
    // of these answers would spoil the later line that results with 林晴 in them cannot be used.
    rows: () => [
      line('jiang', '有些话昨天没说，你先看完，再决定信不信'),
      line('jiang', '我昨晚检举了林晴，显示失败'),
      ...(hasReported('lin')
        ? [line('me', '诶？我也填了她，也是失败'), line('jiang', '是我让你小心她的，这一次算我的错')]
        : [line('me', '你真填了她？'), line('jiang', '填了，我以为自己不会错')]),
      line('jiang', '我是档案员'),
      line('jiang', '档案发下来的时候能问一次，之后每天一次'),
      line('jiang', '给两个名字，它只答相同或者不同'),
      line('jiang', '第一次我问的是林晴和我朋友唐瑶，不同'),
      line('jiang', '唐瑶天亮前违规被请离了，学生会不受约束，她只能是普通生'),
      line('jiang', '我就认定林晴是学生会，才来提醒你'),
      line('jiang', '第二次问林晴和孟舒，还是不同，那孟舒就该是普通生'),
      line('jiang', '可现在，林晴不是学生会'),
      line('jiang', '她如果是普通生，又不该和唐瑶不同'),
      line('jiang', '我排了一夜，没有一种排法是对的'),
    ],
    choice: choice(fork('aliveJiang', '江晓说明档案员身份', JIANG), [
      say('你去找孟舒了吗？', { next: 'aliveAsk' }),
      say('你让我怎么相信你？', { next: 'aliveDoubt' }),
    ]),
  },
  aliveAsk: {
    chat: JIANG,
    rows: [
      line('me', '你去找孟舒了吗？'),
      line('jiang', '找了，查完就找了，我当她是自己人'),
      line('jiang', '身份没说，别的说得太多了'),
    ],
    next: 'aliveTrust',
  },
  aliveDoubt: {
    chat: JIANG,
    rows: [line('me', '你让我怎么相信你？'), line('jiang', '我证明不了，档案不能给人看，结果我也解释不通')],
    next: 'aliveTrust',
  },
  aliveTrust: {
    chat: JIANG,
    rows: [
      line('jiang', '我能确定的是，只要带上林晴，结果就不能用'),
      line('jiang', '孟舒是哪边的，我其实不知道'),
      line('jiang', '你是哪边的，我也没查过'),
      line('jiang', '可我总得先信一个人，我赌你'),
    ],
    choice: choice({ id: 'day2-script-aliveTrust', chat: JIANG }, [
      say('我是普通生，你可以相信我', { next: 'aliveFinish' }),
    ]),
  },
  aliveFinish: { chat: JIANG, rows: [line('me', '我是普通生，你可以相信我')], ...endsWith('aliveDone') },
}
