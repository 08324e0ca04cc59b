/*
 * Continues the game stored at morning 1 and plays in Chromium.
 */
import { playInChromium } from './day'

playInChromium(1)
