/** The name of whoever holds the phone. */
import type { Speaker } from '../cast/people'
import { PEOPLE } from '../cast/people'
import { phone } from './session'

export const LONGEST_NAME = 16

/** They would turn round, or break, every line that her name stands in. */
const CONTROLS = /[\p{Bidi_Control}\p{Cc}]/gu
const VISIBLE = /[^\s\p{Default_Ignorable_Code_Point}\p{M}\u2800]/u

/** What she has typed, as a name: empty when nothing of it could be seen. */
export function nameFrom(typed: string): string {
  const name = typed.replace(CONTROLS, '').trim()
  return VISIBLE.test(name) ? name : ''
}

export const playerName = () => phone.profile?.name ?? '同学'

/** The one way by which her name enters a written line. */
export const withPlayerName = (text: string) => text.replace(/【玩家名字】/g, playerName)

export const nameOf = (who: Speaker) => (who === 'me' ? playerName() : PEOPLE[who].name)
