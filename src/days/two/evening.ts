/** From the afternoon's losses to 林晴's offer. Each step waits until she has read the one before. */
import { type ChatId, HG_ID } from '../../cast/chats'
import { hourCard, hourCardMs } from '../../dorm/cards'
import { removalNotice, sendAway } from '../../dorm/departures'
import { befriend } from '../../dorm/friends'
import { setPopulation } from '../../dorm/population'
import { isFood } from '../../dorm/supplies/catalogue'
import { contactOf } from '../../phone/chats/records'
import { BY_THE_CLOCK } from '../../phone/director'
import { isOpen, open, turnTo } from '../../phone/navigation'
import { openPrompt } from '../../phone/pieces/prompt'
import { messageSendDelay } from '../../phone/preferences'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { sheet } from '../../phone/sheets'
import { chatNotice } from '../../story/chat/chat-notice'
import { writeLine } from '../../story/chat/lines'
import { pacedChat } from '../../story/chat/paced-chat'
import { isReading } from '../../story/chat/reading'
import { runsOut } from '../../story/cursor'
import { scene } from '../../story/scene/scene'
import { amend, segment } from '../../story/segment'
import { inMs, reached, setClock } from '../../story/time'
import { SECOND_DAY } from './clearance.script'
import { A_BREAK, EVENING, type EveningRecord, lostFromTheGroup, REFLECTION, type Unread } from './evening.script'
import { AUTHORED } from './morning'

/**
 * The time for eating or looking around, announced to her as 20s in A_BREAK.
 */
const BREAK_MS = 20_000

/**
 * The shared settings are spread in first, so whatever is named below replaces them. Each cue
 * moves the evening from the chat into a phase that waits for her to read it, and keeps in result
 * which talk has ended.
 */
const chat = pacedChat({
  ...AUTHORED,
  chat: HG_ID,
  scripts: EVENING,
  on: {
    warned: (evening) => amend(evening, { phase: 'group-read', result: 'eveningGroupDone' }),
    asked: (evening) => amend(evening, { phase: 'help-read', result: 'eveningHelpDone' }),
    offered: (evening) => amend(evening, { phase: 'visit-wait', result: 'eveningLinDone' }),
  },
})

/**
 * The scene and the chat both run on the evening's record, so the step is counted in
 * reflectionIndex.
 */
const reflection = scene({
  id: 'day2-evening',
  steps: REFLECTION,
  fields: { step: 'reflectionIndex' },
  on: { 'tells-linqing': tellLinqing },
})

/**
 * What follows once she has read a chat. The type asks for an entry for every unread phase, and
 * isUnread goes by the same keys, so a new phase of this kind needs only its name and its step
 * here.
 */
const ONCE_READ: Record<Unread, (evening: EveningRecord) => void> = {
  // The first removal was written when the evening began. Opening the group only moves on to the
  // phase in which the rest follow one at a time.
  departures: (evening) => amend(evening, { phase: 'removal-read', groupOpened: true }),
  'removal-read': removeTheNext,
  'group-read'(evening) {
    setClock(A_BREAK.time)
    // The card's own length becomes the countdown, so the break begins when the card has stood its
    // time.
    amend(evening, { phase: 'transition', remaining: hourCardMs(A_BREAK.outlook) })
  },
  'help-read'(evening) {
    reflection.start(evening, 'reflection')
  },
  'visit-wait': (evening) => amend(evening, { phase: 'visit' }),
}

const isUnread = (phase: string): phase is Unread => phase in ONCE_READ

/**
 * No script has been started while the removals are told, and the warning names no chat of its
 * own. Both cases fall back to the help group.
 */
const chatOf = ({ script }: EveningRecord): ChatId => (script && EVENING[script]?.chat) ?? HG_ID

export const secondEvening = segment('dayTwoEvening', {
  starts: () => state.story.secondDayPickupCommonReady === true,
  defaults: {
    dayTwoVersion: 1,
    kind: 'evening',
    date: SECOND_DAY,
    phase: 'departures',
    index: 0,
    due: null,
    decisions: {},
    effects: {},
    jiangAlive: true,
    departuresApplied: true,
    departureNoticeVersion: 2,
    rosterVersion: 2,
    populationBalanceVersion: 1,
    population: 31,
    populationLoss: 16,
    removalIndex: 0,
    removed: [],
    remaining: 0,
  },
  // jiangAlive has to be set before the first removal, because it decides whether 戚悦 is on the
  // list. With 戚悦 cleared in the night three names are left, otherwise four.
  begin(evening) {
    // Without a result for the night, 江晓 counts as alive.
    evening.jiangAlive = state.story.secondNightResult?.target !== 'jiang'
    setClock('18:09')
    state.game.period = '晚上'
    setPopulation(evening.population)
    turnTo(at('home'))
    removeTheNext(evening)
  },
  over: ({ phase }) => phase === 'visit' || phase === 'done',
  plays: [chat, reflection],
  // Phases that belong to the chat or the reflection return early and are left to those two. For
  // the unread ones due is set anew on each beat until she is reading, so the full delay runs from
  // the moment she opens the chat. 'departures' alone does not wait for it.
  beat(evening, elapsed) {
    const { phase } = evening
    if (phase === 'transition' || phase === 'explore') return countDown(evening, elapsed)
    if (!isUnread(phase)) return
    // Lines that came while she was elsewhere are not snatched from her as she opens the chat.
    if (!isReading(chatOf(evening))) evening.due = inMs(messageSendDelay())
    else if (phase === 'departures' || reached(evening.due)) ONCE_READ[phase](evening)
  },
  scene: ({ phase }) => (phase === 'transition' ? hourCard(A_BREAK.time, A_BREAK.outlook) : undefined),
  // The card and the lock share one phase, so she cannot leave while the hour is shown.
  locked: ({ phase }) => phase === 'transition',
  awaits: (evening) => (isUnread(evening.phase) ? at('chat', chatOf(evening)) : undefined),
  notice(evening) {
    const [{ phase }, id] = [evening, chatOf(evening)]
    // During a talk she is called only when the chat has something unread. In the unread phases
    // she is called regardless, because the evening stands still until she has been there.
    const calls = phase === 'chat' || phase === 'choice' ? !!contactOf(id)?.unread : isUnread(phase)
    return calls ? chatNotice(id, { id: `day2-evening-${id}`, time: BY_THE_CLOCK, insists: true }) : undefined
  },
})

/**
 * Called once at the start and then again after each line she has read. With 江晓 alive it names
 * liangyin, linxia and xutang; at index 3 there is nobody left, and the warning about the floors
 * starts instead.
 */
function removeTheNext(evening: EveningRecord) {
  const who = lostFromTheGroup(evening)[evening.removalIndex]
  if (!who) return chat.start(evening, 'eveningFloorWarning', 0)
  const line = `day2-evening-removal-${who}`
  writeLine(HG_ID, { id: line, text: removalNotice(who) })
  sendAway(who, { cause: 'day2-evening', line })
  evening.removed.push(who)
  // The index is taken from the length of the list and not counted up separately, so the two
  // cannot drift apart. The new due gives her time before the next name.
  amend(evening, { removalIndex: evening.removed.length, due: inMs(messageSendDelay()) })
}

function countDown(evening: EveningRecord, elapsed: number) {
  // Neither the offer nor what she is eating or paying for takes any of her time.
  if (sheet || !runsOut(evening, elapsed)) return
  // From her backpack and the shop she is only called: she may have just one more thing to eat.
  if (!isOpen('health') && !isOpen('supply')) turnTo(at('home'))
  // One countdown serves both the card and the break. Which of the two has run out is told by the
  // phase, and beginTheBreak fills remaining again for the second.
  if (evening.phase === 'transition') beginTheBreak(evening)
  else askHerForHelp(evening)
}

/**
 * The prompt opens on top of a break that has already begun. The twenty seconds still do not run
 * while it is open, since countDown stops for a sheet.
 */
function beginTheBreak(evening: EveningRecord) {
  amend(evening, { phase: 'explore', exploreStarted: true, remaining: BREAK_MS })
  openPrompt({
    title: `时间来到${A_BREAK.time}`,
    lines: [A_BREAK.outlook],
    lit: ['查看背包并进食', () => open(at('health'))],
    quiet: ['自由探索'],
  })
}

function askHerForHelp(evening: EveningRecord) {
  evening.helpStarted = true
  setClock('18:57')
  // With 江晓 gone it is 周茉 who writes, and she may not be a contact yet. The friendship is made
  // before her first line is started.
  if (!evening.jiangAlive) befriend('zhoumo')
  chat.start(evening, evening.jiangAlive ? 'eveningJiangHelp' : 'eveningZhouHelp', 0)
}

function tellLinqing(evening: EveningRecord) {
  // Only food with something left of it counts, so water or an empty entry does not lead to the
  // script in which she has something to share.
  const hasFood = state.game.inventory.some((item) => item.quantity > 0 && isFood(item))
  // The result is kept in the record before the chat starts, so what she eats afterwards does not
  // change which conversation she was given.
  amend(evening, { hasFood, toldLin: true })
  turnTo(at('chat', 'linqing'))
  chat.start(evening, hasFood ? 'eveningLinFood' : 'eveningLinEmpty', 0)
}
