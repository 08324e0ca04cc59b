/** An app on the home screen or in the dock. Its window is lit when somebody waits inside. */
import { useLayoutEffect, useRef } from 'preact/hooks'
import { isLocked } from '../apps'
import { skin } from '../chats/skin'
import type { AppEntry } from '../device'
import { director } from '../director'
import { isHeld, isOpen, leadsOn, openApp, pageOf } from '../navigation'
import { classes } from '../pieces/classes'
import { showTheTop } from '../pieces/place'
import { Tile } from '../pieces/tile'
import { at } from '../routes'

export function AppButton({ app }: { app: AppEntry }) {
  const sealed = director.sealed(app.id) ? '已锁定' : app.closed?.()
  const news = sealed || isOutOfReach(app) ? undefined : newsOf(app)
  const page = pageBehind(app)
  const remark = sealed ?? (typeof news === 'number' ? `${news}条未读` : news)
  const button = useRef<HTMLButtonElement>(null)
  const isHerWay = news !== undefined && leadsOn(at(page))
  // On a low phone it may lie further down, and she would not look for it. The page first finds its old place.
  useLayoutEffect(() => {
    if (isHerWay) queueMicrotask(() => button.current?.scrollIntoView({ block: 'nearest' }))
  }, [isHerWay])
  return (
    <button
      type="button"
      class={classes('app', (sealed || isLocked(app) || app.disabled?.()) && 'locked', app.moving?.() && 'moving')}
      disabled={app.disabled?.()}
      aria-label={remark ? `${app.name}，${remark}` : app.name}
      onClick={() => (isOpen(page) ? showTheTop() : openApp(page))}
      ref={button}
    >
      {app.name}
      <Tile
        icon={app.id === 'messages' && skin() === 'paid' ? 'sweetChat' : app.icon}
        tone={app.tone}
        lit={news !== undefined}
      >
        {typeof news === 'number' && <b class="badge">{news}</b>}
        {typeof news === 'string' && <b class="badge dot" />}
        {sealed && <img class="seal" src="assets/ui-lock.svg" alt="" />}
      </Tile>
    </button>
  )
}

const pageBehind = (app: AppEntry) => app.opens?.() ?? app.id

/** A window that would not open to her is not lit. */
const isOutOfReach = (app: AppEntry) => isHeld() && !pageOf(pageBehind(app))?.reachableWhileHeld

const newsOf = (app: AppEntry) =>
  app.news?.() || pageOf(app.id)?.news?.() || (leadsOn(at(pageBehind(app))) ? '有新内容' : undefined)
