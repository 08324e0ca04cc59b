/** The drawer in which she reads her clues without leaving the step. It answers a tap and a swipe. */
import type { JSX } from 'preact'
import { withPlayerName } from '../../phone/owner'
import { Button, Touch } from '../../phone/pieces/button'
import { Icon } from '../../phone/pieces/icon'
import { Row } from '../../phone/pieces/panel'
import { closeSheet, openSheet } from '../../phone/sheets'
import { now } from '../../runtime/clock'
import type { ReasoningClue } from './puzzle'
import '../../phone/pieces/paper.css'
import './drawer.css'

/**
 * A function and not an array, so the list of clues is asked for anew each time it is drawn.
 */
type Clues = () => ReasoningClue[]

/**
 * Distances count only when exceeded: a pull of exactly 25 px does not open. `clientY` grows
 * downwards, so an upward pull comes out negative and `DrawerHandle` turns its sign.
 */
const SWIPE = { opensPx: 25, closesPx: 35, swallowsTapMs: 500 }

/** On a clue, or else on the list of all. */
export function openDrawer(clues: Clues, id?: string) {
  // Looked up once, at opening. Without an id, or with one that no clue bears, nothing is found
  // and the body falls back to the list.
  const clue = clues().find((one) => one.id === id)
  openSheet({
    title: '线索原文',
    headless: true,
    class: 'reason-drawer',
    body: () => (
      <>
        <header>
          <button aria-label="点击关闭线索" {...handle((down) => down > SWIPE.closesPx, closeSheet)} />
          <h2>{clue?.title ?? '现有线索'}</h2>
          <Touch label="关闭" icon="close" onClick={closeSheet} />
        </header>
        {clue ? <Original clue={clue} clues={clues} /> : <List clues={clues} />}
      </>
    ),
  })
}

export const DrawerHandle = ({ clues }: { clues: Clues }) => (
  <button
    {...handle(
      (down) => -down > SWIPE.opensPx,
      () => openDrawer(clues),
    )}
  >
    {window.PointerEvent ? '上拉查看线索' : '点击查看线索'}
  </button>
)

/**
 * Shared by both handles, so a swipe on one also holds back a tap that lands on the other.
 * Starting at minus infinity lets the very first tap through.
 */
const gesture = { from: 0, endedAt: Number.NEGATIVE_INFINITY }

/** The tap with which a swipe ends must not undo it. */
const handle = (isSwipe: (down: number) => boolean, act: () => void): JSX.IntrinsicElements['button'] => ({
  type: 'button',
  class: 'reason-handle',
  onPointerDown({ clientY, pointerId, currentTarget, isTrusted }) {
    gesture.from = clientY
    // Capture brings the release to this button even when the finger has left it. A scripted event
    // has no active pointer, and capturing it would throw.
    if (isTrusted) currentTarget.setPointerCapture(pointerId)
  },
  onPointerUp({ clientY }) {
    // A movement too short for a swipe is left to `onClick`. From 600 to 570 is -30, which opens;
    // from 600 to 580 does not.
    if (!isSwipe(clientY - gesture.from)) return
    gesture.endedAt = now()
    act()
  },
  onClick() {
    // A click without any swipe before it, as from the keyboard, acts at once.
    if (now() - gesture.endedAt >= SWIPE.swallowsTapMs) act()
  },
})

const Original = ({ clue: { source, text, note }, clues }: { clue: ReasoningClue; clues: Clues }) => (
  <>
    <article class="paper">
      <small>{source}</small>
      <p class="text">{withPlayerName(text)}</p>
    </article>
    {note && <p class="reason-note">{note}</p>}
    <Button quiet onClick={() => openDrawer(clues)}>
      查看其他线索
    </Button>
  </>
)

const List = ({ clues }: { clues: Clues }) => (
  <div>
    {clues().map(({ id, title, source }) => (
      <Row key={id} icon="file" onClick={() => openDrawer(clues, id)}>
        <div>
          {title}
          <small>{source}</small>
        </div>
        <Icon name="next" />
      </Row>
    ))}
  </div>
)
