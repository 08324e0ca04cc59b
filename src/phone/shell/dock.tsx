/** The apps that are always at hand. */
import { appOf } from '../apps'
import { home, isOpen } from '../navigation'
import { classes } from '../pieces/classes'
import { Tile } from '../pieces/tile'
import { device } from '../session'
import { AppButton } from './app-button'
import './dock.css'

export const Dock = () => (
  <nav id="dock" class={classes('dock', !isOpen('home') && 'slim')} aria-label="常用应用">
    {device.dock.map((id) => {
      const app = appOf(id)
      if (app) return <AppButton key={id} app={app} />
      return id === 'home' && isOpen('home') && <HomeButton key={id} />
    })}
  </nav>
)

const HomeButton = () => (
  <button type="button" class="app" aria-label="主页，返回手机桌面" onClick={home}>
    <Tile icon="home" />
    主页
  </button>
)
