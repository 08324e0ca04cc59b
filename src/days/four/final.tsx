/** The last exchange in the group makes her the delegate of all. Then she reports, and hears what that has done. */
import { A_GROUP_ID, HG_ID } from '../../cast/chats'
import { nameWithRoom } from '../../cast/people'
import { addMessageKinds } from '../../phone/chats/kinds'
import { turnTo } from '../../phone/navigation'
import { playerName } from '../../phone/owner'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { playNotificationSound } from '../../phone/sounds'
import { chatNotice } from '../../story/chat/chat-notice'
import { pacedChat } from '../../story/chat/paced-chat'
import { BY_PHASE, BY_SCENE_PHASE, BY_SCRIPT } from '../../story/cursor'
import { scene } from '../../story/scene/scene'
import { amend, segment } from '../../story/segment'
import { setClock } from '../../story/time'
import { BANNER } from './common'
import type { DelegationRecord } from './delegation.script'
import {
  AFTERWARDS,
  type Afterwards,
  type FinalRecord,
  type FinalScript,
  RETURNS,
  THE_EXCHANGE,
  THE_SILENCE,
  UNMASKED,
} from './final.script'
import { finalReport, openTheForm } from './final-report'
import { SentFile } from './linqings-file'
import { moveVotes, voteNotice } from './votes/votes'

declare module '../../phone/chats/kinds' {
  interface MessageKinds {
    'd4-lin-identity': true
  }
}

const exchange = pacedChat<FinalRecord, FinalScript, 'wins-votes'>({
  prefix: 'd4-final',
  names: { answer: (script) => `d4-final-choice-${script}` },
  chat: HG_ID,
  scripts: THE_EXCHANGE,
  usually: { arrives: 'in-chat', undisturbed: true, departed: 'cost-a-wait', remindsHer: true },
  fields: { ...BY_SCRIPT, remaining: 'remaining' },
  on: { 'wins-votes': winVotes },
})

const news = voteNotice<FinalRecord>({ stands: ({ phase }) => phase === 'vote', taken: goOn })

const election = voteNotice<FinalRecord>({
  stands: ({ phase }) => phase === 'winner',
  news: () => ({ headline: '最终委托人已确认', text: playerName(), avatar: 'me', button: '前往检举' }),
  taken: openTheForm,
})

const afterwards = pacedChat<FinalRecord, Afterwards | 'done'>({
  prefix: 'd4-final',
  chat: HG_ID,
  scripts: AFTERWARDS,
  usually: { undisturbed: true },
  fields: BY_PHASE,
  banner: BANNER,
})

const silence = scene<FinalRecord, 'cg', 'lets-go'>({
  id: 'day4-final',
  steps: THE_SILENCE,
  fields: BY_SCENE_PHASE,
  on: {
    'lets-go'(final) {
      setClock('21:23')
      turnTo(at('home'))
      afterwards.start(final, 'lin-wait')
    },
  },
})

export const finalExchange = segment('dayFourFinal', {
  setUp: () => addMessageKinds({ 'd4-lin-identity': { draw: () => <SentFile />, summary: () => '[图片]' } }),
  starts: () => state.story.dayFourCounterattack?.phase === 'done',
  defaults: {
    phase: 'choice',
    script: 'opening',
    index: 0,
    remaining: 0,
    decisions: {},
    effects: {},
    date: '',
    cgIndex: 0,
    draft: '',
    submittedAt: null,
  },
  begin(final) {
    final.date = state.system.date
    setClock('20:03')
    turnTo(at('chat', HG_ID))
  },
  over: ({ phase }) => phase === 'done' || phase === 'dead',
  plays: [exchange, news, election, finalReport((final) => afterwards.start(final, 'a-unread')), afterwards, silence],
  notice({ phase }) {
    if (phase !== 'a-unread') return
    const text = `黄依依已将${UNMASKED.map(nameWithRoom).join('、')}移出群聊`
    return chatNotice(A_GROUP_ID, { ...BANNER, id: 'd4-final-a-notice', text })
  },
})

function winVotes(final: FinalRecord) {
  const [event] = RETURNS[final.script] ?? []
  if (event && moveVotes(event)) amend(final, { phase: 'vote' })
  else goOn(final)
}

function goOn(final: FinalRecord) {
  const [, next] = RETURNS[final.script] ?? []
  if (next === 'winner') makeHerTheDelegate(final)
  else if (next) exchange.start(final, next)
}

function makeHerTheDelegate(final: FinalRecord) {
  const delegation: DelegationRecord | undefined = state.story.dayFourDelegation
  if (delegation) amend(delegation, { finalDelegate: 'me', finalized: true })
  amend(final, { phase: 'winner', winner: 'me' })
  setClock('21:00')
  playNotificationSound('system')
}
