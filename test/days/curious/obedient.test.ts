import { playEveryDay } from './walks'

playEveryDay('do only what the phone shows them', { curiosity: 0 })
