/** The choices with which she has played each scene to its end: kept in the game, in its run, and beyond all games. */
import type { GameState } from '../../../phone/records'
import { persist, state } from '../../../phone/session'
import { now } from '../../../runtime/clock'
import { fieldsOf, isRecord, listOf } from '../../../runtime/json'
import { addLatecomer } from '../../catch-up'
import { replayHistory } from '../replay'
import { noteInThisRun, notesOfThisRun, type RunNotes } from '../runs'
import { type Choices, SCENE_IDS, SCENES, type SceneId } from './table'
import { choicesToTheEnd, contextOf, isUnderWay, type Viewing, viewingOf, wayAhead } from './way'

export interface CgReplayPlan {
  version: 1
  segmentId: SceneId
  complete: true
  context: string
  choices: Choices
  effects?: { linqingAffection: number }
  completedAt: number
}

declare module '../../../phone/records' {
  interface GameState extends Pick<RunNotes, 'cgReplayHistories'> {}
  interface Story extends Pick<RunNotes, 'cgReplayHistories'> {
    cgReplay?: { version: 1; histories: Partial<Record<SceneId, CgReplayPlan>> }
  }
}

/** The store has learnt what the games from before it knew. */
const CAUGHT_UP = 2

/** For each scene the newest plan first. */
const store = replayHistory('cg-replay-history', ({ version, migrationVersion, plans }) => {
  const isKnown = version === 1 && isRecord(plans)
  const lists = SCENE_IDS.map((id) => [id, listOf(isKnown && plans[id]).flatMap((plan) => cleaned(id, plan))])
  return {
    version: 1,
    migrationVersion: isKnown && migrationVersion === CAUGHT_UP ? CAUGHT_UP : 0,
    plans: Object.fromEntries(lists) as Record<SceneId, CgReplayPlan[]>,
  }
})

function planOf(id: SceneId, context: string, choices: Choices, completedAt: number): CgReplayPlan {
  const { affection } = SCENES[id]
  const effects = affection && { linqingAffection: affection(choices) }
  return { version: 1, segmentId: id, complete: true, context, choices, effects, completedAt }
}

/** What is stored, if it is a plan for this scene. */
function cleaned(id: SceneId, stored: unknown): CgReplayPlan[] {
  const { version, complete, segmentId = id, context, choices, completedAt } = fieldsOf(stored)
  if (version !== 1 || complete !== true || segmentId !== id || typeof context !== 'string') return []
  const isAnswer = (value: unknown) => typeof value === 'string' || Number.isInteger(value)
  if (!isRecord(choices) || !Object.values(choices).every(isAnswer)) return []
  return [planOf(id, context, choices as Choices, Number(completedAt) || 0)]
}

/** Once the meal and 林晴's memory were one scene, with one plan. */
function memoryFromFood({ context, choices, completedAt }: CgReplayPlan): CgReplayPlan[] {
  const { 'd4-meal-memory': entered, 'd4-meal-memory-response': response } = choices
  if (entered !== 0 || !Number.isInteger(response)) return []
  return [planOf('linMemory', context, { 'd4-meal-memory-response': response }, completedAt)]
}

const withMemories = (id: SceneId, plansOf: (id: SceneId) => CgReplayPlan[]) =>
  id === 'linMemory' ? [...plansOf(id), ...plansOf('favoriteFood').flatMap(memoryFromFood)] : plansOf(id)

/** The surest first. The last two places are those of older saves. */
const plansIn = (id: SceneId, game: GameState, notes: RunNotes = {}): CgReplayPlan[] =>
  [
    notes.cgReplayHistories,
    game.story.cgReplay?.histories,
    game.story.cgReplayHistories,
    game.cgReplayHistories,
  ].flatMap((histories) => withMemories(id, (scene) => cleaned(scene, fieldsOf(histories)[scene])))

export function findPlan(viewing: Viewing): CgReplayPlan | undefined {
  const { id, game } = viewing
  const candidates = [...plansIn(id, game, notesOfThisRun()), ...withMemories(id, (scene) => store.read().plans[scene])]
  return candidates.find(
    ({ context, choices }) => context === contextOf(viewing) && wayAhead(viewing, choices).length > 0,
  )
}

function remember(newer: CgReplayPlan[], change?: { migrationVersion: number }) {
  const signature = ({ context, choices }: CgReplayPlan) => JSON.stringify([context, Object.entries(choices).sort()])
  const plans = { ...store.read().plans }
  for (const plan of newer) {
    plans[plan.segmentId] = [plan, ...plans[plan.segmentId].filter((other) => signature(other) !== signature(plan))]
  }
  store.write({ ...store.read(), ...change, plans })
}

/** For a scene that she has just left. */
export function keepThePlan(viewing: Viewing) {
  const choices = choicesToTheEnd(viewing)
  if (!choices) return
  const plan = planOf(viewing.id, contextOf(viewing), choices, now())
  remember([plan])
  noteInTheGame(viewing.id, plan)
}

/** She would rather watch it. The store keeps the plan, so it is offered again the next time. */
export const dropThePlan = ({ id }: Viewing) => noteInTheGame(id, undefined)

function noteInTheGame(id: SceneId, plan: CgReplayPlan | undefined) {
  state.story.cgReplay = { version: 1, histories: { ...state.story.cgReplay?.histories, [id]: plan } }
  noteInThisRun((notes) => ({ cgReplayHistories: { ...fieldsOf(notes.cgReplayHistories), [id]: plan ?? null } }))
  persist()
}

/** The records of her stored games tell how she has played their scenes. */
export function learnFromStoredGames() {
  const found: CgReplayPlan[] = []
  addLatecomer({
    isBehind: () => store.read().migrationVersion !== CAUGHT_UP,
    learnFrom: (game) =>
      found.push(...SCENE_IDS.flatMap((id) => [...plansIn(id, game).reverse(), ...playedIn(game, id)])),
    caughtUp: () => remember(found.splice(0), { migrationVersion: CAUGHT_UP }),
  })
}

function playedIn(game: GameState, id: SceneId): CgReplayPlan[] {
  const viewing = viewingOf(id, game)
  const choices = viewing && !isUnderWay(viewing) && choicesToTheEnd(viewing)
  return choices ? [planOf(id, contextOf(viewing), choices, 0)] : []
}
