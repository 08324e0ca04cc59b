/*
 * Continues the game stored at morning 4 and plays in Chromium.
 */
import { playInChromium } from './day'

playInChromium(4)
