/*
 * Continues the game stored at morning 3 and plays in Chromium.
 */
import { playInChromium } from './day'

playInChromium(3)
