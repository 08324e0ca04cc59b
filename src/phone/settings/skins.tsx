/** The sheet in which she chooses the messenger's skin, and the line in the dormitory's chat that tells of it. */
import { isTestRun } from '../../runtime/keys'
import type { MessageRecord } from '../chats/records'
import { changeSkinPrefs, previewSkin, SKINS, type Skin, skin } from '../chats/skin'
import { isOpen } from '../navigation'
import { Button } from '../pieces/button'
import { classes } from '../pieces/classes'
import { Icon } from '../pieces/icon'
import { Picks } from '../pieces/picks'
import { openSheet } from '../sheets'
import './skins.css'

const BOTH: Skin[] = ['default', 'paid']
const SAMPLE_LINES = ['刚好看到你的消息', '一起慢慢聊吧', '好呀，收到啦', '待会儿见']

export const pickSkin = () => openSheet({ title: '讯息皮肤', body: () => <Skins /> })

export function SkinHint({ message }: { message: MessageRecord }) {
  if (message.id !== 'zero-invitation-1' || !isOpen('chat', 'room408')) return null
  return <li class="moment">前往设置→讯息皮肤 可以更换气泡/讯息列表样式</li>
}

const Skins = () => (
  <>
    <p>换一种心情，读同样的故事。</p>
    <Picks
      class="skins"
      things={BOTH}
      across={2}
      isPicked={(theme) => theme === skin()}
      onPick={(theme) => changeSkinPrefs({ theme })}
    >
      {(theme) => (
        <>
          <Miniature of={theme} />
          <span class="naming">
            <b>{SKINS[theme].name}</b> <small>{theme === skin() ? '使用中' : '切换'}</small>
          </span>
          <small>{SKINS[theme].description}</small>
        </>
      )}
    </Picks>
    {isTestRun() && (
      <>
        <p>开发预览 · 不改变解锁状态</p>
        <Button quiet onClick={() => previewSkin('default')}>
          预览原版
        </Button>
        <Button quiet onClick={() => previewSkin('paid')}>
          预览小短信
        </Button>
      </>
    )}
  </>
)

/** Two lines of a friend and two of her own. */
export function Miniature({ of: theme }: { of: Skin }) {
  const merges = theme === 'paid'
  return (
    <span class={classes('miniature', theme)} aria-hidden="true">
      <span>讯息预览</span>
      {SAMPLE_LINES.map((text, index) => {
        const [hers, second] = [index > 1, index % 2 === 1]
        return (
          <span key={text} class={classes('sample', hers && 'hers', merges && second && 'merged')}>
            <i />
            <q>{text}</q>
            {hers && (second || !merges) && '已读'}
          </span>
        )
      })}
      <span class="bar">
        <Icon name={merges ? 'heart' : 'mic'} />
        <i />
      </span>
    </span>
  )
}
