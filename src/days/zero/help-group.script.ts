/** 21:18 to 21:25 in the help group: somebody takes charge, and 许知夏 has answered a message. */
import { HG_ID } from '../../cast/chats'
import { removal } from '../../dorm/departures'
import type { HelpGroupRecord } from '../../dorm/help-group'
import { trust } from '../../dorm/trust'
import { card, line, type Scripts } from '../../story/chat/rows'
import { choice, say } from '../../story/choices'
import { stillOnTheFirstEvening } from './early-checkpoints'

/**
 * Played in this order. Friend has no script: the chat rests there until she accepts 沈可欣's
 * request, and acceptShen then starts event.
 */
export type HelpGroupPhase = 'idle' | 'intro' | 'friend' | 'event' | 'choice' | 'closing' | 'done'

declare module '../../dorm/help-group' {
  interface HelpGroupRecord {
    /**
     * Set by joinHelpGroup, and worked out afresh from the contacts when a game is restored.
     */
    joined: boolean
    phase: HelpGroupPhase
    step: number
    due: number | null
    readStarted?: boolean
    /**
     * Group shows the newest line of the chat, friend the request of 沈可欣. The later one replaces
     * the earlier.
     */
    banner: 'group' | 'friend' | null
    /** 沈可欣's request to become a contact. */
    accepted: boolean
    xuLeft: boolean
    /**
     * The value of the option she picked, and null until she has answered.
     */
    choice: 0 | 1 | null
  }
}

export const REQUEST_TO_REJOIN = '申请理由：为什么把我踢了，我还在宿舍啊'

/**
 * The handlers are in help-group.ts. The first two fall at fixed places in the rows; 'answers'
 * comes with either option and hands on its value.
 */
type Cue = 'shen-asks-to-be-a-contact' | 'xu-is-removed' | 'answers'

export const HELP_GROUP: Scripts<HelpGroupRecord, HelpGroupPhase, Cue> = {
  intro: {
    rows: [
      line('shen', '没出事的应该都在群里了', { at: '21:18' }),
      line('shen', '之后谁显示已被请离，我会把她移出去'),
      line('shen', '有消息直接发，别一个人扛着'),
      line('zhao', '所以整栋楼就剩34个人了？？', { at: '21:19' }),
      line('shen', '目前看来是这样'),
      line('su', '烦死了，这都什么事啊', { at: '21:20' }),
    ],
    cue: 'shen-asks-to-be-a-contact',
    next: 'friend',
  },

  event: {
    arrives: 'once-opened',
    clock: '21:22',
    rows: [
      line('xu', '我室友显示离校了，刚给我发消息，我回了一句'),
      line('xu', '她就问我在不在宿舍，就一句话，没事吧'),
      removal('xu', { cause: 'departed-reply' }, { cue: 'xu-is-removed' }),
      card('shen', 'hg-capture'),
      line('qin', '她刚才就坐我对面，我看着她没的，手机还亮着'),
      line('qin', '人都没了，这个申请是谁发的'),
    ],
    next: 'choice',
  },

  choice: {
    answerId: 'hg-choice',
    choice: choice(
      {
        id: 'day0-xuzhixia-reply',
        title: '回应入群申请',
        chat: HG_ID,
        // All four conditions must hold: the first evening still running, the phase at choice, no
        // answer recorded, and no trace of one in the chat. The pattern matches 'hg-choice',
        // 'hg-answer' or 'hg-end-time' but not 'hg-capture', so the screenshot alone does not
        // count as an answer.
        standsAt: (game) =>
          stillOnTheFirstEvening(game) &&
          game.story.helpGroup?.phase === 'choice' &&
          game.story.helpGroup.choice === null &&
          !game.messages[HG_ID]?.some(({ id }) => /^hg-(choice|answer|end)(-time)?$/.test(id)),
      },
      [
        say('看来被请离的人会消失，但仍然可以发送信息', {
          next: 'closing',
          cue: 'answers',
          value: 0,
          does: trust('others', 10),
        }),
        say('不要理会这个申请，谁知道同意了会有什么后果', {
          next: 'closing',
          cue: 'answers',
          value: 1,
          does: trust('others', 0),
        }),
      ],
    ),
  },

  closing: {
    clock: '21:25',
    // A function, because the first row depends on her answer: 0 brings 沈可欣's reply, anything else
    // 秦's. The cue must therefore have set choice before these rows are read. Both replies carry
    // the id 'hg-answer', which standsAt looks for, so renaming it means changing the pattern too.
    rows: (group) => [
      group.choice === 0
        ? line('shen', '对，她们还能发消息，大家可以看，一个字都别回', { id: 'hg-answer' })
        : line('qin', '我知道，没人会点同意的', { id: 'hg-answer' }),
      line('shen', '十点以后不能出门，要洗澡打水的现在就去', { id: 'hg-end', wait: 0 }),
    ],
    next: 'done',
  },
}

/**
 * Has no time of its own; acceptShen adds the current one as it appends the tip. `as const` keeps
 * the type at the literal 'system' instead of any string.
 */
export const AVATAR_TIP = { id: 'hg-friend-avatar-tip', type: 'system', text: '点击对话头像可以查看朋友圈' } as const
