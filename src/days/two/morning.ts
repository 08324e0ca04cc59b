/** The morning's chats begin as the group loses its member, and end at 09:51. */
import { HG_ID } from '../../cast/chats'
import { changeDanger } from '../../dorm/danger'
import { addGroupSuspicion } from '../../dorm/suspicion'
import { changeTrust } from '../../dorm/trust'
import { state } from '../../phone/session'
import { pacedChat } from '../../story/chat/paced-chat'
import { BY_SCRIPT } from '../../story/cursor'
import { amend, type Definition, segment } from '../../story/segment'
import { setClock } from '../../story/time'
import { SECOND_DAY } from './clearance.script'
import { hasLinqingAQuestion } from './linqing-asks.script'
import { type MorningResult, type MorningRun, type MorningScript, WITH_JIANG, WITHOUT_JIANG } from './morning.script'

/** How the rows of this day's chats are named. */
export const AUTHORED = {
  prefix: 'day2',
  names: { line: (script: string, row: number) => `day2-authored-${script}-${row}` },
  fields: BY_SCRIPT,
  placeholder: '等待消息…',
}

/**
 * Results without an entry change nothing, which is why finish calls through an optional lookup.
 */
const EFFECTS: Partial<Record<MorningResult, () => void>> = {
  publicSuccess() {
    changeDanger(-5)
    changeTrust('others', 10)
    addGroupSuspicion('day2-authored-public-success', { mengshu: 50 })
  },
  playerSuspicion: () => addGroupSuspicion('day2-authored-player-suspicion', { me: 80 }),
  aliveDone() {
    const { game } = state
    // Spreading the old values first keeps other secrets already known about her, and the line
    // below does the same for the other characters. Spreading undefined adds nothing, so this also
    // works before any secret has been stored.
    const jiangxiao = { ...game.npcSecrets?.jiangxiao, secondDayAlive: true, archivistDisclosedToPlayer: true }
    game.npcSecrets = { ...game.npcSecrets, jiangxiao }
  },
}

/**
 * Reached from two places: directly from finish, or from the end of 林晴's chat when she has a
 * question.
 */
export function endTheMorning() {
  state.story.secondMorningMainReady = true
  setClock('09:51')
}

function finish(run: MorningRun, result: MorningResult) {
  // Must come before the question test at the end, which reads the phase and decisions of this
  // morning from the story. With the phase still unset that test would be false, and the morning
  // would close before 林晴 could ask.
  amend(run, { phase: 'done', result, pending: false, effects: { [result]: true } })
  EFFECTS[result]?.()
  if (!hasLinqingAQuestion()) endTheMorning()
}

/**
 * Runs as the option is chosen, before the chat has finished. The success that follows does not
 * take it back: the night looks first at whether this record exists.
 */
function markHerForTheNight({ date }: MorningRun) {
  state.story.dayTwoNightDeath = { date, scheduled: true, applied: false, reason: 'public-council-accusation' }
}

function morning(kind: MorningRun['kind'], scripts: typeof WITH_JIANG, first: MorningScript): Definition<MorningRun> {
  const chat = pacedChat({
    ...AUTHORED,
    chat: HG_ID,
    scripts,
    usually: { announces: true },
    banner: { time: '09:01' },
    on: { ends: (run, result) => finish(run, result as MorningResult), 'goes-too-far': markHerForTheNight },
  })
  const progress = { script: first, index: 0, due: null, decisions: {}, effects: {} }
  return {
    starts() {
      const night = state.story.secondNightResult
      // The two versions wait for different targets, so one night's result can start at most one
      // of them. Any other target starts neither.
      return night?.groupApplied === true && night.target === (kind === 'death' ? 'jiang' : 'qiyue')
    },
    defaults: { dayTwoVersion: 1, kind, phase: 'chat', date: SECOND_DAY, ...progress },
    begin(run) {
      // Lowered here so that whatever waits for the morning keeps waiting until endTheMorning
      // raises it again.
      state.story.secondMorningMainReady = false
      setClock('09:01')
      chat.start(run, first, 0)
    },
    over: ({ phase }) => phase === 'done',
    plays: [chat],
  }
}

export const secondMorning = [
  segment('mengshuLeakConfrontation', morning('death', WITHOUT_JIANG, 'intro')),
  segment('jiangAliveMorning', morning('alive', WITH_JIANG, 'aliveMeng')),
]
