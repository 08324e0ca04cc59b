/** A handle as it stands on a card or in a comment: a long press copies it, and so does the keyboard. */
import type { ComponentChildren } from 'preact'
import { useLayoutEffect } from 'preact/hooks'
import { copyText } from '../../runtime/clipboard'
import { after, type Cancel } from '../../runtime/clock'
import { director } from '../director'
import { toast } from '../toast'
import { profileWithHandle } from './directory'
import { CONTACT_IDENTIFIERS } from './directory.script'
import './handle.css'

const LONG_PRESS_MS = 550
const SLIP_PX = 10

const ANY_HANDLE = new RegExp(`\\b(${CONTACT_IDENTIFIERS.map(({ handle }) => handle).join('|')})\\b`, 'i')

/** The one finger that rests on a handle. `copied` is the outcome, once it has rested long enough. */
let press: { x: number; y: number; cancel: Cancel; copied?: Promise<boolean> } | undefined

export function Handle({ handle, label }: { handle: string; label: string }) {
  useLayoutEffect(() => cancelHandlePress, [])

  function begin({ clientX: x, clientY: y }: PointerEvent) {
    cancelHandlePress()
    const cancel = after(LONG_PRESS_MS, () => {
      if (press && !director.cover()) press.copied = copy(handle)
    })
    press = { x, y, cancel }
  }

  function move({ clientX, clientY }: PointerEvent) {
    if (press && !press.copied && Math.hypot(clientX - press.x, clientY - press.y) > SLIP_PX) cancelHandlePress()
  }

  /** A touch screen lets a page use the clipboard only once the finger has lifted. */
  async function lift() {
    const copied = press?.copied
    cancelHandlePress()
    if (copied && !(await copied)) copyOrExplain(handle)
  }

  function onKey(event: KeyboardEvent) {
    if (event.key !== 'Enter' && event.key !== ' ') return
    event.preventDefault()
    copyOrExplain(handle)
  }

  return (
    // biome-ignore lint/a11y/useSemanticElements: the text of a real button can't be selected by hand
    <span
      class="handle"
      role="button"
      tabIndex={0}
      aria-label={label}
      onPointerDown={begin}
      onPointerMove={move}
      onPointerUp={lift}
      onPointerCancel={lift}
      onContextMenu={(event) => event.preventDefault()}
      onKeyDown={onKey}
      // A screen reader sends a click without any pointer.
      onClick={({ detail }) => detail === 0 && copyOrExplain(handle)}
    >
      {handle}
    </span>
  )
}

/** A text in which every classmate's handle that stands as a word of its own can be copied. */
export const withHandles = (text: string): ComponentChildren =>
  text
    .split(ANY_HANDLE)
    .map((piece, index) =>
      index % 2 ? <Handle key={index} handle={piece} label={`长按复制讯息号 ${piece}`} /> : piece,
    )

function cancelHandlePress() {
  press?.cancel()
  press = undefined
}

async function copyOrExplain(handle: string) {
  if (!(await copy(handle))) toast('请选中讯息号后复制')
}

async function copy(handle: string): Promise<boolean> {
  const isCopied = await copyText(handle)
  if (isCopied) toast(profileWithHandle(handle)?.privacy === 'closed' ? '已复制 可前往通讯录添加好友' : '讯息号已复制')
  return isCopied
}
