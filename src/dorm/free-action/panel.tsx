/** 自由行动: the hour, what is left of the afternoon, and the cards. */
import { Avatar, Faceless } from '../../phone/pieces/avatar'
import { classes } from '../../phone/pieces/classes'
import { Icon } from '../../phone/pieces/icon'
import { Page } from '../../phone/pieces/page'
import { openPrompt } from '../../phone/pieces/prompt'
import { Tile } from '../../phone/pieces/tile'
import { state } from '../../phone/session'
import { toast } from '../../phone/toast'
import {
  type Action,
  type Afternoon,
  actionsLeft,
  FREE_ACTION_TIMES,
  isAvailable,
  isDone,
  isTooTiredFor,
  lackOf,
  nextHour,
  offered,
  today,
} from './afternoon'
import type { FreeActionState } from './records'
import { startAction } from './run'
import './panel.css'

export function CardsPage() {
  // `today()` gives nothing until the day's record is unlocked. The empty object keeps the
  // destructuring from throwing, and the page then draws nothing.
  const { afternoon, record } = today() ?? {}
  if (!afternoon || !record) return null
  return (
    <Page title="自由行动" subtitle={afternoon.motto}>
      <Status record={record} />
      <p class="free-intro">调查结果可能影响今晚的检举。</p>
      <div class="free-cards">
        {offered(afternoon).map((action) => (
          <Card key={action.id} action={action} record={record} onPick={() => pick(action, afternoon, record)} />
        ))}
      </div>
    </Page>
  )
}

/**
 * One dot stands for each hour, filled from the left by the number of completed actions. With one
 * done, the first of four dots is used and the count says 3.
 */
const Status = ({ record }: { record: FreeActionState }) => (
  <section class="free-status">
    <div>
      <small>当前时间</small>
      <strong>{state.system.time}</strong>
    </div>
    <p class="cold">16:00前不得离开宿舍</p>
    <div>
      <small>剩余行动</small>
      <p class="free-left">
        <strong>{actionsLeft(record)}</strong>次
        <span class="free-dots" role="img" aria-label={`剩余${actionsLeft(record)}次行动`}>
          {FREE_ACTION_TIMES.map((time, index) => (
            <i key={time} class={classes(index < record.completed.length && 'used')} />
          ))}
        </span>
      </p>
    </div>
  </section>
)

function Card({ action, record, onPick }: { action: Action; record: FreeActionState; onPick(): void }) {
  const { id, name, description, limited, doneBefore } = action
  const standing = standingOf(action, record)
  const done = standing === 'done'
  // A card that she is too tired for loses its mark, though its id stays in `newCards`; the mark
  // returns if her spirit does while the id is still there.
  const fresh = standing === 'available' && record.newCards.includes(id)
  // A limited card keeps its own tag in every standing, and that tag takes precedence over "NEW".
  const tag = limited?.tag ?? (fresh && 'NEW')
  // Only a finished card is disabled. Locked and tired ones still take the tap, because `pick`
  // answers it with the reason.
  return (
    <button type="button" class={classes('free-card', standing, fresh && 'fresh')} disabled={done} onClick={onPick}>
      {tag && <b class="badge">{tag}</b>}
      {standing === 'unavailable' && !limited ? (
        <FaceDown />
      ) : (
        <>
          <CardFace {...action} />
          <strong>{name}</strong>
          <small>{doneBefore?.() ?? description}</small>
        </>
      )}
      <span class="verdict">
        {done && <Icon name="check" />}
        {verdictOn(action, standing)}
      </span>
    </button>
  )
}

type Standing = 'done' | 'tired' | 'available' | 'unavailable'

/**
 * The order matters. An action that an earlier day has seen to also fails `isAvailable`, so it
 * must be recognised as done first, or it would lie face down. Tiredness comes last, so a locked
 * card names what is lacking instead. Sleep is never done and can be chosen again.
 */
function standingOf(action: Action, record: FreeActionState): Standing {
  if (isDone(action, record)) return 'done'
  if (!isAvailable(action)) return 'unavailable'
  return isTooTiredFor(action) ? 'tired' : 'available'
}

function verdictOn(action: Action, standing: Standing): string {
  if (standing === 'done') return '已完成'
  if (standing === 'tired') return '精力不足'
  // A limited card speaks for itself whether it is available or not; being done or tired has
  // already been answered above.
  return action.limited?.standing() ?? (standing === 'available' ? '可调查' : lackOf(action))
}

const FaceDown = () => (
  <>
    <span class="tile" role="img" aria-label="未解锁">
      <Icon name="unknown" />
    </span>
    <strong>？？？</strong>
  </>
)

function CardFace({ face, talk = '' }: Pick<Action, 'face'> & { talk?: string }) {
  if (!face) return <Avatar id={talk} />
  // The string has to be singled out before the spread, which needs the object with icon and tone.
  return face === 'black' ? <Faceless /> : <Tile {...face} />
}

/**
 * Checks in the same order as `standingOf`, so the toast agrees with the verdict on the card.
 * Nothing is started until she confirms in the prompt.
 */
function pick(action: Action, { deed }: Afternoon, record: FreeActionState) {
  if (!isAvailable(action)) return toast(lackOf(action))
  if (isTooTiredFor(action)) return toast('你的精力太差 无法进行探索')
  // The hour is read before the action is counted: with two completed, index 2 gives 15:00, the
  // time at which this third one ends.
  openPrompt({
    title: action.name,
    lines: [`本次${deed}将消耗一次行动机会。`, `完成后时间将推进至${nextHour(record)}。`],
    lit: [`开始${deed}`, () => startAction(action)],
    decides: true,
    quiet: ['再想想'],
  })
}
