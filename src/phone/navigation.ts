/** Which page is open, and the ways from one to another. */
import type { ComponentType } from 'preact'
import { appOf } from './apps'
import { browsing } from './browsing'
import { director } from './director'
import type { Place } from './pieces/place'
import { at, type Route, sameRoute, type View } from './routes'
import { device, persist, phone, playing, redraw } from './session'
import { closeSheet } from './sheets'
import { toast } from './toast'

export interface PageEntry {
  Page: ComponentType<{ active: string | null }>
  /** Where "back" leads. The home screen, unless given. */
  parent?(active: string | null): Route
  backLabel?: string
  /** What stands under the page in place of the dock. */
  Bar?: ComponentType
  /** It belongs to the messenger, and wears the skin that she has chosen for it. */
  skinned?: true
  /** No banner lies over it. What has come meanwhile shows afterwards. */
  undisturbed?: true
  /** It is in the light of the night at any hour. */
  dark?: true
  /** A page for a chat, post or parcel that isn't there does not open. */
  exists?(active: string | null): boolean
  /** The page of a continued game, when it is not this one. */
  resumesAt?: 'parent' | 'home'
  /** She may look at it while the story holds her; the way back leads to where she is held. */
  reachableWhileHeld?: true
  /** The badge of the app that this page belongs to: a number, or the words for a plain dot. */
  news?(): number | string | undefined
  /** Its app's tile has been tapped: she comes afresh, and not back from a page behind it. */
  launched?(): void
  opened?(active: string | null, from: Route): void
  /** She has left it by the way back, and its parent is open. */
  wentBack?(): void
}

/** Without a prototype, since a stored route may name anything. */
const pages: Partial<Record<View, PageEntry>> = Object.create(null)

/** The page she glances at while the story holds her on another. It is not saved. */
let aside: Route | undefined

/** What she leaves on a page, for when she comes back to it. A page that she opens afresh starts afresh. */
export interface Visit {
  page: Route
  place?: Place
  /** With which she went on from here. What it says may have changed since, and so may what stands before it. */
  control?: { name: string; index: number; holder?: string }
  /** What she was looking for. */
  query?: string
  /** Where she has taken a short cut to this page. The way back leads there. */
  origin?: Route
}

/** The open page, and those that lie behind it. */
const trail = browsing((): { visits: Visit[] } => ({ visits: [] }))

export function addPages(entries: typeof pages) {
  Object.assign(pages, entries)
}

export const pageOf = (view: View): PageEntry | undefined => pages[view]

export const route = (): Route => aside ?? phone.story.route

export const isOpen = (view: View, active: string | null = null) => sameRoute(route(), at(view, active))

export const coverInSight = () => (aside ? undefined : director.cover())

/** Whether back buttons and the dock are out of her reach. */
export const isHeld = () => !aside && director.locked()

export function thisVisit(): Visit {
  const known = visitTo(route())
  const visit = known ?? { page: { ...route() } }
  if (!known) trail().visits.push(visit)
  return visit
}

const visitTo = (page: Route) => trail().visits.find((visit) => sameRoute(visit.page, page))

/** Which pages stay as she left them, beside those that lie behind the new one anyway. */
type Stays = (page: Route) => boolean

const noOther: Stays = () => false

/** The player's wish to open a page; the story may refuse it. */
export function open(target: Route, stays = noOther) {
  if (pages[target.view]?.exists?.(target.active) === false) return
  if (director.sealed(target.view)) return toast('功能暂未开放')
  if (director.locked()) return lookAside(target)
  if (!director.detour(target)) turnTo(target, stays)
}

/** The story's way to a page: nothing refuses it. */
export function turnTo(target: Route, stays = noOther) {
  const from = route()
  aside = undefined
  if (!sameRoute(from, target)) setOutFor(target, stays)
  phone.story.route = { ...target }
  arrive(target, from)
}

/** Only what lies behind the page is there to come back to, and the tabs beside that. */
function setOutFor(target: Route, stays: Stays) {
  const liesBehind = (page: Route) =>
    !sameRoute(page, target) && (isOnTheWay(page, target) || isTabBesideTheWay(page, target))
  const staysOpen = ({ page }: Visit) => liesBehind(page) || stays(page)
  trail().visits = trail().visits.filter(staysOpen)
}

function isTabBesideTheWay(page: Route, target: Route): boolean {
  const behind = parentOf(page)
  return pages[page.view]?.Bar !== undefined && behind.view !== 'home' && isOnTheWay(behind, target)
}

/** Shows her one thing on the open page, as soon as it is drawn. A page that has been drawn before needs `useShownPlace`. */
export function show(place: Place) {
  thisVisit().place = place
  redraw()
}

export function openAt(target: Route, place: Place) {
  open(target)
  if (sameRoute(route(), target)) show(place)
}

/** Tabs lie side by side: each is as she left it while she goes from one to another. */
export function openTab(target: Route) {
  open(target, () => true)
  // The keyboard stays on the tab that she has chosen.
  if (sameRoute(route(), target)) thisVisit().control = undefined
}

/** Opens a page by a short cut: she wants to look at it, and to go on here. */
export function openFromHere(target: Route) {
  const here = { ...route() }
  if (isOnTheWay(target, here)) return open(target)
  open(target, (page) => !sameRoute(page, target))
  if (sameRoute(route(), target) && !sameRoute(parentOf(target), here)) thisVisit().origin = here
}

export function openApp(app: View) {
  pages[app]?.launched?.()
  open(at(app))
}

/** It lies behind every page, so she always comes back to it. */
export const home = () => comeBackTo(at('home'))
export const openChat = (chat: string) => open(at('chat', chat))

export function goBack() {
  if (!playing) return director.cover()?.back?.()
  const from = route()
  const behind = parentOf(from)
  comeBackTo(behind)
  if (sameRoute(route(), behind)) pages[from.view]?.wentBack?.()
}

const comeBackTo = (behind: Route) => open(behind, (page) => sameRoute(page, behind))

const parentOf = (page: Route): Route => visitTo(page)?.origin ?? pages[page.view]?.parent?.(page.active) ?? at('home')

export const backLabel = () =>
  visitTo(route())?.origin ? '返回上一页' : (pageOf(route().view)?.backLabel ?? '返回桌面')

/** Whether the story waits for her on this page or on one behind it. */
export const leadsOn = (place: Route): boolean =>
  director.awaited().some((goal) => !sameRoute(goal, route()) && isOnTheWay(place, goal))

/** Whether the story waits for her in a place to which neither this page nor the dock leads. */
export function isAwaitedBackHome(): boolean {
  const dock = pages[route().view]?.Bar ? [] : device.dock
  const atHand = [route(), ...dock.filter((app) => app !== 'home').map((app) => at(app))]
  return director.awaited().some((goal) => !atHand.some((place) => isOnTheWay(place, goal)))
}

/** The page that a stored route brings back. */
export function resumable(stored: Route): Route {
  const page = pages[stored.view]
  // What a phone shows in place of a page is there again as well.
  if (!page && appOf(stored.view)) return stored
  if (!page || page.resumesAt === 'home' || page.exists?.(stored.active) === false) return at('home')
  return page.resumesAt === 'parent' && !device.resumesInPlace ? resumable(parentOf(stored)) : stored
}

export function stopLookingAside() {
  aside = undefined
}

function isOnTheWay(place: Route, goal: Route): boolean {
  return sameRoute(place, goal) || (goal.view !== 'home' && isOnTheWay(place, parentOf(goal)))
}

function lookAside(target: Route) {
  const from = route()
  aside = pages[target.view]?.reachableWhileHeld ? target : undefined
  if (aside) arrive(aside, from)
  else persist()
}

function arrive(target: Route, from: Route) {
  closeSheet()
  pages[target.view]?.opened?.(target.active, from)
  director.opened(target, from)
  persist()
}
