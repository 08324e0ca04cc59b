/** A person's card. Only for friends does it show the handle. */
import type { ContactProfile } from '../moments/records'
import { Avatar } from '../pieces/avatar'
import { Icon } from '../pieces/icon'
import { isFriend } from './directory'
import { Handle } from './handle'
import './contact-card.css'

/**
 * Friendship decides three things together: the tag, the handle or a lock in its place, and the
 * footnote about copying. The signature is shown to anyone, if there is one.
 */
export function ContactCard({ profile }: { profile: ContactProfile }) {
  const { avatar, name, handle, signature } = profile
  // For someone who is no friend, `Handle` isn't drawn at all, so the number is neither in the
  // text nor in a label. The footnote hangs on the same test, since without the handle there is
  // nothing to press.
  const friend = isFriend(profile)
  return (
    <article class="panel contact-card">
      <header>
        <Avatar id={avatar} />
        <div>
          <small>讯息 · 个人资料</small>
          <h2>{name}</h2>
          <span class="tag">{friend ? '已添加的朋友' : '个人名片'}</span>
        </div>
      </header>
      <p class="row">
        <b>讯息号</b>
        {friend ? (
          <Handle handle={handle} label={`讯息号 ${handle}，长按复制`} />
        ) : (
          <span class="value">
            <Icon name="lock" />
            成为好友后可查看
          </span>
        )}
      </p>
      {signature && (
        <p class="row">
          <b>个性签名</b>
          <span class="value">{signature}</span>
        </p>
      )}
      {friend && <p class="footnote">长按讯息号即可复制</p>}
    </article>
  )
}
