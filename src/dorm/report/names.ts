/** The name that she writes: whose it is, and whether the school takes it. */

import type { PersonId } from '../../cast/people'
import { hasDeparted } from '../../phone/departed'
import { personBehind, SUSPECTS, type Suspect, suspectName } from '../suspicion'
import type { Roll } from './record'

// biome-ignore format: a list of names
export const COUNCIL: readonly (Suspect & PersonId)[] = [
  'cheng', 'wen', 'shen', 'mengshu', 'jiangning', 'zhengning', 'yeshu', 'gunian', 'heyu', 'yuwei', 'baizhi',
]

export interface ReportCandidate {
  key: Suspect
  name: string
  faction: '学生会' | '普通生' | '无身份'
}

function factionOf(suspect: Suspect): ReportCandidate['faction'] {
  if (suspect === 'lin') return '无身份'
  return COUNCIL.some((member) => member === suspect) ? '学生会' : '普通生'
}

const bearersOf = (typed: string) => SUSPECTS.filter((suspect) => suspectName(suspect) === typed.trim())

const hasLeft = (suspect: Suspect) => hasDeparted(personBehind(suspect))

/** Only a whole name will do, and not one that she shares with a classmate. */
export function reportStudent(typed: string, { reportable }: Roll): ReportCandidate | undefined {
  const [key, namesake] = bearersOf(typed)
  if (!key || namesake || !reportable.includes(key) || hasLeft(key)) return
  return { key, name: typed.trim(), faction: factionOf(key) }
}

export const reportNameError = (typed: string, { deniesTheDeparted }: Roll) =>
  deniesTheDeparted && bearersOf(typed).some(hasLeft) ? '没这个人' : '你暂未掌握她的信息，无法检举'
