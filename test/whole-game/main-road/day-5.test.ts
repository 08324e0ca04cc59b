import { proveTheDay } from './day'

proveTheDay(5)
