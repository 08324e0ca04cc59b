/** How fast lines come: the slider, and the hint that leads to it when the help group first runs ahead of her. */
import { useLayoutEffect, useRef } from 'preact/hooks'
import { HG_ID } from '../../cast/chats'
import { browsing } from '../browsing'
import type { MessageRecord } from '../chats/records'
import { isOpen, openFromHere } from '../navigation'
import { MESSAGE_INTERVAL, messageIntervalSeconds, setMessageInterval } from '../preferences'
import { at } from '../routes'
import { redraw } from '../session'
import { Slider } from './controls'

/**
 * Carries the wish from the hint in the chat to the slider on the settings page.
 */
const slider = browsing(() => ({ sought: false }))

export function PaceHint({ message: { hgWho, text } }: { message: MessageRecord }) {
  // The hint belongs to a single line of the help group, and shows only while that chat is open.
  if (hgWho !== 'shen' || text !== '目前看来是这样' || !isOpen('chat', HG_ID)) return null
  function seek() {
    openFromHere(at('settings'))
    // Set only if the settings did open. Otherwise the wish would linger and pull the focus on
    // some later visit.
    slider().sought = isOpen('settings')
  }
  return (
    <li class="event hint">
      <button type="button" onClick={seek}>
        消息发送得太快了？（点击这里调节速度）
      </button>
    </li>
  )
}

export function MessageInterval() {
  const input = useRef<HTMLInputElement>(null)
  useLayoutEffect(() => {
    if (!slider().sought) return
    // Used up at once, so the next visit to the settings starts without a jump.
    slider().sought = false
    input.current?.scrollIntoView({ block: 'center' })
    // Focusing would scroll too, and could undo the centring just done.
    input.current?.focus({ preventScroll: true })
  }, [])

  // The interval is stored by setMessageInterval and is no part of the game, so a redraw is enough
  // and no save is needed.
  function move(seconds: number) {
    setMessageInterval(seconds)
    redraw()
  }

  return (
    <Slider
      icon="chat"
      label="消息发送间隔"
      range={{ min: MESSAGE_INTERVAL.least, max: MESSAGE_INTERVAL.most, step: 0.1 }}
      value={messageIntervalSeconds}
      reading={`${messageIntervalSeconds.toFixed(1)}s`}
      onMove={move}
      input={input}
    />
  )
}
