/*
 * Continues the game stored at morning 5 and plays in Chromium.
 */
import { playInChromium } from './day'

playInChromium(5)
