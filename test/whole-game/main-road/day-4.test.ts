import { proveTheDay } from './day'

proveTheDay(4)
