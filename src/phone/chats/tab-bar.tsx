/** The three tabs of the messenger. They stand where the dock otherwise does. */
import { director } from '../director'
import { isOpen, leadsOn, openTab, route } from '../navigation'
import type { Glyph } from '../pieces/glyphs'
import { Icon } from '../pieces/icon'
import { showTheTop } from '../pieces/place'
import { NewsDot } from '../pieces/tile'
import { at, type View } from '../routes'
import { totalUnread } from './records'
import './tab-bar.css'

/**
 * The first view is the one that a tab opens. Further views only keep the tab marked as current,
 * as 朋友圈 is while she composes a moment.
 */
const TABS: { name: string; icon: Glyph; views: [View, ...View[]] }[] = [
  { name: '讯息', icon: 'chat', views: ['messages'] },
  { name: '通讯录', icon: 'user', views: ['message-contacts'] },
  { name: '朋友圈', icon: 'photo', views: ['message-moments', 'moment-compose'] },
]

/**
 * A tab that is open shows no dot. The chats' tab also answers for what the director awaits
 * elsewhere, with `moment-compose` left out, so its dot can show with no unread message at all.
 */
function hasNews(tab: View): boolean {
  if (isOpen(tab)) return false
  if (tab !== 'messages') return leadsOn(at(tab))
  // Every way out of the other tabs leads through the list of chats.
  return totalUnread() > 0 || director.awaited().some(({ view }) => view !== 'moment-compose')
}

/**
 * Pressing the tab whose first view is open scrolls to the top instead of opening it again. From
 * `moment-compose` the 朋友圈 tab leads back to the feed, since the press compares with the first
 * view and the marking with all of them.
 */
export const TabBar = () => (
  <nav id="message-bottom" class="tabbar" aria-label="讯息栏目">
    {TABS.map(({ name, icon, views }) => (
      <button
        key={name}
        type="button"
        aria-current={views.includes(route().view) ? 'page' : undefined}
        onClick={() => (isOpen(views[0]) ? showTheTop() : openTab(at(views[0])))}
      >
        <Icon name={icon} />
        {name}
        {hasNews(views[0]) && <NewsDot />}
      </button>
    ))}
  </nav>
)
