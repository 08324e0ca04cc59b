/** 16:00: from today nobody may ride the lift alone. She asks 林晴 along, or 林晴 finds out. */
import type { PickupRecord, SharedPhase } from '../../dorm/pickup/record'
import { hasReported } from '../../dorm/report/record'
import { trust } from '../../dorm/trust'
import { line, pause, type Scripts } from '../../story/chat/rows'
import type { Checkpoint } from '../../story/checkpoints'
import { choice, say } from '../../story/choices'
import { type CgDialogueRow, type Picture, type Steps, speaks } from '../../story/scene/steps'

/**
 * The steps taken when the player asks 林晴 along. The three numbered replies match the three
 * options of d2-reply.
 */
type Together =
  | 'd2-rule'
  | 'd2-choice'
  | 'd2-invite'
  | 'd2-question'
  | 'd2-reply'
  | `d2-reply-${0 | 1 | 2}`
  | `d2-reassure-${'choice' | 'answer'}`
  | 'd2-depart'
/**
 * The steps taken when she slips out by herself. Some are chat scripts and some are pictures, so
 * this group is spread over both tables below. It holds the branch where 林晴 catches up as well as
 * the one where she does not.
 */
type Alone = `d2-solo-${'chat' | 'reply-wait' | 'ok' | 'yes' | 'single' | 'answer' | 'elevator' | 'notice'}` | 'd2-pull'
type Lost =
  | 'd2-return'
  | 'd2-floor'
  | 'd2-notebook'
  | 'd2-lobby'
  | 'd2-platform'
  | 'd2-corridor'
  | 'd2-corridor-choice'
  | 'd2-other-floor'
  | 'd2-room'
  | 'd2-room-door'
  | 'd2-wrong-room'
  | 'd2-room-death'
  | 'd2-own-room'

/**
 * The picture steps, the chat scripts and the way back all take their names from this one union,
 * so a step in one table can lead to a step in another. Going alone, for example, passes from
 * TO_THE_LIFT into WHERE_ARE_YOU, and an honest answer there leads back to d2-solo-yes in
 * TO_THE_LIFT.
 */
export type SecondPickupPhase = SharedPhase | Together | Alone | Lost

export interface SecondPickup extends PickupRecord<SecondPickupPhase> {
  soloChatOpened?: boolean
  /**
   * These are the ids of the two answers. The first is also the name of a phase, but the second is
   * not: a lie continues at d2-solo-ok.
   */
  soloReply?: 'd2-solo-yes' | 'd2-solo-lie'
  /** She has seen the buttons in their new order. */
  puzzleToken?: string
  /** What stands in the two fields. */
  floor?: string
  /**
   * Just the door's own digit as typed. The full room number is put together from it and
   * floorSelected when the door is opened.
   */
  roomDigit?: string
  /** The buttons that she has pressed, each once, and whether one of them was not the last. */
  exploredFloors?: string[]
  /**
   * Worked out at the moment of the press and against that press. It can turn true on one floor
   * and stays true from then on once two different buttons have been explored.
   */
  hadOtherFloors?: boolean
  floorSelected?: string
  roomSelected?: string
  elevatorSolved?: true
}

declare module '../../phone/records' {
  interface Story {
    dayTwoPickup?: SecondPickup
    /** She is back in her own room. */
    secondDayPickupCommonReady?: true
    dayTwoSoloElevatorDeath?: true
    dayTwoWrongDormDeath?: true
  }
}

/**
 * Gives the pictures of this trip, there and back, one shared alternative text; the way back
 * imports it for its own.
 */
export const onTheWay = (src: string): Picture => ({ src, alt: '第二日取件剧情' })

const THRESHOLD = onTheWay('assets/pickup-day2-p1.png')
const BEFORE_THE_LIFT = onTheWay('assets/pickup-day2-p2.jpg')
const IN_THE_LIFT = onTheWay('assets/pickup-day2-p3.png')
const ALONE_IN_THE_LIFT = onTheWay('assets/pickup-day2-solo-elevator.png')

const checkpoint = (id: string, title: string): Checkpoint => ({ id, title })

const me = (text: string) => speaks('me', text)
const linqing = (text: string) => speaks('linqing', text)
const heard = (text: string, sfx: CgDialogueRow['sfx']): CgDialogueRow => ({ text, sfx })

/**
 * Said as a row in d2-question and then used again as the prompt of d2-reply, so the question
 * stays in view while the player picks an answer. Sharing one constant keeps the two the same.
 */
const NOT_AFRAID = linqing('你就不怕我是学生会的人吗？')
/**
 * This and the constants after it serve twice, as the label of an option and as the line the
 * player then speaks, so what was picked is what gets said.
 */
const START_OVER = '我不怕，大不了就重开。'
const I_TRUST_YOU = '我相信你是好人。'
const I_REPORTED_YOU = '其实我昨天检举过你，但系统显示失败了。'
const NEVER_AGAIN = '好啦好啦，下次不会了'
const WHY_HERE = '你怎么过来了？'

/**
 * Two ways to the lift. With an invitation the talk forks into three replies that meet again at
 * d2-depart. Going alone leaves this table for the chat and comes back either at d2-solo-yes,
 * where 林晴 runs after her, or at d2-solo-elevator, where she rides by herself. Both ways with
 * company end in the phase elevator, which has no step here because the shared part of the pickup
 * takes over. The lone ride stops at a panel instead.
 */
export const TO_THE_LIFT: Steps<SecondPickupPhase, 'slips-out', SecondPickup> = {
  'd2-rule': {
    picture: THRESHOLD,
    rows: [
      '门拉开一半，你想起今天新添的那条规则：\n不要独自进入电梯。',
      '整个四楼，跟你熟的只剩林晴了。你回过头，手还搭在门上。',
    ],
    next: 'd2-choice',
  },
  'd2-choice': {
    picture: THRESHOLD,
    prompt: '要邀请她一起去取件吗？',
    choice: choice(checkpoint('day2-pickup-companion', '取件选择'), [
      say('邀请林晴', { id: 'd2-invite', next: 'd2-invite' }),
      say('自己去', { id: 'd2-solo', next: 'd2-solo-chat', cue: 'slips-out' }),
    ]),
  },

  'd2-invite': {
    picture: THRESHOLD,
    rows: [me('晴，陪我上去拿个物资嘛'), linqing('好，我换双鞋')],
    next: 'd2-question',
  },
  'd2-question': {
    picture: BEFORE_THE_LIFT,
    rows: ['林晴按了上行键，把手缩回袖子里。', NOT_AFRAID],
    next: 'd2-reply',
  },
  'd2-reply': {
    picture: BEFORE_THE_LIFT,
    prompt: NOT_AFRAID,
    choice: choice(checkpoint('day2-pickup-linqing-reply', '你不怕我是学生会吗'), [
      say(START_OVER, { id: 'd2-reply-0', next: 'd2-reply-0' }),
      say(I_TRUST_YOU, { id: 'd2-reply-1', next: 'd2-reply-1', does: trust('linqing', 5) }),
      say(I_REPORTED_YOU, { id: 'd2-reply-2', next: 'd2-reply-2', does: trust('linqing', 5) }),
    ]),
  },
  'd2-reply-0': { picture: BEFORE_THE_LIFT, rows: [me(START_OVER), linqing('重开？')], next: 'd2-reassure-choice' },
  'd2-reassure-choice': {
    picture: BEFORE_THE_LIFT,
    prompt: linqing('你把这里当成游戏吗？别拿自己的命开玩笑'),
    choice: { options: [say(NEVER_AGAIN, { id: 'd2-reassure-answer', next: 'd2-reassure-answer' })] },
  },
  'd2-reassure-answer': {
    picture: BEFORE_THE_LIFT,
    rows: [me(NEVER_AGAIN), linqing('没有下次'), linqing('进去吧，站里面')],
    next: 'd2-depart',
  },
  'd2-reply-1': {
    picture: BEFORE_THE_LIFT,
    rows: [
      me(I_TRUST_YOU),
      linqing('一根士力架就信了？'),
      me('那也得看是谁给的嘛'),
      linqing('……我也信你'),
      linqing('电梯来了'),
    ],
    next: 'd2-depart',
  },
  'd2-reply-2': {
    picture: BEFORE_THE_LIFT,
    // Looked up when the step plays. The player may claim to have reported 林晴 without having done
    // so, and the reply shows whether it was true. The trust was already given with the option and
    // is the same in both cases.
    rows: () => [
      me(I_REPORTED_YOU),
      linqing(hasReported('lin') ? '怪不得敢跟我坐电梯' : '你才不会写我'),
      me('诶，你好歹装一下生气'),
      linqing('气完了，电梯到了'),
    ],
    next: 'd2-depart',
  },
  'd2-depart': { picture: IN_THE_LIFT, rows: ['电梯门在你们身后合上。'], next: 'elevator' },

  'd2-solo-yes': {
    picture: BEFORE_THE_LIFT,
    rows: [
      heard('你刚要往电梯里迈，身后有扇宿舍门砰地关上了。', 'doorCloseChase'),
      heard('拖鞋声一路响过来。是林晴，跑得头发都散了。', 'runningSteps'),
    ],
    next: 'd2-solo-single',
  },
  'd2-solo-single': {
    picture: BEFORE_THE_LIFT,
    prompt: linqing('【玩家名字】，你不要命了吗？！'),
    choice: { options: [say(WHY_HERE, { id: 'd2-solo-answer', next: 'd2-solo-answer' })] },
  },
  'd2-solo-answer': { picture: BEFORE_THE_LIFT, rows: [me(WHY_HERE), linqing('我跟你一起去')], next: 'd2-pull' },
  'd2-pull': {
    picture: IN_THE_LIFT,
    rows: ['“不用”还没出口，她已经攥住你的手腕，把你拉进了电梯。'],
    next: 'elevator',
  },

  'd2-solo-elevator': { picture: ALONE_IN_THE_LIFT, rows: ['你一个人走进电梯，按下了七楼。'], next: 'd2-solo-notice' },
  'd2-solo-notice': { picture: ALONE_IN_THE_LIFT, waitsForPanel: true },
}

/**
 * The chat in the middle of the lone way. Both answers lead to the same waiting script, so the cue
 * has to record in soloReply which one was given before that script works out its rows.
 */
export const WHERE_ARE_YOU: Scripts<SecondPickup, SecondPickupPhase, 'owns-up' | 'lies'> = {
  'd2-solo-chat': {
    arrives: 'once-opened',
    pace: 2000,
    rows: [
      line('linqing', '【玩家名字】，你去哪了？', { id: 'day2-pickup-lin-1', wait: 2000 }),
      line('linqing', '你要一个人去取物资吗？', { id: 'day2-pickup-lin-2', wait: 2000 }),
      pause(0),
    ],
    asksAtOnce: true,
    answerId: 'day2-pickup-player-reply',
    choice: choice(checkpoint('day2-pickup-solo-reply', '林晴发来私聊'), [
      say('是的。', { id: 'd2-solo-yes', text: '是的', cue: 'owns-up', next: 'd2-solo-reply-wait' }),
      say('我和其他人约好了。', {
        id: 'd2-solo-lie',
        text: '我和其他人约好了',
        cue: 'lies',
        next: 'd2-solo-reply-wait',
      }),
    ]),
  },
  'd2-solo-reply-wait': {
    lead: 0,
    // A lie waits 2000 and then jumps to the ok, passing over the next below. An honest answer, or
    // one not recorded, waits 1000 and follows that next to the scene where 林晴 comes running.
    rows: ({ soloReply }) => (soloReply === 'd2-solo-lie' ? [pause(2000), { jump: 'd2-solo-ok' }] : [pause(1000)]),
    next: 'd2-solo-yes',
  },
  'd2-solo-ok': { rows: [line('linqing', 'ok', { id: 'day2-pickup-lin-ok', wait: 1000 })], next: 'd2-solo-elevator' },
}
