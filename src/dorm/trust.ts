/** How far people trust her. 林晴's trust decides how the story ends. */
import { state } from '../phone/session'

declare module '../phone/records' {
  interface Game {
    otherTrust?: number
  }
}

/** Under the keys of the game's `trust`; "others" is the help group as a whole. */
export type Truster = 'linqing' | 'jiangxiao' | 'others'

const AT_FIRST: Partial<Record<Truster, number>> = { linqing: 30 }

export const trustOf = (who: Truster): number =>
  (who === 'others' ? state.game.otherTrust : state.game.trust[who]) ?? AT_FIRST[who] ?? 0

export function changeTrust(who: Truster, by: number) {
  if (who === 'others') state.game.otherTrust = trustOf(who) + by
  else state.game.trust[who] = trustOf(who) + by
}

/** For a script: `say('谢谢', { does: trust('linqing', 5) })`. */
export const trust = (who: Truster, by: number) => () => changeTrust(who, by)
