/** The present is on its way; 林晴 thanks her for it, and two days later asks her out. */
import { turnTo } from '../../../phone/navigation'
import { at } from '../../../phone/routes'
import { pacedChat } from '../../../story/chat/paced-chat'
import { BY_PHASE } from '../../../story/cursor'
import { amend, segment } from '../../../story/segment'
import { hospitalPhone, onThePhone } from '../record'
import {
  type GiftPhase,
  type GiftThanksRecord,
  type InviteNode,
  type ShoppingInviteRecord,
  shoppingScript,
  THANKS,
} from './chats.script'
import { daysPassing, isTimeToGoOn, type Span, turnsTo } from './desk-calendar'
import { arriveAt, BY_NODE, ON_THIS_PHONE } from './records'

const FIRST_PAGE_MS = 700

/**
 * A phase with an entry here is one in which days go by. The lock, the scene and the beat below
 * all ask this table, so a further span would need no other change in them. The second span begins
 * on the day the first ends.
 */
const SPANS: Partial<Record<GiftPhase, Span>> = {
  calendar20: { first: 17, last: 20, time: '18:21' },
  calendar22: { first: 20, last: 22, time: '16:27' },
}

/**
 * Phase, day and time are set together, so the first page is never drawn with the day of the
 * previous span. From 17 to 20 the pages take 700, 180, 180 and 900 ms, nearly two seconds.
 */
function turnTheCalendar(gift: GiftThanksRecord, phase: 'calendar20' | 'calendar22') {
  amend(gift, { phase, day: SPANS[phase]?.first, remaining: FIRST_PAGE_MS })
}

const thanks = pacedChat<GiftThanksRecord, GiftPhase, 'toldThePrice' | 'answered' | 'twoDaysPass'>({
  prefix: 'epilogue-023-gift',
  chat: 'linqing',
  scripts: THANKS,
  fields: { ...BY_PHASE, read: 'introViewed' },
  banner: { time: '18:21' },
  on: {
    toldThePrice: (gift, choice) => amend(gift, { costChoice: Number(choice) }),
    answered: (gift, choice) => amend(gift, { choice: Number(choice) }),
    // The chat hands over to the calendar here, and the beat of the segment picks it up again when
    // the 22nd has been seen.
    twoDaysPass: (gift) => turnTheCalendar(gift, 'calendar22'),
  },
})

/** Its record is made by the payment in the mall. */
export const gift = segment(onThePhone('epilogueGift'), {
  ...ON_THIS_PHONE,
  over: ({ phase }) => phase === 'done',
  plays: [thanks],
  locked: ({ phase }) => phase in SPANS,
  scene({ phase, day }) {
    const span = SPANS[phase]
    return span && daysPassing(span, day)
  },
  beat(record, elapsed) {
    // After paying she keeps the phone until the wait runs out, and writing or a pending answer
    // prolongs it.
    if (record.phase === 'paid-wait' && isTimeToGoOn(record, elapsed)) return turnTheCalendar(record, 'calendar20')
    const span = SPANS[record.phase]
    if (!span || !turnsTo(span, record, elapsed)) return
    // The clock moves before the chat starts, so the chat begins on the new day: for the first
    // span, 2045-09-20 at 18:21.
    arriveAt(`2045-09-${span.last}`, span.time, '下午')
    turnTo(at('home'))
    // The phase still names the span that has just ended, and so tells which part follows. After
    // the 20th come the thanks; after the 22nd the chat goes to done, the phase that the
    // invitation waits for.
    thanks.start(record, record.phase === 'calendar20' ? 'thanks' : 'done')
  },
})

const inviting = pacedChat<ShoppingInviteRecord, InviteNode | 'done'>({
  prefix: 'epilogue-023-shopping',
  names: { answer: (node) => `epilogue-023-shopping-reply-${node}` },
  chat: 'linqing',
  scripts: shoppingScript,
  usually: { announces: true },
  fields: BY_NODE,
  banner: { time: '16:28' },
})

export const invitation = segment(onThePhone('epilogueShopping'), {
  ...ON_THIS_PHONE,
  over: ({ phase }) => phase === 'done',
  plays: [inviting],
  beat(record) {
    // Both conditions are needed: the record may lie waiting while the gift is still on its way,
    // and once the invitation has left that phase the beat must not start it again.
    if (record.phase === 'waiting' && hospitalPhone().epilogueGift?.phase === 'done')
      inviting.start(record, 'invite', 0)
  },
})
