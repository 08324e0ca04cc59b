/** Three blows cost her a vote each. Then the rest run away before her eyes. */
import { HG_ID } from '../../cast/chats'
import { PEOPLE } from '../../cast/people'
import { playerName } from '../../phone/owner'
import { redraw, state } from '../../phone/session'
import { pacedChat } from '../../story/chat/paced-chat'
import { BY_SCRIPT, runsOut } from '../../story/cursor'
import { scene } from '../../story/scene/scene'
import { amend, segment } from '../../story/segment'
import { setClock } from '../../story/time'
import { BANNER } from './common'
import {
  BLOWS,
  COUNTERATTACK,
  type CounterattackRecord,
  type CounterCue,
  type CounterScript,
  IN_THE_DARK,
} from './counterattack.script'
import { AFTER_THE_PHOTO, type Counts, voteCounts, voteHistory } from './votes/ledger'
import { moveVotes, voteNotice } from './votes/votes'
import './counterattack.css'

const FIRST_LINE_MS = 1600
/**
 * Both the wait set when the collapse begins and the divisor in runningCounts. If the two
 * differed, the tally would not start from her real counts.
 */
const COLLAPSE_MS = 4200

const chat = pacedChat<CounterattackRecord, CounterScript, CounterCue>({
  prefix: 'd4-counter',
  chat: HG_ID,
  scripts: COUNTERATTACK,
  usually: { arrives: 'in-chat', undisturbed: true, departed: 'cost-a-wait', remindsHer: true },
  fields: { ...BY_SCRIPT, remaining: 'remaining' },
  banner: BANNER,
  on: {
    'loses-a-vote': takeTheBlow,
    // Only the answer is stored; the option itself names 'photo' as what follows.
    denies: (record, answer) => amend(record, { choice: Number(answer) }),
    collapses: (record) => amend(record, { phase: 'collapse', remaining: COLLAPSE_MS }),
  },
})

const news = voteNotice<CounterattackRecord>({ stands: ({ phase }) => phase === 'vote', taken: goOn })

const inTheDark = scene<CounterattackRecord, CounterattackRecord['phase']>({
  id: 'day4-counter',
  steps: IN_THE_DARK,
  fields: { step: 'narrationIndex', remaining: 'remaining' },
})

export const counterattack = segment('dayFourCounterattack', {
  starts: () => state.story.dayFourPickup?.phase === 'done',
  defaults: {
    phase: 'waiting',
    script: 'opening',
    index: 0,
    remaining: FIRST_LINE_MS,
    effects: {},
    history: [],
    before: { shen: 0, me: 0 },
    choice: null,
    narrationIndex: 0,
  },
  // The counts are read from the story here because the defaults can hold nothing but zeros. It
  // has to happen before the first blow, or before would already include a lost vote.
  begin(record) {
    amend(record, { history: voteHistory(state.story), before: voteCounts(state.story) })
    setClock('19:57')
    state.game.period = '晚上'
  },
  over: ({ phase }) => phase === 'done',
  plays: [chat, news, inTheDark],
  locked: ({ phase }) => phase === 'collapse',
  scene: (record) =>
    record.phase === 'collapse'
      ? { key: 'collapse', manner: 'glass', view: <Tally {...runningCounts(record)} /> }
      : undefined,
  // Outside the collapse only the first wait is counted here. During it the tally is derived from
  // remaining, so every beat that does not end it asks for a redraw to make the numbers move.
  beat(record, elapsed) {
    if (record.phase === 'waiting' && runsOut(record, elapsed)) chat.start(record, 'opening', 0)
    if (record.phase !== 'collapse') return
    if (runsOut(record, elapsed)) loseTheRest(record)
    else redraw()
  },
})

/**
 * Moves the votes for the script just finished and stops at the notice in phase 'vote'. If
 * moveVotes reports nothing moved, there is no notice to wait for and the chat goes straight on.
 * After 'accuse', for example, 'counter-second' is moved, and taking the notice starts 'defend'.
 */
function takeTheBlow(record: CounterattackRecord) {
  const [event] = BLOWS[record.script] ?? []
  if (event && moveVotes(event)) amend(record, { phase: 'vote', history: voteHistory(state.story) })
  else goOn(record)
}

/**
 * Looks up what follows by record.script, which still names the script that dealt the blow, since
 * phase 'vote' leaves it unchanged.
 */
function goOn(record: CounterattackRecord) {
  const [, next] = BLOWS[record.script] ?? []
  if (next) chat.start(record, next)
}

const sumOf = ({ shen, me }: Counts) => shen + me

/**
 * The loss is measured before 'counter-final' is moved, because afterwards voteCounts would no
 * longer give the old total. With 15 votes between the two and 11 in the final tally, 4 are
 * withdrawn; a negative difference becomes 0.
 */
function loseTheRest(record: CounterattackRecord) {
  const withdrawn = Math.max(0, sumOf(voteCounts(state.story)) - sumOf(AFTER_THE_PHOTO))
  moveVotes('counter-final')
  amend(record, { withdrawn, history: voteHistory(state.story) })
  inTheDark.start(record, 'narration')
}

/**
 * Slides each count in a straight line from its present value to the final one. At 4200 ms left
 * gone is 0, at 2100 it is 0.5, so a count going from 9 to 3 shows 6, and at 0 it shows 3. The
 * starting values hold still because the final votes move only when the time is up.
 */
function runningCounts({ remaining }: CounterattackRecord): Counts {
  const from = voteCounts(state.story)
  const gone = 1 - remaining / COLLAPSE_MS
  const count = (who: keyof Counts) => Math.round(from[who] + (AFTER_THE_PHOTO[who] - from[who]) * gone)
  return { shen: count('shen'), me: count('me') }
}

const Tally = ({ shen, me }: Counts) => (
  <section class="counter-tally" role="timer" aria-label="委托票数量">
    <p>
      <span>{PEOPLE.shen.name}</span> <i>↑</i> <strong>{shen}</strong>
    </p>
    <p class="hers">
      <span>{playerName()}</span> <i>↓</i> <strong>{me}</strong>
    </p>
  </section>
)
