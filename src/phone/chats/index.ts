/** 讯息, the messenger: its chats, its address book and its moments. */
import { AddressBook } from '../contacts/address-book'
import { AddPhoto, MomentComposer, MomentsFeed, UnderTheDraft } from '../moments/feed'
import { setUpProfiles } from '../moments/profile'
import { addPages } from '../navigation'
import { at } from '../routes'
import { ChatList } from './chat-list'
import { ChatPage } from './chat-page'
import { setUpMessages } from './message'
import { contactOf, totalUnread } from './records'
import { setUpSkins } from './skin'
import { TabBar } from './tab-bar'
import './messenger.css'
import './skin.css'

/**
 * Spread into each page that keeps the tab bar in view. The chat page below takes `skinned` alone
 * and has no `Bar`, so the three tabs don't stand under an open chat.
 */
const WITH_TABS = { Bar: TabBar, skinned: true } as const

export function setUpChats() {
  addPages({
    messages: { ...WITH_TABS, Page: ChatList, news: totalUnread },
    'message-contacts': { ...WITH_TABS, Page: AddressBook, parent: () => at('messages') },
    'message-moments': { ...WITH_TABS, Page: MomentsFeed, parent: () => at('messages') },
    'moment-compose': {
      ...WITH_TABS,
      Page: MomentComposer,
      parent: () => at('message-moments'),
      backLabel: '返回朋友圈',
    },
    chat: {
      Page: ChatPage,
      skinned: true,
      parent: () => at('messages'),
      backLabel: '返回聊天列表',
      // An id without a contact fails the first test, and a `directoryOnly` contact the second,
      // since he has no chat to show.
      exists: (chat) => contactOf(chat) !== undefined && !contactOf(chat)?.directoryOnly,
      // `announce` leaves `unread` alone while this chat is open, so the zero set here holds until
      // she leaves. `totalUnread` drops by the same amount.
      opened(chat) {
        const contact = contactOf(chat)
        if (contact) contact.unread = 0
      },
    },
  })
  // Until the kinds are registered, `mannerOf` finds none: bubbles would fall back to the
  // unreadable notice and previews to the bare text.
  setUpMessages()
  UnderTheDraft.fill(AddPhoto)
  setUpProfiles()
  setUpSkins()
}
