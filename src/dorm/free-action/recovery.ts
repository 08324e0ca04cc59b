/** Once in an afternoon, when she is quite worn out, the phone tells her to eat or to sleep. */
import { open } from '../../phone/navigation'
import { openPrompt } from '../../phone/pieces/prompt'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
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
  openPrompt({
    title: '你的精力状态很差',
    lines: ['你现在的精力值已经不足以继续探索。', '建议先吃点东西，或者睡一觉恢复精力值。'],
    lit: ['打开健康背包', eat],
    decides: true,
    quiet: ['选择睡觉休息', () => startAction(FREE_REST_ACTION)],
  })
  return true
}
