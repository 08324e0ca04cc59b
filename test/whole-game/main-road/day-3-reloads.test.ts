/*
 * Reloads at every step of day 3, starting from morningOf(3).
 */
import { reloadOften } from './day'

reloadOften(3)
