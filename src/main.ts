/** The table of contents: every part of the game, in the story's order. */
import './phone/look/tokens.css'
import './phone/look/base.css'
import { toBeContinued } from './days/to-be-continued'
import { bedtime } from './days/zero/bedtime'
import { evening } from './days/zero/evening'
import { firstDeath } from './days/zero/first-death'
import { helpGroup } from './days/zero/help-group'
import { nightServices } from './days/zero/night-services'
import { supermarket } from './days/zero/supermarket'
import { setUpCalendar } from './phone/calendar/calendar'
import { setUpCampusCard } from './phone/campus/campus'
import { setUpChats } from './phone/chats'
import { setUpHome } from './phone/home/home'
import { setUpProfiles } from './phone/moments/profile'
import { setUpNotebook } from './phone/notebook/notebook'
import { setUpSettings } from './phone/settings/settings'
import { listenToThePlayer } from './phone/shell'
import { guardStartup, startupComplete } from './runtime/boot'
import { startStorage } from './runtime/storage'
import { startStory } from './story'
import { offerCampusEngine } from './story/campus-engine'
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
setUpProfiles()
setUpCampusCard()
setUpNotebook()
setUpCalendar()
setUpSettings()

// Day zero
addSegments(evening, supermarket, firstDeath)
addSegments(helpGroup)
addSegments(nightServices)
addSegments(bedtime)

addSegments(toBeContinued)

// What can happen on any day
addSegments(lateDeath)

startStory()
listenToThePlayer()
offerCampusEngine()
startupComplete({ continueGame })
