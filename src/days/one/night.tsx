/** The first night, from the moment she has seen whom the group removed until she wakes. */
import { HG_ID } from '../../cast/chats'
import { nameWithRoom, PEOPLE } from '../../cast/people'
import { DAY_CARD_MS } from '../../dorm/cards'
import { danger } from '../../dorm/danger'
import { addFriendRequest, befriend } from '../../dorm/friends'
import { lastMinute } from '../../dorm/night/last-minute'
import { midnight } from '../../dorm/night/midnight'
import { keepReserveOn } from '../../dorm/night/supplies'
import { addMessageKinds, itsText } from '../../phone/chats/kinds'
import { addMoments } from '../../phone/moments/posts'
import { turnTo } from '../../phone/navigation'
import { BLACK } from '../../phone/pieces/black'
import { Picture } from '../../phone/pieces/picture'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { pacedChat } from '../../story/chat/paced-chat'
import { isReading } from '../../story/chat/reading'
import { BY_SCRIPT } from '../../story/cursor'
import { beginLateDeath } from '../../story/endings/late-death'
import { amend, rule, segment } from '../../story/segment'
import { inMs, reached, setMoment } from '../../story/time'
import {
  CHAPTER_THREE,
  type FirstNightRecord,
  MENGSHUS_QUESTION,
  PENGUINS,
  REMINDERS,
  TALKS,
  WALLET,
} from './night.script'
import { isDebateOver } from './wrong-report'
import './night.css'

declare module '../../phone/chats/kinds' {
  interface MessageKinds {
    'post-wallet': true
  }
}

const MENGSHUS_REQUEST = at('post-meng-friend')
const WAIT = { untilTen: 2000, untilMorning: 1000 }
/**
 * The limit itself already condemns her, because the test is "at least": 299 passes and 300 does
 * not.
 */
export const MOST_DANGER = 300

/**
 * Plays both chats from TALKS, 林晴's before the friend request and 孟舒's after it. The two handlers
 * answer the cues on the first choice with 孟舒, which settles what becomes of 江晓.
 */
const chat = pacedChat({
  prefix: 'post',
  names: { answer: (script) => `post-choice-${script}` },
  chat: PEOPLE.mengshu.chat,
  scripts: TALKS,
  usually: { announces: true },
  fields: BY_SCRIPT,
  placeholder: '等待消息…',
  on: {
    'keeps-it': () => noteSecrets({ mengshu: { impersonatingArchivist: true } }),
    'tells-it'(night) {
      const doomed = { nightDeathScheduled: true, secondDayAlive: false, nextDayConfrontationAllowed: true } as const
      // What is already known of 江晓 is spread first and the three new facts last. `noteSecrets`
      // replaces a person's whole entry, so passing the new facts alone would lose the older ones.
      const jiangxiao = { ...state.game.npcSecrets?.jiangxiao, ...doomed }
      noteSecrets({ mengshu: { impersonatingArchivist: false }, jiangxiao })
      night.jiangNightDeath = true
    },
  },
})

/**
 * Merges one level deep: people who are not named keep their entries, and those who are named have
 * theirs replaced. It also works when no secrets have been noted yet, since spreading undefined
 * adds nothing.
 */
function noteSecrets(secrets: typeof state.game.npcSecrets) {
  state.game.npcSecrets = { ...state.game.npcSecrets, ...secrets }
}

const minute = lastMinute<FirstNightRecord>({
  waits: { due: 'due' },
  minute: { due: 'exploreUntil' },
  reminders: REMINDERS,
  // `bed` is where the last minute lets go of the record and midnight takes it up.
  ends: (night) => amend(night, { phase: 'bed' }),
})

const bed = midnight<FirstNightRecord>({
  waits: { due: 'due' },
  dies: isVotedOut,
  chapter: CHAPTER_THREE,
  // `sleep` is handled by the segment below and not by midnight: the screen is black and locked,
  // and the beat wakes her when this second is over.
  sleepsOn: (night) => amend(night, { phase: 'sleep', due: inMs(WAIT.untilMorning) }),
})

const isHomeFromTheReport = () => state.story.dayOneReport?.homeReturned === true

/** The night does not begin before she has looked into the group. */
const wayToTheGroup = rule({
  // The record comes into being when the night begins, so its mere existence ends this rule.
  over: (story) => story.postReportEvening !== undefined,
  awaits: () => (isHomeFromTheReport() ? at('chat', HG_ID) : undefined),
})

const night = segment('postReportEvening', {
  setUp() {
    addMoments('meng', [PENGUINS])
    const draw = () => <Picture class="wallet-shot" {...WALLET} width={650} height={620} />
    addMessageKinds({ 'post-wallet': { draw, summary: itsText } })
    // The phase alone decides whether the request is still open. The pointer to it and the notice
    // further down wait for the debate to be over as well.
    const isPending = () => state.story.postReportEvening?.phase === 'friend'
    const name = nameWithRoom('mengshu')
    const request = { name, listedAsSigned: true, message: MENGSHUS_QUESTION } as const
    addFriendRequest({ view: 'post-meng-friend', who: 'mengshu', ...request, isPending, accept })
    keepReserveOn('2045-09-08')
  },
  // Both are needed: she is back from the report, and the group chat is the one she is reading.
  // The rule above leads her there.
  starts: () => isHomeFromTheReport() && isReading(HG_ID),
  defaults: { phase: 'chat', script: 'lin', index: 0, due: null, decisions: {}, removalRead: true },
  begin(night) {
    danger()
    chat.start(night, 'lin')
  },
  over: ({ phase }) => phase === 'done' || phase === 'failed',
  plays: [chat, minute, bed],
  // Covers the two waits that no player owns. After `wakeUp` the phase is `done`, so the second
  // test returns and nothing else happens in that beat.
  beat(night) {
    if (night.phase === 'sleep' && reached(night.due)) wakeUp(night)
    if (night.phase !== 'explore-wait' || !isDebateOver()) return
    // Set on the first beat after the debate is over and left alone on the later ones. A plain
    // assignment would push the two seconds forward at each beat, and the last minute would not
    // start.
    night.due ??= inMs(WAIT.untilTen)
    if (reached(night.due)) minute.start(night)
  },
  resumed(night) {
    // Shortens the sleep on return, and does not lengthen it: if 5000 ms were left, 1000 remain;
    // if 300 were left, they stand. A missing time counts as Infinity, so she still wakes after a
    // second.
    if (night.phase === 'sleep') night.due = Math.min(night.due || Infinity, inMs(WAIT.untilMorning))
  },
  scene: ({ phase }) => (phase === 'sleep' ? BLACK : undefined),
  locked: ({ phase }) => phase === 'sleep',
  awaits: ({ phase }) => (phase === 'friend' && isDebateOver() ? MENGSHUS_REQUEST : undefined),
  notice({ phase }) {
    if (phase !== 'friend' || !isDebateOver()) return
    // Once that branch is done the notice carries the present time of the story; otherwise the
    // time is left undefined.
    const time = state.story.mengErrorBranch?.phase === 'done' ? state.system.time : undefined
    const words = { time, title: `${nameWithRoom('mengshu')} · 好友申请`, text: MENGSHUS_QUESTION }
    return {
      id: 'post-meng-friend',
      kind: 'friend',
      avatar: 'mengshu',
      ...words,
      target: MENGSHUS_REQUEST,
      insists: true,
    }
  },
})

export const firstNight = [wayToTheGroup, night]

/**
 * The phase is tested first, so a second press, or one that comes too late, changes nothing. The
 * friendship is made before the talk starts and before she is taken to the chat.
 */
function accept() {
  const night = state.story.postReportEvening
  if (night?.phase !== 'friend') return
  night.accepted = true
  befriend('mengshu', 'post-meng-added')
  chat.start(night, 'meng')
  turnTo(at('chat', PEOPLE.mengshu.chat))
}

/** The union chooses while she sleeps. A group that could think of nobody but 宋佳 has learnt nothing that saves her. */
function isVotedOut(night: FirstNightRecord): boolean {
  const dangerValue = danger()
  const uninformed = state.story.dayOneReport?.groupResult?.target === 'songjia'
  const minded = dangerValue >= MOST_DANGER ? 'wolf-vote' : undefined
  // The group's ignorance outweighs the danger. If its target was 宋佳, a danger of 120 still ends
  // in `votedOut: true`, with 120 and 300 stored beside it; the reason explains what the two
  // numbers do not.
  const reason = uninformed ? 'day1-songjia-uninformed' : minded
  const result = { dangerValue, threshold: MOST_DANGER, votedOut: reason !== undefined, reason }
  // Filed under the date of the story, so the results of other dates are kept and a second verdict
  // on the same date replaces the first.
  state.game.wolfVoteResults = { ...state.game.wolfVoteResults, [state.system.date]: result }
  night.nightSettled = true
  // Without a reason no ending is begun and the answer is false. With one, midnight is told what
  // `beginLateDeath` returns, not merely that there was a reason.
  return reason !== undefined && beginLateDeath(reason)
}

/**
 * Closes the record before moving the story to the morning. `done` ends the segment, and with it
 * the black screen and the lock.
 */
function wakeUp(night: FirstNightRecord) {
  amend(night, { phase: 'done', due: null, morningTransitionUntil: inMs(DAY_CARD_MS) })
  amend(state.game, { period: '早晨', location: '女生宿舍B栋408室' })
  state.story.secondMorningReady = true
  setMoment('2045-09-09', '08:40')
  turnTo(at('home'))
}
