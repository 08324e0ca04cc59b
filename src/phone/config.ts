/** The campus phone as it is on the evening of 7 September, before anything has happened. */
import { copy } from '../runtime/json'
import { FIRST_CONTACTS, FIRST_MESSAGES } from './chats/first-chats.script'
import type { AppEntry } from './device'
import type { Game, PhoneRecord, System } from './records'
import { at, type View } from './routes'
import { FIRST_POSTS } from './wall/first-posts.script'

const system: System = { date: '2045-09-07', time: '20:41', battery: 76, signal: 4, wifi: true, silent: true }

const initialState: Game = {
  day: 0,
  spirit: 60,
  period: '夜间',
  wallet: 268.5,
  credit: 100,
  exposure: 0,
  inventory: [],
  trust: {},
  triggeredEvents: [],
  unlockedApps: [],
  deaths: 0,
  rebirths: 0,
  flags: {},
  location: '女生宿舍B栋408室',
}

/**
 * `homeLayout` and `dock` refer to these ids. `phone` and `unknown` are in neither; `unknown` is
 * also the one entry that starts with `visible: false`.
 */
const apps: AppEntry[] = [
  { id: 'messages', name: '讯息', icon: 'chat', tone: 'jade' },
  { id: 'phone', name: '电话', icon: 'phone', tone: 'green' },
  { id: 'campus', name: '校园通', icon: 'card', tone: 'slate' },
  { id: 'wall', name: '校园墙', icon: 'wall', tone: 'rose' },
  { id: 'wallet', name: '钱包', icon: 'wallet', tone: 'jade' },
  { id: 'supply', name: '物资中心', icon: 'box', tone: 'blue' },
  { id: 'notes', name: '备忘录', icon: 'note', tone: 'sand' },
  { id: 'calendar', name: '日历', icon: 'calendar', tone: 'rose' },
  { id: 'health', name: '健康', icon: 'heart', tone: 'rose' },
  { id: 'settings', name: '设置', icon: 'settings', tone: 'gray' },
  { id: 'unknown', name: '未知应用', icon: 'unknown', tone: 'gray', visible: false },
  { id: 'logistics', name: '校园物流', icon: 'drone', tone: 'blue' },
]

/**
 * The order of the home screen's apps. Each name is both a view and the id of an entry in `apps`,
 * so a new one needs both.
 */
const homeLayout: View[] = [
  'messages',
  'campus',
  'wall',
  'supply',
  'wallet',
  'notes',
  'settings',
  'health',
  'calendar',
  'logistics',
]

/**
 * `home` is a view without an entry in `apps`, unlike the other three.
 */
const dock: View[] = ['messages', 'home', 'supply', 'wall']

/**
 * Holds the very objects declared above and the imported first chats and posts, not copies.
 * Whoever writes into them changes what the next untouched phone begins with.
 */
export const CAMPUS_CONFIG = {
  accent: '#477f73',
  system,
  initialState,
  apps,
  homeLayout,
  dock,
  contacts: FIRST_CONTACTS,
  messages: FIRST_MESSAGES,
  forumPosts: FIRST_POSTS,
}

/**
 * Builds the record of a new game. It goes through `copy` because play changes records in place:
 * opening a chat sets `contact.unread` to 0, and `append` pushes into the arrays of messages.
 * Without the copy, a second game would begin with traces of the first.
 */
export function untouchedPhone(): PhoneRecord {
  // These three are read from the config at each call, while `system` and `initialState` come from
  // the constants. Putting another object at `CAMPUS_CONFIG.system` would therefore not alter a
  // new game.
  const { contacts, messages, forumPosts } = CAMPUS_CONFIG
  const story = { route: at('home') }
  return copy({
    profile: null,
    system,
    game: initialState,
    contacts,
    messages,
    forumPosts,
    cart: {},
    orders: [],
    story,
  })
}
