/** People as cards, and the threads with which she ties two of them together. */
import type { Speaker } from '../../cast/people'
import { nameOf } from '../../phone/owner'
import { Avatar } from '../../phone/pieces/avatar'
import { classes } from '../../phone/pieces/classes'
import { roomOf } from '../roster'
import type { Pair } from './puzzle'
import './pairing.css'

interface CardProps {
  who: Speaker
  selected?: boolean
  /** Why she is out of the question. */
  excluded?: string
  note?: string
  /** Without it the card takes no tap. */
  onPick?(): void
}

export const PersonCard = ({ who, selected = false, excluded, note = excluded, onPick }: CardProps) => (
  <button
    type="button"
    class={classes('reason-person', selected && !excluded && 'is-selected', excluded && 'is-excluded green')}
    aria-pressed={selected}
    disabled={!onPick || !!excluded}
    onClick={() => onPick?.()}
  >
    <Avatar id={who} />
    <b>{nameOf(who)}</b>
    <small>{roomOf(who)}室</small>
    {note && <em>{note}</em>}
  </button>
)

interface Props<Who extends Speaker> {
  /** Two in a row, four at most. */
  people: readonly Who[]
  pairs: readonly Pair<Who>[]
  /** The first of a new pair. */
  pending?: Who | null
  /** A pair that is beyond doubt, and what its cards say. */
  settled?: { pair: Pair<Who>; note: string }
  onPick?(who: Who): void
}

export function Pairing<Who extends Speaker>({ people, pairs, pending, settled, onPick }: Props<Who>) {
  const oneRow = people.length <= 2
  function thread([from, to]: Pair<Who>) {
    const [a, b] = [people.indexOf(from), people.indexOf(to)]
    const y = (place: number) => (oneRow ? 50 : place < 2 ? 23 : 77)
    return { x1: a % 2 ? 75 : 25, y1: y(a), x2: b % 2 ? 75 : 25, y2: y(b) }
  }
  return (
    <>
      <div class={classes('reason-board', oneRow && 'one-row')}>
        <svg viewBox="0 0 100 100" preserveAspectRatio="none" role="img" aria-label="待验证的关系连线">
          {settled && <line class="locked" {...thread(settled.pair)} />}
          {pairs.map((pair) => (
            <line key={pair.join()} {...thread(pair)} />
          ))}
        </svg>
        {people.map((who) => (
          <PersonCard
            key={who}
            who={who}
            selected={who === pending || pairs.some((pair) => pair.includes(who))}
            excluded={settled?.pair.includes(who) ? settled.note : undefined}
            onPick={onPick && (() => onPick(who))}
          />
        ))}
      </div>
      <div class="unseen" aria-live="polite">
        {pairs.map((pair) => (
          <p key={pair.join()}>{pair.map((who) => `${nameOf(who)} ${roomOf(who)}`).join(' ↔ ')} 待验证</p>
        ))}
      </div>
    </>
  )
}
