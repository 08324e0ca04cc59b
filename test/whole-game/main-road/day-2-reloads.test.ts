/*
 * Reloads at every step of day 2, starting from morningOf(2).
 */
import { reloadOften } from './day'

reloadOften(2)
