/** Which ending a game has come to. */
import { hospitalEndingId, hospitalPhoneIn } from '../../days/hospital/record'
import type { GameState } from '../../phone/records'
import type { DeathReason } from '../../story/endings/late-death'
import type { EndingId } from '../../story/endings/table.script'

const BY_REASON: Record<DeathReason, EndingId> = {
  left: '003',
  questionnaire: '004',
  'day2-council-accusation': '007',
  'group-vote': '008',
  'wolf-vote': '008',
  'day2-confrontation': '003',
  'day2-jiang-unsupported': '009',
  'day2-yelin-misled': '010',
  'report-errors': '011',
  'report-timeout': '012',
  'forgot-food': '013',
  'day1-songjia-uninformed': '014',
  'day3-lost-support': '015',
  'day3-unprotected': '016',
  'day4-final-report-wrong': '017',
  'departed-reply': '018',
  'day2-yelin-no-clues': '024',
}

/** For a game that stands on its last page. */
export function deathId({ story, game }: GameState): EndingId | undefined {
  if (story.lateDayDeath?.phase === 'dead') return BY_REASON[story.lateDayDeath.reason] ?? '003'
  if (story.dayTwoWrongDormDeath) return '006'
  if (story.dayTwoSoloElevatorDeath) return '005'
  if (story.pickupCodeDeath) return '003'
  if (story.firstMorning?.phase === 'dead') return '002'
  if (story.zero?.phase === 'dead' && game.day === 0) return '001'
}

/** The endings of the last night and the hospital count once she has been shown them. */
export function lastEndingId(progress: GameState): EndingId | undefined {
  if (hospitalPhoneIn(progress)?.motherCall?.endingConfirmed) return hospitalEndingId(progress)
  if (progress.story.dayFourSleep?.phase === 'hidden-ending') return '020'
}
