/** The apps of the phone on the screen. */
import { type AppEntry, CAMPUS_PHONE } from './device'
import { device, phone } from './session'

export const appOf = (id: unknown): AppEntry | undefined => device.apps.find((app) => app.id === id)

/** The story's own apps stand behind the phone's. */
export function addApp(app: AppEntry, on = CAMPUS_PHONE) {
  on.apps = [...on.apps, app]
  on.homeLayout = [...on.homeLayout, app.id]
}

const isUnlocked = (app: AppEntry) => phone.game.unlockedApps.includes(app.id)

export const isVisible = (app: AppEntry) => app.shown?.() ?? (app.visible !== false || isUnlocked(app))

export const isLocked = (app: AppEntry) => app.locked === true && !isUnlocked(app)
