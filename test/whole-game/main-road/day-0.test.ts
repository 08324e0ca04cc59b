import { proveTheDay } from './day'

proveTheDay(0)
