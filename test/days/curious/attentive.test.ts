import { playDayZero } from './walks'

playDayZero('glance aside now and then', { curiosity: 0.1 })
