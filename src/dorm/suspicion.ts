/** Each day the help group turns against somebody. What happens moves the day's scores; the night's report closes them. */
import type { Speaker } from '../cast/people'
import { hasDeparted } from '../phone/departed'
import { nameOf } from '../phone/owner'
import { persist, state } from '../phone/session'
import { sendAway } from './departures'

/** Of two with the same score, the group turns against the earlier. */
// biome-ignore format: a list of names
export const SUSPECTS = [
  'songjia', 'cheng', 'zhao', 'wen', 'lin', 'shen', 'jiang', 'xianing', 'yuwei', 'yelin', 'linxia', 'qiaoan', 'luyao',
  'ningke', 'fangtian', 'baizhi', 'gunian', 'heyu', 'mengshu', 'zhoumo', 'xutang', 'songyan', 'jiangning', 'hanlu',
  'qiyue', 'zhengning', 'hean', 'liangyin', 'guyao', 'yeshu', 'me',
] as const

/** Scores and results know 林晴 as "lin". */
export type Suspect = (typeof SUSPECTS)[number]

export type Scores = Partial<Record<Suspect, number>>

export interface GroupSuspicionResult {
  date: string
  target: Suspect
  name: string
  score: number
  source: string
  status?: '已离校'
  /** The campus and the group count one fewer for this day. */
  populationApplied?: true
}

export interface GroupSuspicionDay {
  scores: Scores
  events: Partial<Record<string, Scores>>
  result: GroupSuspicionResult | null
}

declare module '../phone/records' {
  interface Game {
    groupSuspicionDays?: Partial<Record<string, GroupSuspicionDay>>
  }
}

export const personBehind = (suspect: Suspect): Speaker => (suspect === 'lin' ? 'linqing' : suspect)

export const suspectName = (suspect: Suspect) => nameOf(personBehind(suspect))

export function suspicionDay(date = state.system.date, game = state.game): GroupSuspicionDay {
  game.groupSuspicionDays ??= {}
  game.groupSuspicionDays[date] ??= {
    scores: Object.fromEntries(SUSPECTS.map((suspect) => [suspect, suspect === 'songjia' ? 20 : 0])),
    events: {},
    result: null,
  }
  return game.groupSuspicionDays[date]
}

/** An event counts once a day, and not at all once the day is settled. */
export function countAgainst({ scores, events, result }: GroupSuspicionDay, event: string, changes: Scores): boolean {
  if (events[event] || result) return false
  events[event] = { ...changes }
  for (const suspect of SUSPECTS) scores[suspect] = (scores[suspect] ?? 0) + (changes[suspect] ?? 0)
  return true
}

export function addGroupSuspicion(event: string, changes: Scores): boolean {
  const counts = countAgainst(suspicionDay(), event, changes)
  if (counts) persist()
  return counts
}

/** For a script: `say('是她', { does: suspicion('an-event', { cheng: 50 }) })`. */
export const suspicion = (event: string, changes: Scores) => () => void addGroupSuspicion(event, changes)

/** How a day chooses whom the group removes. */
export interface TargetRule {
  target(scores: Scores): Suspect | undefined
  /** Noted in the result, where it does not follow from the scores. */
  source?: string
}

/** The most suspected of those who are still there. */
export const highestAmong = (candidates: readonly Suspect[]): TargetRule => ({
  target: (scores) =>
    SUSPECTS.filter((suspect) => candidates.includes(suspect) && !hasDeparted(personBehind(suspect))).sort(
      (a, b) => (scores[b] ?? 0) - (scores[a] ?? 0),
    )[0],
})

const rules = new Map<string, TargetRule>()

/** Without a rule of its own, a day turns against the most suspected of all. */
export const setTargetRule = (date: string, rule: TargetRule) => void rules.set(date, rule)

function highestGroupSuspicion(date = state.system.date): GroupSuspicionResult | null {
  const { scores, result } = suspicionDay(date)
  if (result) return { ...result }
  const rule = rules.get(date) ?? highestAmong(SUSPECTS)
  const target = rule.target(scores)
  if (!target) return null
  return { date, target, name: suspectName(target), score: scores[target] ?? 0, source: rule.source ?? 'suspicion' }
}

/** Closes the day: whoever leads has left the school. With nobody to choose, the day stays open. */
export function settleGroupSuspicion(date = state.system.date): GroupSuspicionResult | null {
  const day = suspicionDay(date)
  const leader = highestGroupSuspicion(date)
  if (day.result || !leader) return leader
  day.result = { ...leader, status: '已离校' }
  sendAway(personBehind(leader.target), { cause: 'group-suspicion' })
  return { ...day.result }
}
