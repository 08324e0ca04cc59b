import { playDayZero } from './walks'

playDayZero('look into everything', { curiosity: 0.25 })
