/** Who has gone, whom the group suspects, how many are left: the books that older games kept in other ways, or not at all. */
import { HG_ID } from '../../cast/chats'
import type { PersonId } from '../../cast/people'
import { HIDDEN_FACTS } from '../../days/one/free-action.script'
import { REMOVED_ELSEWHERE } from '../../days/two/night'
import { removalNotice } from '../../dorm/departures'
import { AT_FIRST } from '../../dorm/population'
import type { ReportRound } from '../../dorm/report/record'
import { countAgainst, personBehind, suspicionDay } from '../../dorm/suspicion'
import { cleanChatText } from '../../phone/chats/records'
import type { DepartureCause } from '../../phone/departed'
import { NOTEBOOK_STORY_EVIDENCE } from '../../phone/notebook/evidence.script'
import type { GameState } from '../../phone/records'
import { contactIn, lineOf, linesOf, lowerTheCount, older, put } from './older'

/**
 * Brings the books of losses in an older game up to date: who is suspected, who has departed, what
 * the help group was told and how many are still on campus. Each repair takes the whole game and
 * changes it in place, and does nothing where its records are missing. The order in the list of
 * steps matters: old group departures are struck out before the ledger of departures is filled,
 * and the ledger is filled before the recount that reads it. The later corrections then subtract
 * from the recounted number and leave a mark, so that no loss is taken off twice.
 */
export function suspicionByTheDay({ story, game, system }: GameState) {
  const afternoon = older(story.freeAction)
  const confronted = Object.values((afternoon?.publicConfrontations ?? []) as { target: string }[])
  const wasConfronted = (who: PersonId) => confronted.some(({ target }) => target === who)
  const clueOf = (outcome: string) => afternoon?.clues?.find(({ result }) => result === outcome)
  // Without a clue of that outcome, as when only a public confrontation is on record, the day that
  // the game has reached stands in.
  const dayOf = (outcome: string) => suspicionDay(clueOf(outcome)?.date ?? system.date, game)
  if (older(game).groupSuspicionVersion === 1) return
  // Either sign is enough, and both together still count 50 once.
  if (afternoon?.completed?.includes('cheng') || wasConfronted('cheng'))
    countAgainst(dayOf('cheng'), 'free-cheng', { cheng: 50 })
  if (clueOf('wenPublic') || wasConfronted('zhao')) countAgainst(dayOf('wenPublic'), 'free-wen-public', { zhao: 70 })
  delete afternoon?.publicConfrontations
  delete older(game).groupReports
  delete older(game).groupReportResults
  // String() allows a comparison with a cause that the present type need not list. Striking these
  // out first lets everybodyWhoHasGone enter the same person again under another cause, since it
  // skips whoever already has an entry.
  for (const [who, entry] of Object.entries(game.departedNpcs ?? {})) {
    if (String(entry?.cause) === 'group-report') delete game.departedNpcs?.[who]
  }
}

/** Before there was a ledger, each day noted its own losses. */
export function everybodyWhoHasGone({ story, game }: GameState) {
  const { zero, afterWall, helpGroup, firstMorning, secondNightResult: night, dayThreeMorning: morning } = story
  // The first place of a row is the person only if the flag before it holds; otherwise it is false
  // or undefined and the loop passes over the row.
  const gone: [who: PersonId | false | undefined, DepartureCause, date?: string][] = [
    [zero?.chenyanLeft && 'chenyue', 'day0-rule', '2045-09-07'],
    [afterWall?.zhouLeft && 'zhouhe', 'departed-reply', '2045-09-07'],
    [helpGroup?.xuLeft && 'xu', 'departed-reply', '2045-09-07'],
    [(firstMorning?.suDeparted || firstMorning?.left?.includes('su')) && 'su', 'day1-rule', '2045-09-08'],
    [firstMorning?.left?.includes('qin') && 'qin', 'day1-rule', '2045-09-08'],
    [night?.populationApplied && night.target, 'night-death', night?.date],
    [morning?.removalApplied && morning.jiangAlive && 'jiang', 'day3-morning', morning?.date],
  ]
  for (const [who, cause, date = ''] of gone) {
    // An entry that is already there keeps its own date and cause.
    if (!who || game.departedNpcs?.[who]) continue
    game.departedNpcs = { ...game.departedNpcs, [who]: { date, cause, status: '已离校' } }
  }
}

/**
 * Facts and unsettled reports are corrected in place. A report on shen that has been settled keeps
 * its verdict, since its consequences have been drawn.
 */
export function theTruthOfToday({ game }: GameState) {
  const { countedInCampusPopulation, result } = HIDDEN_FACTS.lin
  put(game.freeActionTruth?.facts?.lin, { countedInCampusPopulation, result })
  for (const report of Object.values(game.personalReports ?? {})) {
    if (report?.target === 'shen' && !report.settled) report.correct = true
  }
  // The second wrong report is her last. Once it was the third.
  const wrong = game.identity?.wrongReports
  // One wrong report gives 'warning', two or more give 'left'; with none the status stays as it
  // was.
  if (wrong) game.reportErrorStatus = wrong === 1 ? 'warning' : 'left'
}

/** The group is told of tonight's vote. */
export function theVoteIsAnnounced(game: GameState) {
  const { story, system } = game
  const { day } = game.game
  // Day 1 reads the first report, day 3 the third; on other days there is no round and nothing is
  // announced.
  const round = [story.dayOneReport, story.dayTwoReport, story.dayThreeReport][day - 1]
  const [id, time] = [`day${day}-report-group-removal`, '21:05']
  const who = round?.publicationComplete && round.groupResult && personBehind(round.groupResult.target)
  const group = contactIn(game, HG_ID)
  // The id carries the day, as in 'day2-report-group-removal', so a line that is already in the
  // chat stops a second announcement.
  if (!who || who === 'me' || !group || lineOf(game, HG_ID, id)) return
  const text = cleanChatText(removalNotice(who))
  linesOf(game, HG_ID).push({ id, type: 'system', text, time, gameDate: round.date ?? system.date })
  put(group, { preview: text, time, unread: group.unread + 1 })
}

/** The campus once had 129 students. */
export function recount(game: GameState) {
  const population = game.game.campusPopulation
  if (!population) return
  population.special = AT_FIRST.special
  // This comes before the version check, so it also reaches games whose progress is current; for
  // the rest, 51 becomes the number to fall back on.
  if (population.alive === 123 && game.story.eveningAnomaly) population.alive = 51
  if (population.progressVersion === AT_FIRST.progressVersion) return
  // stillAlive is asked before the record is overwritten, because it looks for the old 129 in it.
  // If it has no answer, the present number is kept.
  put(population, { ...AT_FIRST, alive: Math.max(0, stillAlive(game) ?? population.alive) })
  if (typeof game.game.dangerPopulation === 'number') game.game.dangerPopulation = population.alive
}

/**
 * Tells by truthiness whether a vote took somebody off the count; a vote that removed linqing does
 * not.
 */
const costAStudent = (round?: ReportRound) =>
  round?.publicationComplete &&
  round.groupApplied &&
  round.groupResult &&
  personBehind(round.groupResult.target) !== 'linqing'

/**
 * Works out the number from the latest stage that the game has reached, so the checks run from the
 * second evening back to the first notice. Undefined means that no stage could be told.
 */
function stillAlive({ story, game }: GameState): number | undefined {
  const { dayTwoEvening: evening, dayThreeMorning: morning, dayTwoPublicOutcome: outcome } = story
  if (evening?.departuresApplied) {
    const taken =
      outcome?.applied && outcome.nightTarget !== 'me' ? game.departedNpcs?.[outcome.nightTarget] : undefined
    // Each truthy entry is one person lost after the evening's number was taken.
    const losses = [
      costAStudent(story.dayTwoReport),
      ...['xianing', 'hanlu'].map((who) => game.departedNpcs?.[who]?.cause === 'day2-after-vote'),
      morning?.jiangAlive && morning.removalApplied,
      story.dayThreeReview?.departureApplied,
      taken?.cause === 'night-death' && taken.date === outcome?.date,
    ]
    const elsewhere = story.dayTwoNight?.otherDormRemovalsApplied ? REMOVED_ELSEWHERE : 0
    // With no number stored, jiang alive, nobody removed elsewhere and both xianing and hanlu gone
    // after the vote, this gives 35 - 0 - 2 = 33.
    return (evening.population ?? (evening.jiangAlive ? 35 : 34)) - elsewhere - losses.filter(Boolean).length
  }
  if (story.secondNightResult?.populationApplied) return 47
  if (story.eveningAnomaly?.populationApplied) return costAStudent(story.dayOneReport) ? 50 : 51
  if (story.specialNotice?.published || game.campusPopulation?.alive === 129) return AT_FIRST.alive
}

/** The second evening and the night after it cost more than they used to. */
export function heavierLosses(game: GameState) {
  const { dayTwoEvening: evening, dayThreeMorning: morning } = game.story
  if (evening?.departuresApplied && evening.rosterVersion === 2 && !evening.populationBalanceVersion) {
    // Only the difference is taken off: an evening that stored 34 lowers the campus by 3. The old
    // number must be read before the next line replaces it with 31.
    lowerTheCount(game, (evening.population ?? (evening.jiangAlive ? 34 : 33)) - 31)
    put(evening, { population: 31, populationLoss: 16, populationBalanceVersion: 1 })
  }
  if (!morning || !['chat', 'survey-wait', 'done'].includes(morning.phase) || morning.otherDormPopulationApplied) return
  // The mark set below keeps this from being taken off again when the repair meets the same game
  // twice.
  lowerTheCount(game, morning.jiangAlive ? 2 : 3)
  morning.otherDormPopulationApplied = true
}

/** The second night once took nobody from the other houses. */
export function threeMoreElsewhere(game: GameState) {
  const night = game.story.dayTwoNight
  // stillAlive subtracts the same number when this mark is set, so the mark decides which of the
  // two takes these losses off.
  if (!night?.extraRemoved || night.otherDormRemovalsApplied || night.target === 'mengshu') return
  lowerTheCount(game, REMOVED_ELSEWHERE)
  night.otherDormRemovalsApplied = true
}

/** She writes down what some lines give away as they come. An older game may hold such a line and not its clue. */
export function whatSheHasBeenToldIsNoted(game: GameState) {
  const { story, system } = game
  for (const { chat, message, clue } of NOTEBOOK_STORY_EVIDENCE) {
    const line = lineOf(game, chat, message)
    // A clue is known by its id, so one that she already has is neither repeated nor given a new
    // date.
    if (!line || story.notebookClues?.some(({ id }) => id === clue.id)) continue
    const { gameDate: date = system.date, time = system.time } = line
    story.notebookClues = [...(story.notebookClues ?? []), { ...clue, date, time }]
  }
}
