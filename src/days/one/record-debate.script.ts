/** 16:26 in the help group: somebody fetched a parcel at 07:38 and is still here. Being clever among people unseen. */
import type { Story } from '../../phone/records'
import { state } from '../../phone/session'
import { branch, line, pause, type Row, type Scripts, typing } from '../../story/chat/rows'
import { say } from '../../story/choices'
import { hasInvestigated } from './free-action.script'

export type DebateResult = 'quiet' | 'distance' | 'conflict'

type Argument = 'intro' | 'ask' | 'noMembers' | 'quietEnd' | 'members' | 'floor'
export type DebateScript = Argument | 'distance' | 'distanceEnd' | 'conflict' | 'challenge'

/**
 * 'done' is a phase but has no script, so no rows can be looked up under it.
 */
export type DebatePhase = DebateScript | 'done'

/**
 * The phase says only whether rows are playing, a choice is open or all is over. Which part of the
 * argument she is in stands in script, and the two have to be read together.
 */
export interface RecordDebateRecord {
  phase: 'script' | 'choice' | 'done'
  script: DebateScript
  index: number
  due: number | null
  /** By script and row. */
  decisions: Record<string, number>
  date: string
  result?: DebateResult
  /**
   * Set together with result, after the consequences of that result have been carried out.
   */
  effectApplied?: boolean
}

declare module '../../phone/records' {
  interface Story {
    pickupRecordDiscussion?: RecordDebateRecord
  }
}

/** What 温宁 has made of the sighting so far: an accusation before everybody, a name in private, or nothing. */
function accusation({ freeAction }: Story): 'public' | 'private' | 'floor' {
  // Without a freeAction record there is neither a confrontation nor a clue, and the answer is
  // 'floor'.
  const { yellowConfrontation, clues = [] } = freeAction ?? {}
  const hasNoted = (outcome: string) => clues.some(({ result }) => result === outcome)
  // The public accusation is tested first, so it wins when both outcomes have been noted. A
  // confrontation in yellowConfrontation counts as public even without a clue.
  if (yellowConfrontation || hasNoted('wenPublic')) return 'public'
  return hasNoted('wenQuiet') ? 'private' : 'floor'
}

/**
 * This table and the two after it are keyed by what accusation returns, so a fourth kind would
 * need a text in each of them.
 */
const SHE_PRESSES = {
  public: '你在群里拿这个指认赵诗雨，现在连人家取没取件都说不准？',
  private: '你私下跟我说可能是赵诗雨，现在连她取没取件都说不准？',
  floor: '你说的是看着她从柜里拿出来，现在又不一定是刚取的了？',
}

const ZHAO_UNDERSTANDS = {
  public: '你根本没看清，就让全群来审我的外套？？',
  private: '你连是谁都没看清，就在背后报我的名字？？',
  floor: '取没取都没看见，那你说的还有哪句能信？？',
}

const WHAT_WEN_DID_WITH_IT = {
  public: '她曾凭这次目击在群里指认赵诗雨，现在的说法支持不了这一指控。',
  private: '她没有看见脸，却曾私下猜测是赵诗雨，但没有在群里指认。',
  floor: '此前只问过她七楼通道和目击经过，没有问出那人是谁，她也没有在群里指认赵诗雨。',
}

/**
 * The title and the id are fixed, but the middle sentence depends on how far the accusation went.
 * With 'private', for instance, it says that she guessed at a name without having seen a face. The
 * three sentences are joined without a separator, as each ends in its own full stop.
 */
export const contradiction = (story: Story) => ({
  id: 'wen-pickup-conflict',
  title: '温宁证词的时间矛盾',
  text: [
    '温宁称08:30左右看见有人从柜里取出包裹，而早上唯一的取件记录在07:38；被追问后，她先改口说只看见对方手里拿着包裹，又说记不清时间。',
    WHAT_WEN_DID_WITH_IT[accusation(story)],
    '她的说法前后矛盾，但不能说明07:38取件的是谁。',
  ].join(''),
})

export const SUSPECT_LABEL = '陈述与取件记录冲突'

/** A row that is never played. It keeps the places of those behind it. */
const NO_ROW: Row = { when: () => false }

/**
 * The second line and zhao's reply are both picked by accusation, so that question and answer
 * speak of the same deed. NO_ROW stands at index 2 and keeps shen's line at index 3; taking it out
 * would move that line and the five after it up by one, along with the names that are built from
 * the row.
 */
export const challengeIn = (story: Story): Row[] => [
  line('me', '可你之前为什么不说？'),
  line('me', SHE_PRESSES[accusation(story)]),
  NO_ROW,
  line('shen', '温宁，前后确实对不上，你最好跟大家解释一下'),
  line('wen', '也许是机器出了故障，漏记了一条'),
  line('wen', '再说学生会不受规则约束，所以改一条记录大概也不难'),
  line('zhao', ZHAO_UNDERSTANDS[accusation(story)]),
  line('jiangning', '以前那台机器根本查不了取件记录'),
  line('jiangning', '奇怪'),
]

/** For the last word, once the usual interval has passed after it. */
const READS_MS = 2000

/**
 * Gives the three endings the same close: the wait, the cue 'ends' with the result as its value,
 * then 'done'. The const assertion keeps 'ends' and 'done' as literal types, which Scripts asks
 * for.
 */
const endsIn = (value: DebateResult) => ({ untilRead: READS_MS, cue: 'ends', value, next: 'done' }) as const

/**
 * After 'ask' the path forks. If she has investigated the members, the branch in its last row
 * leads to 'members' and 'floor'; if not, next leads to 'noMembers' and the result 'quiet'. From
 * 'floor' she goes on either to 'distance', which ends as 'distance', or through 'conflict' and
 * 'challenge' to 'conflict'. Her own words are repeated as the first row of the script that a
 * choice leads to, so an option and that row have to be changed together.
 */
export const RECORD_SCRIPTS: Scripts<RecordDebateRecord, DebatePhase, 'ends'> = {
  intro: { asksAtOnce: true, choice: { options: [say('为什么早上七点半有人取件成功了？', { next: 'ask' })] } },

  ask: {
    rows: [
      line('me', '为什么早上七点半有人取件成功了？'),
      line('me', '机器上写着07:38，那会儿你们有谁听见人出门吗'),
      line('xianing', '我七点就醒了，没有听到开门声'),
      line('yelin', '七点半？谁起得来，没听见'),
      line('jiang', '三楼我能确定没动静，别的楼层不知道'),
      line('zhoumo', '我蒙着被子，真的真的没听见'),
      line('jiangning', '四楼没有，奇怪，那个点出去怎么没被请离'),
      line('shen', '我这层也没听到，大家先别慌，再回想一下'),
      line('liangyin', '应该没有，我戴着耳机，可能漏了'),
      line('guyao', '别问我，睡得跟猪似的'),
      branch(() => hasInvestigated('members'), 'members'),
    ],
    next: 'noMembers',
  },

  noMembers: { choice: { options: [say('ok 那大家有消息了第一时间分享吧', { next: 'quietEnd' })] } },
  quietEnd: { rows: [line('me', 'ok 那大家有消息了第一时间分享吧'), pause(READS_MS)], ...endsIn('quiet') },

  members: { choice: { options: [say('我刚刚整理了群成员的楼层', { next: 'floor' })] } },

  floor: {
    rows: [
      line('me', '我刚刚整理了群成员的楼层'),
      line('me', '住七楼的只有温宁一个'),
      line('me', '@温宁（701） 你没什么想说的吗？'),
      line('wen', '房号都是各人自己填的，所以未必每个都是真的'),
      line('wen', '二楼到现在一句话都没有说，所以不该只问我一个'),
    ],
    choice: {
      options: [
        say('因为七楼离取件平台最近，行动最方便', { next: 'distance' }),
        say('你说看见她从柜里取出包裹，但八点多根本没有取件记录', {
          // This argument rests on what wen told her about the time, so it depends on her having
          // investigated wen. The other option has no such condition, which leaves a way on in
          // either case.
          requires: () => hasInvestigated('wen'),
          lacking: '缺少前置线索',
          next: 'conflict',
        }),
      ],
    },
  },

  distance: {
    rows: [
      line('me', '因为七楼离取件平台最近，行动最方便'),
      line('me', '从别的楼层上去，多走一层就多一层被人听见'),
      line('me', '一二楼的更不敢了吧'),
      line('wen', '住得近，只能说明我住得近'),
      line('wen', '七点半开始配送，七点三十八取件，中间有八分钟'),
      line('wen', '八分钟，从哪一层上来都够了'),
      line('wen', '你手里只有一个房号，所以这实在算不上证据'),
      line('wen', '照这个推法，你这么急着点名，我是不是也能怀疑你在替学生会做事'),
    ],
    choice: { options: [say('我只是发表我的想法，你冷静一点', { next: 'distanceEnd' })] },
  },
  distanceEnd: {
    rows: [line('me', '我只是发表我的想法'), line('me', '你冷静一点'), line('wen', '……'), pause(READS_MS)],
    ...endsIn('distance'),
  },

  conflict: {
    rows: [
      line('me', '你跟我说，八点半沈可欣提醒的时候，你正好在门口'),
      line('me', '看见一个穿黄色外套的女生，从柜里取出包裹'),
      line('me', '可是记录上只有07:38那一条'),
      line('me', '八点以后根本没人取过件'),
      line('me', '那你看见的是什么？'),
      typing('wen', 3000),
      line('wen', '准确地说，我只看到她手里拿着包裹'),
      line('wen', '大概是七点多吧，也说不定'),
      line('wen', '我当时没有看表，记不太清了'),
    ],
    choice: { options: [say('可你之前为什么不说？', { next: 'challenge' })] },
  },
  challenge: { rows: () => [...challengeIn(state.story), pause(READS_MS)], ...endsIn('conflict') },
}
