/** The last page of a lost game. */
import type { Cover } from '../../phone/director'
import { Black } from '../../phone/pieces/black'
import { Button } from '../../phone/pieces/button'
import { abandonGame } from '../run'
import './endings.css'

const SENT_AWAY = '你已被请离学校。'

export const deathPage = (sentence = SENT_AWAY): Cover => ({
  key: 'zero-death',
  manner: 'cut',
  view: (
    <Black>
      <p class="sentence" role="alert">
        {sentence}
      </p>
      <div class="afterwards">
        <Button quiet onClick={abandonGame}>
          返回主页
        </Button>
      </div>
    </Black>
  ),
})
