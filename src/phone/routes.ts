/** The addresses of the phone's pages. */

/** The story adds the names of its own pages here, with `declare module`. */
export interface Views {
  home: true
  messages: true
  chat: true
  'message-contacts': true
  'message-moments': true
  'moment-compose': true
  'contact-profile': true
  'contact-moments': true
  phone: true
  campus: true
  wall: true
  post: true
  wallet: true
  supply: true
  orders: true
  logistics: true
  'delivery-detail': true
  notes: true
  calendar: true
  health: true
  settings: true
  unknown: true
}

export type View = keyof Views

export interface Route {
  view: View
  /** The chat, person, post or parcel that the page shows. */
  active: string | null
}

export const at = (view: View, active: string | null = null): Route => ({ view, active })

export const sameRoute = (a: Route, b: Route) => a.view === b.view && a.active === b.active
