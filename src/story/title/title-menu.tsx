/** The title menu: one window is still lit. */
import { useLayoutEffect, useRef } from 'preact/hooks'
import type { Cover } from '../../phone/director'
import { Button } from '../../phone/pieces/button'
import { Front } from '../../phone/pieces/front'
import { continueGame } from '../run'
import { startOver } from './creation'
import { askedToChooseAgain, pageBeforeTheMenu } from './outside'
import './title.css'

const GHOSTS = ['发送失败', '无法连接校外网络', '当前存活人数：——', '你已被加入群聊', 'ERROR：用户不存在']

const furtherEntries: { label: string; open(): void }[] = []

export function addMenuEntry(label: string, open: () => void) {
  furtherEntries.push({ label, open })
}

export const outsideTheStory = (): Cover =>
  pageBeforeTheMenu() ?? { key: 'game-menu', manner: 'cut', view: <TitleMenu /> }

/** The entry with which she has gone to a page before the menu. */
let entryLeft = -1

/** The keyboard goes on from there when she comes back. */
function useEntryLeft() {
  const menu = useRef<HTMLElement>(null)
  useLayoutEffect(() => {
    const entries = [...(menu.current?.querySelectorAll('button') ?? [])]
    entries[entryLeft]?.focus({ preventScroll: true })
    return () => {
      entryLeft = entries.findIndex((entry) => entry.matches(':focus'))
    }
  }, [])
  return menu
}

const TitleMenu = () => (
  <section class="menu">
    <Front there={1} light="night" />
    <div class="ghosts" aria-hidden="true">
      <i />
      {GHOSTS.map((words) => (
        <p key={words}>{words}</p>
      ))}
    </div>
    <header>
      <small>QUILLMERE</small>
      <h1>
        Quillmere<span>模拟器</span>
      </h1>
      <p class="fiction">（本游戏剧情纯属虚构，如有雷同，纯属巧合）</p>
    </header>
    <p class="advice">{'建议开启声音并搭配推荐歌单游玩\n以获得更完整的沉浸体验'}</p>
    <nav ref={useEntryLeft()}>
      <Button onClick={startOver}>开始新游戏</Button>
      <Button quiet onClick={askedToChooseAgain.tell}>
        再一次抉择
      </Button>
      <Button quiet onClick={continueGame}>
        继续上次游戏
      </Button>
      {furtherEntries.map(({ label, open }) => (
        <Button key={label} quiet onClick={open}>
          {label}
        </Button>
      ))}
    </nav>
  </section>
)
