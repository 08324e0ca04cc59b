/** The story's clock, and what a phone says about itself. */
import { monthAndDay } from '../dates'
import { Icon } from '../pieces/icon'
import { device, phone } from '../session'
import { slot } from '../slot'
import './status-bar.css'

/** Beside the clock, for something that is under way. */
export const InTheStatusBar = slot()

export function StatusBar() {
  const { date, time, silent, signal, wifi, battery } = phone.system
  return (
    <header id="status" class="status">
      <time>{device.tellsTheDate ? `${monthAndDay(date)} ${time}` : time}</time>
      <InTheStatusBar />
      {silent && <Icon name="mute" />}
      <Signal bars={signal} />
      {wifi && <Icon name="wifi" />}
      <span class="battery">
        {battery}
        <i style={{ '--charge': `${battery}%` }} />
      </span>
    </header>
  )
}

const Signal = ({ bars }: { bars: number }) => (
  <svg class="icon" viewBox="0 0 24 24" role="img" aria-label={`信号 ${bars} 格`} opacity={bars > 0 ? 1 : 0.3}>
    {[0, 1, 2, 3].map((bar) => (
      <path key={bar} d={`M${4 + 5 * bar} 20v-${3 + 4 * bar}`} opacity={bar < bars ? 1 : 0.2} />
    ))}
  </svg>
)
