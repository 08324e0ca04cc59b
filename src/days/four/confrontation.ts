/** The confrontation that fails, and the half hour after it. */
import { HG_ID } from '../../cast/chats'
import { turnTo } from '../../phone/navigation'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { pacedChat } from '../../story/chat/paced-chat'
import { isReading } from '../../story/chat/reading'
import { BY_PHASE, BY_SCENE_PHASE, BY_SCRIPT, runsOut } from '../../story/cursor'
import { scene } from '../../story/scene/scene'
import { amend, segment } from '../../story/segment'
import { setClock } from '../../story/time'
import { BANNER } from './common'
import {
  AFTERWARDS,
  type AfterRecord,
  type AfterScript,
  type ConfrontationRecord,
  THE_DEFEAT,
  THE_MEMORY,
  THE_QUESTIONING,
} from './confrontation.script'

/**
 * The first silence of the aftermath: a fresh record starts in phase 'wait' with this in
 * remaining, and the group script begins once it has run out.
 */
const UNTIL_THE_REPROACH_MS = 2000
const UNTIL_LINQING_WRITES_MS = 3000

const questioning = pacedChat<ConfrontationRecord, 'chat', 'is-beaten'>({
  prefix: 'day4-confront',
  names: { line: (_, row) => `day4-confront-${row}`, token: (_, row) => `day4-confront:${row}` },
  chat: HG_ID,
  usually: { remindsHer: true },
  scripts: {
    chat: { rows: THE_QUESTIONING, arrives: 'in-chat', undisturbed: true, cue: 'is-beaten' },
  },
  fields: BY_PHASE,
  on: { 'is-beaten': (record) => defeat.start(record, 'cg') },
})

const defeat = scene({
  id: 'day4-confrontation-cg',
  steps: THE_DEFEAT,
  fields: BY_SCENE_PHASE,
})

export const confrontation = segment('dayFourConfrontation', {
  starts: () => state.story.dayFourReasoning?.phase === 'group',
  defaults: { phase: 'unlocked', index: 0, remaining: 0, cgIndex: 0 },
  over: ({ phase }) => phase === 'done',
  plays: [questioning, defeat],
  // Starts the questioning as soon as she has the group open. In any later phase the first test
  // returns, so the clock is not set back to 10:48 and the rows do not begin again while the scene
  // goes on.
  settle(record) {
    if (record.phase !== 'unlocked' || !isReading(HG_ID)) return
    state.game.period = '上午'
    setClock('10:48')
    questioning.start(record, 'chat')
  },
  awaits: ({ phase }) => (phase === 'unlocked' ? at('chat', HG_ID) : undefined),
  // A record restored in the middle of the picture counts as already shaken; in any other phase it
  // is left alone.
  restored(record) {
    if (record.phase === 'cg') record.shaken = true
  },
})

const talk = pacedChat<AfterRecord, AfterScript | 'cg', 'falls-quiet'>({
  prefix: 'd4-after',
  names: { answer: (script) => `d4-after-choice-${script}` },
  chat: HG_ID,
  scripts: AFTERWARDS,
  usually: { arrives: 'in-chat', departed: 'cost-a-wait', announces: true, remindsHer: true },
  fields: { ...BY_SCRIPT, remaining: 'remaining', chat: 'chat' },
  banner: BANNER,
  on: { 'falls-quiet': (after) => amend(after, { phase: 'private-wait', remaining: UNTIL_LINQING_WRITES_MS }) },
})

const memory = scene<AfterRecord, AfterRecord['phase']>({
  id: 'day4-memory-cg',
  steps: THE_MEMORY,
  fields: BY_SCENE_PHASE,
})

export const afterTheConfrontation = segment('dayFourAfterConfrontation', {
  starts: () => state.story.dayFourConfrontation?.phase === 'done',
  defaults: {
    phase: 'wait',
    script: 'group',
    chat: HG_ID,
    index: 0,
    remaining: UNTIL_THE_REPROACH_MS,
    decisions: {},
    cgIndex: 0,
  },
  // She is put on the home screen, out of the group where the confrontation ran, before the first
  // wait begins.
  begin() {
    setClock('11:23')
    turnTo(at('home'))
  },
  over: ({ phase }) => phase === 'done',
  plays: [talk, memory],
  // Each script has a silence before it: 2000 ms lead to 'group', and the cue 'falls-quiet' sets
  // the 3000 ms that lead to 'private'. The phase is tested before runsOut because talk is given
  // the same remaining for its own pacing, and a countdown here during the chat would eat into
  // that.
  beat(after, elapsed) {
    if (after.phase === 'wait' && runsOut(after, elapsed)) talk.start(after, 'group', 0)
    else if (after.phase === 'private-wait' && runsOut(after, elapsed)) talk.start(after, 'private', 0)
  },
})
