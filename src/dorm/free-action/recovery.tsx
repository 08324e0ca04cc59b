/** Once in an afternoon, when she is quite worn out, the phone tells her to eat or to sleep. */
import { open } from '../../phone/navigation'
import { Button } from '../../phone/pieces/button'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { openSheet } from '../../phone/sheets'
import { amend } from '../../story/segment'
import { vitalOf } from '../supplies/vitals'
import { FREE_REST_ACTION, today } from './afternoon'
import { startAction } from './run'

const WORN_OUT = 5

/** True when it has opened its sheet. */
export function offerRecovery(): boolean {
  const record = today()?.record
  if (!record || record.run || record.transition || record.recoveryPromptSeen) return false
  if (vitalOf(state.game, 'spirit') > WORN_OUT) return false
  amend(record, { recoveryPromptSeen: true, promptSeen: true })
  const eat = () => {
    amend(record, { recoveryHealthReturn: true })
    open(at('health'))
  }
  openSheet({
    title: '你的精力状态很差',
    body: () => (
      <>
        <p>你现在的精力值已经不足以继续探索。</p>
        <p>建议先吃点东西，或者睡一觉恢复精力值。</p>
        <Button onClick={eat}>打开健康背包</Button>
        <Button quiet onClick={() => startAction(FREE_REST_ACTION)}>
          选择睡觉休息
        </Button>
      </>
    ),
  })
  return true
}
