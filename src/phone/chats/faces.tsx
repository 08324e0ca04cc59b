/** The faces in the messenger that answer a tap. */
import { profileBehind } from '../contacts/directory'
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

/** Takes the id of a person or of an avatar. The face of a friend opens a profile. */
export function Face({ id }: { id: string }) {
  const profile = profileBehind(id)
  if (!profile) return <Avatar id={id} />
  return (
    <Touch label={`查看${profile.name}个人资料`} disabled={director.locked()} onClick={() => showProfile(profile.key)}>
      <Avatar id={id} />
    </Touch>
  )
}
