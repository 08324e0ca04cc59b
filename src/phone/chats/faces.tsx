/** The faces in the messenger that answer a tap. */

import { director } from '../director'
import { showProfile } from '../moments/profile'
import { Avatar } from '../pieces/avatar'
import { Touch } from '../pieces/button'
import { editProfile } from '../settings/profile-sheet'

export const MyFace = () => (
  <Touch label="修改我的头像" disabled={director.locked()} onClick={editProfile}>
    <Avatar id="me" />
  </Touch>
)

/** 林晴 is the one whose profile can be opened. */
export const Face = ({ id, members }: { id: string; members?: string[] }) =>
  id === 'linqing' ? (
    <Touch label="查看林晴个人资料" onClick={showProfile}>
      <Avatar id={id} />
    </Touch>
  ) : (
    <Avatar id={id} members={members} />
  )
