/** The game, and beside it the means to write lines into it and to time its steps. */
import '../src/main'
import { deflate } from 'pako'
import type { ChatId } from '../src/cast/chats'
import { PEOPLE, type PersonId } from '../src/cast/people'
import { turnTo } from '../src/phone/navigation'
import { at } from '../src/phone/routes'
import { phone, saveNow, state } from '../src/phone/session'
import { growWallLikes } from '../src/phone/wall/records'
import { ChoiceNodeStorage } from '../src/runtime/archive'
import { toBytes } from '../src/runtime/deflate'
import { toCharacters } from '../src/runtime/packing'
import { writeLine } from '../src/story/chat/lines'
import { captureStoryNode } from '../src/story/checkpoints'
import { returnToTitle } from '../src/story/run'
import { seededRandom } from '../test/player/stand-ins'

/** A long stretch: on the main road there are seven lines to a checkpoint. */
const LINES_TO_A_CHECKPOINT = 42
/** On day zero the likes of two posts climb. */
const CLIMBING_POSTS = 3

const random = seededRandom(1)
const below = (limit: number) => Math.floor(random() * limit)
const speaker = () => Object.keys(PEOPLE)[below(Object.keys(PEOPLE).length)] as PersonId

/** Characters drawn at random pack worse than real sentences, so the figures err on the slow side. */
const words = () => String.fromCharCode(...Array.from({ length: 4 + below(30) }, () => 0x4e00 + below(1500)))

const lengthOf = (chat: ChatId) => phone.messages[chat]?.length ?? 0

const longestChat = () =>
  (Object.keys(phone.messages) as ChatId[]).reduce((one, other) => (lengthOf(other) > lengthOf(one) ? other : one))

function say(lines: number) {
  const chat = longestChat()
  for (let line = 0; line < lines; line++) {
    writeLine(chat, { id: `bench-${lengthOf(chat)}`, who: speaker(), text: words() })
  }
}

async function timed(step: () => unknown): Promise<number> {
  const start = performance.now()
  await step()
  return performance.now() - start
}

async function lineDrawn() {
  say(1)
  // The redraw is a microtask that was queued before this one.
  await Promise.resolve()
  document.body.getBoundingClientRect()
}

/** The whole game is written out and packed, once, for its two places in the store. */
function saveThePlainWay() {
  const form = toCharacters([deflate(toBytes(JSON.stringify(state)))])
  for (const key of ['plain', 'plain-continue']) localStorage.setItem(key, form)
}

function storeCheckpoint() {
  if (!captureStoryNode(`bench-${ChoiceNodeStorage.ids().length}`)) throw new Error('The checkpoint was not stored')
}

const bench = {
  returnToTitle,
  openLongestChat: () => turnTo(at('chat', longestChat())),
  fillLongestChat: (messages: number) => say(messages - lengthOf(longestChat())),
  line: () => timed(() => lineDrawn().then(saveNow)),
  saveAfterALine: () => lineDrawn().then(() => timed(saveNow)),
  plainSave: () => timed(saveThePlainWay),
  letLikesClimb() {
    for (const post of state.forumPosts.slice(-CLIMBING_POSTS)) growWallLikes(post, 7, Number.POSITIVE_INFINITY)
  },
  async checkpoint() {
    say(LINES_TO_A_CHECKPOINT)
    await Promise.resolve()
    return timed(storeCheckpoint)
  },
}

declare global {
  interface Window {
    bench: typeof bench
  }
}
window.bench = bench
