/** The ways into the story and out of it: a new game, the last game, a checkpoint; the title menu, and giving up. */
import { director } from '../phone/director'
import { resumable, stopLookingAside, turnTo } from '../phone/navigation'
import { applyPermanentStorySettings } from '../phone/preferences'
import type { GameState, PlayerProfile } from '../phone/records'
import { phone, playing, putOffSaving, replaceGame, saveNow, state, stopPlaying } from '../phone/session'
import { closeSheet, openSheet } from '../phone/sheets'
import { silence } from '../phone/sounds'
import { toast } from '../phone/toast'
import { ChoiceNodeStorage } from '../runtime/archive'
import { afterNextFrame, now } from '../runtime/clock'
import { resume } from './beat'
import { takeLinesAsRead } from './chat/reading'
import { checkpointOf, takeOverCheckpoint } from './checkpoints'
import { giveWay, takeTheGameUp } from './giving-way'
import { passOverNewerStretches } from './newer-stretches'
import { takeNoticesAsRung } from './notices'
import { completed, continuableGame, discardSavedGame, freshGame, gameAtCheckpoint } from './saving'
import { ask } from './segment'
import { rebaseStoryClocks } from './time'
import { branchOff, ensureStoryTimeline } from './timeline'

/** A new run that has not started. It keeps only her settings, and the profile that it is given. */
export function initializeChapter(profile: PlayerProfile | null) {
  putInPlace({ ...freshGame(), profile, accent: state.accent })
}

export function startNewGame(profile: PlayerProfile) {
  initializeChapter(profile)
  state.story.started = true
  takeTheGameUp()
  saveNow()
}

export function continueGame() {
  // She may have come by checkpoints in another tab, which belong to this run.
  ChoiceNodeStorage.lookAgain()
  const game = readable(() => completed(continuableGame()))
  if (!game) toast('暂无可继续的游戏')
  else if (!isRefused(game)) restore(game)
}

/** Starts a new run from a checkpoint, which from then on belongs to that run. */
export function loadStoryNode(id: string): boolean {
  const game = readable(() => gameAtCheckpoint(id))
  if (!game?.story.started || checkpointOf(id)?.standsAt?.(game) === false) {
    refuseCheckpoint()
    return false
  }
  if (isRefused(game)) return false
  checkpointOf(id)?.loaded?.(game, state)
  branchOff(game, id)
  restore(game)
  takeOverCheckpoint(id)
  return true
}

/** The game waits for "继续上次游戏". */
export function returnToTitle() {
  saveNow()
  // Another tab has the game, and she is being told so.
  if (!playing) return
  closeSheet()
  stopPlaying()
}

/** After a death, or out of a scene that hangs: the game is over for good. Its checkpoints remain. */
export function abandonGame() {
  if (giveWay()) return
  stopPlaying()
  initializeChapter(state.profile)
  try {
    discardSavedGame()
  } catch {
    toast('已返回主页，但浏览器未能清除旧进度')
  }
}

/** Each may refuse to go on with a game, and then tells her why itself. */
export const storyRestoreGuards: ((game: GameState) => boolean)[] = []

const isRefused = (game: GameState) => storyRestoreGuards.some((refuses) => refuses(game))

function readable(read: () => GameState): GameState | undefined {
  try {
    const game = read()
    ensureStoryTimeline(game, () => 'legacy-initial')
    return game
  } catch {}
}

/** Nothing is re-entered: once the record is in place, the screen follows from it. */
function restore(game: GameState) {
  const savedAt = game.timeline?.snapshotAt
  if (typeof savedAt === 'number') rebaseStoryClocks(game.story, now() - savedAt)
  putInPlace(game)
  passOverNewerStretches()
  takeTheGameUp()
  ask((asked, record) => asked.restored?.(record))
  turnTo(resumable(phone.story.route))
  resume()
  director.settle()
  putOffSaving()
  afterNextFrame(() => ChoiceNodeStorage.foresee(Object.values(state.messages).flatMap((chat = []) => chat)))
}

function putInPlace(game: GameState) {
  applyPermanentStorySettings(game)
  for (const chat of Object.values(game.messages)) chat?.forEach(Object.freeze)
  stopLookingAside()
  closeSheet()
  letGoOfTheFocus()
  // The button that has led here still clicks.
  silence('button')
  replaceGame(game)
  takeLinesAsRead()
  takeNoticesAsRung()
}

/** The browser styles a half-drawn page when it loses what has the focus, and then once more. */
function letGoOfTheFocus() {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
}

const refuseCheckpoint = () =>
  openSheet({
    title: '这个旧节点记录异常',
    body: () => (
      <>
        <p>旧版本把后续进度混入了这个节点，无法准确恢复当时的状态。</p>
        <p>请关闭此提示，从前一个正常节点重新推进；再次到达这里时会自动保存正确记录。当前进度和结局收藏不会被删除。</p>
      </>
    ),
  })
