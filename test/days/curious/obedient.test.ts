import { playEveryDay } from './every-day'

playEveryDay('do only what the phone shows them', { curiosity: 0 })
