/** The buttons of the lift, the row of door plates, and the table in her notebook that explains both. */
import type { ComponentChildren } from 'preact'
import { type PickupPanelProps, Stop } from '../../dorm/pickup/panels'
import { NotebookSheets } from '../../phone/notebook/notebook'
import { Button, Touch } from '../../phone/pieces/button'
import { Form } from '../../phone/pieces/field'
import { Head } from '../../phone/pieces/page'
import { state } from '../../phone/session'
import { amend } from '../../story/segment'
import { BUTTONS, DOORS, PANEL } from './lift.script'
import type { SecondPickup } from './pickup.script'
import './lift.css'

type Props = PickupPanelProps<SecondPickup>

const WHICH_FLOOR = '前往几楼？'
const WHICH_ROOM = '请输入你要进入的宿舍号。'
const BACK = '返回输入楼层'

export const WhichFloor = ({ record, act }: Props) => (
  <Stop label={WHICH_FLOOR} class="at-the-foot">
    <p class="unseen">电梯按钮从下到上依次是：{BUTTONS.join('、')}</p>
    <div class="ask">
      <h1>{WHICH_FLOOR}</h1>
      <p>可输入楼层：2、9、3、8、5、7、1</p>
      <Form onSubmit={() => act('floor')}>
        <Digit
          label="楼层"
          among={BUTTONS.join('')}
          value={record.floor}
          onInput={(floor) => amend(record, { floor })}
        />
        <Button data-decides type="submit">
          确认前往
        </Button>
      </Form>
      <Button quiet onClick={() => act('d2-notebook')}>
        打开备忘录
      </Button>
    </div>
    <div class="all-buttons">
      <img src={PANEL.src} alt="" />
    </div>
  </Stop>
)

export const Plates = ({ record }: Props) => (
  <ol class="doors" aria-label="走廊门牌顺序">
    {DOORS.map((door) => (
      <li key={door}>
        <b>{`${record.floorSelected}0${door}`}</b>
      </li>
    ))}
  </ol>
)

export const WhichRoom = ({ record, act }: Props) => (
  <Stop label={WHICH_ROOM} class="at-the-foot">
    <Plates record={record} act={act} />
    <div class="ask">
      <h1>{WHICH_ROOM}</h1>
      <Form onSubmit={() => act('room')}>
        <Digit
          label="宿舍号最后一位数字"
          among="0-9"
          value={record.roomDigit}
          onInput={(roomDigit) => amend(record, { roomDigit })}
        >
          {`${record.floorSelected}0`}
        </Digit>
        <Button data-decides type="submit">
          打开宿舍门
        </Button>
      </Form>
    </div>
  </Stop>
)

interface DigitProps {
  label: string
  among: string
  value?: string
  onInput(digit: string): void
  /** The digits that stand before it. */
  children?: ComponentChildren
}

/** Most try the 4 first. The browser would answer that in a bubble of its own, and in its own language. */
function askAgain(event: Event & { currentTarget: HTMLInputElement }) {
  event.preventDefault()
  event.currentTarget.focus()
  event.currentTarget.select()
}

const Digit = ({ label, among, value = '', onInput, children }: DigitProps) => (
  <label class="digit">
    {children}
    <input
      aria-label={label}
      value={value}
      inputMode="numeric"
      autocomplete="off"
      maxLength={1}
      pattern={`[${among}]`}
      required
      // The field is full with one digit, so the next must replace it.
      onClick={(event) => event.currentTarget.select()}
      onInput={(event) => onInput(event.currentTarget.value)}
      onInvalid={askAgain}
    />
  </label>
)

export const NotebookInTheLift = ({ act }: Props) => (
  <Stop label="备忘录" class="on-her-phone">
    <section class="page notebook">
      <Head>
        <Touch label={BACK} icon="back" onClick={() => act('d2-floor-back')} />
        <h1>备忘录</h1>
      </Head>
      <div class="scroll">
        <NotebookSheets />
        <Button quiet onClick={() => act('d2-floor-back')}>
          {BACK}
        </Button>
      </div>
    </section>
  </Stop>
)

/** It stays in her notebook for the rest of the game. */
export function FloorReminder() {
  const { puzzleToken, elevatorSolved } = state.story.dayTwoPickup ?? {}
  if (!puzzleToken && !elevatorSolved) return null
  return (
    <section class="paper floors">
      <header>提示</header>
      <p>你所在的宿舍是408</p>
      <table aria-label="电梯楼层对照">
        <tbody>
          <tr>
            <th scope="row">原本的电梯楼层</th>
            {BUTTONS.map((button, index) => (
              <th key={button} scope="col">
                {index + 1}
              </th>
            ))}
          </tr>
          <tr>
            <th scope="row">现在的电梯楼层</th>
            {BUTTONS.map((button) => (
              <td key={button}>{button}</td>
            ))}
          </tr>
        </tbody>
      </table>
    </section>
  )
}
