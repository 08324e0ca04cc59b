/** What she can read on the first afternoon, besides the log of her door. */
import { Findings } from '../../dorm/free-action/pages'
import type { MessageRecord } from '../../phone/chats/records'
import { Faceless } from '../../phone/pieces/avatar'
import { useDeadline } from '../../phone/pieces/hooks'
import { Panel, Row } from '../../phone/pieces/panel'
import { Picture } from '../../phone/pieces/picture'
import { state } from '../../phone/session'
import { Roster } from './roster'

declare module '../../phone/chats/kinds' {
  interface MessageKinds {
    'forum-shot': true
  }
}

export const ForumShot = ({ src }: MessageRecord) => (
  <figure class="screenshot">
    <Picture
      src={src}
      title="论坛截图"
      alt="论坛截图：也许想法天真表示住在318，并留下讯息号celine07"
      width={650}
      height={820}
    />
    <figcaption>论坛截图</figcaption>
  </figure>
)

export const MembersPage = () => (
  <Findings title="整理群成员楼层" hers>
    <div class="paper">
      <p>
        <Roster />
      </p>
    </div>
  </Findings>
)

/** The server refuses her, for a moment denies that there is anything to refuse, and thinks better of it. */
export function AuthorPage() {
  const since = state.story.freeAction?.run?.accountStartedAt ?? 0
  const [refuses, denies, recants] = [useDeadline(since + 2000), useDeadline(since + 3200), useDeadline(since + 3900)]
  return (
    <Findings title="发布者资料" unfinished={!recants}>
      <header class="subject">
        <Faceless />
      </header>
      <Panel>
        <Row value="无法查看">发布账号</Row>
        <Row value="无">所属院系</Row>
        <Row value="无">学号</Row>
        <Row value="无">注册时间</Row>
        <Row value="校园服务器">最近登录设备</Row>
      </Panel>
      <p class="remark" role="status">
        {denies && !recants ? '该账号不存在。' : refuses && '你没有权限查看该账号。'}
      </p>
    </Findings>
  )
}
