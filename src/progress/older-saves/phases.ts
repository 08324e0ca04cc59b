/**
 * Earlier versions had a phase for many a wait that a chat or a scene now keeps by itself. A game that was saved in one
 * goes on from the place that stands for it.
 */
import { PEOPLE } from '../../cast/people'
import type { ClosingNode } from '../../days/hospital/epilogue/chats.script'
import { hospitalPhoneIn } from '../../days/hospital/record'
import { TALKS as FIRST_TALKS, OUTCOMES } from '../../days/one/free-action.script'
import type { Stage } from '../../days/one/wrong-report.script'
import { BLUR_MS } from '../../days/three/bedtime.script'
import { TALKS as SECOND_TALKS } from '../../days/two/free-action-talks.script'
import type { FreeActionRun } from '../../dorm/free-action/records'
import type { Talks } from '../../dorm/free-action/talks'
import { SLEEP } from '../../dorm/supplies/vitals'
import type { GameState } from '../../phone/records'
import type { DeathReason } from '../../story/endings/late-death'
import { AT_ONCE, idBegins, linesOf, type Older, older, put, savedAt } from './older'

/**
 * Moves records out of phases that are no longer used, by tables that give for each old phase the
 * fields to change. An entry is either a fixed set of fields or a function that works them out
 * from the old record, and one small helper looks it up and merges it. Each stretch of the story
 * has its own function that applies such tables to its records; a few records are rebuilt by hand,
 * where a script or a row has to be worked out from other fields. Deaths are gathered into one
 * shared record, story.lateDayDeath, which the first cause to claim it fills; a later step only
 * makes a general reason more exact.
 */
type Place<Kept> = Partial<Kept> | ((record: Older<Kept>) => Partial<Kept>)

/**
 * The phase is looked up once, so a result is not moved again by the same table. A missing record
 * or an unlisted phase changes nothing, and fields that the entry does not name survive; an entry
 * without a phase leaves the phase as it is.
 */
function move<Kept extends object>(record: Kept | null | undefined, from: Record<string, Place<NoInfer<Kept>>>) {
  const place = from[String(older<object | null | undefined>(record)?.phase)]
  if (place) put(record, typeof place === 'function' ? place(record as Older<Kept>) : place)
}

/** The end of the talk that has her result, with nothing left to do but read it. */
function endOf(talks: Talks<string>, { script, index, result }: Older<FreeActionRun>): Partial<FreeActionRun> {
  const ending = Object.keys(talks).filter((name) => talks[name]?.value === result)
  // Several talks may end in the same result. The one she was in is preferred, then the first that
  // fits, and failing both the stored script stays.
  const last = ending.find((name) => name === script) ?? ending[0] ?? script
  // The index is set just past the last row: a talk of four rows gets 4. If the rows are no plain
  // list, their number is unknown here and the old index is kept.
  const rows = talks[last ?? '']?.rows ?? []
  return {
    phase: 'script',
    script: last,
    index: Array.isArray(rows) ? rows.length : index,
    due: AT_ONCE,
    readStarted: true,
  }
}

export function waitsOfTheFirstDays({ story }: GameState) {
  move(story.foodCG, {
    'choice-wait': { phase: 'choice' },
    // At row 2 or later the intro gives way to the choice; at rows 0 and 1 it goes on unchanged.
    intro: ({ index }) => (index >= 2 ? { phase: 'choice' as const, index: 0 } : {}),
  })
  move(story.freeAction?.run, {
    'group-wait': { phase: 'script', readStarted: false },
    'finish-wait': (run) => endOf(FIRST_TALKS, run),
  })
  // The second afternoon has talks of its own, so its results must be looked up there.
  move(story.dayTwoFreeAction?.run, { 'finish-wait': (run) => endOf(SECOND_TALKS, run) })
  move(story.pickupRecordDiscussion, { 'read-end': { phase: 'script' } })
  for (const pickup of [story.afternoonPickup, story.dayThreePickup, story.dayFourPickup]) {
    move<{ phase: string }>(pickup, { hall: { phase: 'door' } })
  }
  // The talk after the vote carried its rows with it, in place of their name.
  const talk = older(story.mengErrorBranch)
  // Stored rows are the sign of the old form. They are deleted at the end, so a second pass stops
  // here.
  if (!talk?.rows) return
  const { open, final } = talk.decisions ?? {}
  const answered: Stage[] = [final === undefined ? 'right' : 'final', 'wrong']
  // The songjia route decides first. Otherwise an open answer of 0 gives 'right', or 'final' once
  // the last question has been answered too, and 1 gives 'wrong'; with no answer yet the index is
  // -1, which finds nothing, and the talk is at 'intro'.
  talk.script = talk.route === 'songjia' ? 'song' : (answered[open ?? -1] ?? 'intro')
  delete talk.rows
}

/** Its row in the scene after the defence. */
const HER_LAST_THOUGHT = 5

export function waitsOfTheLastDays(game: GameState) {
  const { story } = game
  move(story.dayThreeLinDefense, {
    'cg-hold': { phase: 'cg', cgScript: 'reflection', cgIndex: HER_LAST_THOUGHT },
  })
  // This wait has no place that stands for it, so the whole record goes.
  if (older(story.dayThreeReasoningProbe)?.phase === 'awaiting-script') delete story.dayThreeReasoningProbe
  move(story.dayThreeEvening, { 'cg-wait': { phase: 'cg', cgIndex: 0 } })
  // The blur starts over with its full time, whatever was left of it.
  move(story.dayThreeNight, { blur: { phase: 'cg', script: 'blur', cgIndex: 0, remaining: BLUR_MS } })
  move(story.dayFourConfrontation, { hold: { phase: 'done' } })
  move(story.dayFourAfterConfrontation, { hold: { phase: 'done' } })
  move(story.dayFourADorm, { joined: { phase: 'request-wait', entered: true, remaining: 2000 } })
  const hasThanked = linesOf(game, PEOPLE.huang.chat).some((line) => idBegins(line, 'd4-final-'))
  // The farewell may stay where it is only if her chat already holds a line of that last talk;
  // otherwise the game goes back to wait for her. The chat itself keeps its phase and takes over
  // the index that was once counted apart.
  move(story.dayFourFinal, {
    'huang-chat': ({ huangIndex, index }) => ({ index: Number(huangIndex ?? index) }),
    // 黄依依 used to be passed over.
    'farewell-wait': hasThanked ? {} : { phase: 'huang-wait', index: 0 },
  })
  move(story.dayFourSleep, { 'sleep-timeout': { phase: 'sleep-choice', remaining: 0 } })
}

export function waitsOfTheEpilogue(game: GameState) {
  // Without a hospital phone all five are undefined, and every move below does nothing.
  const { epilogueDischarge, epilogueGift, epilogueShopping, epilogueGreeting, epilogueMall } =
    hospitalPhoneIn(game) ?? {}
  for (const record of [
    epilogueDischarge,
    epilogueShopping,
    epilogueGreeting,
    epilogueMall,
    epilogueMall?.phoneEnding,
  ]) {
    move<{ phase: string }>(record, { 'choice-wait': { phase: 'choice' } })
  }
  // Its index used to count the lines of 林晴's thanks alone.
  const asked = ({ replyStage }: Older<object>) =>
    replyStage ? ({ phase: 'cost-answer', index: 2 } as const) : ({ phase: 'thanks', index: 4 } as const)
  // The gift is left out of the loop above because its choice depends on replyStage. An index of 4
  // in the two answer phases is replaced, by answerIndex or 0 in the one and by 0 in the other;
  // the wait for the reply never gets beyond 1.
  move(epilogueGift, {
    'thanks-read': { phase: 'thanks' },
    'choice-wait': asked,
    choice: asked,
    'cost-answer': ({ answerIndex, index }) => (index === 4 ? { index: Number(answerIndex ?? 0) } : {}),
    answer: ({ index }) => (index === 4 ? { index: 0 } : {}),
    'reply-wait': ({ index }) => ({ index: Math.min(index, 1) }),
  })
  move(epilogueMall, { brewing: { phase: 'rows' }, destination: { phase: 'rows' } })
  // The ending is a record inside the mall's own, with its own phase. A wait for the player goes
  // on at the first row of the node that was noted as next.
  move(epilogueMall?.phoneEnding, {
    'arrival-wait': { phase: 'rows', index: 0 },
    'await-read': { phase: 'rows' },
    'player-wait': ({ next }) => ({ phase: 'rows' as const, node: next as ClosingNode, index: 0 }),
    'ending-wait': { phase: 'rows' },
  })
}

/**
 * 'dead' stands for itself, so that a death that was already over gets the shared record too.
 */
const DYING = { 'death-notice': 'notice', 'death-campus': 'campus', 'death-black': 'black', dead: 'dead' } as const

/** The questionnaire and the reports once had deaths of their own. */
export function oneWayToDie(game: GameState) {
  const { story } = game
  const rounds = [story.dayOneReport, story.dayTwoReport, story.dayThreeReport].map(older)
  const causes: [{ phase: string } | undefined, DeathReason][] = [
    [story.questionnaire, 'questionnaire'],
    ...rounds.map((round): [typeof round, DeathReason] => [
      round,
      round?.expired || round?.endingId === '012' ? 'report-timeout' : 'left',
    ]),
    [story.dayFourFinal, 'day4-final-report-wrong'],
  ]
  // The order decides: every dying record is set to 'dead', but the first one found fills the
  // shared record, and an ending or death already noted is left alone.
  for (const [record, reason] of causes) {
    const phase = DYING[record?.phase as keyof typeof DYING]
    if (!record || !phase) continue
    record.phase = 'dead'
    game.game.survivalEnding ??= 'left'
    // A death stored as 'dead' is taken as counted, one caught at its notice as not yet counted.
    // Both deadlines have passed already, so the scene does not wait.
    story.lateDayDeath ??= {
      phase,
      reason,
      startedAt: savedAt(game),
      counted: phase === 'dead',
      readyAt: AT_ONCE,
      blackUntil: AT_ONCE,
    }
  }
}

/** A report that ran out, and a second wrong one, have endings of their own. Their death was once like any other. */
export function lostByHerReports(game: GameState) {
  const { story } = game
  const rounds = [story.dayOneReport, story.dayTwoReport, story.dayThreeReport].map(older)
  // Either the ending's number says so, or the round expired with a deadline and nothing handed
  // in.
  const hasRunOut = rounds.some(
    (round) =>
      round?.phase === 'dead' && (round.endingId === '012' || (round.expired && !round.submittedAt && round.deadline)),
  )
  // The flag alone is not enough; two wrong reports must be on record as well.
  const hasErred = game.game.reportErrorEnding && (game.game.identity?.wrongReports ?? 0) >= 2
  if (!hasRunOut && !hasErred) return
  const reason = hasRunOut ? 'report-timeout' : 'report-errors'
  story.lateDayDeath ??= { phase: 'dead', reason, startedAt: savedAt(game), counted: true }
  // oneWayToDie may have written the general 'left' in an earlier step. Only that is replaced; a
  // reason such as 'questionnaire' stays.
  if (story.lateDayDeath.reason === 'left') story.lateDayDeath.reason = reason
}

export function moreWaitsOfTheFirstDays({ story }: GameState) {
  for (const afternoon of [story.freeAction, story.dayTwoFreeAction]) {
    // Only the run for sleep rests in this way; 'page' in other runs is left as it is.
    if (afternoon?.run?.id === SLEEP) move(afternoon.run, { page: { phase: 'rest' } })
    const card = older(afternoon?.transition)
    if (card?.newZhao) card.unlocks = OUTCOMES.wenQuiet.unlocks
  }
  move(story.questionnaire, { sent: { phase: 'exiting' } })
  // A visit or a report on record shows that the game has gone past this point, and sending it
  // back to the wait would repeat the visit.
  const isYetToVisit = story.dayTwoEvening?.result === 'eveningLinDone' && !story.dayTwoVisit && !story.dayTwoReport
  if (isYetToVisit) move(story.dayTwoEvening, { done: { phase: 'visit-wait' } })
}

/** What 林晴 had yet to write during the ride stood in a queue, out of so many rows. */
const ROWS_OF_THE_RIDE = { answered: 1, shared: 2 }

export function theRideWithoutAQueue(game: GameState) {
  const taxi = older(hospitalPhoneIn(game)?.taxi)
  if (!taxi || !Array.isArray(taxi.queue)) return
  const script = taxi.shared ? 'shared' : 'answered'
  // Rows already written are the total less those still queued: 'shared' with one left gives 2 - 1
  // = 1, and an empty queue gives 2. Before any answer, only the queue is dropped.
  if (taxi.shared || taxi.replyPhase === 'answered')
    put(taxi, { replyPhase: script, replyIndex: ROWS_OF_THE_RIDE[script] - taxi.queue.length })
  delete taxi.queue
}
