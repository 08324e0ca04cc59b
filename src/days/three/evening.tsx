/** From the pickup to the night: a talk with 林晴 from bed to bed, the third report, and a few lines from 周茉. */
import { befriend } from '../../dorm/friends'
import { leadsNowhere } from '../../dorm/gloom'
import { trustOf } from '../../dorm/trust'
import { hasDeparted } from '../../phone/departed'
import { BY_THE_CLOCK } from '../../phone/director'
import { turnTo } from '../../phone/navigation'
import { Button } from '../../phone/pieces/button'
import { askFor, Field, Form } from '../../phone/pieces/field'
import { at } from '../../phone/routes'
import { keepDraft, state } from '../../phone/session'
import { closeSheet, openSheet, sheet } from '../../phone/sheets'
import { wordsIn } from '../../phone/typed'
import { pacedChat } from '../../story/chat/paced-chat'
import { captureStoryNode } from '../../story/checkpoints'
import { BY_SCENE_PHASE, BY_SCRIPT, runsOut } from '../../story/cursor'
import { scene } from '../../story/scene/scene'
import { amend, segment } from '../../story/segment'
import { setClock } from '../../story/time'
import { BEFORE_THE_REPORT, EVENING, type EveningRecord, IN_BED, WISH_FORM } from './evening.script'

/**
 * How long she stays on the home screen, both before the talk with 林晴 and before the report.
 */
const AT_HOME_MS = 2000
/**
 * The bound itself counts: 110 is close enough, 109 is not.
 */
const CLOSE_FROM_TRUST = 110

const talks = pacedChat({
  prefix: 'day3-evening',
  chat: 'linqing',
  scripts: EVENING,
  usually: { arrives: 'then-in-chat', undisturbed: true, announces: true, remindsHer: true },
  fields: { ...BY_SCRIPT, remaining: 'remaining', chat: 'chat' },
  banner: { time: BY_THE_CLOCK },
  asksForWords: askForHerWish,
  // The wish and the verdict on it are stored together, so the rows of nice can choose their
  // answer from the record.
  typed: (evening, customWish) => amend(evening, { customWish, wishRefused: leadsNowhere(customWish) }),
  on: {
    'asks-for-a-place': (evening) => amend(evening, { affectionReached: trustOf('linqing') >= CLOSE_FROM_TRUST }),
  },
})

const eveningScene = scene<EveningRecord, 'cg' | 'report-wait', 'has-lain-long'>({
  id: 'day3-evening-cg',
  steps: IN_BED,
  fields: BY_SCENE_PHASE,
  on: {
    'has-lain-long'(evening) {
      // Also sets remaining, which the report-wait phase then counts down.
      goHomeAt('20:59', evening)
      // Captured last, so that the clock, the home screen and the wait are already set when the
      // checkpoint is taken.
      captureStoryNode(BEFORE_THE_REPORT.id)
    },
  },
})

export const evening = segment('dayThreeEvening', {
  starts: () => state.story.dayThreePickup?.phase === 'done',
  defaults: { phase: 'home-wait', remaining: 0, date: '', chat: 'linqing', index: 0, decisions: {} },
  // The date is read at the start, since the defaults can hold just an empty one. goHomeAt gives
  // the first wait its two seconds.
  begin(evening) {
    evening.date = state.system.date
    state.game.period = '晚上'
    goHomeAt('18:03', evening)
  },
  over: ({ phase }) => phase === 'done',
  plays: [talks, eveningScene],
  checkpoints: [BEFORE_THE_REPORT],
  // Serves both waits at home. An open sheet holds them up, and because runsOut is tested last, it
  // is not called during that time.
  beat(evening, elapsed) {
    const isAtHome = evening.phase === 'home-wait' || evening.phase === 'report-wait'
    if (!isAtHome || sheet || !runsOut(evening, elapsed)) return
    // Returns here, since the lines below belong to the first wait and would start the talk with
    // 林晴 again.
    if (evening.phase === 'report-wait') return amend(evening, { phase: 'report' })
    setClock('19:01')
    talks.start(evening, 'intro')
  },
  // Waits in the report phase until the report's own record says that she is home. If 周茉 has
  // departed there is nobody to write, and the evening ends at once.
  settle(evening) {
    if (evening.phase !== 'report' || !state.story.dayThreeReport?.homeReturned) return
    if (hasDeparted('zhoumo')) return amend(evening, { phase: 'done' })
    // The contact is made before the talk starts, so the messages have somebody in her list to
    // come from.
    befriend('zhoumo', 'day3-evening-zhou-contact')
    talks.start(evening, 'zhou')
  },
})

/**
 * The three belong together: each wait at home needs its time set anew, its hour on the clock and
 * the home screen in front.
 */
function goHomeAt(time: string, evening: EveningRecord) {
  evening.remaining = AT_HOME_MS
  setClock(time)
  turnTo(at('home'))
}

/**
 * The chat passes in send and gets the wish through it. Nothing is sent when she closes the sheet,
 * and the draft stays on the record for the next time.
 */
function askForHerWish(evening: EveningRecord, send: (wish: string) => void) {
  const { title, ...field } = WISH_FORM
  function submit() {
    // An empty wish asks for the field and leaves the sheet open. A real one closes the sheet
    // before it is sent, so the answer arrives in a chat that nothing covers.
    const wish = wordsIn(evening.draft)
    if (!wish) return askFor(field.label)
    closeSheet()
    send(wish)
  }
  openSheet({
    title,
    // Reads the draft from the record on each drawing, and every keystroke is stored there, so the
    // text survives closing the sheet.
    body: () => (
      <Form onSubmit={submit}>
        <Field {...field} first value={evening.draft ?? ''} onInput={(draft) => keepDraft(evening, { draft })} />
        <Button type="submit" data-decides>
          发送
        </Button>
      </Form>
    ),
  })
}
