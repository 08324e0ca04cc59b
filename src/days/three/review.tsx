/** The black account sends her two sheets to rate. A moment after she has done it, the group is one fewer. */
import { HG_ID } from '../../cast/chats'
import { removalNotice, sendAway } from '../../dorm/departures'
import { REPORT_AVATAR, REPORT_CHAT, tell, UnderTheOrders } from '../../dorm/report/account'
import { addPages, isOpen, open, turnTo } from '../../phone/navigation'
import { Button } from '../../phone/pieces/button'
import { Icon } from '../../phone/pieces/icon'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { now } from '../../runtime/clock'
import { writeLine } from '../../story/chat/lines'
import { type Checkpoint, captureStoryNode } from '../../story/checkpoints'
import { runsOut } from '../../story/cursor'
import { clearAllNotices } from '../../story/notices'
import { amend, segment } from '../../story/segment'
import { setClock } from '../../story/time'
import { ASSIGNMENT, AUTHORS, REMOVED_AT, type ReviewRecord } from './review.script'
import { ReviewPage } from './review-pages'

const COLLECTING_MS = 2000
const BEFORE_THE_REMOVAL_MS = 2800

/**
 * Its view is compared in several places below, so that other pages leave the review untouched.
 */
const REVIEW_PAGE = at('day3-review')

const OPENED: Checkpoint = { id: 'day3-anonymous-review', title: '匿名答卷评审', route: REVIEW_PAGE }

const isOnItsPage = () => isOpen(REVIEW_PAGE.view)

/** It can be looked at again until the evening's report takes its place in the chat. */
const isClosed = () => state.story.dayThreeReport !== undefined

/**
 * The record waits two seconds in 'waiting', then calls her in 'notice' until she opens the page.
 * From there the page moves the phase between the notes, the list and a sheet, and submit ends it
 * with 'done'. The removal runs on a countdown of its own.
 */
export const review = segment('dayThreeReview', {
  setUp() {
    addPages({ 'day3-review': { Page, undisturbed: true } })
    UnderTheOrders.fill(Entry)
  },
  starts: () => state.story.dayThreeSurvey?.phase === 'done',
  defaults: {
    phase: 'waiting',
    date: '',
    remaining: COLLECTING_MS,
    scores: { A: null, B: null },
    read: {},
    rating: null,
    instructionsAccepted: false,
  },
  begin: (review) => amend(review, { date: state.system.date }),
  // If the evening's report begins while she still has the page open, the review lasts until she
  // leaves it.
  over: () => isClosed() && !isOnItsPage(),
  checkpoints: [OPENED],
  locked: isOnItsPage,
  beat(review, elapsed) {
    if (review.phase === 'waiting' && runsOut(review, elapsed)) assign(review)
    // The target exists only after submitting, and this countdown does not look at the phase. She
    // may go back to read a sheet in the meantime without holding up the removal.
    if (!review.target || review.departureApplied) return
    // It stops at zero, since a long beat may overshoot: 2800 with beats of 1000 gives 1800, 800
    // and then 0 instead of -200. A missing value counts as zero and removes on this very beat.
    review.departureRemaining = Math.max(0, (review.departureRemaining ?? 0) - elapsed)
    if (review.departureRemaining === 0) remove(review, review.target)
  },
  // The phase follows from what has been settled, not from where she left off. If she went away in
  // the middle of a sheet she comes back to the list, and after submitting she comes back to
  // 'done'.
  opened(review, { view }) {
    if (view !== REVIEW_PAGE.view) return
    clearAllNotices()
    if (review.submittedAt) review.phase = 'done'
    else review.phase = review.instructionsAccepted ? 'cards' : 'instructions'
    // The checkpoint comes after the phase is set, so it captures the notes and not the notice
    // before them. Once they are accepted, opening the page captures nothing more.
    if (review.phase === 'instructions') captureStoryNode(OPENED.id)
  },
  awaits: ({ phase }) => (phase === 'notice' ? REPORT_CHAT : undefined),
  notice({ phase }) {
    if (phase !== 'notice') return
    const words = { avatar: REPORT_AVATAR, title: '', text: ASSIGNMENT }
    return { id: 'd3-review-notice', kind: 'message', ...words, target: REPORT_CHAT, insists: true }
  },
})

function assign(review: ReviewRecord) {
  amend(review, { phase: 'notice', sentAt: now(), time: state.system.time })
  tell({ id: 'day3-review-assigned', text: ASSIGNMENT })
}

/**
 * A second call returns at once because submittedAt is set, so neither the target nor the
 * countdown can be replaced.
 */
function submit(review: ReviewRecord) {
  const { A, B } = review.scores
  if (!A || !B || review.submittedAt) return
  // The lower mark decides: A at 2 and B at 4 gives the author of A, while 5 and 1 gives the
  // author of B. Equal marks would fall to B, so this relies on the page letting none through.
  const target = AUTHORS[A < B ? 'A' : 'B']
  // Setting the target together with its countdown is what makes the next beats start counting.
  amend(review, { phase: 'done', rating: null, submittedAt: now(), target, departureRemaining: BEFORE_THE_REMOVAL_MS })
  const hers = state.story.dayThreeApplication
  // Her own application may not exist. Where it does, it gets its own copy of the two marks.
  if (hers) amend(hers, { reviewStatus: 'completed', peerScores: { A, B } })
  state.game.period = '上午'
  setClock(REMOVED_AT)
  turnTo(at('home'))
}

function remove(review: ReviewRecord, who: NonNullable<ReviewRecord['target']>) {
  const line = 'day3-review-removal'
  // It is marked as applied before anything else, so that a later beat does not send the same
  // person away twice. The departure and the line in the group share one id.
  review.departureApplied = true
  sendAway(who, { cause: 'day3-anonymous-review', line, counted: true })
  writeLine(HG_ID, { id: line, text: removalNotice(who) })
}

function Page() {
  const review = state.story.dayThreeReview
  return review ? <ReviewPage review={review} submit={() => submit(review)} /> : null
}

/**
 * The entry shows from the notice until the evening's report, and only its label changes once she
 * has submitted.
 */
function Entry() {
  const review = state.story.dayThreeReview
  if (!review || review.phase === 'waiting' || isClosed()) return null
  return (
    <section class="channel cold">
      <h2>
        <Icon name="file" />
        匿名问卷评审
      </h2>
      <p class="aside">查看分配给你的两份答卷</p>
      <Button onClick={() => open(REVIEW_PAGE)}>{review.submittedAt ? '查看已提交的评分' : '查看问卷'}</Button>
    </section>
  )
}
