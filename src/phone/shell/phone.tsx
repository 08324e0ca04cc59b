/** The whole screen, from the bottom up: page, cover, banner, sheet, toast. */
import { useLayoutEffect, useRef } from 'preact/hooks'
import { afterNextFrame } from '../../runtime/clock'
import { bubbleColour, skin } from '../chats/skin'
import { isDaylight } from '../dates'
import { director } from '../director'
import { inkOn } from '../look/ink'
import { isHeld, isLookingAside, pageOf, route } from '../navigation'
import { classes } from '../pieces/classes'
import { device, phone, playing, state } from '../session'
import { sheet } from '../sheets'
import { slot } from '../slot'
import { toasted } from '../toast'
import { Banner } from './banner'
import { Covers } from './covers'
import { Dock } from './dock'
import { OpenPage } from './open-page'
import { SheetLayer } from './sheet'
import { StatusBar } from './status-bar'
import './phone.css'

/** For what passes over the screen for a moment and takes no taps. */
export const OverTheScreen = slot()

export function Phone() {
  const cover = isLookingAside() ? undefined : director.cover()
  const notice = playing ? director.notice() : undefined
  const light = playing && isDaylight(phone.system.time) && !pageOf(route().view)?.dark ? 'day' : 'night'
  const inSecondSkin = !cover && skin() === 'paid' && pageOf(route().view)?.skinned
  return (
    <div id="phone" class={classes('phone', inSecondSkin && 'sms-shell')} data-light={light} style={herColours()}>
      <div class="beneath" aria-hidden={sheet && 'true'}>
        <div class={classes('beneath', cover && cover.manner !== 'glass' && 'covered')} aria-hidden={cover && 'true'}>
          {playing && <Screen />}
        </div>
        <Covers cover={cover} />
        <div class="beneath" role="status">
          {notice && <Banner key={notice.id} notice={notice} />}
        </div>
      </div>
      {sheet && <SheetLayer sheet={sheet} />}
      {playing && <OverTheScreen />}
      <p class={classes('toast', toasted.shown && 'show')} role="status" aria-hidden={!toasted.shown}>
        {toasted.text}
      </p>
    </div>
  )
}

const herColours = () => ({
  '--accent': state.accent,
  '--on-accent': inkOn(state.accent),
  '--sms-mine': bubbleColour().colour,
})

function Screen() {
  const { view, active } = route()
  const page = `${device.id} ${view} ${active}`
  const Bar = pageOf(view)?.Bar
  const screen = useRef<HTMLElement>(null)
  // The button that led here is gone with its page; keyboard and screen reader go on from the top of the new one.
  useLayoutEffect(() => afterNextFrame(takeFocus), [page])
  useLayoutEffect(() => afterNextFrame(loadTheSystemsFont), [])
  function takeFocus() {
    const isTaken = sheet || director.cover() || screen.current?.contains(document.activeElement)
    if (!isTaken) screen.current?.focus({ preventScroll: true })
  }
  return (
    <>
      {!isHeld() && <StatusBar />}
      <main id="screen" class="screen" ref={screen} tabIndex={-1}>
        <OpenPage key={page} />
      </main>
      {!director.locked() && (Bar ? <Bar /> : device.dock.length > 0 && <Dock />)}
    </>
  )
}

/** The system never arrives: by the time it first speaks, its large font has to be there. */
function loadTheSystemsFont() {
  document.fonts?.load('1em "Phone Song"', '规').catch(() => {})
}
