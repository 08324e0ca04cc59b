/*
 * Reloads at every step of day 4, starting from morningOf(4).
 */
import { reloadOften } from './day'

reloadOften(4)
