/** The school's app steps in front of whatever she was looking at, and leaves her one button. */
import { Button } from './button'
import './summons.css'

export const Summons = ({ text, look }: { text: string; look(): void }) => (
  <div class="summons">
    <section class="cold" role="alertdialog" aria-modal="true" aria-label={text}>
      <small>校园通</small>
      <h2>{text}</h2>
      <Button onClick={look}>点击查看</Button>
    </section>
  </div>
)
