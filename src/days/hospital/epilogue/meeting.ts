/** Three short scenes between the taxi and the mall. */
import { turnTo } from '../../../phone/navigation'
import { at } from '../../../phone/routes'
import type { Checkpoint } from '../../../story/checkpoints'
import { BY_PHASE } from '../../../story/cursor'
import { scene } from '../../../story/scene/scene'
import { segment } from '../../../story/segment'
import { hospitalPhone, hospitalPhoneIn, onThePhone } from '../record'
import { ARRIVAL, GREETING, MEETING } from './meeting.script'
import { outfitFor } from './presents'
import { BY_NODE, epilogueNode, ON_THIS_PHONE } from './records'

/** Who has given both outfits and comes back here gets to see the other one. */
export const ARRIVED: Checkpoint = {
  ...epilogueNode('arrival', '到达东川中心', at('home'), (copy) => {
    if (copy.taxi) copy.taxi.arrivalIndex = 0
    copy.epilogueOutfit = undefined
  }),
  loaded(game, left) {
    const record = hospitalPhoneIn(game)
    if (record) record.epilogueOutfit = outfitFor(record, hospitalPhoneIn(left)?.epilogueOutfit)
  },
}

export const arrival = scene({
  id: 'hospital-taxi-arrival-cg',
  steps: ARRIVAL,
  fields: { phase: 'arrivalScene', step: 'arrivalIndex', remaining: 'messageRemaining' },
})

export const meeting = segment(onThePhone('epilogueMeeting'), {
  ...ON_THIS_PHONE,
  starts: () => hospitalPhone().taxi?.arrivalScene === 'done',
  defaults: { phase: 'playing', index: 0 },
  begin() {
    hospitalPhone().epilogueOutfit ??= outfitFor(hospitalPhone())
    turnTo(at('home'))
  },
  over: ({ phase }) => phase === 'done',
  plays: [scene({ id: 'hospital-epilogue-meeting-cg', steps: MEETING, fields: BY_PHASE })],
})

export const greeting = segment(onThePhone('epilogueGreeting'), {
  ...ON_THIS_PHONE,
  starts: () => hospitalPhone().epilogueMeeting?.phase === 'done',
  defaults: { node: 'call', phase: 'choice', remaining: 0, index: 0, decisions: {} },
  over: ({ phase }) => phase === 'done',
  plays: [scene({ id: 'hospital-epilogue-greeting-cg', steps: GREETING, fields: BY_NODE, answersClick: true })],
})
