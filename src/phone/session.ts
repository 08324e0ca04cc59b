/**
 * The game in memory and the phone on the screen. Read `state` and `phone` at the moment of use, never across a wait:
 * a new game or a restore replaces them.
 */
import { after, type Cancel } from '../runtime/clock'
import { CAMPUS_PHONE, type Device } from './device'
import type { GameState, PhoneRecord } from './records'

/** Changes that follow each other this closely share one write, which so never stands between a tap and its frame. */
const SAVE_AFTER_MS = 150
const HAND_RESTS_MS = 1000

/** A damaged game may call for another change with every drawing. The page has to answer her in between. */
const MOST_DRAWINGS_IN_A_ROW = 20
const PAUSE_MS = 100

export let state: GameState
export let phone: PhoneRecord
export let device: Device = CAMPUS_PHONE
/** False on the title menu and the pages around it, where the story stands still and the game is not saved. */
export let playing = false

const devices: Device[] = []
let outlets: { draw(): void; save(): void }
let drawQueued = false
let drawingsInARow = 0
let cancelSave: Cancel | undefined
let cancelDraftSave: Cancel | undefined

export function startSession(game: GameState, given: typeof outlets) {
  outlets = given
  replaceGame(game)
}

export function addDevice(other: Device) {
  devices.unshift(other)
}

/** Call it after every change of the game: one redraw and one save serve all changes of the moment. */
export function persist() {
  pickPhone()
  redraw()
  cancelSave ??= after(SAVE_AFTER_MS, saveNow)
}

/** For what she is typing or sliding: it is saved when her hand rests, and not at every move. */
export function keepDraft<Kept extends object>(record: Kept, draft: Partial<Kept>) {
  Object.assign(record, draft)
  redraw()
  cancelDraftSave?.()
  cancelDraftSave = after(HAND_RESTS_MS, saveNow)
}

/** A game that has just come out of the store has a whole screen to draw and to load, and little to lose. */
export function putOffSaving() {
  dropWaitingSave()
  cancelDraftSave = after(HAND_RESTS_MS, saveNow)
}

/** For what is only on the screen and not in the game, such as an open sheet. */
export function redraw() {
  if (drawQueued) return
  drawQueued = true
  if (drawingsInARow < MOST_DRAWINGS_IN_A_ROW) queueMicrotask(draw)
  else after(PAUSE_MS, draw)
}

function draw() {
  drawQueued = false
  drawingsInARow += 1
  outlets.draw()
  if (!drawQueued) drawingsInARow = 0
}

export const hasUnsavedChanges = () => (cancelSave ?? cancelDraftSave) !== undefined

export function saveNow() {
  dropWaitingSave()
  outlets.save()
}

/** What the old game had not yet saved is lost with it. */
export function replaceGame(game: GameState) {
  dropWaitingSave()
  state = game
  pickPhone()
  redraw()
}

export function startPlaying() {
  playing = true
  persist()
}

export function stopPlaying() {
  playing = false
  redraw()
}

function dropWaitingSave() {
  cancelSave?.()
  cancelDraftSave?.()
  cancelSave = undefined
  cancelDraftSave = undefined
}

function pickPhone() {
  device = devices.find((other) => other.recordIn(state)) ?? CAMPUS_PHONE
  phone = device.recordIn(state) ?? state
}
