/** Votes as lamps and members without faces: what the board of the votes is drawn with. */
import type { ComponentChildren } from 'preact'
import { useRef, useState } from 'preact/hooks'
import { playerName } from '../../../phone/owner'
import { Touch } from '../../../phone/pieces/button'
import { classes } from '../../../phone/pieces/classes'
import type { Glyph } from '../../../phone/pieces/glyphs'
import { Icon } from '../../../phone/pieces/icon'
import type { CountPoint } from '../votes/ledger'
import { Tickets, upTo } from '../votes/tickets'
import { assign, assignChosen, chosenIn, cross, select, type Zone } from './moves'
import { UNION, type VoteRecord } from './vote-board.script'
import '../../../phone/pieces/slider.css'
import '../council.css'
import './pieces.css'

const DRAG_BEGINS_PX = 6

/** The two kinds of vote are marked wherever they are named. */
export const marked = (text: string): ComponentChildren =>
  text.split(/(固定票|浮动票)/).map((words, index) =>
    index % 2 ? (
      <span key={index} class={words === '固定票' ? 'fixed-vote' : 'floating-vote'}>
        {words}
      </span>
    ) : (
      words
    ),
  )

export const Tally = ({
  point,
  locked,
  children,
}: {
  point: CountPoint
  locked: boolean
  children?: ComponentChildren
}) => (
  <>
    <p class="vote-legend">{marked('固定票 · 浮动票')}</p>
    <div class="tally">
      <div>
        <p>
          沈可欣<b>{point.shen}</b>
        </p>
        <Tickets count={point.shen} fixed={UNION.fixedVotes} locked={locked} />
      </div>
      <div>
        <p>
          {playerName()}
          <b>{point.me}</b>
        </p>
        <Tickets count={point.me} />
      </div>
      {children}
    </div>
    <p class="vote-point" role="status">
      {point.label}
    </p>
  </>
)

interface RangeProps {
  label: string
  hint: string
  value: number
  last: number
  /** The keys at its two ends. */
  ends: Record<'down' | 'up', [label: string, icon: Glyph]>
  onMove(value: number): void
}

export const Range = ({ label, hint, value, last, ends: { down, up }, onMove }: RangeProps) => (
  <>
    <p class="drag-hint">
      <Icon name="both" />
      {hint}
    </p>
    <div class="vote-range">
      <Touch label={down[0]} icon={down[1]} disabled={value <= 0} onClick={() => onMove(value - 1)} />
      <input
        class="slider"
        type="range"
        aria-label={label}
        min={0}
        max={last}
        value={value}
        style={{ '--at': value, '--last': last }}
        onInput={(event) => onMove(Number(event.currentTarget.value))}
      />
      <Touch label={up[0]} icon={up[1]} disabled={value >= last} onClick={() => onMove(value + 1)} />
    </div>
  </>
)

const Figure = ({ lit }: { lit?: boolean }) => (
  <svg class={classes(lit && 'in')} viewBox="0 0 36 40" aria-hidden="true">
    <path d="M18 1C11 1 7 6 7 13v7q0 3 3 3h4v2C6 26 2 31 2 40h32c0-9-4-14-12-15v-2h4q3 0 3-3v-7c0-7-4-12-11-12z" />
  </svg>
)

const labelOf = (member: number) => `${member + 1}号学生会成员`

export const Census = ({ board }: { board: VoteRecord }) => (
  <div class={classes('council dealt', board.result && 'counted')}>
    {upTo(UNION.dealt).map((member) => (
      <button
        key={member}
        type="button"
        class={classes('member', board.crossed.includes(member) && 'crossed')}
        aria-label={labelOf(member) + (board.crossed.includes(member) ? '，已划去' : '')}
        disabled={board.result}
        onClick={() => cross(board, member)}
      >
        <Figure />
        <b>{member + 1}</b>
      </button>
    ))}
  </div>
)

interface Drag {
  member: number
  from: [x: number, y: number]
  by?: [x: number, y: number]
  over?: Zone
}

const zoneAt = (x: number, y: number) =>
  document
    .elementsFromPoint(x, y)
    .map((element) => element.getAttribute('data-zone'))
    .find(Boolean) as Zone | undefined

/** A member is dragged into a zone; or some are tapped, and then the zone. The keyboard goes the second way. */
export function Delegation({ board }: { board: VoteRecord }) {
  const { delegate, support, result } = board
  const chosen = chosenIn(board)
  const [drag, setDrag] = useState<Drag>()
  /** A mouse also clicks at the end of a drag; a click by the keyboard has no `detail`. */
  const dropped = useRef(false)

  function follow({ clientX: x, clientY: y }: PointerEvent) {
    if (!drag) return
    const by: Drag['by'] = [x - drag.from[0], y - drag.from[1]]
    if (drag.by || Math.hypot(...by) > DRAG_BEGINS_PX) setDrag({ ...drag, by, over: zoneAt(x, y) })
  }

  function drop() {
    dropped.current = drag?.over !== undefined
    if (drag?.over) assign(board, drag.over, drag.member)
    setDrag(undefined)
  }

  const zone = (name: Zone, children: ComponentChildren) => (
    <button
      type="button"
      class={classes('zone', drag?.over === name && 'over')}
      data-zone={name}
      disabled={result}
      onClick={() => assignChosen(board, name)}
    >
      {children}
    </button>
  )

  const isPlaced = (member: number) => member === delegate || support.includes(member)
  return (
    <>
      <div class="council">
        {upTo(UNION.left).map((member) => (
          <button
            key={member}
            type="button"
            class={classes('member', drag?.member === member && drag.by && 'dragged')}
            style={
              drag?.member === member && drag.by ? { transform: `translate(${drag.by.join('px,')}px)` } : undefined
            }
            aria-label={labelOf(member)}
            aria-pressed={chosen.includes(member)}
            disabled={isPlaced(member)}
            onClick={({ detail }) => (detail > 0 && dropped.current) || isPlaced(member) || select(board, member)}
            onPointerDown={(event) => {
              // The release of the other buttons may be lost to their menu.
              if (event.button !== 0) return
              if (event.isTrusted) event.currentTarget.setPointerCapture(event.pointerId)
              setDrag({ member, from: [event.clientX, event.clientY] })
            }}
            onPointerMove={follow}
            onPointerUp={drop}
            onPointerCancel={() => setDrag(undefined)}
          >
            <Figure />
            <b>{member + 1}</b>
          </button>
        ))}
      </div>
      <div class={classes('zones', (chosen.length > 0 || drag?.by) && 'armed')}>
        {zone(
          'delegate',
          <>
            <small>委托人</small>
            <Figure lit={delegate !== null} />
            <b>{delegate === null ? '拖入一名成员' : `${delegate + 1}号成员`}</b>
          </>,
        )}
        {zone(
          'support',
          <>
            <small>可以委托给她</small>
            <span>
              {upTo(UNION.fixedVotes).map((place) => (
                <Figure key={place} lit={place < support.length} />
              ))}
            </span>
            <b>{`${support.length} / ${UNION.fixedVotes} 人`}</b>
          </>,
        )}
      </div>
    </>
  )
}
