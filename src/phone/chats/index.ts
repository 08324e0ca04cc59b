/** 讯息, the messenger. */
import { addPages } from '../navigation'
import { at } from '../routes'
import { ChatList } from './chat-list'
import { ChatPage } from './chat-page'
import { contactOf, totalUnread } from './records'

export function setUpChats() {
  addPages({
    messages: { Page: ChatList, news: totalUnread },
    chat: {
      Page: ChatPage,
      parent: () => at('messages'),
      backLabel: '返回聊天列表',
      exists: (chat) => contactOf(chat) !== undefined,
      opened(chat) {
        const contact = contactOf(chat)
        if (contact) contact.unread = 0
      },
    },
  })
}
