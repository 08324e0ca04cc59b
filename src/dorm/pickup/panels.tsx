/** What lies over the pictures on the way to the lockers. */
import type { ComponentChildren } from 'preact'
import { useLayoutEffect } from 'preact/hooks'
import { Button } from '../../phone/pieces/button'
import { classes } from '../../phone/pieces/classes'
import { useDeadline, useFocus } from '../../phone/pieces/hooks'
import { Tile } from '../../phone/pieces/tile'
import { playInteractionSound, stopInteractionSound } from '../../phone/sounds'
import type { PickupRecord } from './record'
import './pickup.css'

export interface PickupPanelProps<Kept = PickupRecord> {
  record: Kept
  act(action: string): void
}

/**
 * Something that she has to deal with before she can go on. It takes the focus itself: the key that turned the last
 * page must not press a button in it, and a field must not raise the keyboard before she has seen the picture.
 */
export function Stop({ label, children, ...rest }: { label: string; class: string; children: ComponentChildren }) {
  const box = useFocus<HTMLElement>()
  return (
    <section class={classes('pickup-stop', rest.class)} role="dialog" aria-label={label} ref={box} tabIndex={-1}>
      {children}
    </section>
  )
}

export const CallToTheRoof = ({ setOut }: { setOut(): void }) => (
  <Stop label="校园物流" class="pickup-notice">
    <div class="cold">
      <Tile icon="drone" />
      <h1>校园物流</h1>
      <p>你有物资正在女生B栋楼顶接收平台等待领取</p>
      <Button onClick={setOut}>立即前往取件</Button>
    </div>
  </Stop>
)

/** The hum of the lift, for as long as she rides in it. */
export function Hum({ sound }: { sound: 'liftUp' | 'liftDown' }) {
  useLayoutEffect(() => {
    playInteractionSound(sound)
    return () => stopInteractionSound(sound)
  }, [sound])
  return null
}

export const Ascent = () => <Hum sound="liftUp" />

export function Ride({ record: { readyAt }, act }: PickupPanelProps) {
  const isThere = useDeadline(readyAt ?? 0)
  return (
    <Stop label="正在前往7楼……" class="ride">
      <Ascent />
      <h1>正在前往7楼……</h1>
      <div aria-live="polite">
        {isThere && (
          <button type="button" data-familiar onClick={() => act('arrive')}>
            点击继续
          </button>
        )}
      </div>
    </Stop>
  )
}

export const Door = ({ act }: PickupPanelProps) => (
  <Stop label="玻璃门" class="glass-door">
    <div>
      <p>点击此处开门</p>
      <button type="button" aria-label="点击玻璃门开门" onClick={() => act('open-door')} />
    </div>
  </Stop>
)

export function Opening() {
  useLayoutEffect(() => playInteractionSound('glassDoor'), [])
  return <div class="daylight" />
}

export const Collected = ({ act }: PickupPanelProps) => (
  <Stop label="订单领取成功" class="at-the-foot">
    <div class="ask">
      <h1>订单领取成功</h1>
      <p>物资已加入背包</p>
      <p>点击“健康状态”App可查看和使用</p>
      <Button onClick={() => act('leave')}>继续</Button>
    </div>
  </Stop>
)
