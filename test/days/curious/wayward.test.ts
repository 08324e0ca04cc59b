import { playEveryDay } from './every-day'

playEveryDay('do everything else first', { curiosity: 0.5, days: [0, 1, 2, 3, 5] })
