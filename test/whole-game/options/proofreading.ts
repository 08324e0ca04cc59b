/** What must never stand on her screen or in her chats. */
import { PEOPLE, personOf } from '../../../src/cast/people'
import type { GameState } from '../../../src/phone/records'
import { linesWrittenTwice } from '../../curious-player'

const UNFINISHED = /^.*(undefined|NaN|\bnull\b|\[object|Invalid Date|【玩家名字】|\$\{|未完待续).*$/gm

/** 陈妍 writes from outside the door, and 沈可欣 takes her leave. */
const FROM_BEYOND = /^(zero-refuse|d4-final-farewell)-/

const phoneOf = (game: GameState) => game.story.dayFourSleep?.phone ?? game

/** It changes with a jump from the map, and when she wakes in hospital. */
const courseOf = (game: GameState) => `${game.timeline?.runId} ${phoneOf(game) === game}`

const linesIn = (game: GameState) => Object.values(phoneOf(game).messages).flatMap((chat = []) => chat)

/** `earlier` is the game at her last look. */
export function faultsOf(screen: string, game: GameState, earlier = game): string[] {
  const before = courseOf(earlier) === courseOf(game) ? earlier : game
  const read = new Set(linesIn(before).map(({ id }) => id))
  const fresh = linesIn(game).filter(({ id }) => !read.has(id))
  const gone = Object.keys(phoneOf(before).game.departedNpcs ?? {})
    .flatMap((key) => personOf(key) ?? [])
    .map((who) => PEOPLE[who])
  return [
    ...([screen, ...fresh.map(({ text }) => text)].join('\n').match(UNFINISHED) ?? []),
    ...linesWrittenTwice(phoneOf(game)).map((line) => `Written twice: ${line}`),
    ...fresh
      .filter(
        ({ id, sender, name }) =>
          gone.some((who) => sender === who.avatar || name?.startsWith(who.name)) && !FROM_BEYOND.test(id),
      )
      .map(({ id, name, text }) => `She has left: ${id} ${name}：${text}`),
  ]
}
