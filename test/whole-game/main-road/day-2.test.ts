/*
 * Continues the game stored at morning 2 and plays in Chromium.
 */
import { playInChromium } from './day'

playInChromium(2)
