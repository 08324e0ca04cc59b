import { playEveryDay } from './walks'

playEveryDay('glance aside now and then', { curiosity: 0.1 })
