/*
 * Reloads at every step of day 1, starting from morningOf(1).
 */
import { reloadOften } from './day'

reloadOften(1)
