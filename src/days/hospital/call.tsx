/** Three seconds after she has first seen the home screen, her mother calls. Then a card names the ending. */
import type { Cover } from '../../phone/director'
import { isOpen, turnTo } from '../../phone/navigation'
import { at } from '../../phone/routes'
import { saveNow } from '../../phone/session'
import { captureStoryNode } from '../../story/checkpoints'
import { amend, segment } from '../../story/segment'
import { inMs, reached, setClock } from '../../story/time'
import { CALL_CHECKPOINTS } from './call.script'
import { EndingCard, Ringing, Talking } from './call-screens'
import { MOTHERS_NUMBER } from './people.script'
import { HOSPITAL_PHONE, hospitalEndingId, hospitalPhone, type MotherCall, onThePhone, WAKING } from './record'

const RINGS_AFTER_MS = 3000
export const HANGS_UP_AT = '09:38'

export const motherCall = segment(onThePhone('motherCall'), {
  on: HOSPITAL_PHONE,
  starts: () => true,
  defaults: { phase: 'waiting', line: 0, typed: 0, completed: false, noticePhase: 'waiting', endingConfirmed: false },
  over: ({ endingConfirmed }) => endingConfirmed,
  checkpoints: Object.values(CALL_CHECKPOINTS),
  checkpoint: ({ phase }) => (phase === 'incoming' ? CALL_CHECKPOINTS[hospitalEndingId()] : undefined),
  settle(call) {
    if (call.phase === 'waiting' && !call.dueAt && isOpen('home')) amend(call, { dueAt: inMs(RINGS_AFTER_MS) })
    if (call.noticePhase !== 'reunion' || hospitalPhone().reunionHope?.phase !== 'done') return
    amend(call, { noticePhase: 'prompt' })
  },
  beat(call) {
    if (call.phase !== 'waiting' || !reached(call.dueAt)) return
    amend(call, { phase: 'incoming', dueAt: undefined })
  },
  scene: coverOf,
  locked: (call) => coverOf(call) !== undefined,
})

function coverOf(call: MotherCall): Cover | undefined {
  if (call.phase === 'incoming') {
    return { key: 'mother-call', view: <Ringing onAnswer={() => answerMother(call)} /> }
  }
  if (call.phase === 'talking') return { key: 'mother-call', view: <Talking call={call} onEnd={() => hangUp(call)} /> }
  if (call.noticePhase !== 'prompt') return
  return { key: 'hospital-ending', manner: 'glass', view: <EndingCard onConfirm={() => confirmEnding(call)} /> }
}

/** However fast she answers, the ringing is stored as a checkpoint first. */
function answerMother(call: MotherCall) {
  captureStoryNode(CALL_CHECKPOINTS[hospitalEndingId()].id)
  amend(call, { phase: 'talking', line: 0, typed: 0 })
}

function hangUp(call: MotherCall) {
  if (call.completed) return
  const noticePhase = hospitalEndingId() === '021' ? 'reunion' : 'prompt'
  amend(call, { phase: 'done', completed: true, noticePhase })
  hospitalPhone().telephone.records.unshift({
    id: 'hospital-mother',
    name: '妈妈',
    number: MOTHERS_NUMBER,
    ...WAKING,
    duration: 300,
    direction: 'incoming',
  })
  setClock(HANGS_UP_AT)
  turnTo(at('home'))
}

function confirmEnding(call: MotherCall) {
  amend(call, { endingConfirmed: true, noticePhase: 'confirmed' })
  turnTo(at('home'))
  saveNow()
}
