/** She looks for a way out of her own building's group: on the wall, with 林晴's help if need be, and finds 黄依依. */
import { A_GROUP_ID } from '../../cast/chats'
import { PEOPLE } from '../../cast/people'
import { befriend } from '../../dorm/friends'
import { headcount } from '../../dorm/help-group'
import { listMembersOf } from '../../dorm/members'
import { takeABar } from '../../dorm/supplies/items'
import { browsing } from '../../phone/browsing'
import { contactOf } from '../../phone/chats/records'
import type { Composer, Notice } from '../../phone/director'
import { home, isOpen, turnTo } from '../../phone/navigation'
import { Button } from '../../phone/pieces/button'
import { Tile } from '../../phone/pieces/tile'
import type { GameState } from '../../phone/records'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { closeSheet, openSheet } from '../../phone/sheets'
import { addManners } from '../../phone/wall/manners'
import { EVERYTHING, showFromTheTop } from '../../phone/wall/wall-page'
import { writeLine } from '../../story/chat/lines'
import { pacedChat } from '../../story/chat/paced-chat'
import { captureStoryNode } from '../../story/checkpoints'
import { BY_SCRIPT, runsOut } from '../../story/cursor'
import { amend, segment, within } from '../../story/segment'
import { setClock } from '../../story/time'
import { Apply } from '../zero/after-wall-cards'
import {
  A_GROUP_NAME,
  type ADormRecord,
  HELP,
  HUANG,
  type HuangScript,
  OFFER,
  REQUEST,
  TASK,
  type Talk,
} from './a-dorm.script'
import { BANNER } from './common'
import { friendRequest } from './friend-request'
import { moveVotes } from './votes/votes'
import './a-dorm.css'

/**
 * `task` and `hint` are the starting values of the record, while the other two are set when their
 * phase begins. The hint comes after 42 seconds spent in `search`.
 */
const WAITS_MS = { task: 1400, hint: 42_000, admission: 1000, request: 2000 }
/**
 * Its `active` part is the id of the post, which is compared with each post on the wall to find
 * the one that gets the button.
 */
const A_POST = at('post', 'aw-girls1')
const LINQINGS_CHAT = at('chat', 'linqing')
/**
 * The player counts as a member, so the group's headcount is made from five.
 */
const MEMBERS = ['me', 'huang', 'stranger-a1', 'stranger-a2', 'stranger-a3']
const FIELDS = { ...BY_SCRIPT, remaining: 'remaining' } as const

/**
 * Stands apart from the story record. The notice about the bar depends on this flag, which is set
 * when the task is confirmed.
 */
const visit = browsing(() => ({ toldOfTheBar: false }))

/**
 * `accept` can be handed over here, ahead of its definition, because function declarations are
 * hoisted.
 */
const request = friendRequest({
  view: 'day4-huang-friend',
  who: 'huang',
  ...REQUEST,
  from: `来自${A_GROUP_NAME}`,
  // Reads the record anew at each call. Accepting moves the phase on to `talk`, and with that the
  // request is no longer pending.
  isPending: () => state.story.dayFourADorm?.phase === 'friend',
  accept,
})

/**
 * One object serves the list of checkpoints and the current one, and `accept` captures the story
 * under the same id.
 */
const ASKED = {
  id: 'day4-huang-friend-accepted',
  title: '同意黄依依好友申请',
  chat: PEOPLE.huang.chat,
  route: request.page,
}

export const buildingA = segment('dayFourADorm', {
  setUp() {
    request.setUp()
    listMembersOf(A_GROUP_ID)
    addManners((post) => {
      // Looked up inside the callback, because the record may not exist yet when `setUp` runs.
      const search = state.story.dayFourADorm
      if (post.id === A_POST.active && search?.taskShown)
        return { action: <Apply post={post} group={A_GROUP_ID} join={() => knock(search)} /> }
    })
  },
  // Waits until the memory after the confrontation has been told to its end.
  starts: () => state.story.dayFourAfterConfrontation?.phase === 'done',
  defaults: {
    phase: 'reward',
    remaining: WAITS_MS.task,
    hintRemaining: WAITS_MS.hint,
    hintShown: false,
    taskShown: false,
    joined: false,
    entered: false,
  },
  begin() {
    setClock('11:59')
    takeABar(state.game)
    turnTo(at('home'))
  },
  over: ({ phase }) => phase === 'done',
  checkpoints: [ASKED],
  // The phase alone is not enough: the request must also be open on the screen.
  checkpoint: ({ phase }) => (phase === 'friend' && isOpen(request.page.view) ? ASKED : undefined),
  beat(search, elapsed) {
    const { phase, hintShown } = search
    // The hint's time runs only while she searches. A long beat cannot take it below zero: with 30
    // ms left and 50 elapsed it becomes 0, and the hint shows in that same beat. After that a beat
    // changes nothing in `search`, and only `knock` leads on.
    if (phase === 'search' && !hintShown) {
      search.hintRemaining = Math.max(0, search.hintRemaining - elapsed)
      if (search.hintRemaining === 0) amend(search, { hintShown: true })
    } else if (phase === 'reward' && runsOut(search, elapsed)) setTheTask(search)
    else if (phase === 'joining' && runsOut(search, elapsed)) join(search)
    else if (phase === 'request-wait' && runsOut(search, elapsed)) amend(search, { phase: 'friend' })
  },
  // The first that exists is shown, the friend request before all others. The other two exclude
  // each other, since one needs `hintShown` and the other its absence.
  notice: (search) => request.notice() ?? offerOfHelp(search) ?? barNotice(search),
  // After she has entered the group, this part no longer puts anything into 林晴's chat.
  composer: (search, chat) =>
    chat === 'linqing' && search.hintShown && !search.entered ? askLinqing(search) : undefined,
  // Coming to the wall from 林晴's chat after asking her, she sees all posts from the top, so no
  // earlier filter or scroll position hides the one that was named.
  opened({ help, entered }, { view }, from) {
    if (view === 'wall' && from.active === 'linqing' && help && !entered) showFromTheTop(EVERYTHING)
  },
  /** The post is hers to find, until 林晴 has named it. */
  awaits({ phase, hintShown, help }) {
    if (phase === 'friend') return request.page
    // Before the hint there is no answer here. Afterwards it is 林晴's chat until her advice is
    // done, and then the post.
    if (phase === 'search' && hintShown) return help?.phase === 'done' ? A_POST : LINQINGS_CHAT
  },
})

function setTheTask(search: ADormRecord) {
  // The phase changes before the sheet opens, so the next beat no longer finds `reward` and does
  // not set the task again.
  amend(search, { phase: 'search', taskShown: true })
  function confirm() {
    closeSheet()
    visit().toldOfTheBar = true
    amend(search, { giftNoticeShown: true })
  }
  openSheet({
    title: TASK.title,
    body: () => (
      <>
        <div class="task">
          <Tile icon="reasoning" tone="sand" />
          <h3>{TASK.goal}</h3>
          <p>
            <small>提示</small>
            {TASK.hint}
          </p>
        </div>
        <Button confirms onClick={confirm}>
          确定
        </Button>
      </>
    ),
  })
}

function barNotice({ hintShown, joined }: ADormRecord): Notice | undefined {
  // Lasts from the confirmed task until the hint appears or the group is joined.
  if (!visit().toldOfTheBar || hintShown || joined) return
  const words = { source: '健康', title: '已获得士力架 ×1', text: '已放入健康背包' }
  return { ...BANNER, id: 'd4-health-gift', kind: 'system', icon: 'heart', ...words, target: at('health') }
}

function offerOfHelp(search: ADormRecord): Notice | undefined {
  if (!search.hintShown || search.helpOffered || search.entered) return
  function clear() {
    // Clearing the notice does not withdraw the offer: the answers in 林晴's chat depend on
    // `hintShown`.
    search.helpOffered = true
  }
  const words = { source: TASK.title, title: OFFER.question, text: OFFER.found }
  return { ...BANNER, id: 'd4-help-notice', kind: 'system', icon: 'reasoning', ...words, target: LINQINGS_CHAT, clear }
}

function askLinqing(search: ADormRecord): Composer | undefined {
  // While the advice is still being told there is nothing to answer, and once it is done there is
  // only the way to the wall.
  if (search.help)
    return search.help.phase === 'done' ? { guide: { text: OFFER.guide, target: at('wall') } } : undefined
  function ask() {
    // Her own line is written before the talk starts, so that it stands above 林晴's reply.
    writeLine('linqing', { id: 'd4-a-help-choice', who: 'me', text: OFFER.take })
    search.help = talkOf('help', 'linqing')
    advice.start(search.help, 'help')
  }
  function defer() {
    search.helpDeferred = true
    home()
  }
  const later = search.helpDeferred ? [] : [{ label: OFFER.defer, choose: defer }]
  return { answers: [{ label: OFFER.take, choose: ask }, ...later] }
}

function knock(search: ADormRecord) {
  // The check makes a second tap harmless: it neither restarts the 1000 ms wait nor joins the
  // group twice.
  if (search.phase === 'search') amend(search, { phase: 'joining', remaining: WAITS_MS.admission })
}

function join(search: ADormRecord) {
  state.game.period = '下午'
  const group = { id: A_GROUP_ID, name: A_GROUP_NAME, avatar: 'chat_help_group', members: [...MEMBERS] }
  // The chat has to be among the contacts before the phone turns to it and a line is written into
  // it. The members were copied, so a change to this group leaves `MEMBERS` as it is.
  state.contacts.push({ ...group, status: headcount(MEMBERS.length), time: '', preview: '', unread: 0 })
  amend(search, { phase: 'request-wait', remaining: WAITS_MS.request, joined: true, entered: true })
  turnTo(at('chat', A_GROUP_ID))
  writeLine(A_GROUP_ID, { id: 'd4-a-joined', text: `你已加入“${A_GROUP_NAME}”`, at: '12:58' })
}

function accept() {
  const search = state.story.dayFourADorm
  if (!search) return
  // Captured before anything else changes, so the checkpoint holds the moment at which the request
  // is still unanswered.
  captureStoryNode(ASKED.id)
  setClock('13:01')
  befriend('huang')
  // Looked up after `befriend`, and the status is set only if the contact is found: A栋 · 213.
  const contact = contactOf(PEOPLE.huang.chat)
  if (contact) contact.status = `A栋 · ${PEOPLE.huang.room}`
  // The type argument is needed: from the bare `'intro'` TypeScript would infer `string`, which
  // does not fit the record.
  const huang = talkOf<HuangScript>('intro', PEOPLE.huang.chat)
  amend(search, { phase: 'talk', accepted: true, huang })
  turnTo(at('chat', PEOPLE.huang.chat))
  outburst.start(huang, 'intro')
}

function talkOf<Script>(script: Script, chat: string): Talk<Script> {
  return { phase: 'chat', script, index: 0, remaining: 0, chat, decisions: {} }
}

/**
 * Both players are constants, so the functions above may name them only because they run after the
 * module has loaded. The segments at the end read them at once and must stay below.
 */
const advice = pacedChat({
  prefix: 'd4-a',
  chat: 'linqing',
  scripts: HELP,
  usually: { arrives: 'in-chat' },
  fields: FIELDS,
})

/**
 * Shares its prefix with `advice`, but names its answers by script, such as `d4-a-choice-intro`.
 */
const outburst = pacedChat({
  prefix: 'd4-a',
  names: { answer: (script) => `d4-a-choice-${script}` },
  chat: PEOPLE.huang.chat,
  scripts: HUANG,
  usually: { arrives: 'in-chat' },
  fields: FIELDS,
  on: {
    'hands-over'() {
      // Runs on the cue of `transfer`. The phase `done` set here ends `buildingA`, while
      // `huangsTalk` ends by the phase of the talk itself.
      setClock('13:39')
      moveVotes('huang')
      if (state.story.dayFourADorm) amend(state.story.dayFourADorm, { phase: 'done', transferred: true })
    },
  },
})

const searchIn = (game: GameState) => game.story.dayFourADorm

/**
 * Ends early if she enters the group while 林晴 is still writing, so the rest of the advice does not
 * follow her there.
 */
export const linqingsHelp = segment(within(searchIn, 'help'), {
  over: ({ phase }) => phase === 'done' || state.story.dayFourADorm?.entered === true,
  plays: [advice],
})

export const huangsTalk = segment(within(searchIn, 'huang'), {
  over: ({ phase }) => phase === 'done',
  plays: [outburst],
})
