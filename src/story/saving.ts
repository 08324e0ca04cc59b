/** The saved game, and its twin from which "继续上次游戏" goes on. */
import { CAMPUS_CONFIG, untouchedPhone } from '../phone/config'
import { director } from '../phone/director'
import { savePermanentStorySettings } from '../phone/preferences'
import type { GameState } from '../phone/records'
import { at } from '../phone/routes'
import { hasUnsavedChanges, playing, saveNow, state } from '../phone/session'
import { toast } from '../phone/toast'
import { ChoiceNodeStorage } from '../runtime/archive'
import { fieldsOf, isRecord, partsOfFrozen } from '../runtime/json'
import { type Assembled, assemble } from '../runtime/packing'
import { readSetting } from '../runtime/settings'
import { signal } from '../runtime/signal'
import { GameStorage, saveKey } from '../runtime/storage'
import type { ChoiceNodeRecord } from './checkpoints'
import { withDefaults } from './defaults'
import { giveWay } from './giving-way'
import { bringUpToDate, countOfRepairs, type KeptAt } from './repairs'
import { SaveSchema } from './schema'
import { ownerOf, segments } from './segment'
import { stampTimeline } from './timeline'

export const STORY_VERSION = 3

const continueKey = () => `${saveKey()}-continue`

export function defineSaves() {
  const { system, initialState, contacts, messages, forumPosts } = CAMPUS_CONFIG
  SaveSchema.define({ system, game: initialState, contacts, messages, forumPosts })
}

/** A game before its first moment. */
export function freshGame(): GameState {
  const game: GameState = {
    ...untouchedPhone(),
    accent: CAMPUS_CONFIG.accent,
    preferences: { notifications: true },
    story: { version: STORY_VERSION, repairs: countOfRepairs(), started: false, route: at('home') },
  }
  for (const one of segments) one.newGame?.(game)
  return game
}

/** Fails when neither the save nor its twin can be read; the start-up then offers their repair. */
export function savedGame(): GameState {
  try {
    return completed(JSON.parse(GameStorage.getItem(saveKey()) || '{}'))
  } catch (error) {
    const twin = continuableGame()
    if (!twin) throw error
    return completed(twin)
  }
}

/** The save and its twin are the same text. If one of them can't be read, it is put aside and written anew. */
export function mendTheTwins() {
  const twins = [saveKey(), continueKey()]
  const [save, twin] = twins.map(readSetting)
  if (save === twin) return
  const whole = twins.find((key) => conditionOf(key) === 'whole')
  const damaged = twins.find((key) => conditionOf(key) === 'damaged')
  if (!whole || !damaged) return
  GameStorage.setAside(damaged)
  GameStorage.setVitalItem(damaged, readSetting(whole) ?? '')
}

function conditionOf(key: string) {
  try {
    const text = GameStorage.getItem(key)
    return text && completed(JSON.parse(text)) ? 'whole' : 'missing'
  } catch {
    return 'damaged'
  }
}

/** The game to go on with, if there is one. A full store may hold only one of the twins. */
export function continuableGame(): unknown {
  for (const key of [continueKey(), saveKey()]) {
    try {
      const text = GameStorage.getItem(key)
      if (text === null) continue
      const game = JSON.parse(text)
      return game?.story?.started ? game : undefined
    } catch {}
  }
}

/** Fails when there is none under this id, or none that can be read. */
export function gameAtCheckpoint(id: string): GameState {
  const { checkpoint, ...record } = ChoiceNodeStorage.record<ChoiceNodeRecord>(id) ?? {}
  return completed(checkpoint, { ...record, id })
}

/** Gives a stored game, and each segment's record in it, whatever it lacks. Fails when it is no game at all. */
export function completed(stored: unknown, checkpoint?: KeptAt): GameState {
  const game = SaveSchema.normalize<GameState>(stored)
  // An older game may hold it as text.
  game.game.day = Number(game.game.day) || 0
  if (isRecord(game.story)) bringUpToDate(game, checkpoint)
  const fresh = freshGame()
  withDefaults(game, fresh)
  for (const part of ['system', 'game', 'story'] as const) withDefaults<object>(game[part], fresh[part])
  for (const one of [...segments].reverse()) {
    const [owner, { key }] = [ownerOf(one, game), one.shelf]
    const record = owner?.[key]
    if (isRecord(record)) withDefaults(record, fieldsOf(one.defaults))
    else if (owner && record !== null) delete owner[key]
  }
  return game
}

/** On the title menu there may be nothing new, and the settings of another tab are not to be written over. */
export function saveBeforeLeaving() {
  if (playing || hasUnsavedChanges()) saveNow()
}

/** Told after each save of a running game, whether or not the store took it. */
export const saved = signal()

/** Outside the story only the settings are written: the stored game stays as she left it. */
export function save() {
  if (giveWay()) return
  attempt(() => savePermanentStorySettings(state))
  if (!playing) return
  director.settle()
  stampTimeline(state)
  const text = textOf(state)
  // When there is room for only one of them, it is the one from which she continues.
  for (const key of [continueKey(), saveKey()]) attempt(() => GameStorage.setVitalItem(key, text))
  saved.tell()
}

/** Most of a late game is its chats, and they only grow at their end. What every line changes is a part of its own. */
function textOf({ messages, story, system, contacts, timeline, ...rest }: GameState): Assembled {
  const chats = Object.entries(messages).flatMap(([chat, list = []], index) => [
    `${index ? ',' : ''}${JSON.stringify(chat)}:`,
    ...partsOfFrozen(list),
  ])
  return assemble([
    JSON.stringify(rest).slice(0, -1),
    ',"story":',
    JSON.stringify(story),
    ',"messages":{',
    ...chats,
    `},${JSON.stringify({ system, contacts, timeline }).slice(1)}`,
  ])
}

/** Puts the game in memory in the place of the stored one, which can then no longer be continued. */
export function discardSavedGame() {
  GameStorage.removeItem(continueKey())
  GameStorage.setVitalItem(saveKey(), JSON.stringify(state))
}

function attempt(write: () => void) {
  try {
    write()
  } catch (error) {
    GameStorage.report(error, toast)
  }
}
