import { playEveryDay } from './walks'

playEveryDay('look into everything', { curiosity: 0.25 })
