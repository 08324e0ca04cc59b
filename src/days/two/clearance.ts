/** The school names whom the night has cost building B, and once she has read it, 沈可欣 tells the group. */
import { HG_ID, REPORT_CHAT_ID } from '../../cast/chats'
import { PEOPLE } from '../../cast/people'
import { removalNotice, sendAway } from '../../dorm/departures'
import { setGroupCount } from '../../dorm/help-group'
import { setPopulation } from '../../dorm/population'
import { REPORT_AVATAR, REPORT_CHAT, tell } from '../../dorm/report/account'
import { highestAmong, setTargetRule } from '../../dorm/suspicion'
import { messageSendDelay } from '../../phone/preferences'
import { state } from '../../phone/session'
import { writeLine } from '../../story/chat/lines'
import { isReading } from '../../story/chat/reading'
import { amend, segment } from '../../story/segment'
import { inMs, reached } from '../../story/time'
import { cleared, LEFT, SECOND_DAY, type SecondNightResult } from './clearance.script'

const TOLD = 'second-night-result'
const REMOVED = 'second-night-group-removal'

/**
 * This creates the record itself, which is why the segment below has no condition for starting.
 * The record has to stand before the message is told, as the text is made from it.
 */
export function announceTheClearance(target: SecondNightResult['target']) {
  const { name, room } = PEOPLE[target]
  const who = { target, name, room: String(room), date: state.system.date }
  state.story.secondNightResult = { ...who, phase: 'notice', populationApplied: true, groupApplied: false }
  // Only the school's count changes now, to 47. The group's count waits for tellTheGroup, because
  // the group has not heard of it yet.
  setPopulation(LEFT.onCampus)
  sendAway(target, { cause: 'night-death' })
  const secrets = state.game.npcSecrets?.jiangxiao
  // Her secrets may not have been recorded, and they matter only when she is the one who has gone.
  if (target === 'jiang' && secrets) secrets.nightDeathApplied = true
  tell({ id: TOLD, text: cleared(state.story.secondNightResult) })
}

export const clearance = segment('secondNightResult', {
  setUp: () => setTargetRule(SECOND_DAY, highestAmong(['jiang', 'yelin', 'mengshu', 'me'])),
  over: ({ phase }) => phase === 'done',
  // Reading the report chat moves the phase on, and the check of the phase lets that happen once.
  // Otherwise groupDue would be pushed back for as long as she stayed in the chat, and the group
  // would not be told.
  settle(result) {
    if (result.phase !== 'notice' || !isReading(REPORT_CHAT_ID)) return
    amend(result, { phase: 'group-wait', groupDue: inMs(messageSendDelay()) })
  },
  beat(result) {
    if (reached(result.groupDue)) tellTheGroup(result)
  },
  // The chat she is awaited in and the banner below both go by the phase 'notice', so reading the
  // message ends the two together.
  awaits: ({ phase }) => (phase === 'notice' ? REPORT_CHAT : undefined),
  notice(result) {
    if (result.phase !== 'notice') return
    const words = { avatar: REPORT_AVATAR, time: '08:40', title: '', text: cleared(result) }
    return { id: TOLD, kind: 'message', cold: true, ...words, target: REPORT_CHAT, insists: true }
  },
})

/**
 * The second departure call differs from the first in naming the line in the group, and that line
 * is written just before. The group's count then falls to 27, and 'done' ends the segment.
 */
function tellTheGroup(result: SecondNightResult) {
  writeLine(HG_ID, { id: REMOVED, text: removalNotice(result.target), at: '09:00' })
  sendAway(result.target, { cause: 'night-death', line: REMOVED })
  setGroupCount(LEFT.inTheGroup)
  amend(result, { phase: 'done', groupApplied: true })
}
