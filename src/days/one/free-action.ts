/** The first afternoon opens at noon, when 林晴 has given her the chocolate bar. */
import { PEOPLE } from '../../cast/people'
import { freeHours } from '../../dorm/free-action'
import { PANEL } from '../../dorm/free-action/afternoon'
import { UNOPENED } from '../../dorm/free-action/records'
import { offerRecovery } from '../../dorm/free-action/recovery'
import { browsing } from '../../phone/browsing'
import { addMessageKinds, itsText } from '../../phone/chats/kinds'
import { handleFound } from '../../phone/contacts/search'
import { addMoments } from '../../phone/moments/posts'
import { isOpen, open, turnTo } from '../../phone/navigation'
import { clueRenderers } from '../../phone/notebook/clue-slips'
import { openPrompt } from '../../phone/pieces/prompt'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { sheet } from '../../phone/sheets'
import { copy } from '../../runtime/json'
import type { Checkpoint } from '../../story/checkpoints'
import { amend, segment } from '../../story/segment'
import { setClock } from '../../story/time'
import {
  ACTIONS,
  type FirstAfternoon,
  HIDDEN_FACTS,
  OUTCOMES,
  TALKS,
  WENS_MOMENTS,
  ZHAOS_MOMENTS,
} from './free-action.script'
import { ForumShot } from './free-action-pages'
import { RosterClue } from './roster'

const INVITED_AFTER_MS = 1800

/**
 * The spread is shallow, so anything nested is still shared with UNOPENED. Since `labelSuspect`
 * changes suspicions in place, this has to be copied before it becomes a record.
 */
const AT_FIRST: FirstAfternoon = { ...UNOPENED, chengConfirmed: false }

const AT_NOON: Checkpoint = {
  id: 'day1-free-action-start',
  title: '自由行动选择',
  route: at('home'),
  // Forgets that the invitation was answered, so that returning to this checkpoint can bring it up
  // again.
  prepare({ story }) {
    if (story.freeAction) story.freeAction.promptSeen = false
  },
}

/**
 * Asked by `settle` as well as by `starts`, because a record created early by the handle must not
 * open the afternoon before the meal is over.
 */
const isNoon = () => state.story.foodCG?.phase === 'done'

/**
 * The time waited is kept apart from the saved record.
 */
const visit = browsing(() => ({ waited: 0 }))

const opening = segment('freeAction', {
  checkpoints: [AT_NOON],
  defaults: AT_FIRST,
  setUp() {
    addMoments('zhao', ZHAOS_MOMENTS)
    addMoments('wen', WENS_MOMENTS)
    addMessageKinds({ 'forum-shot': { draw: ForumShot, summary: itsText } })
    clueRenderers.set('members', RosterClue)
    // She may come upon the handle as early as the first evening.
    handleFound.listen((key) => {
      // Finding any other handle leaves the afternoon alone. For this one the record is created if
      // need be, and an existing one keeps its progress.
      if (key !== 'cheng') return
      state.story.freeAction ??= copy(AT_FIRST)
      state.story.freeAction.chengConfirmed = true
    })
  },
  starts: isNoon,
  // The opening has done its work once an investigation is under way or completed.
  over: ({ run, completed }) => run !== null || completed.length > 0,
  // Opens the afternoon exactly once. Without the test of `unlocked`, settling again later would
  // put the clock back to 12:00 and take her home in the middle of an investigation.
  settle(record) {
    if (record.unlocked || !isNoon()) return
    record.unlocked = true
    state.game.freeActionTruth = { facts: copy(HIDDEN_FACTS) }
    setClock('12:00')
    turnTo(at('home'))
  },
  checkpoint: ({ unlocked }) => (unlocked ? AT_NOON : undefined),
  // Adds up the time until it passes 1800 ms and invites her only on the beat that crosses it:
  // with beats of 1000 ms that is the second, at 2000. The recovery offer is tried last, so it is
  // made only when the home screen is free, and if it is made the invitation gives way to it.
  beat(record, elapsed) {
    if (!record.unlocked || record.promptSeen || visit().waited >= INVITED_AFTER_MS) return
    visit().waited += elapsed
    if (visit().waited >= INVITED_AFTER_MS && isOpen('home') && !sheet && !offerRecovery()) invite(record)
  },
})

/**
 * The prompt counts as seen only when she presses the button, not when it appears.
 */
function invite(record: FirstAfternoon) {
  const begin = () => {
    amend(record, { promptSeen: true })
    open(PANEL)
  }
  openPrompt({
    title: '自由行动已开放',
    rings: true,
    lines: ['16:00前，你可以进行四次调查。'],
    lit: ['开始调查', begin],
    decides: true,
  })
}

/**
 * Both parts work on the same `freeAction` record: the opening unlocks it, and the free hours run
 * the investigations on it.
 */
export const firstAfternoon = [
  opening,
  ...freeHours({
    day: 1,
    key: 'freeAction',
    motto: '午后 · 留给自己的时间',
    deed: '调查',
    actions: ACTIONS,
    talks: TALKS,
    outcomes: OUTCOMES,
    acceptanceCalls: true,
    banner: { avatar: PEOPLE.wen.avatar },
  }),
]
