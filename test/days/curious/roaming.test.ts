import { playEveryDay } from './every-day'

playEveryDay('look into everything', { curiosity: 0.25 })
