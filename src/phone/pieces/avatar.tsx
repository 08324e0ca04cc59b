/** Faces. A name always stands beside them, so they are silent to screen readers. */
import { playerAvatar, portraitOf, STRANGER } from '../../cast/portraits'
import { phone } from '../session'
import { classes } from './classes'
import './avatar.css'

interface Props {
  /** A person, an avatar, "me", or "group" for a collage of the members. */
  id: string
  members?: readonly string[]
  lit?: boolean
}

const kept = new Map<string, HTMLImageElement>()

/** The browser forgets a picture that no page shows, and the same few faces come back on every page. */
export function keptLoaded(src = ''): string {
  if (!kept.has(src)) kept.set(src, Object.assign(document.createElement('img'), { src }))
  return src
}

const pictureOf = (id: string) =>
  keptLoaded(id === 'me' ? playerAvatar(phone.profile?.avatar).src : (portraitOf(id) ?? portraitOf(STRANGER)))

export function Avatar({ id, members = [], lit }: Props) {
  if (id !== 'group') return <img class={classes('avatar', lit && 'lit')} src={pictureOf(id)} alt="" />
  return (
    <span class={classes('avatar group', lit && 'lit')}>
      {members.slice(0, 4).map((member) => (
        <img key={member} src={pictureOf(member)} alt="" />
      ))}
    </span>
  )
}

/** The account through which the school speaks. */
export const Faceless = () => <i class="avatar faceless" />

export const DepartedTag = () => <small class="left">已离校</small>
