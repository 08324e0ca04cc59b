/** The game, and beside it the means to fill it with four days' worth of made-up play and to time its steps. */
import '../src/main'
import type { ChatId } from '../src/cast/chats'
import { PEOPLE, type PersonId } from '../src/cast/people'
import { PLAYER_AVATARS } from '../src/cast/portraits'
import { turnTo } from '../src/phone/navigation'
import { at } from '../src/phone/routes'
import { saveNow, state } from '../src/phone/session'
import { growWallLikes } from '../src/phone/wall/records'
import { ChoiceNodeStorage } from '../src/runtime/archive'
import { writeLine } from '../src/story/chat/lines'
import { captureStoryNode } from '../src/story/checkpoints'
import { returnToTitle, startNewGame } from '../src/story/run'
import { seededRandom } from '../test/player/stand-ins'

const MESSAGES = 2500
const CHECKPOINTS = 60
const POSTS = 60
/** On day zero the likes of two posts climb. */
const CLIMBING_POSTS = 3
/** It gets two of every five messages. */
const LONG_CHAT = 'room408'
const CHATS: ChatId[] = [LONG_CHAT, 'linqing', LONG_CHAT, 'linqing', 'linqing']

const random = seededRandom(1)
const below = (limit: number) => Math.floor(random() * limit)
const speaker = () => Object.keys(PEOPLE)[below(Object.keys(PEOPLE).length)] as PersonId

/** Characters drawn at random pack worse than real sentences, so the figures err on the slow side. */
const words = (most: number) =>
  String.fromCharCode(...Array.from({ length: 4 + below(most) }, () => 0x4e00 + below(1500)))

function say(chat: ChatId) {
  const count = state.messages[chat]?.length ?? 0
  const at = `21:${String(Math.floor(count / 12) % 60).padStart(2, '0')}`
  writeLine(chat, { id: `made-${chat}-${count}`, who: speaker(), text: words(30), at })
}

function post(id: string) {
  const signed = () => ({ author: 'student1', name: words(4), date: '2045-09-08', time: '21:04' })
  const replies = Array.from({ length: 6 }, () => ({ ...signed(), text: words(30) }))
  state.forumPosts.push({
    id,
    ...signed(),
    category: '校园日常',
    title: words(12),
    body: words(120),
    likes: 3,
    replies,
  })
}

function storeCheckpoint() {
  if (!captureStoryNode(`made-${ChoiceNodeStorage.ids().length}`)) throw new Error('The checkpoint was not stored')
}

function playFourDays() {
  startNewGame({ name: '小满', avatar: PLAYER_AVATARS[0].id })
  const messagesOfAll = () => Object.values(state.messages).flat().length
  for (let stretch = 1; stretch <= CHECKPOINTS; stretch++) {
    for (let line = 0; messagesOfAll() < (MESSAGES * stretch) / CHECKPOINTS; line++) say(CHATS[line % 5] ?? LONG_CHAT)
    if (stretch <= POSTS) post(`made-${stretch}`)
    storeCheckpoint()
  }
  saveNow()
}

async function timed(step: () => unknown): Promise<number> {
  const start = performance.now()
  await step()
  return performance.now() - start
}

async function lineDrawnAndSaved() {
  say(LONG_CHAT)
  // The redraw is a microtask that was queued before this one.
  await Promise.resolve()
  document.body.getBoundingClientRect()
  saveNow()
}

/** The longest time for which the page answers no timer, from the change until it has been drawn and saved. */
async function longestTaskAfter(change: () => void): Promise<number> {
  const nextTask = () => new Promise((resolve) => setTimeout(resolve))
  const end = performance.now() + 600
  let longest = 0
  setTimeout(change, 20)
  while (performance.now() < end) longest = Math.max(longest, await timed(nextTask))
  return longest
}

function letLikesClimb() {
  for (const post of state.forumPosts.slice(-CLIMBING_POSTS)) growWallLikes(post, 7, Number.POSITIVE_INFINITY)
}

const bench = {
  playFourDays,
  returnToTitle,
  openLongChat: () => turnTo(at('chat', LONG_CHAT)),
  line: () => timed(lineDrawnAndSaved),
  likes: () => longestTaskAfter(letLikesClimb),
  async checkpoint() {
    for (let line = 0; line < MESSAGES / CHECKPOINTS; line++) say(CHATS[line % 5] ?? LONG_CHAT)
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
