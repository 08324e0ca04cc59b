/** The name of whoever holds the phone. */
import { phone } from './session'

export const LONGEST_NAME = 16

export const playerName = () => phone.profile?.name ?? '同学'

/** The one way by which her name enters a written line. */
export const withPlayerName = (text: string) => text.replace(/【玩家名字】/g, playerName)
