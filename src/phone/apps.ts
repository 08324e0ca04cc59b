/** The apps of the phone on the screen. */
import type { AppEntry } from './device'
import { device, phone } from './session'

export const appOf = (id: unknown): AppEntry | undefined => device.apps.find((app) => app.id === id)

const isUnlocked = (app: AppEntry) => phone.game.unlockedApps.includes(app.id)

export const isVisible = (app: AppEntry) => app.visible !== false || isUnlocked(app)

export const isLocked = (app: AppEntry) => app.locked === true && !isUnlocked(app)
