/**
 * Which bubbles and milestones of the map a game has passed, as its records tell. An answer at a checkpoint is found by
 * itself wherever the record notes her decisions. Here stand the circumstances, and the answers of all other records.
 */
import { hospitalEndingId, hospitalPhoneIn } from '../../days/hospital/record'
import type { GameState, Story } from '../../phone/records'
import { STORY_CHOICES } from '../../story/checkpoints'

/**
 * Falsy entries let a mark be written as `condition && id`, and lists may nest; idsIn clears away
 * both.
 */
type Marks = (string | false | null | undefined | Marks)[]

/**
 * 0 is an answer like the others; only null and undefined mean that none was given.
 */
type Answer = number | string | null | undefined

/** The id of a bubble, if she has given an answer at this choice. */
const option = (choice: string, answer: Answer) =>
  answer !== undefined && answer !== null && `${choice}-option-${answer}`

/** The same for every choice of a record. */
const options = (prefix: string, decisions: Partial<Record<string, Answer>> = {}) =>
  Object.entries(decisions).map(([choice, answer]) => option(prefix + choice, answer))

const answers = (progress: GameState): Marks =>
  STORY_CHOICES.map(({ id, answeredIn }) => option(id, answeredIn(progress)))

/** For bubbles that have names of their own. */
const named = (answer: Answer, ...ids: string[]) => typeof answer === 'number' && ids[answer]

/**
 * Whatever choice is stored other than 'accept' counts as the refusal.
 */
const dayZero = ({ zero, afterWall, helpGroup, lateDayDeath }: Story): Marks => [
  zero?.choice && (zero.choice === 'accept' ? 'supermarket-yes' : 'supermarket-no'),
  option('day0-linqing-reply', afterWall?.choice),
  option('day0-xuzhixia-reply', helpGroup?.choice),
  lateDayDeath?.reason === 'departed-reply' && 'wall-departed-reply',
]

/**
 * One answer of the first morning lights two bubbles: 1 gives 'supply-bought' and 'pickup-later',
 * 2 gives 'supply-none' and 'pickup-none'. The same pickupCodeDeath serves two days, so the
 * absence of dayTwoPickup is what puts it on this one.
 */
const dayOne = (story: Story): Marks => [
  named(story.firstMorning?.choice, 'supply-bought', 'supply-bought', 'supply-none'),
  named(story.firstMorning?.choice, 'pickup-together', 'pickup-later', 'pickup-none'),
  option('day1-jiangxiao-warning', story.jiangxiao?.choice),
  option('day1-linqing-food', story.foodCG?.choice),
  story.afternoonPickup?.received && 'code-right',
  story.pickupCodeDeath && !story.dayTwoPickup && 'code-wrong',
  story.noodleEvening && (story.noodleEvening.route === 'water' ? 'has-water' : 'no-water'),
  named(story.noodleEvening?.choices.taste, 'taste-alone', 'taste-share'),
  story.lateDayDeath?.reason === 'questionnaire' && 'survey-fail',
  story.questionnaireComplete && 'survey-pass',
  story.postReportEvening?.phase === 'bed' && 'tree-next-day',
]

/**
 * A finished quarrel marks nothing unless publicSupport was answered too. Whether the noodles were
 * shared comes from the noodle evening, where taste 1 is the answer that dayOne marks as
 * 'taste-share'.
 */
function secondMorning({ mengshuLeakConfrontation: quarrel, ...story }: Story): Marks {
  const hasShared = story.noodleEvening?.choices.taste === 1
  const hasSpokenOut = quarrel?.phase === 'done' && quarrel.decisions.publicSupport !== undefined
  return [
    hasSpokenOut && ['tree-day2-debate-end', hasShared ? 'd2-shared-noodles' : 'd2-no-shared-noodles'],
    options('tree-day2-', story.linAfterConflict?.decisions),
    Object.entries(story.dayTwoFreeAction?.cg?.decisions ?? {}).map(
      ([choice, answer]) => `d2-midday-${choice}-${answer}`,
    ),
  ]
}

/**
 * Several marks follow from the present phase and are gone from the result once it moves on; they
 * last because discovery only adds to what it knows. In phase 'd2-reply-1' the pattern captures 1,
 * which makes 'day2-pickup-linqing-reply-option-1'; without a match there is no such mark.
 */
const secondPickup = ({ dayTwoPickup: pickup, pickupCodeDeath, dayTwoWrongDormDeath }: Story): Marks =>
  pickup
    ? [
        /^d2-(invite|question|reply)/.test(pickup.phase) && 'd2-pickup-option-0',
        pickup.phase.startsWith('d2-solo-') && 'd2-pickup-option-1',
        option('day2-pickup-linqing-reply', /^d2-reply-(\d)$/.exec(pickup.phase)?.[1]),
        pickup.soloReply && (pickup.soloReply === 'd2-solo-yes' ? 'd2-honest' : 'd2-lie'),
        pickup.received && 'd2-code-right',
        pickupCodeDeath && 'd2-code-wrong',
        pickup.elevatorSolved && 'd2-floor-selected',
        dayTwoWrongDormDeath && 'd2-room-wrong',
      ]
    : []

/**
 * reflectionIndex is compared with undefined because an index of 0 must count. The phases 'failed'
 * and 'midnight-' also count as having gone to bed, so a game first looked at that late still gets
 * both marks.
 */
const secondEvening = ({
  dayTwoEvening: evening,
  dayTwoVisit: visit,
  dayTwoReport,
  dayTwoNight: night,
}: Story): Marks => [
  evening?.exploreStarted && 'tree-day2-evening-explore',
  evening?.reflectionIndex !== undefined && 'tree-day2-evening-reflection',
  evening?.toldLin && (evening.hasFood ? 'd2-evening-has-Food' : 'd2-evening-has-Empty'),
  visit && ['tree-day2-visit-start', visit.jiangAlive ? 'd2-visit-jiang-alive' : 'd2-visit-jiang-dead'],
  dayTwoReport?.publicationComplete && 'day2-report-results-issued',
  night && `d2-night-vote-${night.target}`,
  // Of a night that she won't survive there is no checkpoint.
  night && /^(bed|failed|midnight-)/.test(night.phase) && 'tree-day2-night-bed',
  night && /^(failed|midnight-)/.test(night.phase) && `d2-night-sleep-${night.target}`,
  night?.rulesNotified && 'tree-day2-fourth-rules',
]

const dayThree = ({ dayThreeReport }: Story): Marks => [
  dayThreeReport?.groupResult?.target === 'jiangning' && 'day3-vote-jiangning',
]

/** For each round of the debate, the move of the votes that follows either answer. */
const ROUNDS = { attack: ['bad1', 'good1'], risk: ['bad2', 'good2'], round3: ['good3', 'good3'] }

/**
 * Answer 1 in attack picks 'good1', and only if effects holds that move does
 * 'day4-debate-attack-choice-option-1-result' follow. In round3 both answers wait for 'good3'.
 */
const debate = ({ dayFourDebate }: Story): Marks =>
  Object.entries(ROUNDS).map(([round, moves]) => {
    const answer = dayFourDebate?.decisions[round as keyof typeof ROUNDS]
    const move = named(answer, ...moves)
    return move && dayFourDebate?.effects[move] && `day4-debate-${round}-choice-option-${answer}-result`
  })

/**
 * mealChoices keeps the gift marked after its phase has passed. Its keys serve as whole choice
 * ids, hence the empty prefix.
 */
const dayFour = ({ dayFourPickup: pickup, ...story }: Story): Marks => [
  option('day4-wait-choice', pickup?.returnChoice),
  (pickup?.phase === 'd4-gift-bag' || pickup?.mealChoices) && 'day4-lin-gift',
  options('', pickup?.mealChoices),
  option('day4-counter-choice', story.dayFourCounterattack?.choice),
  story.dayFourFinal?.correct && 'day4-final-success',
]

/**
 * Keyed by the ending that hospitalEndingId finds: the map has a separate node for the call in
 * each of these endings.
 */
const MOTHERS_CALL = {
  '019': 'day5-mother-call',
  '021': 'day5-reunion-mother-call',
  '022': 'day5-low-mother-call',
  '023': 'day5-together-mother-call',
}

/**
 * A sleep record in phase 'bed' or 'sleep-wait' doesn't start the day yet, and a call doesn't
 * count while it is 'waiting'.
 */
function dayFive(progress: GameState): Marks {
  const sleep = progress.story.dayFourSleep
  const call = hospitalPhoneIn(progress)?.motherCall
  return [
    sleep && sleep.phase !== 'bed' && sleep.phase !== 'sleep-wait' && ['day5-start', 'day5-release-notice'],
    call && call.phase !== 'waiting' && MOTHERS_CALL[hospitalEndingId(progress)],
  ]
}

/** The date turns at midnight, but a day has begun only when she has woken. */
function dayStarts({ game: { day }, story }: GameState): Marks {
  // A night without a morning record counts as asleep: on day 3 with dayTwoNight but no
  // dayThreeMorning, 'day3-start' is held back. With no night record the day number alone decides.
  const sleepsStill = (night?: object, morning?: { phase: string }) => night && (morning?.phase ?? 'sleep') === 'sleep'
  return [
    day >= 2 && 'day2-start',
    day >= 3 && !sleepsStill(story.dayTwoNight, story.dayThreeMorning) && 'day3-start',
    day >= 4 && !sleepsStill(story.dayThreeNight, story.dayFourMorning) && 'day4-start',
  ]
}

const STRETCHES = [dayZero, dayOne, secondMorning, secondPickup, secondEvening, dayThree, debate, dayFour]

/**
 * flatMap drops the empty list that a falsy mark becomes, and the recursion flattens lists at any
 * depth.
 */
const idsIn = (marks: Marks): string[] => marks.flatMap((mark) => (Array.isArray(mark) ? idsIn(mark) : mark || []))

export const marksOf = (progress: GameState) =>
  idsIn([
    answers(progress),
    ...STRETCHES.map((stretch) => stretch(progress.story)),
    dayStarts(progress),
    dayFive(progress),
  ])
