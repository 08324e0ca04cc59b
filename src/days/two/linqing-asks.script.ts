/** 09:02: 林晴 has read in the group of whom the player was warned, and counts back to the noodles. */
import { trust } from '../../dorm/trust'
import { state } from '../../phone/session'
import { line, type Scripts, typing } from '../../story/chat/rows'
import { choice, say } from '../../story/choices'
import { hasSharedNoodles } from '../one/noodles.script'

export type AfterTheQuarrel = `linAfter${'Intro' | 'When' | 'Trust' | 'Taste' | 'What' | 'Snack'}`

/**
 * Where the chat has got to, kept in the story. The script and index together name the current
 * row, and the phase tells whether she is reading, answering or finished.
 */
export interface LinqingAsksRecord {
  phase: 'chat' | 'choice' | 'done'
  script: AfterTheQuarrel
  index: number
  due: number | null
  /**
   * The place of the chosen option in its script's list, counted from 0.
   */
  decisions: Partial<Record<AfterTheQuarrel, number>>
  messageTime: string
  readStarted?: boolean
}

declare module '../../phone/records' {
  interface Story {
    linAfterConflict?: LinqingAsksRecord
  }
}

/** Only by this way through the quarrel does 孟舒 say in the group whom 江晓 meant. */
export function hasLinqingAQuestion(): boolean {
  const run = state.story.mengshuLeakConfrontation
  // The numbers are places in the option lists of the morning's scripts: 1 under intro is the open
  // challenge in the group, 0 under public is the question whether she was checking on 江晓. Only
  // after that second answer does 孟舒 name 林晴. Putting those options in another order would change
  // who gets this chat. The phase test makes the answer false until that morning has finished, so
  // it must not be asked too early.
  return run?.phase === 'done' && run.decisions.intro === 1 && run.decisions.public === 0 && hasSharedNoodles()
}

/**
 * One opening question, then a fork. The answer about trust ends at once and earns 5; the other
 * goes through a second choice, where just the snack reply earns anything, namely 2. Each of the
 * three endings gives the same cue, which lets the morning go on.
 */
export const LINQINGS_QUESTION: Scripts<LinqingAsksRecord, AfterTheQuarrel, 'ends'> = {
  linAfterIntro: {
    // Until she has opened the chat, the banner keeps the question.
    arrives: 'once-opened',
    rows: [line('linqing', '江晓什么时候跟你说的'), line('linqing', '让你小心我那句')],
    choice: { options: [say('昨天上午', { next: 'linAfterWhen' })] },
  },
  linAfterWhen: {
    rows: [line('me', '昨天上午'), line('linqing', '那你下午为什么还分我面')],
    choice: choice({ id: 'linqing-private-reply-choice', chat: 'linqing' }, [
      say('因为我不觉得你会害我', { next: 'linAfterTrust' }),
      say('就是想给你也尝尝', { next: 'linAfterTaste' }),
    ]),
  },
  linAfterTrust: {
    rows: [line('me', '因为我不觉得你会害我'), line('linqing', '嗯'), line('linqing', '谢谢')],
    does: trust('linqing', 5),
    cue: 'ends',
  },
  linAfterTaste: {
    rows: [
      line('me', '就是想给你也尝尝'),
      typing('linqing', 3000),
      line('linqing', '【玩家名字】'),
      line('linqing', '你对谁都这么好吗'),
    ],
    choice: choice({ id: 'tree-day2-linAfterTaste', title: '你对谁都这么好吗' }, [
      say('什么？', { next: 'linAfterWhat' }),
      say('你都给我士力架了', { next: 'linAfterSnack' }),
    ]),
  },
  linAfterWhat: {
    rows: [line('me', '什么？'), line('linqing', '没什么'), line('linqing', '当我什么都没说')],
    cue: 'ends',
  },
  linAfterSnack: {
    rows: [line('me', '你都给我士力架了'), line('me', '明明是你先的嘛'), line('linqing', '那就算是我先')],
    does: trust('linqing', 2),
    cue: 'ends',
  },
}
