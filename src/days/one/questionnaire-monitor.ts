/** Behind the questionnaire something beeps, now and then: mostly far away, and every fourth time right beside her. */
import { inTurn, monitor } from '../../dorm/monitor'

const BURSTS = [
  { lasts: 2200, silence: 6500, peak: 0.55 },
  { lasts: 3000, silence: 9000 },
  { lasts: 1800, silence: 7500 },
  { lasts: 3400, silence: 11_000 },
]
const FAR_AWAY = [0.07, 0.1, 0.05]

export const startMonitor = monitor((count) => ({ peak: inTurn(FAR_AWAY, count + 1), ...inTurn(BURSTS, count + 1) }))
