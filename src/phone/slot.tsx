/** A place on a page that the story may fill, without the page knowing the story. */
import type { ComponentType } from 'preact'
import { CAMPUS_PHONE, type Device } from './device'
import { Contained } from './pieces/contained'
import { device } from './session'

export function slot<Props extends object = object>() {
  const fillings: { Filling: ComponentType<Props>; on: Device }[] = []
  const Slot = (props: Props) => (
    <>
      {fillings.map(
        ({ Filling, on }, index) =>
          on === device && (
            <Contained key={index} name="a slot">
              <Filling {...props} />
            </Contained>
          ),
      )}
    </>
  )
  return Object.assign(Slot, {
    fill(Filling: ComponentType<Props>, on: Device = CAMPUS_PHONE) {
      fillings.push({ Filling, on })
    },
  })
}
