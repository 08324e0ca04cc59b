/** The table of contents: every part of the game, in the story's order. */
import './phone/look/tokens.css'
import './phone/look/base.css'
import { setUpIdentityFile } from './days/identity/identity-file'
import { campusWallet } from './days/supplies/campus-wallet'
import { coinShop } from './days/supplies/coin-shop'
import { deliveries } from './days/supplies/deliveries'
import { setUpHealth } from './days/supplies/health'
import { vitals } from './days/supplies/vitals'
import { toBeContinued } from './days/to-be-continued'
import { afterWall } from './days/zero/after-wall'
import { bedtime } from './days/zero/bedtime'
import { evening } from './days/zero/evening'
import { firstDeath } from './days/zero/first-death'
import { helpGroup } from './days/zero/help-group'
import { nightPosts } from './days/zero/night-posts'
import { nightServices } from './days/zero/night-services'
import { opening } from './days/zero/opening'
import { offerProgress } from './days/zero/progress'
import { supermarket } from './days/zero/supermarket'
import { setUpCalendar } from './phone/calendar/calendar'
import { setUpCampusCard } from './phone/campus/campus'
import { setUpChats } from './phone/chats'
import { setUpHome } from './phone/home/home'
import { setUpNotebook } from './phone/notebook/notebook'
import { setUpSettings } from './phone/settings/settings'
import { listenToThePlayer } from './phone/shell'
import { setUpShop } from './phone/shop'
import { setUpWall } from './phone/wall'
import { setUpWallet } from './phone/wallet/wallet'
import { guardStartup, startupComplete } from './runtime/boot'
import { startStorage } from './runtime/storage'
import { startStory } from './story'
import { offerAccess } from './story/access'
import { lateDeath } from './story/endings/late-death'
import { continueGame } from './story/run'
import { defineSaves } from './story/saving'
import { addSegments } from './story/segment'

defineSaves()
guardStartup()
startStorage()

// The phone
setUpHome()
setUpChats()
setUpWall()
setUpCampusCard()
setUpWallet()
setUpShop()
setUpNotebook()
setUpCalendar()
setUpSettings()

// Day zero
addSegments(opening)
addSegments(evening, supermarket, firstDeath)
addSegments(afterWall)
addSegments(helpGroup)
addSegments(nightServices, nightPosts, campusWallet)
addSegments(bedtime)

addSegments(toBeContinued)

// What stays with her from the first night on
setUpHealth()
setUpIdentityFile()
addSegments(coinShop, deliveries, vitals)

// What can happen on any day
addSegments(lateDeath)

startStory()
listenToThePlayer()
offerAccess()
offerProgress()
startupComplete({ continueGame })
