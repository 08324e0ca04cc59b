import { proveTheDay } from './day'

proveTheDay(3)
