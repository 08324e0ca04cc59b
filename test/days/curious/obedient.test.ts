import { playDayZero } from './walks'

playDayZero('do only what the phone shows them', { curiosity: 0 })
