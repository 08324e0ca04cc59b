/** She answers 林晴's warning, and the wall fills, post by post, until somebody founds a group for her building. */
import { signedBy } from '../../cast/accounts'
import { sendAway } from '../../dorm/departures'
import { changeTrust, trustOf } from '../../dorm/trust'
import { append } from '../../phone/chats/records'
import { addMinutes, DAY_ZERO_DATE } from '../../phone/dates'
import { hasDeparted } from '../../phone/departed'
import { route } from '../../phone/navigation'
import { at, type Route, sameRoute } from '../../phone/routes'
import { persist, state } from '../../phone/session'
import { toast } from '../../phone/toast'
import { isCutOff } from '../../phone/wall/connection'
import { postOf, publish } from '../../phone/wall/records'
import { commentFrom } from '../../phone/wall/rows'
import { now } from '../../runtime/clock'
import { copy } from '../../runtime/json'
import { writeLine } from '../../story/chat/lines'
import { asking, isReading } from '../../story/chat/reading'
import { checkpointsIn, type Option, offer } from '../../story/choices'
import { amend, segment } from '../../story/segment'
import { inMs, reached, setClock } from '../../story/time'
import {
  AFTERMATH,
  type AfterWallRecord,
  PANIC,
  type PostRow,
  RECRUITMENT,
  REPLY_TO_LINQING,
  THREAD,
} from './after-wall.script'
import { GROUP_POST, setUpThreadCards } from './after-wall-cards'
import { CORE_POST, FIRST_DEPARTURES, FIRST_HEAT, heatWhileWatched } from './after-wall-heat'
import { hasBeenWarned } from './evening'

/**
 * Paces the evening's posts. Her answer to 林晴 unlocks the wall, and queued rows then go up one at
 * a time while she is on the wall or in a post. Looking at the core post feeds its heat, which
 * queues the aftermath, and lingering on it or going back to the wall founds the groups. The
 * record holds the queue and the flags that keep these turns from happening twice; awaits derives
 * her next goal from it.
 */
export const FIRST_MINUTE = '21:04'
const WAIT = { betweenPosts: 3500, onTheCorePost: 2000 }
const TRUST_FOR_THANKS = 5

export const afterWall = segment('afterWall', {
  setUp() {
    setUpThreadCards()
  },
  starts: () => true,
  defaults: {
    choice: null,
    zhouLeft: false,
    wallUnlocked: false,
    pendingPosts: [],
    heat: FIRST_HEAT,
    ticks: 0,
    departures: FIRST_DEPARTURES,
    anomaly: false,
    recruitment: false,
  },
  checkpoints: checkpointsIn({ reply: { choice: REPLY_TO_LINQING } }),
  // Offered only while she has the chat before her and still owes the answer.
  checkpoint: (wall) => (owesAnAnswer(wall) && isReading('linqing') ? REPLY_TO_LINQING.checkpoint : undefined),
  composer(wall, chat) {
    if (chat !== 'linqing' || !owesAnAnswer(wall)) return
    const answers = offer(REPLY_TO_LINQING, (option, index) => answerLinqing(wall, option, index))
    return asking(chat, answers)
  },
  settle(wall) {
    // Fills in the trust only where none is stored, so a value already earned stays.
    state.game.trust.linqing ??= trustOf('linqing')
    // Unlocking also sets zhouLeft, so this must come before the next test for the departure to
    // follow in the same pass.
    if (wall.choice !== null && !wall.wallUnlocked) unlockTheWall(wall)
    // hasDeparted keeps a later settle from sending her away a second time.
    if (wall.zhouLeft && !hasDeparted('zhouhe'))
      sendAway('zhouhe', { cause: 'departed-reply', group: 'room408', line: 'aw-departure-zhouhe' })
    // They come while she looks on. By this time they are days old, and there even if she has never looked.
    while (isCutOff() && wall.pendingPosts.length > 0) publishNext(wall)
  },
  beat(wall, elapsed) {
    if (!wall.wallUnlocked || isCutOff()) return
    const hasLingered = wall.coreExpandedAt && reached(wall.coreExpandedAt + WAIT.onTheCorePost)
    // After two seconds on the post the groups go up together, past the queue. foundTheGroups sets
    // coreReturned, which closes both this way and the one in opened.
    if (hasLingered && !wall.coreReturned) for (const row of foundTheGroups(wall)) putUp(row)
    heatWhileWatched(wall, elapsed, () => queue(wall, AFTERMATH))
    // With no nextPostAt the post is due at once. An empty queue leaves the time untouched.
    if (['wall', 'post'].includes(route().view) && now() >= (wall.nextPostAt ?? 0)) publishNext(wall)
  },
  opened(wall, route, from) {
    if (wall.coreReturned) return
    // Keeps the first opening, so leaving and coming back does not restart the wait.
    if (sameRoute(route, CORE_POST)) wall.coreExpandedAt ??= now()
    // By this way the groups join the end of the queue and come at the usual pace, behind any
    // posts still pending.
    if (sameRoute(from, CORE_POST) && route.view === 'wall') queue(wall, foundTheGroups(wall))
  },
  awaits,
})

const owesAnAnswer = (wall: AfterWallRecord) => hasBeenWarned() && wall.choice === null

/** Posts come only while she is on the wall, so until the one that matters is there, the wall itself is awaited. */
function awaits(wall: AfterWallRecord): Route | undefined {
  // The order gives the priority: an unanswered warning comes before anything on the wall.
  if (owesAnAnswer(wall)) return at('chat', 'linqing')
  if (!wall.wallUnlocked || state.story.helpGroup?.joined) return
  const goal = wall.coreReturned ? GROUP_POST : CORE_POST
  return postOf(goal.active) ? goal : at('wall')
}

function answerLinqing(wall: AfterWallRecord, { label, cue }: Option<never, 'thanks-linqing'>, index: number) {
  // The first option is index 0, so whether she has answered must be tested against null, not by
  // truthiness.
  wall.choice = index
  writeLine('linqing', { id: 'aw-player-reply', who: 'me', text: label })
  if (cue !== 'thanks-linqing') return
  changeTrust('linqing', TRUST_FOR_THANKS)
  append('linqing', { id: 'aw-trust', type: 'system', text: '林晴对你的好感度发生了变化', time: state.system.time })
}

function unlockTheWall(wall: AfterWallRecord) {
  amend(wall, { wallUnlocked: true, zhouLeft: true })
  queue(wall, PANIC)
  // The first post goes up at once and starts the interval for the rest.
  publishNext(wall)
  toast('校园墙突然多了很多消息')
}

function foundTheGroups(wall: AfterWallRecord): PostRow[] {
  // The flags are set before the rows are handed over, so either caller, the queue or the direct
  // way, finds the founding already recorded.
  amend(wall, { coreReturned: true, recruitment: true })
  return RECRUITMENT
}

function queue(wall: AfterWallRecord, rows: PostRow[]) {
  // Copies go into the saved record, so that changes to the queue do not reach the script's
  // constants.
  wall.pendingPosts.push(...copy(rows))
  persist()
}

function publishNext(wall: AfterWallRecord) {
  const row = wall.pendingPosts.shift()
  if (!row) return
  wall.nextPostAt = inMs(WAIT.betweenPosts)
  putUp(row)
  persist()
}

/** No post is of a minute that the phone's clock has not reached. */
function putUp({ id, name, title = '', comments = [], ...rest }: PostRow) {
  // The place in THREAD, not the moment of publishing, gives the minute: the core post has index 5
  // and reads 21:09, the last group has 11 and reads 21:15. Groups that overtake the queue thus
  // keep their order.
  const publishOrder = THREAD.findIndex((row) => row.id === id)
  const time = addMinutes(FIRST_MINUTE, publishOrder)
  publish({
    ...rest,
    ...signedBy(name),
    id: `aw-${id}`,
    afterWall: true,
    title,
    category: rest.recruit ? '互助问答' : '校园日常',
    publishOrder,
    time,
    replies: comments.map((row, index) => commentFrom(`aw-${id}-c${index}`, row)),
  })
  // Comparing as text works for two-digit hours and minutes. The clock only moves forward, and on
  // a later date it is left alone, so posts published late by settle do not turn it back.
  if (state.system.date === DAY_ZERO_DATE && state.system.time < time) setClock(time)
}
