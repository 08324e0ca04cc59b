/*
 * Plays day 0 in Chromium from character creation, without a store.
 */
import { playInChromium } from './day'

playInChromium(0)
