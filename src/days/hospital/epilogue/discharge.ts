/** Eight days go by, 林晴 comes out of hospital, and the player thinks of a present. */
import { contactOf } from '../../../phone/chats/records'
import { turnTo } from '../../../phone/navigation'
import { at } from '../../../phone/routes'
import { phone } from '../../../phone/session'
import { chatNotice } from '../../../story/chat/chat-notice'
import { pacedChat } from '../../../story/chat/paced-chat'
import { BY_PHASE } from '../../../story/cursor'
import { scene } from '../../../story/scene/scene'
import { amend, segment } from '../../../story/segment'
import { hospitalEndingId, hospitalPhone, onThePhone } from '../record'
import { AT_THE_DESK, DISCHARGE, type DischargePhase, type DischargeRecord, OUT_OF_HOSPITAL } from './chats.script'
import { daysPassing, isTimeToGoOn, turnsTo } from './desk-calendar'
import { DISCHARGE_MOMENT } from './moments.script'
import { writeMothersTransfer } from './mother'
import { postAs } from './posting'
import { arriveAt, ON_THIS_PHONE } from './records'

interface CalendarRecord {
  phase: 'waiting' | 'rolling' | 'done'
  version: 2
  /**
   * Milliseconds left: of the quiet wait while waiting, of the page on show while rolling.
   */
  remaining: number
  /**
   * The page on show, set when the rolling begins and absent during the wait.
   */
  day?: number
}

declare module '../record' {
  interface HospitalPhoneRecord {
    epilogueCalendar?: CalendarRecord
  }
}

/** She has this long to look round the phone, undisturbed and in one piece. */
const TO_LOOK_ROUND_MS = 25_000
const FIRST_PAGE_MS = 780
const IN_HOSPITAL = { first: 9, last: 17, time: '10:07' }

/** What she woke with, and what her mother has sent since. */
const WALLET_ON_THE_17TH = 5468.5

/**
 * Coming back to the phone gives her the full 25 seconds again, but only during the wait. Pages
 * that are already turning go on from the time they had left.
 */
function waitAnew(calendar: CalendarRecord) {
  if (calendar.phase === 'waiting') calendar.remaining = TO_LOOK_ROUND_MS
}

export const calendar = segment(onThePhone('epilogueCalendar'), {
  ...ON_THIS_PHONE,
  starts: () => hospitalEndingId() === '023' && hospitalPhone().motherCall?.endingConfirmed === true,
  defaults: { phase: 'waiting', version: 2, remaining: TO_LOOK_ROUND_MS },
  over: ({ phase }) => phase === 'done',
  resumed: waitAnew,
  // The phone is locked only while the pages turn. During the wait she must be free to look round
  // and write.
  locked: ({ phase }) => phase === 'rolling',
  scene: ({ phase, day }) => (phase === 'rolling' ? daysPassing(IN_HOSPITAL, day) : undefined),
  beat(record, elapsed) {
    if (record.phase === 'waiting') {
      // Writing or a pending answer holds this back and lifts the remaining time to at least five
      // seconds, so the days do not start the instant she stops.
      if (!isTimeToGoOn(record, elapsed)) return
      return amend(record, { phase: 'rolling', day: IN_HOSPITAL.first, remaining: FIRST_PAGE_MS })
    }
    // Page 9 stays for 780 ms, pages 10 to 16 for 180 ms each, and page 17 for 900 ms: about 2.9
    // seconds in all before the code below runs.
    if (!turnsTo(IN_HOSPITAL, record, elapsed)) return
    // The discharge segment starts on this phase, and the scene and the lock end with it.
    record.phase = 'done'
    // The balance is set outright, not added to, so the sum is the same whatever stood there
    // before.
    phone.game.wallet = WALLET_ON_THE_17TH
    arriveAt('2045-09-17', IN_HOSPITAL.time, '上午')
    turnTo(at('home'))
  },
})

const inTheRoomsChat = pacedChat<DischargeRecord, DischargePhase, 'discharged' | 'answered'>({
  prefix: 'epilogue-023-discharge',
  chat: 'room408',
  scripts: DISCHARGE,
  fields: BY_PHASE,
  on: {
    // Her post and the mother's transfer hang on one event of the chat script, so neither comes
    // before the script has reached it.
    discharged() {
      postAs('linqing', [DISCHARGE_MOMENT])
      writeMothersTransfer()
    },
    // The choice arrives in a form that has to be turned into a number before the record can keep
    // it.
    answered: (record, choice) => amend(record, { choice: Number(choice) }),
  },
})

const atTheDesk = scene<DischargeRecord, DischargePhase, 'decided'>({
  id: 'hospital-discharge-cg',
  steps: AT_THE_DESK,
  fields: BY_PHASE,
  on: {
    // Opens the mall, whose page and tile both look at this flag, and brings her to the home
    // screen where the tile now shows.
    decided() {
      hospitalPhone().shoppingMallUnlocked = true
      turnTo(at('home'))
    },
  },
})

export const discharge = segment(onThePhone('epilogueDischarge'), {
  ...ON_THIS_PHONE,
  starts: () => hospitalPhone().epilogueCalendar?.phase === 'done',
  defaults: { phase: 'waiting', remaining: 0, index: 0 },
  begin: (record) => inTheRoomsChat.start(record, 'waiting'),
  over: ({ phase }) => phase === 'done',
  plays: [inTheRoomsChat, atTheDesk],
  // A record still waiting at index 0 means that no line has come yet, so there is nothing to
  // announce. After that the notice lasts only as long as the room's chat is unread.
  notice({ phase, index }) {
    const hasWritten = phase !== 'waiting' || index > 0
    if (!hasWritten || !contactOf('room408')?.unread) return
    return chatNotice('room408', { id: 'discharge', time: '11:08', text: `林晴：${OUT_OF_HOSPITAL}` })
  },
})
