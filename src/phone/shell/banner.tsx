/** The notice at the top of the screen. Once she has had time to read it, it draws itself into the status bar. */
import { useLayoutEffect, useState } from 'preact/hooks'
import { now } from '../../runtime/clock'
import { cleanChatText } from '../chats/records'
import { BY_THE_CLOCK, director, type Notice } from '../director'
import { isHeld, open } from '../navigation'
import { Avatar } from '../pieces/avatar'
import { Touch } from '../pieces/button'
import { classes } from '../pieces/classes'
import { useDeadline } from '../pieces/hooks'
import { Tile } from '../pieces/tile'
import { persist, phone } from '../session'
import './banner.css'

/** What a classmate writes has no full stops, here as in the chat. */
const wordsOf = ({ kind, cold, text }: Notice) =>
  !cold && ['message', 'friend', 'group'].includes(kind) ? cleanChatText(text) : text

const captionOf = ({ cold, avatar, source = cold && !avatar ? '校园通知' : '讯息', time = '现在' }: Notice) =>
  `${source} · ${time === BY_THE_CLOCK ? phone.system.time : time}`

const READING_MS = { least: 2500, character: 100, most: 6000 }

const timeToRead = (text: string) => Math.min(READING_MS.least + READING_MS.character * text.length, READING_MS.most)

export function Banner({ notice, overScene }: { notice: Notice; overScene: boolean }) {
  const { cold, avatar, icon = 'chat', title, target, closeLabel = '关闭消息通知' } = notice
  const [readAt] = useState(() => now() + timeToRead(notice.text))
  const isRead = useDeadline(readAt)
  // While the story holds her it is the only thing that answers, so it glows, and stays in sight.
  const isOnlyWay = isHeld() && (notice.insists || !overScene)
  const tucked = isRead && !isOnlyWay
  useLayoutEffect(() => {
    if (isRead && notice.passes) close()
  }, [isRead])

  function follow() {
    if (notice.tap) notice.tap()
    else if (target) open(target)
    persist()
  }

  function close() {
    notice.clear?.()
    persist()
  }

  return (
    <aside
      class={classes('banner', cold && 'cold', tucked && 'tucked', overScene && 'over-scene', isOnlyWay && 'only-way')}
    >
      <button type="button" onClick={follow}>
        {avatar ? <Avatar id={avatar} /> : <Tile icon={icon} tone="jade" />}
        <span>
          <small>{captionOf(notice)}</small>
          <strong>{title}</strong>
          <span class="words">{wordsOf(notice)}</span>
        </span>
      </button>
      {!notice.insists && !director.locked() && <Touch label={closeLabel} icon="close" onClick={close} />}
    </aside>
  )
}
