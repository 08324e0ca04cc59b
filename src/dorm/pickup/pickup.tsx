/**
 * The afternoon's walk to the lockers. A day tells it how she gets to the lift and what follows the locker; the notice,
 * the ride, the door and the keypad are its own. Whatever she does in it is `go` or `act`, and needs no screen.
 */
import type { ComponentType } from 'preact'
import { director } from '../../phone/director'
import { turnTo } from '../../phone/navigation'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { playNotificationSound } from '../../phone/sounds'
import { signal } from '../../runtime/signal'
import { type Checkpoint, captureStoryNode } from '../../story/checkpoints'
import type { Cues } from '../../story/choices'
import { clearAllNotices } from '../../story/notices'
import { type PanelProps, type Scene, scene } from '../../story/scene/scene'
import type { Steps } from '../../story/scene/steps'
import { inMs, reached } from '../../story/time'
import { emptyTheLockers, parcelsDue, todaysCode } from './locker'
import { Counter, ForgottenCode, Keypad } from './machine'
import { CallToTheRoof, Collected, Door, Opening, type PickupPanelProps, Ride } from './panels'
import { failPickup, type PickupRecord, type SharedPhase } from './record'
import { TO_THE_LOCKERS } from './way.script'

const RIDE_MS = 2000

/** Where an action leads. A function that names no phase has refused it, or has ended the pickup itself. */
type Move<Kept extends PickupRecord> = Kept['phase'] | ((record: Kept) => Kept['phase'] | undefined)

/** For each phase, the actions of its panel. */
export type Moves<Kept extends PickupRecord> = { [Phase in Kept['phase']]?: Record<string, Move<Kept>> }

export interface PickupTable<Kept extends PickupRecord, Cue extends string> {
  id: string
  /** The day's own steps: those before the lift lead to "elevator", those after the locker end the pickup. */
  steps: Steps<Kept['phase'], Cue, Kept>
  setsOutAt: Kept['phase']
  returnsAt: Kept['phase']
  panels?: { [Phase in Kept['phase']]?: ComponentType<PickupPanelProps<Kept>> }
  moves?: Moves<Kept>
  /** Those that belong to a phase without a choice. */
  checkpoints?: { [Phase in Kept['phase']]?: Checkpoint }
}

export interface Pickup<Kept extends PickupRecord> extends Scene<Kept, Kept['phase']> {
  /** Calls her to the roof. */
  summon(record: Kept): void
  /** An action that the phase does not know is ignored. What she has typed is read from the record. */
  act(record: Kept, action: string): void
}

/** Told of each action that a phase knows, before anything follows from it. */
export const acted = signal<string>()

const SHARED_PANELS = {
  elevator: Ride,
  door: Door,
  opening: Opening,
  counter: Counter,
  input: Keypad,
  order: ForgottenCode,
  success: Collected,
}

export function pickup<Kept extends PickupRecord, Cue extends string = never>(
  table: PickupTable<Kept, Cue> & Cues<Kept, Cue>,
): Pickup<Kept> {
  type Phase = Kept['phase']
  const moves: Partial<Record<string, Record<string, Move<Kept>>>> = {
    notice: { start: table.setsOutAt },
    elevator: { arrive: ({ readyAt }) => (reached(readyAt) ? 'door' : undefined) },
    door: { 'open-door': 'opening' },
    counter: { input: 'input', forgot: 'order' },
    input: { code: checkTheCode, forgot: 'order' },
    order: { counter: 'counter' },
    success: { leave: table.returnsAt },
    ...table.moves,
  }
  const checkpoints: Partial<Record<string, Checkpoint>> = table.checkpoints ?? {}
  const panels = Object.entries({ ...SHARED_PANELS, ...table.panels }).map(([phase, Panel]) => [phase, acting(Panel)])
  const walk = scene<Kept, Phase, Cue>({
    ...table,
    steps: { ...TO_THE_LOCKERS, ...table.steps },
    fields: { step: 'dialogueIndex' },
    panels: Object.fromEntries(panels),
  })

  function acting(Panel: ComponentType<PickupPanelProps<Kept>>) {
    return ({ record }: PanelProps<Kept>) => <Panel record={record} act={(action) => act(record, action)} />
  }

  function act(record: Kept, action: string) {
    const move = moves[record.phase]?.[action]
    if (!move) return
    const checkpoint = checkpoints[record.phase]
    if (checkpoint) captureStoryNode(checkpoint.id)
    acted.tell(action)
    const next = typeof move === 'function' ? move(record) : move
    if (next) walk.start(record, next)
  }

  return {
    ...walk,
    act,
    summon,
    checkpoints: [...Object.values(checkpoints).flatMap((one) => one ?? []), ...(walk.checkpoints ?? [])],
    checkpoint: (record) => checkpoints[record.phase] ?? walk.checkpoint?.(record),
    locked: ({ done }) => !done,
    scene(record) {
      if (record.phase !== 'notice') return walk.scene?.(record)
      return {
        key: 'pickup-notice',
        manner: 'glass',
        view: !director.interlude() && <CallToTheRoof setOut={() => act(record, 'start')} />,
      }
    },
    settle(record) {
      if (record.phase === 'elevator') record.readyAt ??= inMs(RIDE_MS)
      walk.settle?.(record)
    },
  }
}

function summon(record: PickupRecord) {
  record.startedTime = state.system.time
  record.orderIds = parcelsDue().map(({ id }) => id)
  clearAllNotices()
  turnTo(at('home'))
  playNotificationSound('logistics')
}

/** There is no second try, and no length that the machine would refuse. */
function checkTheCode(record: PickupRecord): SharedPhase | undefined {
  const code = record.input.trim()
  if (!/^\d+$/.test(code)) return
  if (code === todaysCode()) {
    emptyTheLockers(record)
    return 'success'
  }
  state.story.pickupCodeDeath = true
  failPickup(record)
}
