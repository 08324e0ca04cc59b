/** The second pickup follows her free hours whether or not she has ordered anything. */
import { Ascent } from '../../dorm/pickup/panels'
import { pickup } from '../../dorm/pickup/pickup'
import { failPickup, NEW_PICKUP } from '../../dorm/pickup/record'
import { ROOF_OPENS } from '../../dorm/supplies/parcels'
import { BY_THE_CLOCK, type Notice } from '../../phone/director'
import { turnTo } from '../../phone/navigation'
import { NotebookReminders } from '../../phone/notebook/notebook'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { chatNotice } from '../../story/chat/chat-notice'
import { pacedChat } from '../../story/chat/paced-chat'
import { amend, segment } from '../../story/segment'
import { setClock } from '../../story/time'
import { lastSummons } from '../zero/first-death'
import { comeHome, faceTheButtons, openTheDoor, pressTheButton } from './lift'
import { type LiftCue, THE_WAY_BACK } from './lift.script'
import { FloorReminder, NotebookInTheLift, Plates, WhichFloor, WhichRoom } from './lift-panels'
import { type SecondPickup, TO_THE_LIFT, WHERE_ARE_YOU } from './pickup.script'

/**
 * Binds the script's steps, panels and moves into one walk and couples it with a chat that shares
 * the walk's record. The segment begins once day two's free action is finished: it sets the clock,
 * then summons the walk. The cue 'slips-out' hands over to the chat at 'd2-solo-chat', and later
 * cues go to the handlers from the lift module. What the phone announces is read from the record's
 * phase, and two of those phases lead to a lost game.
 */
const LINQINGS_CHAT = at('chat', 'linqing')

const linqingAsks = pacedChat({
  prefix: 'day2-pickup',
  chat: 'linqing',
  scripts: WHERE_ARE_YOU,
  fields: { step: 'dialogueIndex', read: 'soloChatOpened' },
  placeholder: '等待中…',
  on: {
    'owns-up': (record) => amend(record, { soloReply: 'd2-solo-yes' }),
    // Both cues write the same field, so the record keeps a single answer, whichever option was
    // taken.
    lies: (record) => amend(record, { soloReply: 'd2-solo-lie' }),
  },
})

/**
 * The two step tables are spread into one, so their keys must not clash: a step in THE_WAY_BACK
 * would replace one of the same name in TO_THE_LIFT.
 */
export const secondWalk = pickup<SecondPickup, 'slips-out' | LiftCue>({
  id: 'day2-pickup',
  steps: { ...TO_THE_LIFT, ...THE_WAY_BACK },
  setsOutAt: 'd2-rule',
  returnsAt: 'd2-return',
  panels: {
    'd2-solo-elevator': Ascent,
    'd2-floor': WhichFloor,
    'd2-notebook': NotebookInTheLift,
    'd2-corridor': Plates,
    'd2-corridor-choice': Plates,
    'd2-room': WhichRoom,
  },
  moves: {
    'd2-solo-chat': { 'd2-open-chat': openLinqingsChat },
    'd2-floor': { floor: pressTheButton, 'd2-notebook': 'd2-notebook' },
    'd2-notebook': { 'd2-floor-back': 'd2-floor' },
    'd2-room': { room: openTheDoor },
  },
  on: {
    'slips-out': (record) => linqingAsks.start(record, 'd2-solo-chat', 0),
    'faces-the-buttons': faceTheButtons,
    'is-home': comeHome,
  },
})

export const dayTwoPickup = segment('dayTwoPickup', {
  setUp: () => NotebookReminders.fill(FloorReminder),
  // Comparing with true also covers the time before the free action has a record, when the
  // optional chain yields undefined.
  starts: () => state.game.day === 2 && state.story.dayTwoFreeAction?.finished === true,
  defaults: NEW_PICKUP,
  begin(record) {
    // The clock is moved first, so that anything the summons takes from it is already of the new
    // hour.
    setClock(ROOF_OPENS)
    secondWalk.summon(record)
  },
  over: ({ done }) => done,
  plays: [secondWalk, linqingAsks],
  notice: noticeOf,
})

/**
 * Unlike the moves that name a step, this one returns undefined and only turns the phone to the
 * chat.
 */
function openLinqingsChat(): undefined {
  turnTo(LINQINGS_CHAT)
}

/**
 * Any phase without a case yields undefined, and so no notice.
 */
function noticeOf(record: SecondPickup): Notice | undefined {
  switch (record.phase) {
    case 'd2-solo-chat': {
      // The tap goes through the walk's own move, so opening the chat from the notice and from the
      // step run the same code.
      const tap = () => secondWalk.act(record, 'd2-open-chat')
      return chatNotice('linqing', { id: 'day2-pickup-lin-notice', time: BY_THE_CLOCK, insists: true, tap })
    }
    case 'd2-solo-notice':
      return lastSummons(() => lose(record, 'dayTwoSoloElevatorDeath'))
    case 'd2-room-death':
      return lastSummons(() => lose(record, 'dayTwoWrongDormDeath'))
  }
}

/**
 * The ending's flag is set before the pickup is failed, so it is already in the story when
 * failPickup runs.
 */
function lose(record: SecondPickup, ending: 'dayTwoSoloElevatorDeath' | 'dayTwoWrongDormDeath') {
  state.story[ending] = true
  failPickup(record)
}
