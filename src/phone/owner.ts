/** The name of whoever holds the phone. */
import type { Speaker } from '../cast/people'
import { PEOPLE } from '../cast/people'
import { phone } from './session'
import { wordsIn } from './typed'

export const LONGEST_NAME = 16

/** They would turn round, or break, every line that her name stands in. */
const CONTROLS = /[\p{Bidi_Control}\p{Cc}]/gu

export const nameFrom = (typed: string) => wordsIn(typed.replace(CONTROLS, ''))

export const playerName = () => phone.profile?.name ?? '同学'

/** The one way by which her name enters a written line. */
export const withPlayerName = (text: string) => text.replace(/【玩家名字】/g, playerName)

export const nameOf = (who: Speaker) => (who === 'me' ? playerName() : PEOPLE[who].name)
