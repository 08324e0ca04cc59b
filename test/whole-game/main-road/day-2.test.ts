import { proveTheDay } from './day'

proveTheDay(2)
