/** The two who ask to become her contacts today do it in the same way. */
import { addFriendRequest, type FriendRequest } from '../../dorm/friends'
import type { Notice } from '../../phone/director'
import { at } from '../../phone/routes'
import { BANNER } from './common'

const LABEL = '附言'

export function friendRequest(request: FriendRequest & { name: string; message: string }) {
  const { view, who, name, message, isPending } = request
  const page = at(view)
  const words = { title: `${name}请求添加你为好友`, text: `${LABEL}：${message}` }
  return {
    page,
    setUp: () => addFriendRequest({ ...request, messageLabel: LABEL, listedAsSigned: true }),
    notice: (): Notice | undefined =>
      isPending() ? { ...BANNER, id: view, kind: 'friend', avatar: who, ...words, target: page } : undefined,
  }
}
