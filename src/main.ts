/** The table of contents: every part of the game, in the story's order. */
import './phone/look/tokens.css'
import './phone/look/base.css'
import { addDayFour } from './days/four'
import { addHospital } from './days/hospital'
import { addDayOne } from './days/one'
import { addDayThree } from './days/three'
import { addDayTwo } from './days/two'
import { addDayZero } from './days/zero'
import { setUpDormitory } from './dorm'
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
import { setUpProgress } from './progress'
import { catchUpOnStoredGames } from './progress/catch-up'
import { guardStartup, startupComplete } from './runtime/boot'
import { startStorage } from './runtime/storage'
import { startStory } from './story'
import { offerAccess } from './story/access'
import { lateDeath } from './story/endings/late-death'
import { continueGame } from './story/run'
import { defineSaves } from './story/saving'
import { SaveSchema } from './story/schema'
import { addSegments } from './story/segment'

defineSaves()
guardStartup(SaveSchema.normalize)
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

// The story
setUpDormitory()
addDayZero()
addDayOne()
addDayTwo()
addDayThree()
addDayFour()
addHospital()

// What can happen on any day
addSegments(lateDeath)

// What outlives a game
setUpProgress()

startStory()
catchUpOnStoredGames()
listenToThePlayer()
offerAccess()
startupComplete({ continueGame })
