/*
 * Gathers the map's tabs into one fixed list, in order of the days.
 */
import { DAY_FIVE } from './day-five'
import { DAY_FOUR } from './day-four'
import { DAY_THREE } from './day-three'
import { DAY_TWO } from './day-two'
import { FIRST_DAYS } from './first-days'

export const TABS = [FIRST_DAYS, DAY_TWO, DAY_THREE, DAY_FOUR, DAY_FIVE] as const
