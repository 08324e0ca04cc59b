/** She has put the record of 07:38 before the help group, and argues it with what she has found out since noon. */
import { HG_ID } from '../../cast/chats'
import { addGroupSuspicion } from '../../dorm/suspicion'
import { changeTrust } from '../../dorm/trust'
import { messagesOf } from '../../phone/chats/records'
import { addMinutes } from '../../phone/dates'
import { turnTo } from '../../phone/navigation'
import { addNotebookClue } from '../../phone/notebook/clues'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { pacedChat } from '../../story/chat/paced-chat'
import { BY_SCRIPT } from '../../story/cursor'
import { amend, segment } from '../../story/segment'
import { setClock } from '../../story/time'
import { labelSuspect } from './free-action.script'
import { contradiction, type DebateResult, RECORD_SCRIPTS, SUSPECT_LABEL } from './record-debate.script'

const PREFIX = 'pickup-public'
const FIRST_MINUTE = '16:26'
const LINES_A_MINUTE = 3

/**
 * The record type demands an entry for each result, so 'quiet' is named although nothing follows
 * from it; the optional call in the cue skips it.
 */
const CONSEQUENCES: Record<DebateResult, (() => void) | undefined> = {
  quiet: undefined,
  distance() {
    changeTrust('others', -5)
    addGroupSuspicion('pickup-distance', { wen: 10 })
  },
  conflict() {
    changeTrust('others', 5)
    addGroupSuspicion('pickup-conflict', { wen: 70, zhao: -40 })
    labelSuspect('wen', SUSPECT_LABEL)
    // The clue is added to the list inside freeAction, so without that record there is nowhere to
    // put it. The suspicion and the label are applied all the same.
    if (state.story.freeAction) addNotebookClue(contradiction(state.story), state.story.freeAction.clues)
  },
}

/**
 * Counted from the messages in the chat and not from the row index, because the index starts again
 * with each script while the clock has to go on.
 */
const linesSoFar = () => messagesOf(HG_ID).filter(({ id, type }) => type === 'text' && id.startsWith(PREFIX)).length

const chat = pacedChat({
  prefix: PREFIX,
  names: { token: (script, row) => `record:${script}:${row}`, decision: (script, row) => `${script}:${row}` },
  chat: HG_ID,
  scripts: RECORD_SCRIPTS,
  usually: { clock: () => addMinutes(FIRST_MINUTE, Math.floor(linesSoFar() / LINES_A_MINUTE)) },
  fields: { ...BY_SCRIPT, telling: 'script' },
  placeholder: '等待消息…',
  on: {
    // The value comes from endsIn, which takes nothing but a DebateResult, and this is what the
    // cast relies on.
    ends(debate, value) {
      const result = value as DebateResult
      CONSEQUENCES[result]?.()
      amend(debate, { result, effectApplied: true })
      state.story.afternoonCommonReady = true
    },
  },
})

export const recordDebate = segment('pickupRecordDiscussion', {
  // The comparison with false is strict: as long as afternoonCommonReady is undefined the debate
  // does not start. The cue 'ends' later sets it to true.
  starts: () => state.story.afternoonPickup?.done === true && state.story.afternoonCommonReady === false,
  defaults: { phase: 'script', script: 'intro', index: 0, due: null, decisions: {}, date: '' },
  begin(debate) {
    debate.date = state.system.date
    setClock(FIRST_MINUTE)
    turnTo(at('chat', HG_ID))
  },
  over: ({ phase }) => phase === 'done',
  plays: [chat],
})
