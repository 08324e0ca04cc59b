/** The second day of an older game: its morning was written anew, its pickup can't be slept through, its evening costs one more. */
import { HG_ID, REPORT_CHAT_ID } from '../../cast/chats'
import { PEOPLE } from '../../cast/people'
import { lostFromTheGroup } from '../../days/two/evening.script'
import { OUTCOMES } from '../../days/two/free-action.script'
import { THE_WAY_BACK } from '../../days/two/lift.script'
import { yelinsReason } from '../../days/two/night'
import { type SecondPickupPhase, TO_THE_LIFT, WHERE_ARE_YOU } from '../../days/two/pickup.script'
import { removalNotice } from '../../dorm/departures'
import { headcount } from '../../dorm/help-group'
import { AT_FIRST } from '../../dorm/population'
import { SUSPECTS } from '../../dorm/suspicion'
import { cleanChatText } from '../../phone/chats/records'
import type { GameState } from '../../phone/records'
import {
  contactIn,
  departLate,
  dropLines,
  idBegins,
  lineOf,
  linesOf,
  lowerTheCount,
  older,
  oneFewerUnread,
  put,
} from './older'

/**
 * Carries a saved second day over to the present script: its head counts, the morning quarrel, the
 * pickup, the evening's departures and the reasons of death. The functions change the game in
 * place and pass over a part of the story that has not begun or already bears a present mark, such
 * as dayTwoVersion or rosterVersion. The chat lines serve as evidence: departures count as told
 * when their line is found in the help group, and removed and removalIndex are worked out from
 * that.
 */
export function theCountsOfTheMorning(game: GameState) {
  const { secondNightResult: night, dayTwoEvening, helpGroup } = game.story
  if (!night || dayTwoEvening?.departuresApplied || game.game.day > 2) return
  game.game.campusPopulation = { ...AT_FIRST, ...game.game.campusPopulation, alive: 47 }
  if (!night.groupApplied) return
  put(helpGroup, { count: 27 })
  put(contactIn(game, HG_ID), { status: headcount(27) })
}

/** What the answers of the earlier quarrel did to the others' trust and to her danger. */
const EARLIER_EFFECTS = {
  privateWhy: [0, 10],
  privateBet: [0, -2],
  firstWrong: [-5, 0],
  firstRight: [5, 0],
  secondRight: [5, 10],
  secondWrong: [0, 5],
} as const

/** One that is under way is taken back, and begins again. So is the note that the first night left in its place. */
export function theMorningOfToday(game: GameState) {
  const { story } = game
  for (const key of ['mengshuLeakConfrontation', 'jiangAliveMorning'] as const) {
    const run = story[key]
    if (!run || run.dayTwoVersion) continue
    if (run.phase === 'done') {
      // A finished quarrel stays as it was played; only its answers are renumbered.
      if (key === 'mengshuLeakConfrontation') run.decisions = asTheyAreNumberedNow(run.decisions)
      continue
    }
    // The record leaves the story first, but run still holds it for the undoing below. Without a
    // phase it is just the note, which has no effects or lines to take back.
    delete story[key]
    if (!run.phase) continue
    takeBack(game, Object.keys(run.effects ?? {}))
    for (const chat of [HG_ID, PEOPLE.mengshu.chat, PEOPLE.jiang.chat])
      dropLines(game, chat, (line) => idBegins(line, 'meng-leak-'))
    delete story.pendingPlayerReply
  }
}

/** 林晴's question follows from these two: she went public, and got 孟舒 to name 林晴. */
function asTheyAreNumberedNow({ intro, public: asked, firstRight }: Partial<Record<string, number>> = {}) {
  // The two opening answers have changed places: 1 becomes 0, and 0 becomes 1. So intro 0, public
  // 0, firstRight 0 gives intro 1, public 0, while the same with firstRight missing gives public
  // 1, since only a recorded 0 counts.
  if (intro !== 0) return { intro: intro === 1 ? 0 : intro }
  return { intro: 1, public: asked === 0 && firstRight === 0 ? 0 : 1 }
}

/**
 * Subtracts what each recorded effect had added. With secondRight, a trust of 55 and a danger of
 * 30 go back to 50 and 20; firstWrong gives 5 trust back. A value that was never set stays unset.
 */
function takeBack({ game, system }: GameState, effects: string[]) {
  const day = game.groupSuspicionDays?.[system.date]
  for (const [name, [trust, danger]] of Object.entries(EARLIER_EFFECTS)) {
    if (!effects.includes(name)) continue
    if (game.otherTrust !== undefined) game.otherTrust -= trust
    if (game.dangerValue !== undefined) game.dangerValue -= danger
    const changes = day?.events[`meng-leak-${name}`]
    // Once the day has its result, its scores have been used, so they and the event stay as they
    // are.
    if (!day || !changes || day.result) continue
    for (const who of SUSPECTS) day.scores[who] = (day.scores[who] ?? 0) - (changes[who] ?? 0)
    delete day.events[`meng-leak-${name}`]
  }
}

/** Asking the group about motives no longer costs her the night. */
export function motivesAreNoDeath({ story }: GameState) {
  if (String(story.dayTwoNightDeath?.reason) === 'public-motive-question') delete story.dayTwoNightDeath
  const run = story.mengshuLeakConfrontation
  // This goes on only for a quarrel in its present form that took the public road, by its script
  // or by the recorded answer 1.
  if (!run?.dayTwoVersion || (run.script !== 'publicMotivesEnd' && run.decisions.publicBet !== 1)) return
  const { nightDeath, ...effects } = older(run.effects)
  if (String(run.result) === 'nightDeath') run.result = 'voteOutcome'
  // The rest of the effects are kept; voteOutcome takes the place of nightDeath, so the run ends
  // in the vote and not in her death.
  if (nightDeath) run.effects = { ...effects, voteOutcome: true }
}

export function zhoumosClueHasTwoForms({ story: { dayTwoFreeAction: afternoon } }: GameState) {
  // The one earlier result, d2zhou, is now split in two, so a clue that already has either new
  // result is not found here.
  const clue = afternoon?.clues?.find(({ id, result }) => id === 'day2-d2zhou' && result === 'd2zhou')
  if (!afternoon || !clue) return
  const hasAsked = Object.entries(afternoon.decisions ?? {}).some(
    ([at, answer]) => at.startsWith('d2zhou:d2zhou:') && answer === 1,
  )
  // Either trace is enough: answer 1 at a step of that talk, or the effect itself. Only the form
  // that names 林晴 gets a new text; the other keeps the saved one.
  const namesLinqing = hasAsked || afternoon.effects?.d2zhouLin
  put(clue, namesLinqing ? { result: 'd2zhouLin', text: OUTCOMES.d2zhouLin.text } : { result: 'd2zhouWhy' })
}

/**
 * Phases that have gone but have a close successor. They are looked up only when she was not
 * sleeping and the saved phase is found nowhere in today's pickup.
 */
const RENAMED: Partial<Record<string, SecondPickupPhase>> = {
  'd2-solo-lie': 'd2-solo-elevator',
  'd2-solo-death': 'd2-solo-notice',
  hall: 'door',
  'd2-floor-return': 'd2-floor',
  'd2-common': 'd2-own-room',
}

/**
 * Phases that are not keys of the three step tables, and so have to be listed to count as
 * existing.
 */
const AT_THE_LOCKER = [
  'notice',
  'elevator',
  'door',
  'opening',
  'counter',
  'input',
  'order',
  'success',
  'done',
  'failed',
]

/** From wherever the pickup no longer leads, she stands again before the choice of taking 林晴 along. */
export function nobodyStaysInBed({ story, game }: GameState) {
  const pickup = older(story.dayTwoPickup)
  if (!pickup || game.day !== 2) return
  const { phase } = pickup
  // Asleep means a phase such as d2-abandon, d2-sleep-1 or d2-wake, or a pickup given up while the
  // evening has not begun.
  const sleeps = /^d2-(abandon$|sleep-|wake$)/.test(phase) || (pickup.abandoned && !story.dayTwoEvening)
  if (sleeps) {
    // The sleep had paid 5 spirit. It is taken back once, as the mark is cleared below, and never
    // under zero: 3 becomes 0.
    if (pickup.sleepRewardApplied) game.spirit = Math.max(0, game.spirit - 5)
    delete story.secondDayPickupCommonReady
    put(pickup, { done: false, abandoned: undefined, sleepRewardApplied: undefined })
  }
  const exists =
    AT_THE_LOCKER.includes(phase) || [TO_THE_LIFT, WHERE_ARE_YOU, THE_WAY_BACK].some((steps) => phase in steps)
  // A sleeper goes to d2-choice even if her phase still exists. Otherwise hall becomes door, and
  // an unknown phase becomes d2-choice. The dialogue index starts at 0 because the old one counted
  // the rows of another scene; a phase that still exists keeps its index.
  if (sleeps || !exists) put(pickup, { phase: (!sleeps && RENAMED[phase]) || 'd2-choice', dialogueIndex: 0, due: null })
}

/**
 * With an empty name this gives the bare prefix, which finds the removal line of anyone.
 */
const removalOf = (who: string) => `day2-evening-removal-${who}`

const isRemoving = ({ phase }: { phase: string }) => phase === 'departures' || phase === 'removal-read'

/** The group tells of them one by one; once the black account did, in one line. */
export function departuresOneByOne(game: GameState) {
  const evening = game.story.dayTwoEvening
  if (!evening || evening.departureNoticeVersion === 2) return
  // The unread count falls only if a line was really dropped.
  if (dropLines(game, REPORT_CHAT_ID, ({ id }) => id === 'day2-evening-departures'))
    oneFewerUnread(game, REPORT_CHAT_ID)
  // With three lost and two of their lines in the group, removed holds two names and the index is
  // 2, so the telling goes on with the third.
  const removed = lostFromTheGroup(evening).filter((who) => lineOf(game, HG_ID, removalOf(who)))
  put(evening, { departureNoticeVersion: 2, removed, removalIndex: removed.length })
  if (isRemoving(evening)) put(evening, { phase: 'departures', groupOpened: undefined })
}

export function litianLeavesToo(game: GameState) {
  const evening = game.story.dayTwoEvening
  if (!evening?.departuresApplied || evening.rosterVersion === 2) return
  // Both pairs add up to the 47 of that morning; 江's survival moves one person from the loss to
  // the living.
  const [population, populationLoss] = evening.jiangAlive ? [34, 13] : [33, 14]
  put(evening, { rosterVersion: 2, population, populationLoss })
  lowerTheCount(game, 1)
  // While the removals are still being told, the list and index are left to that scene, and no
  // line is put in ahead of it.
  if (isRemoving(evening)) return
  const [id, lines, removed] = [removalOf('xutang'), linesOf(game, HG_ID), lostFromTheGroup(evening)]
  departLate(game, 'xutang', { date: evening.date, cause: 'day2-evening' }, id)
  put(evening, { removed, removalIndex: removed.length })
  if (lineOf(game, HG_ID, id)) return
  // The new line goes right behind the last removal: if that stands at index 2, it is put in at 3.
  // With no removal line the search gives -1, and it goes to the top.
  const last = lines.map((line) => idBegins(line, removalOf(''))).lastIndexOf(true)
  const text = cleanChatText(removalNotice('xutang'))
  lines.splice(last + 1, 0, { id, type: 'system', text, time: '18:09', gameDate: evening.date })
}

/** The evening once ended with the call for help. */
export function linqingIsYetToHear({ story: { dayTwoEvening: evening } }: GameState) {
  // Only an evening that ended in the call for help, without 林晴 being told, is opened again.
  if (evening?.phase === 'done' && evening.result === 'eveningHelpDone' && !evening.toldLin) evening.phase = 'help-read'
}

/** The reasons under which the second night's deaths are told apart today. */
export function whySheDied({ story }: GameState) {
  const { lateDayDeath: death, dayTwoNight: night, dayTwoPublicOutcome: outcome } = story
  if (night?.endingReason?.startsWith('day2-yelin-')) night.endingReason = yelinsReason(story)
  if (death?.reason?.startsWith('day2-yelin-')) death.reason = yelinsReason(story)
  if (death?.reason === 'day2-confrontation' && outcome?.applied && outcome.nightTarget === 'me')
    death.reason = 'day2-jiang-unsupported'
}
