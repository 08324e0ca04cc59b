/**
 * The whole screen, from the bottom up: page, cover, banner, sheet, interlude, toast.
 * The keyboard meets the banner first.
 */
import type { ComponentChildren } from 'preact'
import { useLayoutEffect, useRef } from 'preact/hooks'
import { afterNextFrame, now } from '../../runtime/clock'
import { bubbleColour, skin } from '../chats/skin'
import { isDaylight } from '../dates'
import { type Cover, director } from '../director'
import { inkOn } from '../look/ink'
import { coverInSight, isHeld, pageOf, route } from '../navigation'
import { classes } from '../pieces/classes'
import { Contained } from '../pieces/contained'
import { useDeadline } from '../pieces/hooks'
import { device, phone, playing, state } from '../session'
import { closeSheet, type Sheet, sheet } from '../sheets'
import { slot } from '../slot'
import { Banner } from './banner'
import { Covers } from './covers'
import { Dock } from './dock'
import { useRestingFocus } from './focus'
import { OpenPage } from './open-page'
import { SheetLayer } from './sheet'
import { StatusBar } from './status-bar'
import { Toast } from './toast'
import './phone.css'

/** For what floats over the screen for a while, and leaves the page within her reach. */
export const OverTheScreen = slot()

/** It falls at once, and what follows it fades in as after any scene. */
const CURTAIN: Cover = { key: 'curtain', manner: 'cut', view: <div class="curtain" /> }

export function Phone() {
  const interlude = director.interlude()
  const cover = interlude?.opaque ? CURTAIN : coverInSight()
  const isInSight = playing && !interlude?.opaque
  const isUndisturbed = cover ? cover.undisturbed : pageOf(route().view)?.undisturbed
  const notice = isInSight && !isUndisturbed ? director.notice() : undefined
  const light = playing && isDaylight(phone.system.time) && !pageOf(route().view)?.dark ? 'day' : 'night'
  const page = `${device.id} ${route().view} ${route().active}`
  const frame = useRestingFocus(page)
  const screen = useStillWhileFadingIn(cover, isInSight && <Screen page={page} />)
  useSceneClosesSheet(playing ? cover : undefined)
  useLayoutEffect(() => afterNextFrame(loadTheSystemsFont), [])
  return (
    <div
      id="phone"
      class={classes('phone', playing && device.theme, !cover && inSecondSkin() && 'sms-shell')}
      data-light={light}
      style={herColours()}
      ref={frame}
      tabIndex={-1}
    >
      <div class="beneath" aria-hidden={(sheet ?? interlude) && 'true'}>
        <div class="beneath" role="status">
          {notice && (
            <Contained key={notice.id} name="the banner">
              <Banner notice={notice} overScene={!!cover && !cover.manner} />
            </Contained>
          )}
        </div>
        <div class={classes('beneath', cover && cover.manner !== 'glass' && 'covered')} aria-hidden={cover && 'true'}>
          {screen}
        </div>
        <Covers cover={cover} />
      </div>
      {sheet && (
        <Contained name="the sheet" failed={closeSheet}>
          <SheetLayer sheet={sheet} />
        </Contained>
      )}
      {playing && <OverTheScreen />}
      {interlude && (
        <Contained name="the interlude" instead={director.wayOut()}>
          {interlude.view}
        </Contained>
      )}
      <Toast />
    </div>
  )
}

const FADED_IN_MS = 1000

/** A scene takes her dock and her clock away. She would see them go, and the page jump, while it fades in over them. */
function useStillWhileFadingIn(cover: Cover | undefined, screen: ComponentChildren) {
  const still = useRef<{ key?: string; until: number; screen?: ComponentChildren }>({ until: 0 }).current
  if (still.key !== cover?.key) still.until = cover && !cover.manner ? now() + FADED_IN_MS : 0
  still.key = cover?.key
  if (useDeadline(still.until)) still.screen = screen
  return still.screen
}

/** A scene that begins closes whatever she had open. A sheet that comes together with it stays. */
function useSceneClosesSheet(scene: Cover | undefined) {
  const drawn = useRef<{ key?: string; sheet?: Sheet }>({})
  useLayoutEffect(() => {
    const before = drawn.current
    drawn.current = { key: scene?.key, sheet }
    if (scene && scene.key !== before.key && sheet === before.sheet) closeSheet()
  })
}

const inSecondSkin = () => skin() === 'paid' && pageOf(route().view)?.skinned

const herColours = () => ({
  '--accent': state.accent,
  '--on-accent': inkOn(state.accent),
  '--sms-mine': bubbleColour().colour,
})

function Screen({ page }: { page: string }) {
  const Bar = pageOf(route().view)?.Bar
  return (
    <div class={classes('beneath', inSecondSkin() && 'sms-shell')}>
      <Contained name="the status bar">{!isHeld() && <StatusBar />}</Contained>
      <main id="screen" class="screen">
        <OpenPage key={page} />
      </main>
      <Contained name="the way on">{director.wayOn()}</Contained>
      <Contained name="the dock">
        {!director.locked() && (Bar ? <Bar /> : device.dock.length > 0 && <Dock />)}
      </Contained>
    </div>
  )
}

/** The system never arrives: by the time it first speaks, its large font has to be there. The title menu has time for it. */
function loadTheSystemsFont() {
  // A character of each of its parts.
  document.fonts?.load('1em "Phone Song"', '今宿生规').catch(() => {})
}
