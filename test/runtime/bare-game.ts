/** A bundle of little but the runtime, which it lays open to the tests. */
import { ChoiceNodeStorage, startArchive } from '../../src/runtime/archive'
import { guardStartup, startupComplete } from '../../src/runtime/boot'
import * as clock from '../../src/runtime/clock'
import { leaveGame, startHost } from '../../src/runtime/host'
import { GameStorage, saveKey, startStorage } from '../../src/runtime/storage'
import { SaveSchema } from '../../src/story/schema'

/**
 * The runtime's notices land here instead of on the screen, in the order they were given.
 */
const told: string[] = []
const notify = (text: string) => void told.push(text)

/**
 * A failed write doesn't reach the test as an error: it goes to `report` together with `notify`,
 * so that a warning ends up in `told`.
 */
function save(text: string) {
  try {
    GameStorage.setItem(saveKey(), text)
  } catch (error) {
    GameStorage.report(error, notify)
  }
}

const runtime = { ...clock, GameStorage, ChoiceNodeStorage, save, told }
export type Runtime = typeof runtime
Object.assign(window, { runtime })

guardStartup(SaveSchema.normalize)
SaveSchema.define({ system: {}, game: {}, contacts: [], messages: {}, forumPosts: [] })
startStorage()
startArchive(`${saveKey()}-choice-nodes`, notify)
startHost({ back: leaveGame, notify })
// An empty store counts as `{}`. A text that `JSON.parse` refuses throws here, so
// `startupComplete` is not reached.
SaveSchema.normalize(JSON.parse(GameStorage.getItem(saveKey()) ?? '{}'))
startupComplete({ continueGame: () => notify('continued') })
