/** The game, and after it one more segment that a test makes up. */
import '../../src/main'
import { sendAway } from '../../src/dorm/departures'
import { pacedChat } from '../../src/story/chat/paced-chat'
import { scene } from '../../src/story/scene/scene'
import { addSegments, amend, segment } from '../../src/story/segment'

const engine = { pacedChat, scene, segment, amend, sendAway }
export type Engine = typeof engine

addSegments(...Reflect.get(window, 'rehearse')(engine))
