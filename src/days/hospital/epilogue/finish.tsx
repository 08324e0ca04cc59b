/** The ways in which the evening closes: a last chat, three years, and one of four cards. */
import { addMessageKinds, itsText } from '../../../phone/chats/kinds'
import type { Cover } from '../../../phone/director'
import { BY_THE_CLOCK } from '../../../phone/director'
import { turnTo } from '../../../phone/navigation'
import { Button } from '../../../phone/pieces/button'
import { classes } from '../../../phone/pieces/classes'
import { Dialog } from '../../../phone/pieces/dialog'
import { Icon } from '../../../phone/pieces/icon'
import type { GameState } from '../../../phone/records'
import { at } from '../../../phone/routes'
import { device, phone, redraw } from '../../../phone/session'
import { pacedChat } from '../../../story/chat/paced-chat'
import { runsOut } from '../../../story/cursor'
import { amend, segment, within } from '../../../story/segment'
import { hospitalPhone, hospitalPhoneIn, onThePhone } from '../record'
import { type ClosingNode, endingPhoneScript, type PhoneEndingRecord } from './chats.script'
import { YEARS, yearsPassing } from './desk-calendar'
import { LINS_YEARS, ZHOUS_NEW_YEAR } from './moments.script'
import { type Finish, type OutingRecord, THE_SEA } from './outing.script'
import { postAs } from './posting'
import { arriveAt, BY_NODE, epilogueNode, ON_THIS_PHONE } from './records'

declare module '../../../phone/chats/kinds' {
  interface MessageKinds {
    sticker: true
  }
}

/**
 * Builds the look and the checkpoint of a card from one title, so the two cannot differ. The kind
 * wind gives the node finish-wind and the label 番外完 · 今晚的风有点大.
 */
const finishing = (kind: Finish, tone: string, title: string) => ({
  tone,
  title,
  checkpoint: epilogueNode(`finish-${kind}`, `番外完 · ${title}`),
})

const epilogueFinishes = {
  blush: finishing('blush', 'romance', '你们在脸红什么呢？'),
  friends: finishing('friends', 'green', '你们都是彼此最好的朋友'),
  wind: finishing('wind', 'pink', '今晚的风有点大'),
  travel: finishing('travel', 'yellow', '一起去旅行吧！'),
}

/**
 * Finish and phase are written together, because the card appears only when the phase is ending
 * and a finish is known.
 */
function finishWith(outing: OutingRecord, finish: Finish) {
  amend(outing, { finish, phase: 'ending', node: `finish-${finish}` })
}

const IT_IS_LATE = { friends: '21:52', wind: '21:40' }

/** They have not looked at a clock since dinner. */
export function finishByTheRiver(outing: OutingRecord, finish: keyof typeof IT_IS_LATE) {
  // Only the hour moves; the date stays that of the dinner. The type of finish admits just the two
  // kinds that have an hour in the table.
  arriveAt(phone.system.date, IT_IS_LATE[finish], '夜晚')
  finishWith(outing, finish)
}

const lastWords = pacedChat<PhoneEndingRecord, ClosingNode, 'finish'>({
  prefix: 'epilogue-023-ending',
  names: { answer: (node) => `epilogue-023-ending-${node}-player` },
  chat: 'linqing',
  scripts: endingPhoneScript,
  usually: { announces: true },
  fields: BY_NODE,
  banner: { time: BY_THE_CLOCK },
  on: {
    // The script names the finish as a plain string, and the cast trusts it to be one of the four
    // kinds. A name outside them would find no card in epilogueFinishes.
    finish(_, kind) {
      const { epilogueMall } = hospitalPhone()
      if (epilogueMall) finishWith(epilogueMall, kind as Finish)
    },
  },
})

/**
 * Starts the last chat from a fresh record. The outing needs both the record and the phase
 * ending-phone: closingChat finds its record through the outing, and counts as over in any other
 * phase.
 */
function endingPhoneStart(outing: OutingRecord, node: ClosingNode) {
  const phoneEnding: PhoneEndingRecord = { node, phase: 'rows', index: 0, remaining: 0, decisions: {} }
  amend(outing, { phase: 'ending-phone', node, phoneEnding })
  turnTo(at('home'))
  lastWords.start(phoneEnding, node)
}

export function goHome(outing: OutingRecord) {
  arriveAt(phone.system.date, '22:21', '夜晚')
  endingPhoneStart(outing, 'high-ask')
}

export function letTheYearsPass(outing: OutingRecord) {
  const promise = `和林晴的旅行约定\n想一起去：${outing.destination ?? THE_SEA}\n出发日期：等我们准备好了，就一起出发。`
  // Adds the promise below whatever the notebook already holds, with a blank line between. The
  // filter drops an empty notebook, so the promise then stands at the top without blank lines
  // before it.
  device.notebook.write([device.notebook.read(), promise].filter(Boolean).join('\n\n'))
  // The full 7000 ms are put in the record here, for the beat of closing to run down.
  amend(outing, { node: 'years-pass', remaining: YEARS.ms, travelNoteWritten: true })
  turnTo(at('home'))
}

/**
 * The phone arrives at the same date on which the calendar pages end, since both take it from
 * YEARS. The posts of the years between are in place before the chat opens at trip-ask.
 */
function afterTheYears(outing: OutingRecord) {
  arriveAt(YEARS.to, '13:23', '下午')
  phone.game.location = '东川大学2047届'
  postAs('linqing', LINS_YEARS)
  postAs('zhouhe', [ZHOUS_NEW_YEAR])
  endingPhoneStart(outing, 'trip-ask')
}

/**
 * The title decides a class as well: those ending in ？ or ！, as for blush and travel, get
 * full-stop, while friends and wind do not.
 */
function lastCard(outing: OutingRecord, finish: Finish): Cover {
  const { tone, title } = epilogueFinishes[finish]
  function keep() {
    // Done ends the closing segment, and with it the lock that kept her on the card. The finish
    // itself stays in the record.
    amend(outing, { phase: 'done' })
    turnTo(at('home'))
  }
  const view = (
    <div class="last-card">
      <Dialog class={classes('keepsake', tone)} label="番外完">
        <span class="keepsake-window">
          <Icon name="heart" />
        </span>
        <p class="last-word">番外 完</p>
        <h2 class={classes(/[？！]$/.test(title) && 'full-stop')} aria-live="polite">
          {title}
        </h2>
        <hr />
        <Button confirms data-decides aria-label="珍藏这一刻，返回手机主页" onClick={keep}>
          珍藏这一刻
        </Button>
      </Dialog>
    </div>
  )
  return { key: 'finish', view }
}

/**
 * The finish outlives the ending in the record, so the phase has to be asked too. Without that the
 * card and its checkpoint would still be offered after she has kept it.
 */
const shownFinish = ({ phase, finish }: OutingRecord) => (phase === 'ending' ? finish : undefined)

const outingIn = (game: GameState) => hospitalPhoneIn(game)?.epilogueMall

const Sticker = () => (
  <img class="sticker" src="assets/epilogue-blush-cat.jpg" alt="小猫抱心表情包" width={120} height={120} />
)

export const closingChat = segment(within(outingIn, 'phoneEnding'), {
  ...ON_THIS_PHONE,
  setUp: () => addMessageKinds({ sticker: { draw: () => <Sticker />, summary: itsText } }),
  // Goes by the phase of the outing, not by the chat's own record, so finishWith closes the chat
  // simply by moving the outing on to ending.
  over: () => hospitalPhone().epilogueMall?.phase !== 'ending-phone',
  plays: [lastWords],
})

/** It shares the record of the outing, and takes over where that scene ends. */
export const closing = segment(onThePhone('epilogueMall'), {
  ...ON_THIS_PHONE,
  over: ({ phase }) => phase === 'done',
  // The turning years and the card hold the phone. The phase ending-phone is left out, because
  // there she has to open the chat and answer.
  locked: ({ phase }) => phase === 'years' || phase === 'ending',
  scene(outing) {
    const finish = shownFinish(outing)
    if (finish) return lastCard(outing, finish)
    return outing.phase === 'years' ? yearsPassing(outing.remaining) : undefined
  },
  checkpoints: Object.values(epilogueFinishes).map(({ checkpoint }) => checkpoint),
  checkpoint(outing) {
    const finish = shownFinish(outing)
    return finish && epilogueFinishes[finish].checkpoint
  },
  beat(outing, elapsed) {
    if (outing.phase !== 'years') return
    // The calendar is worked out from the time left, so each beat that does not end the years must
    // draw again. With 3500 ms left, 3500 have passed, rounded down to 3400 in steps of 200, and
    // the page reads 2047, 02 / 11.
    if (runsOut(outing, elapsed)) afterTheYears(outing)
    else redraw()
  },
})
