/** How most games are lost: a notice, her campus card with every right revoked, black, and the last page. */
import { DepartedCampusPage } from '../../phone/campus/campus'
import type { Cover } from '../../phone/director'
import { turnTo } from '../../phone/navigation'
import { BLACK, TapAnywhere } from '../../phone/pieces/black'
import { Summons } from '../../phone/pieces/summons'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { playNotificationSound } from '../../phone/sounds'
import { now } from '../../runtime/clock'
import { enterStoryEnding } from '../director'
import { amend, segment } from '../segment'
import { inMs, reached } from '../time'
import { deathPage } from './death-page'

/**
 * Takes a lost game from its notice to the death page, with one stored record saying how far it
 * has come. `beginLateDeath` creates that record in the phase `notice`; her taps lead on to
 * `campus` and then `black`, and the beat turns `black` into `dead` once the time is up. `coverOf`
 * draws whichever phase the record is in, so a reloaded game goes on from there. The reason
 * changes only the manner of the notice and the final sentence.
 */
const CARD_STAYS_MS = 2000
const BLACK_MS = 700

/**
 * For each reason: whether the notice comes as a banner, whether it was the student union that came by night, and
 * whether the screen behind the notice stays dark.
 */
const REASONS = {
  left: {},
  'departed-reply': {},
  questionnaire: {},
  'report-timeout': {},
  'report-errors': {},
  'group-vote': {},
  'day3-lost-support': {},
  'day4-final-report-wrong': {},
  'forgot-food': { banner: true },
  'day3-unprotected': { banner: true, cleared: true, dark: true },
  'wolf-vote': { cleared: true },
  'day1-songjia-uninformed': { cleared: true },
  'day2-council-accusation': { cleared: true },
  'day2-confrontation': { cleared: true },
  'day2-jiang-unsupported': { cleared: true },
  'day2-yelin-misled': { cleared: true },
  'day2-yelin-no-clues': { cleared: true },
}

export type DeathReason = keyof typeof REASONS

/**
 * A stored reason that the table doesn't have gets the plain manner: a summons on glass, and the
 * default sentence at the end.
 */
const mannerOf = (reason: DeathReason): { banner?: boolean; cleared?: boolean; dark?: boolean } => REASONS[reason] ?? {}

interface LateDeathRecord {
  phase: 'notice' | 'campus' | 'black' | 'dead'
  reason: DeathReason
  startedAt: number
  /**
   * Whether this death has been added to `state.game.deaths`.
   */
  counted: boolean
  readyAt?: number
  blackUntil?: number
}

declare module '../../phone/records' {
  interface Story {
    lateDayDeath?: LateDeathRecord
  }
}

/**
 * The first reason stands: while a record exists, a second call changes nothing and returns false.
 */
export function beginLateDeath(reason: DeathReason = 'left'): boolean {
  if (state.story.lateDayDeath) return false
  state.game.survivalEnding = 'left'
  state.story.lateDayDeath = { phase: 'notice', reason, startedAt: now(), counted: false }
  turnTo(at('home'))
  enterStoryEnding()
  // A banner rings by itself.
  if (!mannerOf(reason).banner) playNotificationSound('system')
  return true
}

export const lateDeath = segment('lateDayDeath', {
  ending: () => true,
  locked: () => true,
  scene: coverOf,
  notice(death) {
    // Reasons without a banner get no notice here; `coverOf` shows them a summons instead, and
    // both lead to `lookAtTheCard`.
    if (death.phase !== 'notice' || !mannerOf(death.reason).banner) return
    const tap = () => lookAtTheCard(death)
    const words = { title: '校园通', text: '校园通已更新，点击查看' }
    return { id: 'late-death', kind: 'system', cold: true, icon: 'card', ...words, tap, insists: true }
  },
  beat(death) {
    if (death.phase !== 'black' || !reached(death.blackUntil)) return
    // Counted together with the step to `dead`, so a count of 3 becomes 4 once, however often the
    // beat comes round.
    if (!death.counted) state.game.deaths += 1
    amend(death, { phase: 'dead', counted: true })
  },
})

/**
 * The tap that opens the card also starts its 2000 ms; `readyAt` is handed to `TapAnywhere` as the
 * moment it counts from.
 */
const lookAtTheCard = (death: LateDeathRecord) => amend(death, { phase: 'campus', readyAt: inMs(CARD_STAYS_MS) })

/**
 * Must stay a function declaration: `segment` is handed it further up, while the module loads,
 * when a `const` would not yet have its value.
 */
function coverOf(death: LateDeathRecord): Cover {
  const { banner, cleared, dark } = mannerOf(death.reason)
  const goOn = () => amend(death, { phase: 'black', blackUntil: inMs(BLACK_MS) })
  switch (death.phase) {
    case 'notice':
      if (dark) return BLACK
      return {
        key: 'summons',
        manner: 'glass',
        view: !banner && <Summons text="校园通已更新" look={() => lookAtTheCard(death)} />,
      }
    case 'campus': {
      const view = (
        <>
          <DepartedCampusPage />
          <TapAnywhere label="继续" from={death.readyAt ?? 0} onTap={goOn} />
        </>
      )
      return { key: 'revoked', manner: 'cut', view }
    }
    case 'black':
      return { ...BLACK, manner: 'cut' }
    // Reached by `dead`, and by any phase that the cases above don't name.
    default:
      return cleared ? deathPage('你已被学生会清理。') : deathPage()
  }
}
