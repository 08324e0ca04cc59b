/** The page that the route names, or what stands in for it. */
import { useLayoutEffect } from 'preact/hooks'
import { appOf, isLocked } from '../apps'
import type { AppEntry } from '../device'
import { director } from '../director'
import { home, isHeld, isOpen, pageOf, route, turnTo } from '../navigation'
import { Button } from '../pieces/button'
import { Contained } from '../pieces/contained'
import { Empty, Page } from '../pieces/page'
import { Tile } from '../pieces/tile'
import { at } from '../routes'
import { comeBack } from './coming-back'

export function OpenPage() {
  useLayoutEffect(comeBack, [])
  return (
    <Contained name="the page" instead={isHeld() && director.wayOut()} failed={leaveThePage}>
      <NamedPage />
    </Contained>
  )
}

/** The route is saved: a page that can't be drawn would otherwise greet her, blank, every time that she continues. */
function leaveThePage() {
  if (!isHeld() && !isOpen('home')) turnTo(at('home'))
}

function NamedPage() {
  const { view, active } = route()
  const app = appOf(view)
  const entry = pageOf(view)
  if (app && isLocked(app)) return <NotInstalled app={app} />
  const standIn = director.standIn(route())
  if (standIn) return <>{standIn}</>
  if (entry) return <entry.Page active={active} />
  return app ? <WithoutContent app={app} /> : null
}

const NotInstalled = ({ app }: { app: AppEntry }) => (
  <Page title={app.name}>
    <Empty>
      <Tile icon="lock" />
      <h2>尚未安装</h2>
      <p>当前终端没有此应用的访问权限。</p>
      <p>获得权限后，它将在此处开放。</p>
      <Button onClick={home}>返回桌面</Button>
    </Empty>
  </Page>
)

const WithoutContent = ({ app }: { app: AppEntry }) => (
  <Page title={app.name}>
    <Empty>
      <Tile icon={app.icon} tone={app.tone} />
      <h2>{app.name}</h2>
      <p>服务入口已就绪</p>
      <p>暂时没有可用内容</p>
      <Button onClick={home}>返回桌面</Button>
    </Empty>
  </Page>
)
