/** 何安 asks to become a contact, testifies, and brings the first two votes. */
import { nameWithRoom, PEOPLE } from '../../cast/people'
import { befriend } from '../../dorm/friends'
import { browsing } from '../../phone/browsing'
import { open, turnTo } from '../../phone/navigation'
import { openPrompt } from '../../phone/pieces/prompt'
import { at, sameRoute } from '../../phone/routes'
import { state } from '../../phone/session'
import { pacedChat } from '../../story/chat/paced-chat'
import { captureStoryNode } from '../../story/checkpoints'
import { BY_PHASE, runsOut } from '../../story/cursor'
import { amend, segment } from '../../story/segment'
import { setClock } from '../../story/time'
import { friendRequest } from './friend-request'
import { type HeanRecord, type HeanScript, REQUEST, scriptAt, TESTIMONY } from './hean.script'
import { TESTIMONY_BOARD } from './testimony-board/testimony-board'
import { moveVotes, voteNotice } from './votes/votes'

const HEANS_CHAT = at('chat', PEOPLE.hean.chat)
const ASKS_AFTER_MS = 3000

const ACCEPTED = { id: 'day4-hean-friend-accepted', title: '同意何安好友申请', route: HEANS_CHAT }

/** The way to the board is offered once in a sitting. */
const visit = browsing(() => ({ offered: false }))

const request = friendRequest({
  view: 'day4-hean-friend',
  who: 'hean',
  name: nameWithRoom('hean'),
  message: REQUEST,
  isPending: () => state.story.dayFourHean?.phase === 'request',
  accept,
})

const chat = pacedChat<HeanRecord, HeanScript, 'delegates'>({
  prefix: 'd4-hean',
  names: {
    line: (_, row) => `d4-hean-${row}`,
    answer: (_, row) => `d4-hean-choice-${row}`,
    decision: (_, row) => `${row}`,
  },
  chat: PEOPLE.hean.chat,
  scripts: TESTIMONY,
  usually: { arrives: 'in-chat', asksAtOnce: true },
  fields: BY_PHASE,
  running: ({ phase, index }) => (phase === 'chat' ? scriptAt(index) : undefined),
  on: {
    delegates(talk) {
      moveVotes('hean')
      talk.phase = 'delegation-notice'
    },
  },
})

const twoVotes = voteNotice<HeanRecord>({
  stands: ({ phase }) => phase === 'delegation-notice',
  taken: (talk) => amend(talk, { phase: 'reason-notice' }),
})

export const hean = segment('dayFourHean', {
  setUp: request.setUp,
  starts: () => state.story.dayFourDelegation?.phase === 'registered',
  defaults: { phase: 'waiting', remaining: ASKS_AFTER_MS, index: 0, decisions: {} },
  over: ({ phase }) => phase === 'done',
  plays: [chat, twoVotes],
  checkpoints: [ACCEPTED],
  beat(talk, elapsed) {
    if (talk.phase !== 'waiting' || !runsOut(talk, elapsed)) return
    setClock('09:41')
    talk.phase = 'request'
  },
  settle({ phase }) {
    if (phase === 'reason-notice' && !visit().offered) offerTheBoard()
  },
  opened(talk, page) {
    if (talk.phase === 'reason-notice' && sameRoute(page, TESTIMONY_BOARD)) talk.phase = 'done'
  },
  notice: request.notice,
  awaits: ({ phase }) => (phase === 'request' ? request.page : undefined),
})

function accept() {
  const talk = state.story.dayFourHean
  if (!talk) return
  talk.phase = 'chat'
  befriend('hean')
  turnTo(HEANS_CHAT)
  chat.start(talk, 'opening')
  captureStoryNode(ACCEPTED.id)
}

function offerTheBoard() {
  visit().offered = true
  openPrompt({
    title: '开始推理',
    lines: ['整理何安的证词，重新核对五楼的取件搭档。'],
    lit: ['整理证词', () => open(TESTIMONY_BOARD)],
    confirms: true,
  })
}
