/** The debate: a stage in the group, the notice of the votes that it has moved, a breath, and the next. */
import { A_GROUP_ID, GROUP_NAME, HG_ID } from '../../cast/chats'
import { nameWithRoom, PEOPLE, type PersonId } from '../../cast/people'
import { headcount } from '../../dorm/help-group'
import { contactOf } from '../../phone/chats/records'
import { hasDeparted } from '../../phone/departed'
import type { Notice } from '../../phone/director'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { chatNotice } from '../../story/chat/chat-notice'
import { writeLine } from '../../story/chat/lines'
import { pacedChat } from '../../story/chat/paced-chat'
import { BY_SCENE_PHASE, BY_SCRIPT, runsOut } from '../../story/cursor'
import { scene } from '../../story/scene/scene'
import { amend, segment } from '../../story/segment'
import { type ADormRecord, TASK } from './a-dorm.script'
import { BANNER } from './common'
import {
  type DebateCue,
  type DebatePhase,
  type DebateRecord,
  HER_ANGER,
  HER_TURN,
  JOINERS,
  THE_DEBATE,
  VOTES,
} from './debate.script'
import { moveVotes, voteNotice } from './votes/votes'

const AFTER_A_VOTE_MS = 3000
const BETWEEN_JOINERS_MS = 900
const BEFORE_THE_PROOF_MS = 2000
/**
 * Everyone who comes in gets a line in the group, but the banner stops at the second of them.
 */
const JOINERS_THAT_RING = 2

const inBuildingA = (): ADormRecord | undefined => state.story.dayFourADorm

const chat = pacedChat<DebateRecord, DebatePhase, DebateCue>({
  prefix: 'd4-debate',
  names: { answer: (script) => `d4-debate-choice-${script}` },
  chat: HG_ID,
  scripts: THE_DEBATE,
  usually: { arrives: 'in-chat', remindsHer: true },
  fields: { ...BY_SCRIPT, remaining: 'remaining', chat: 'chat' },
  banner: BANNER,
  on: {
    // The first arrival also waits its 900 ms, since the phase starts with a full interval.
    invites: (debate) => amend(debate, { phase: 'joiners', remaining: BETWEEN_JOINERS_MS }),
    'moves-votes': countTheStage,
  },
})

const anger = scene<DebateRecord, 'cg', 'looks-back'>({
  id: 'day4-debate',
  steps: HER_ANGER,
  fields: BY_SCENE_PHASE,
  on: { 'looks-back': (debate) => chat.start(debate, 'round1badEnd') },
})

const news = voteNotice<DebateRecord>({
  stands: ({ phase }) => phase === 'notice',
  taken: (debate) => amend(debate, { phase: 'notice-wait', remaining: AFTER_A_VOTE_MS }),
})

export const debate = segment('dayFourDebate', {
  starts: () => inBuildingA()?.transferred === true,
  // It opens on the notice that 黄依依 has stepped back.
  defaults: {
    phase: 'notice',
    script: 'initial',
    chat: PEOPLE.huang.chat,
    index: 0,
    remaining: 0,
    decisions: {},
    effects: {},
    next: 'suggestion',
    joinIndex: 0,
    cgIndex: 0,
  },
  over: ({ phase }) => phase === 'done',
  plays: [chat, anger, news],
  // Phase and next are read once, before anything changes. When the last arrival turns the phase
  // to 'challenge-wait', the third test still sees 'joiners', so the new wait is not touched until
  // the next beat.
  beat(record, elapsed) {
    const { phase, next } = record
    if (phase === 'notice-wait' && runsOut(record, elapsed)) chat.start(record, next)
    if (phase === 'joiners' && runsOut(record, elapsed)) letTheNextIn(record)
    if (phase === 'challenge-wait' && runsOut(record, elapsed)) chat.start(record, 'aEvidence')
  },
  // The arrivals are tested first because script is still 'invite' while they last, and her prompt
  // to invite would otherwise come back. After that a title exists for 'invite' and 'witness'
  // alone; for the rest there is no notice from here.
  notice({ phase, script, joinIndex }) {
    if (phase === 'joiners' || phase === 'challenge-wait') return joinNotice(joinIndex)
    const title = HER_TURN[script]
    if (!title) return
    // Nobody has written this, and so it must not look like a message.
    const words = { source: TASK.title, title, text: GROUP_NAME }
    const id = `d4-debate-turn:${script}`
    return { ...BANNER, id, kind: 'system', icon: 'reasoning', ...words, target: at('chat', HG_ID) }
  },
  restored(record) {
    if (record.phase === 'cg') record.shaken = true
  },
})

/**
 * With votes moved, the debate pauses at the notice and keeps the successor in next, to be started
 * 3000 ms after it is taken. If nothing moved, the successor starts at once. After 'round2bad',
 * for example, 'bad2' is moved and next becomes 'round3'.
 */
function countTheStage(record: DebateRecord) {
  const [event, next] = VOTES[record.script] ?? []
  if (!event || !next) return
  if (moveVotes(event)) amend(record, { phase: 'notice', next })
  else chat.start(record, next)
}

const hasJoined = (who: PersonId) => `${nameWithRoom(who)}已加入群聊`

/**
 * Index and wait are advanced before the early return, so somebody who has departed still uses up
 * a turn and the sequence cannot get stuck. The fifth turn brings joinIndex to 5, the length of
 * the list, and the 2000 ms before the proof replace the 900.
 */
function letTheNextIn(record: DebateRecord) {
  const who = JOINERS[record.joinIndex]
  amend(record, { joinIndex: record.joinIndex + 1, remaining: BETWEEN_JOINERS_MS })
  if (record.joinIndex >= JOINERS.length) amend(record, { phase: 'challenge-wait', remaining: BEFORE_THE_PROOF_MS })
  const group = contactOf(A_GROUP_ID)
  if (!who || hasDeparted(who) || !group) return
  // The set keeps a person who is already a member from being listed twice, which would also spoil
  // the headcount.
  const members = [...new Set([...(group.members ?? []), who])]
  amend(group, { members, status: headcount(members.length) })
  writeLine(A_GROUP_ID, { id: `d4-debate-joined-${who}`, text: hasJoined(who) })
}

/**
 * Gives the latest arrival among the first two who are still here. With nobody departed, joinIndex
 * 1 gives yuwei, and 2 to 5 all give yelin, so the id stays the same and later arrivals raise no
 * new notice. At 0 the list is empty and there is none.
 */
function joinNotice(joinIndex: number): Notice | undefined {
  const joined = JOINERS.slice(0, joinIndex).filter((who) => !hasDeparted(who))
  const who = joined.slice(0, JOINERS_THAT_RING).pop()
  return who && chatNotice(A_GROUP_ID, { ...BANNER, id: `d4-debate-joined:${who}`, text: hasJoined(who) })
}
