/** 通讯录: her friends, also those who have left the school. */
import type { ContactRecord } from '../chats/records'
import { showProfile } from '../moments/profile'
import { openChat } from '../navigation'
import { Avatar } from '../pieces/avatar'
import { Touch } from '../pieces/button'
import { classes } from '../pieces/classes'
import { Caption } from '../pieces/page'
import { Panel } from '../pieces/panel'
import { friends, mayVisit, messageContactDeparted, profileOfContact } from './directory'
import { HandleSearch } from './search'
import './address-book.css'

/**
 * The number in the caption and the rows both come from `friends()` within one drawing, so they
 * agree. Rows are keyed by contact id, which has to be unique among them.
 */
export const AddressBook = () => (
  <section class="page messenger address-book">
    <header class="head">
      <Avatar id="me" />
      <h1>通讯录</h1>
    </header>
    <div class="scroll">
      <Caption note={`${friends().length} 位`}>我的好友</Caption>
      <Panel>
        {friends().map((contact) => (
          <Friend key={contact.id} contact={contact} />
        ))}
      </Panel>
      <HandleSearch />
    </div>
  </section>
)

/**
 * The row and the profile button stand side by side, as a button can't hold another. The row is
 * disabled for a `directoryOnly` contact, because the chat page's `exists` refuses him.
 */
function Friend({ contact }: { contact: ContactRecord }) {
  const { id, avatar, name, directoryOnly } = contact
  // May be missing. The friend then has a row with his name, but neither handle nor profile
  // button. `showProfile` takes the profile's own `key`, not the contact's id.
  const profile = profileOfContact(id)
  // Changes the look alone: the name is struck through and tagged, while the row still opens the
  // old chat.
  const departed = messageContactDeparted(contact)
  return (
    <div class={classes('friend', departed && 'departed')}>
      <button type="button" class="row" disabled={directoryOnly} onClick={() => openChat(id)}>
        <Avatar id={avatar} />
        <span>
          {departed ? <s title="已离校">{name}</s> : name}
          {departed && <span class="unseen">已离校</span>}
          {profile && <small>{profile.handle}</small>}
        </span>
      </button>
      {profile && mayVisit(profile) && (
        <Touch label={`查看${name}资料`} icon="user" onClick={() => showProfile(profile.key)} />
      )}
    </div>
  )
}
