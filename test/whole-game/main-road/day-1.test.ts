import { proveTheDay } from './day'

proveTheDay(1)
