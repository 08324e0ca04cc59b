/** What she has played before there were replays counts too. It is gathered once, when it is first needed. */
import { learnPickupsFrom } from './pickups/plans'
import { runsSoFar } from './runs'
import { hasLookedBack, learnScenesFrom } from './scenes/plans'

export function lookBack() {
  if (hasLookedBack()) return
  const runs = runsSoFar()
  learnPickupsFrom(runs)
  learnScenesFrom(runs)
}
