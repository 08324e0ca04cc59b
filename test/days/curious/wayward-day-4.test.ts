import { playEveryDay } from './every-day'

/** She takes as long over it as over all other days. */
playEveryDay('do everything else first', { curiosity: 0.5, days: [4] })
