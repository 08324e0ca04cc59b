/** The evening on which the rules take effect, from 陈妍's invitation to 林晴's warning. */
import { sendAway } from '../../dorm/departures'
import { addPictures } from '../../phone/chats/message'
import { hasDeparted } from '../../phone/departed'
import type { Notice } from '../../phone/director'
import { isOpen } from '../../phone/navigation'
import { at } from '../../phone/routes'
import { persist, state } from '../../phone/session'
import { pacedChat } from '../../story/chat/paced-chat'
import { isReading } from '../../story/chat/reading'
import { amend, segment } from '../../story/segment'
import { inMs, reached } from '../../story/time'
import { type DayZeroRecord, EVENING, INVITATION, SHELVES, WARNING } from './evening.script'
import { raiseWallNotice, setUpWallNotices, wallBanner } from './wall-notices'

/**
 * Counted from the moment the rules have been read.
 */
const INVITED_AFTER_MS = 3000
const ROOM_408 = at('chat', 'room408')

/** She has read the rules: in a moment 陈妍 writes. */
export function scheduleRulesDormNotice() {
  // An invitation already due keeps its moment, so a second call does not put it off. In any phase
  // but idle nothing is scheduled, though the game is still stored.
  const { zero } = state.story
  if (zero?.phase === 'idle') zero.due ??= inMs(INVITED_AFTER_MS)
  persist()
}

/** She has stayed in the room, and 林晴 has nothing left to say. */
export const hasBeenWarned = () => state.story.zero?.phase === 'finished'

/**
 * The scripts say when a cue falls, and these handlers say what it changes in the record. The two
 * wall notices go through raiseWallNotice, whereas the warning only sets the banner that notice()
 * turns into a message from 林晴.
 */
const chat = pacedChat({
  prefix: 'zero',
  chat: 'room408',
  scripts: EVENING,
  fields: { read: 'warningReadStarted' },
  on: {
    'goes-along': (zero) => amend(zero, { choice: 'accept', branch: 'supermarket' }),
    'stays-in': (zero) => amend(zero, { choice: 'refuse', branch: 'dormitory' }),
    'enters-the-shop': (zero) => amend(zero, { enteredCG: true }),
    'rules-take-effect': (zero) => raiseWallNotice(zero, 'effective'),
    'chenyan-departs': (zero) => raiseWallNotice(zero, 'departure'),
    'linqing-warns': (zero) => amend(zero, { banner: 'warning' }),
  },
})

/**
 * firstDeath is a segment over the same 'zero' record. This one leaves to it the 'campus' banner
 * and the phases minute, profile, departing and dead.
 */
export const evening = segment('zero', {
  setUp() {
    setUpWallNotices()
    addPictures(({ asset }) => (asset === 'shelves' ? { src: SHELVES.src } : undefined))
  },
  // The record is there without any condition, since scheduleRulesDormNotice does nothing unless
  // it finds one in idle.
  starts: () => true,
  defaults: {
    phase: 'idle',
    script: null,
    step: 0,
    due: null,
    banner: null,
    notices: [],
    invitationTriggered: false,
    nodeUnlocked: false,
    choice: null,
    branch: null,
    rulesActive: false,
    chenyanLeft: false,
    enteredCG: false,
    selected: [],
    suppliesDone: false,
    queueEntered: false,
    playerLeft: false,
  },
  plays: [chat],
  // The check of the phase keeps later due moments, which belong to other phases, from bringing
  // the invitation again.
  beat(zero) {
    if (zero.phase === 'idle' && reached(zero.due)) invite(zero)
  },
  settle(zero) {
    // So a game waits that was saved before 陈妍's invitation stood in the chat from the first.
    if (zero.phase === 'invited') chat.start(zero, 'invitation')
    // Derived from the phase each time and not to be set elsewhere: refuse has rows and gives
    // 'refuse', while choice has only options and cg has no entry, so both give null.
    zero.script = EVENING[zero.phase]?.rows ? zero.phase : null
    if (zero.phase === 'choice') zero.nodeUnlocked = true
    // Once she is in 林晴's chat the warning is before her, and its banner has nothing left to
    // announce.
    if (zero.banner === 'warning' && isOpen('chat', 'linqing')) zero.banner = null
    // The flag stays true for the rest of the game, so hasDeparted is what keeps 陈妍 from being
    // sent away again at each settling.
    if (zero.chenyanLeft && !hasDeparted('chenyue'))
      sendAway('chenyue', { cause: 'day0-rule', group: 'room408', line: 'zero-departure-chenyue' })
  },
  // Locked while the rows of her acceptance come, up to the cue that takes her into the shop.
  locked: ({ phase }) => phase === 'accept',
  // Holds for every phase with an entry in EVENING, the choice included. In idle, finished and the
  // phases outside it leaves the composer to others.
  composer: ({ phase }) => (phase in EVENING ? { placeholder: '等待消息…' } : undefined),
  notice,
})

/**
 * No banner is raised if she is already reading the room, where the rows will appear before her
 * eyes. Clearing due first keeps the moment just reached out of the script that starts next.
 */
function invite(zero: DayZeroRecord) {
  amend(zero, { due: null, invitationTriggered: true, banner: isReading('room408') ? null : 'invitation' })
  chat.start(zero, 'invitation')
}

/**
 * Gives nothing for 'campus', which firstDeath shows with a tap of its own, nor for 'minute' or
 * null. The id is made from the banner, as in 'zero-warning', so each kind has its own.
 */
function notice(zero: DayZeroRecord): Notice | undefined {
  const banner = { id: `zero-${zero.banner}`, clear: () => amend(zero, { banner: null }) }
  switch (zero.banner) {
    case 'invitation':
      return { ...banner, kind: 'group', title: '408宿舍（4）', text: `陈妍：${INVITATION}`, target: ROOM_408 }
    case 'warning':
      return {
        ...banner,
        kind: 'message',
        avatar: 'linqing',
        title: '林晴',
        text: WARNING,
        target: at('chat', 'linqing'),
      }
    case 'effective':
    case 'departure':
      return { ...wallBanner(zero, zero.banner), target: at('zero-notice', zero.banner) }
  }
}
