/** A person's profile and moments. Both lead back to where they were opened. */
import { browsing } from '../browsing'
import { ContactCard } from '../contacts/contact-card'
import { mayVisit, profileOf } from '../contacts/directory'
import { addPages, open, type PageEntry, route } from '../navigation'
import { Avatar } from '../pieces/avatar'
import { Page } from '../pieces/page'
import { Panel, Row } from '../pieces/panel'
import { at } from '../routes'
import { phone } from '../session'
import { openSheet, type Sheet, sheet } from '../sheets'
import { Moment } from './moment'
import { momentsOf } from './posts'
import './profile.css'

/** The list of members, when she has tapped the face there. */
const origin = browsing((): { members?: Sheet } => ({}))

/** From any page but a chat and the address book, the way back leads to the chat with that person. */
export function showProfile(key: string) {
  const from = route()
  origin().members = sheet
  phone.story.profileOrigin = from.view === 'chat' || from.view === 'message-contacts' ? { ...from } : undefined
  open(at('contact-profile', key))
}

export function showMoments(key: string) {
  phone.story.momentsOrigin = { ...route() }
  open(at('contact-moments', key))
}

const cameFromTheAddressBook = () => phone.story.profileOrigin?.view === 'message-contacts'

const OF_A_PERSON = {
  skinned: true,
  resumesAt: 'parent',
  exists(key) {
    const profile = profileOf(key)
    return profile !== undefined && mayVisit(profile)
  },
} satisfies Partial<PageEntry>

export function setUpProfiles() {
  addPages({
    'contact-profile': {
      ...OF_A_PERSON,
      Page: Profile,
      parent: (key) => phone.story.profileOrigin ?? at('chat', profileOf(key)?.contact),
      get backLabel() {
        return cameFromTheAddressBook() ? '返回通讯录' : '返回聊天'
      },
      wentBack() {
        const { members } = origin()
        if (members) openSheet(members)
      },
    },
    'contact-moments': {
      ...OF_A_PERSON,
      Page: Moments,
      parent: (key) => (cameFromTheFeed() ? at('message-moments') : at('contact-profile', key)),
      get backLabel() {
        return cameFromTheFeed() ? '返回朋友圈栏目' : `返回${profileOf(route().active)?.name}个人资料`
      },
    },
  })
}

const cameFromTheFeed = () => phone.story.momentsOrigin?.view === 'message-moments'

function Profile({ active }: { active: string | null }) {
  const profile = profileOf(active)
  if (!profile) return null
  return (
    <Page title="个人资料">
      <ContactCard profile={profile} />
      {profile.privacy !== 'closed' && (
        <Panel>
          <Row icon="photo" value="›" onClick={() => showMoments(profile.key)}>
            朋友圈
          </Row>
        </Panel>
      )}
    </Page>
  )
}

function Moments({ active }: { active: string | null }) {
  const profile = profileOf(active)
  if (!profile) return null
  const { avatar, name, signature } = profile
  return (
    <Page title={`${name}的朋友圈`} class="messenger">
      <header class="owner">
        <Avatar id={avatar} />
        <div>
          <h2>{name}</h2>
          {signature && <p>{signature}</p>}
        </div>
      </header>
      {momentsOf(profile).map((post, index) => (
        <article key={index} class="entry">
          <Moment {...post} />
        </article>
      ))}
    </Page>
  )
}
