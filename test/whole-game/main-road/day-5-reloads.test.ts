/*
 * Reloads at every step of day 5, starting from morningOf(5).
 */
import { reloadOften } from './day'

reloadOften(5)
