/** 妈妈's chat: the money that came on the 10th, and whatever is missing when the day can't go on without it. */
import { PEOPLE } from '../../../cast/people'
import { append, contactOf, lastMessage, type MessageRecord, messagesOf, receive } from '../../../phone/chats/records'
import { balance, changeBalance } from '../../../phone/money'
import { playerName } from '../../../phone/owner'
import { phone } from '../../../phone/session'
import { chatNotice } from '../../../story/chat/chat-notice'
import { writeLine } from '../../../story/chat/lines'
import { rule } from '../../../story/segment'
import { hospitalPhone } from '../record'
import { ON_THIS_PHONE } from './records'

const CHAT = 'epilogue-mother'
const FROM_MOTHER = { sender: PEOPLE[CHAT].avatar, name: PEOPLE[CHAT].name }
const RECEIVED = { type: 'transfer', text: '已收款', received: true } as const

export function writeMothersTransfer() {
  const mine = { sender: 'me', name: playerName() }
  const [transfer, thanks] = [{ ...RECEIVED, amount: 5200 }, '够了够了，谢谢妈妈']
  const rows: Omit<MessageRecord, 'time'>[] = [
    { id: 'epilogue-mother-transfer', ...FROM_MOTHER, ...transfer },
    { id: 'epilogue-mother-care', ...FROM_MOTHER, type: 'text', text: '不够再跟妈妈说，别省着' },
    { id: 'epilogue-mother-receipt', ...mine, ...transfer },
    { id: 'epilogue-mother-thanks', ...mine, type: 'text', text: thanks },
  ]
  for (const row of rows) append(CHAT, { ...row, gameDate: '2045-09-10', time: '11:23', status: 'read' })
  Object.assign(contactOf(CHAT) ?? {}, { preview: thanks, time: '11:23' })
}

/** Afterwards the wallet holds at least the price, in hundredths. */
export function askMotherFor(price: number) {
  const missing = price - balance()
  if (missing <= 0) return
  sendMoney(missing, hospitalPhone().epilogueMall ? '又给你转了点，出去玩别省着' : '差的给你补上了，不够就说')
}

function sendMoney(amount: number, text: string) {
  const id = `epilogue-mother-help-${messagesOf(CHAT).length}`
  changeBalance(amount)
  receive(CHAT, { id, ...FROM_MOTHER, ...RECEIVED, amount: amount / 100, time: phone.system.time })
  writeLine(CHAT, { id: `${id}-line`, who: CHAT, text })
}

/** She has heard of the dinner, and does not want it to be paid by somebody else's daughter. */
export const payForTheDinner = () => sendMoney(200_00, '下次换你请人家，别省着')

export function payWithHelp(price: number) {
  askMotherFor(price)
  changeBalance(-price)
}

/** Once she is out of the taxi no banner can be followed, so it stands only beside the receipt that it explains. */
function isWorthABanner(): boolean {
  const { taxi, epilogueMall } = hospitalPhone()
  return taxi?.phase !== 'arrived' || epilogueMall?.receipts[epilogueMall.node] !== undefined
}

export const mothersHelp = rule({
  ...ON_THIS_PHONE,
  notice() {
    const id = contactOf(CHAT)?.unread && isWorthABanner() ? lastMessage(CHAT)?.id : undefined
    return id ? chatNotice(CHAT, { id, time: contactOf(CHAT)?.time }) : undefined
  },
})
