/** A contact's profile and her moments. Both pages carry the chat from which they were opened, and lead back to it. */
import { browsing } from '../browsing'
import { addPages, open, route } from '../navigation'
import { Avatar } from '../pieces/avatar'
import { Page } from '../pieces/page'
import { Panel, Row } from '../pieces/panel'
import { at } from '../routes'
import { phone } from '../session'
import { openSheet, type Sheet, sheet } from '../sheets'
import { Moment } from './moment'
import { messageProfileData } from './records'
import './profile.css'

/** The list of members, when she has tapped the face there. */
const origin = browsing((): { members?: Sheet } => ({}))

export function showProfile() {
  const { view, active } = route()
  origin().members = sheet
  open(at('lin-profile', view === 'chat' ? active : 'linqing'))
}

export function setUpProfiles() {
  addPages({
    'lin-profile': {
      Page: Profile,
      parent: (chat) => at('chat', chat),
      backLabel: '返回聊天',
      resumesAt: 'parent',
      wentBack() {
        const { members } = origin()
        if (members) openSheet(members)
      },
    },
    'lin-moments': {
      Page: Moments,
      parent: (chat) => at('lin-profile', chat),
      get backLabel() {
        return `返回${messageProfileData().name}个人资料`
      },
      resumesAt: 'parent',
    },
  })
}

const Profile = ({ active: chat }: { active: string | null }) => (
  <Page title="个人资料">
    <Panel>
      <Owner signed="个性签名：" />
    </Panel>
    <Panel>
      <Row icon="photo" value="›" onClick={() => open(at('lin-moments', chat))}>
        朋友圈
      </Row>
    </Panel>
  </Page>
)

function Moments() {
  const { name, moments } = messageProfileData()
  return (
    <Page title={`${name}的朋友圈`}>
      <Owner />
      {moments
        .filter(({ condition }) => !condition || phone.game.flags[condition])
        .map((post) => (
          <Moment key={post.id} {...post} />
        ))}
    </Page>
  )
}

function Owner({ signed }: { signed?: string }) {
  const { avatar = 'linqing', name, signature } = messageProfileData()
  return (
    <header class="owner">
      <Avatar id={avatar} />
      <div>
        <h2>{name}</h2>
        <p>
          {signed}
          {signature}
        </p>
      </div>
    </header>
  )
}
