/** 委托行动: the app in which she stands as a delegate, and which shows all day who holds how many votes. */
import { HG_ID } from '../../cast/chats'
import { addApp } from '../../phone/apps'
import { minutesOf } from '../../phone/dates'
import { addPages, open, turnTo } from '../../phone/navigation'
import { nameOf } from '../../phone/owner'
import { Avatar } from '../../phone/pieces/avatar'
import { Button } from '../../phone/pieces/button'
import { classes } from '../../phone/pieces/classes'
import { Caption, Head, Scroll } from '../../phone/pieces/page'
import { openPrompt } from '../../phone/pieces/prompt'
import { Tile } from '../../phone/pieces/tile'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { toast } from '../../phone/toast'
import { twoDigits } from '../../runtime/numbers'
import { isReading } from '../../story/chat/reading'
import { captureStoryNode } from '../../story/checkpoints'
import { BY_PHASE, runsOut } from '../../story/cursor'
import { scene } from '../../story/scene/scene'
import { amend, segment } from '../../story/segment'
import { setClock } from '../../story/time'
import { type DelegationRecord, HER_UNEASE, RESOLVE } from './delegation.script'
import { hasTheGroupAgreed } from './morning'
import { FIRST_VOTES, hasHappened, voteCounts } from './votes/ledger'
import { Tickets } from './votes/tickets'
import { APP_NAME } from './votes/votes'
import './delegation.css'

const APP = at('delegation')
const UNEASE_MS = 2000
const DEADLINE = '21:00'

/**
 * The same id is listed among the segment's checkpoints and used for the capture in unlock, so
 * both read it from here.
 */
const UNLOCKED = { id: 'day4-delegation-unlocked', title: '解锁委托行动', route: APP }

/**
 * Decides both whether the icon is shown and whether the page exists. 'registered' is included so
 * that the app stays after the segment is over, for the rest of day 4.
 */
function isReady(): boolean {
  const phase = state.story.dayFourDelegation?.phase
  return state.game.day === 4 && (phase === 'ready' || phase === 'registered')
}

const narration = scene<DelegationRecord, DelegationRecord['phase'], 'resolves'>({
  id: 'day4-delegation-narration',
  steps: HER_UNEASE,
  fields: BY_PHASE,
  on: { resolves: unlock },
})

export const delegation = segment('dayFourDelegation', {
  setUp() {
    addApp({ id: APP.view, name: APP_NAME, icon: 'delegation', tone: 'sand', shown: isReady })
    addPages({ delegation: { Page, exists: isReady } })
  },
  starts: hasTheGroupAgreed,
  defaults: { phase: 'waiting', remaining: UNEASE_MS, index: 0 },
  over: ({ phase }) => phase === 'registered',
  plays: [narration],
  checkpoints: [UNLOCKED],
  // The order of the tests matters: runsOut comes last, so the 2000 ms are counted only while she
  // has the group open and stand still when she leaves it.
  beat(record, elapsed) {
    if (record.phase !== 'waiting' || !isReading(HG_ID) || !runsOut(record, elapsed)) return
    narration.start(record, 'narration')
  },
  // Before 'ready' the story needs her in the group, where the unease begins; from then on it
  // needs her in the app.
  awaits: ({ phase }) => (phase === 'ready' ? APP : at('chat', HG_ID)),
})

/**
 * Clock and home screen are set before the checkpoint is captured, so that it belongs to 09:37 on
 * the home screen. The prompt comes last and lies over that screen.
 */
function unlock() {
  setClock('09:37')
  turnTo(at('home'))
  captureStoryNode(UNLOCKED.id)
  openPrompt({
    title: `新应用已解锁：${APP_NAME}`,
    rings: true,
    lines: ['你可以前往手机桌面，查看委托统计。'],
    lit: ['前往查看', () => open(APP)],
  })
}

/**
 * At 09:37 there are 1260 - 577 = 683 minutes left, shown as 11小时23分. From 21:00 on the difference
 * is held at 0, so no negative time appears.
 */
function countdown(): string {
  const left = Math.max(0, minutesOf(DEADLINE) - minutesOf(state.system.time))
  return `${Math.floor(left / 60)}小时${twoDigits(left % 60)}分`
}

/**
 * The phase picks the content: the decision while it is 'ready', the list of delegates otherwise.
 * Registering changes the phase, and with it the page she is on.
 */
function Page() {
  const record = state.story.dayFourDelegation
  return (
    <section class="page delegation">
      <p class="band" aria-hidden="true">
        FINAL DAY
        <i />
        04
      </p>
      <Head>
        <h1>委托统计</h1>
      </Head>
      <p class="deadline cold">
        <small>距离 21:00</small>
        <time>{countdown()}</time>
      </p>
      {record?.phase === 'ready' ? <Resolve record={record} /> : <Delegates />}
    </section>
  )
}

function Resolve({ record }: { record: DelegationRecord }) {
  function register() {
    amend(record, { phase: 'registered' })
    toast('申请成功，你已成为委托人')
  }
  return (
    <div class="scroll resolve">
      <Tile icon="delegation" tone="sand" />
      <p class="thought">
        <b>{RESOLVE.question}</b>
        {RESOLVE.answer}
      </p>
      <small>{RESOLVE.lead}</small>
      <Button confirms data-decides onClick={register}>
        申请成为委托人
      </Button>
    </div>
  )
}

function Delegates() {
  const { shen, me } = voteCounts(state.story)
  // Huang is listed until the 'huang' event has happened. Her votes come from the fixed first
  // distribution, as voteCounts is read here for shen and me alone, and the number in the caption
  // has to follow the same condition as her row.
  const huangStands = !hasHappened(state.story, 'huang')
  return (
    <Scroll>
      <Caption note={huangStands ? '03' : '02'}>已登记委托人</Caption>
      <Delegate who="shen" votes={shen} />
      <Delegate who="me" votes={me} />
      {huangStands && <Delegate who="huang" votes={FIRST_VOTES.huangyiyi} />}
    </Scroll>
  )
}

/**
 * Shared by all rows; the 'own' class and the badge are added for 'me' alone.
 */
const Delegate = ({ who, votes }: { who: 'shen' | 'me' | 'huang'; votes: number }) => (
  <article class={classes('panel delegate', who === 'me' && 'own')}>
    <Avatar id={who} />
    <h3>
      {nameOf(who)}
      {who === 'me' && <small class="badge">你</small>}
    </h3>
    <p>
      委托票数量<strong>{votes}</strong>
    </p>
    <Tickets count={votes} />
  </article>
)
