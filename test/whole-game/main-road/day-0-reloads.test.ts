/*
 * Reloads at every step of day 0, starting from morningOf(0).
 */
import { reloadOften } from './day'

reloadOften(0)
