/** A scene hides every way back. Should it ever hang, this small button still leads to the title menu. */
import type { Cover } from '../../phone/director'
import { Button, Touch } from '../../phone/pieces/button'
import { playing } from '../../phone/session'
import { closeSheet, openSheet } from '../../phone/sheets'
import { abandonGame } from '../run'
import { showTitleMenu } from '../title/outside'

export const WayOut = () => (
  <div class="way-out">
    <Touch label="返回游戏主页（卡死专用）" icon="home" onClick={leave} />
  </div>
)

/** All that is left of one that can't be shown. */
export const lostScene: Cover = {
  key: 'lost-scene',
  view: (
    <section class="scene">
      <WayOut />
    </section>
  ),
}

const leave = () => (playing ? askToGiveUp() : showTitleMenu())

const askToGiveUp = () =>
  openSheet({
    title: '返回游戏主页？',
    insists: true,
    body: () => (
      <>
        <p>卡死专用：仅在剧情卡住、无法继续时使用。</p>
        <p>返回游戏主页后，当前进度不会保存，无法通过“继续游戏”恢复本次进度。已解锁的抉择节点仍会保留。</p>
        <Button data-first-focus onClick={closeSheet}>
          留在当前场景
        </Button>
        <Button quiet confirms data-decides onClick={abandonGame}>
          确定返回游戏主页
        </Button>
      </>
    ),
  })
