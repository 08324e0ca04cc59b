/** Finding her own door again. Any floor may be tried; the first door that she opens decides. */
import { finishPickup } from '../../dorm/pickup/record'
import { state } from '../../phone/session'
import { now } from '../../runtime/clock'
import { amend } from '../../story/segment'
import { setClock } from '../../story/time'
import { BUTTONS } from './lift.script'
import type { SecondPickup, SecondPickupPhase } from './pickup.script'

const HOME_AT = '16:30'

export function faceTheButtons(record: SecondPickup) {
  // Assigned once and kept, so coming back to the panel from another floor leaves the token as it
  // was. The two fields, in contrast, are emptied on each return.
  record.puzzleToken ??= `${Math.floor(now()).toString(36)}-${Math.random().toString(36).slice(2)}`
  record.exploredFloors ??= []
  amend(record, { floor: '', roomDigit: '' })
}

export function pressTheButton(record: SecondPickup): SecondPickupPhase | undefined {
  const { exploredFloors = [] } = record
  const floor = record.floor?.trim() ?? ''
  // Anything that is not one of the seven buttons, an empty field included, leaves the record
  // untouched and gives no phase to move to.
  if (!BUTTONS.includes(floor)) return
  // The new values are worked out from the list as it stood before this press. With 8 explored and
  // 2 pressed, hadOtherFloors becomes true and the list becomes 8, 2.
  amend(record, {
    floorSelected: floor,
    hadOtherFloors: exploredFloors.some((other) => other !== floor),
    exploredFloors: [...new Set([...exploredFloors, floor])],
    roomDigit: '',
  })
  if (floor === '1') return 'd2-lobby'
  return floor === '2' ? 'd2-platform' : 'd2-corridor'
}

export function openTheDoor(record: SecondPickup): SecondPickupPhase | undefined {
  const digit = record.roomDigit?.trim() ?? ''
  if (!/^\d$/.test(digit)) return
  // The floor comes from the last button accepted, so this relies on pressTheButton having run:
  // floor 8 and digit 4 give 804.
  record.roomSelected = `${record.floorSelected}0${digit}`
  return 'd2-room-door'
}

export function comeHome(record: SecondPickup) {
  record.elevatorSolved = true
  state.story.secondDayPickupCommonReady = true
  state.game.location = '女生宿舍B栋408室'
  setClock(HOME_AT)
  finishPickup(record)
}
