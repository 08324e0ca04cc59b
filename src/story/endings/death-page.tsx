/** The last page of a lost game. */
import type { Cover } from '../../phone/director'
import { Black } from '../../phone/pieces/black'
import { Button } from '../../phone/pieces/button'
import { slot } from '../../phone/slot'
import { signal } from '../../runtime/signal'
import { abandonGame } from '../run'
import './endings.css'

/**
 * Builds the cover that closes a lost game: one sentence on black and a button home. By default
 * the button runs `leave`, which tells its signal before it abandons the game, so listeners can
 * still read what was lost.
 */
const SENT_AWAY = '你已被请离学校。'

export const UnderTheSentence = slot()

/** Told while the lost game is still in place. */
export const leavingTheDeathPage = signal()

function leave() {
  leavingTheDeathPage.tell()
  abandonGame()
}

/**
 * A caller's own `onLeave` replaces `leave` entirely, signal and abandoning included.
 */
export const deathPage = (sentence = SENT_AWAY, onLeave = leave): Cover => ({
  key: 'zero-death',
  manner: 'cut',
  view: (
    <Black>
      <p class="sentence" role="alert">
        {sentence}
      </p>
      <UnderTheSentence />
      <div class="afterwards">
        <Button quiet data-decides onClick={onLeave}>
          返回主页
        </Button>
      </div>
    </Black>
  ),
})
