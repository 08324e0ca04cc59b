import { playDayZero } from './walks'

playDayZero('do everything else first', { curiosity: 0.5 })
