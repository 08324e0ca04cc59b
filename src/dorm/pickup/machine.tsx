/** The counter on the roof: its screen, its keypad, and the look at her phone when she has forgotten the code. */
import type { ComponentChildren } from 'preact'
import { useLayoutEffect, useRef } from 'preact/hooks'
import { Button } from '../../phone/pieces/button'
import { classes } from '../../phone/pieces/classes'
import { Form } from '../../phone/pieces/field'
import { Page } from '../../phone/pieces/page'
import { playInteractionSound } from '../../phone/sounds'
import { amend } from '../../story/segment'
import { ParcelCard, Ticket } from '../supplies/logistics-pages'
import { parcelsDue, todaysCode } from './locker'
import { type PickupPanelProps, Stop } from './panels'
import { COUNTER } from './way.script'
import './machine.css'

const PROMPT = '请输入取件码'

/** It brings the picture along, so that whatever lies on it keeps its place in a window of any shape. */
export const Machine = ({ label, children }: { label: string; children: ComponentChildren }) => (
  <Stop label={label} class="machine">
    <img src={COUNTER.src} alt="" />
    {children}
  </Stop>
)

/**
 * The button only names the action "input". The moves of the phase "counter" turn that into the
 * phase "input", whose panel is the keypad.
 */
export function Counter({ act }: PickupPanelProps) {
  function wake() {
    playInteractionSound('pickup')
    act('input')
  }
  return (
    <Machine label={PROMPT}>
      <div class="machine-screen">
        <h1>{PROMPT}</h1>
      </div>
      <Button onClick={wake}>输入取件码</Button>
      <Forgot act={act} />
    </Machine>
  )
}

/**
 * What she types is kept in the record and not in the component, because checking the code reads
 * `record.input` and gets nothing from the panel itself.
 */
export function Keypad({ record, act }: PickupPanelProps) {
  const { input } = record
  const display = useRef<HTMLOutputElement>(null)
  useLayoutEffect(() => {
    // A long entry overflows the display, so it is scrolled to its right end after each change and
    // the newest digit stays in view. As a layout effect it runs before the browser paints.
    if (display.current) display.current.scrollLeft = display.current.scrollWidth
  }, [input])

  // It takes the whole new entry, not one key. From "12", the key 3 passes "123" and backspace
  // passes "1"; on an empty entry `slice(0, -1)` gives an empty string again, so backspace needs
  // no guard.
  function show(digits: string) {
    playInteractionSound('pickup')
    amend(record, { input: digits })
  }

  function confirm() {
    playInteractionSound('pickup')
    act('code')
  }

  // Digits are joined as strings, which keeps a leading zero. The type "button" matters inside the
  // form: without it each digit would submit the code.
  const key = (digit: string) => (
    <button key={digit} type="button" onClick={() => show(record.input + digit)}>
      {digit}
    </button>
  )

  return (
    <Machine label={PROMPT}>
      <div class="machine-screen">
        <h1>{PROMPT}</h1>
        <p>
          <span>校园物流 · 自助取件</span> <span>等待输入</span>
        </p>
        <output class={classes(!input && 'blank')} aria-label="已输入的取件码" aria-live="polite" ref={display}>
          {input || '— — — —'}
        </output>
      </div>
      <Form class="keypad" onSubmit={confirm}>
        {[...'123456789'].map(key)}
        <button
          type="button"
          class="word"
          aria-label="退格，删除最后一位"
          onClick={() => show(record.input.slice(0, -1))}
        >
          退格
        </button>
        {key('0')}
        <button type="submit" class="word" data-decides disabled={!input}>
          确认
        </button>
      </Form>
      <Forgot act={act} />
    </Machine>
  )
}

/**
 * It serves the counter and the keypad alike, since the moves of both phases send "forgot" to
 * "order". From there the way back leads to the counter, not straight to the keypad.
 */
const Forgot = ({ act }: Pick<PickupPanelProps, 'act'>) => (
  <Button quiet onClick={() => act('forgot')}>
    忘记取件码
  </Button>
)

export function ForgottenCode({ act }: PickupPanelProps) {
  // One parcel is enough to show, as the code is the same for all of the day's parcels. With none
  // due, the ticket shows a dash for the locker and the card is left out.
  const [parcel] = parcelsDue()
  const foot = <Button onClick={() => act('counter')}>继续取件</Button>
  return (
    <Stop label="包裹详情" class="on-her-phone">
      <Page title="包裹详情" class="logistics" foot={foot}>
        <Ticket locker={parcel?.locker ?? '—'} label="取件码" code={todaysCode()} />
        {parcel && <ParcelCard parcel={parcel} />}
      </Page>
    </Stop>
  )
}
