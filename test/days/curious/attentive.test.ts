import { playEveryDay } from './every-day'

playEveryDay('glance aside now and then', { curiosity: 0.1 })
