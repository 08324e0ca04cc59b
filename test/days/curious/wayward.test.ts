import { playEveryDay } from './walks'

playEveryDay('do everything else first', { curiosity: 0.5 })
