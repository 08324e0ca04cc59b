/** Earlier versions stored fewer checkpoints. What can be made of those that she has is made; for the rest, a card says so. */
import { CALL_CHECKPOINTS } from '../../days/hospital/call.script'
import { hospitalEndingId, hospitalPhoneIn } from '../../days/hospital/record'
import { openPrompt } from '../../phone/pieces/prompt'
import type { GameState } from '../../phone/records'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { closeSheet } from '../../phone/sheets'
import { ChoiceNodeStorage } from '../../runtime/archive'
import { now } from '../../runtime/clock'
import { copy } from '../../runtime/json'
import { gameAtCheckpoint } from '../../story/saving'
import { type EndingRecord, readEndings } from '../endings/record'
import type { WorldlineGraph, WorldlineNode } from './graph'
import { titleOf } from './titles'

const isStored = (id: string) => ChoiceNodeStorage.ids().includes(id)

/**
 * A checkpoint that throws as it is loaded counts as one that isn't there, so a single broken
 * record can't stop the rest of the work.
 */
function readable(id: string): GameState | undefined {
  try {
    return gameAtCheckpoint(id)
  } catch {}
}

/**
 * Each step puts a checkpoint only under an id that isn't stored yet, so a second run overwrites
 * none of them. The game being played comes before the epilogue's checkpoint: if it has already
 * given the node of 023, the other is left alone.
 */
export function completeTheArchive() {
  const voted = readable('day1-report-results-issued')?.story.dayOneReport?.groupResult?.target
  if (voted && ['songjia', 'zhao', 'wen', 'cheng'].includes(voted)) {
    // A vote for 'zhao' goes under `tree-result-zhao`, the same id that `votedOut` builds for the
    // map's own moments.
    storeAgain('day1-report-results-issued', `tree-result-${voted}`)
  }
  storeAgain('day1-questionnaire-start', 'day1-questionnaire-before-notice')
  ensureMotherCallNode(state)
  const afterTheCall = ChoiceNodeStorage.ids().find((id) => id.startsWith('epilogue023-'))
  if (afterTheCall && !isStored(CALL_CHECKPOINTS['023'].id)) ensureMotherCallNode(readable(afterTheCall))
}

function storeAgain(id: string, under: string) {
  if (isStored(under) || !readable(id)) return
  ChoiceNodeStorage.put(under, { ...ChoiceNodeStorage.record(id) })
}

/** A game in which her mother has called is wound back to the ringing. */
function ensureMotherCallNode(game?: GameState) {
  const call = game && hospitalPhoneIn(game)?.motherCall
  if (!game || !call || call.phase === 'waiting') return
  const { id } = CALL_CHECKPOINTS[hospitalEndingId(game)]
  // The caller may pass the running `state`; without the copy, the winding back would undo the
  // call in the game she is playing. Where the id is already stored there is no copy, hence no
  // phone, and nothing is written.
  const checkpoint = isStored(id) ? undefined : copy(game)
  const phone = checkpoint && hospitalPhoneIn(checkpoint)
  if (!phone) return
  phone.motherCall = {
    phase: 'incoming',
    line: 0,
    typed: 0,
    completed: false,
    noticePhase: 'waiting',
    endingConfirmed: false,
  }
  delete phone.reunionHope
  phone.system.time = '09:33'
  phone.story.route = at('home')
  phone.telephone.records = phone.telephone.records.filter((record) => record.id !== 'hospital-mother')
  ChoiceNodeStorage.put(id, { checkpoint, reachedAt: now() })
}

/** For a card that she has been to, though it has no checkpoint. */
export interface StandIn {
  label?: string
  /** The checkpoint that is loaded in its place. */
  source?: WorldlineNode
}

const CALLED_BEFORE = Object.entries(CALL_CHECKPOINTS).map(
  ([ending, { id }]) => [id, ending as keyof EndingRecord] as const,
)

export function standInsOn(tab: WorldlineGraph, unlocked: (node: WorldlineNode) => boolean): Map<string, StandIn> {
  const endings = readEndings()
  const standIns = new Map<string, StandIn>(
    CALLED_BEFORE.flatMap(([id, ending]) => (endings[ending] ? [[id, {}]] : [])),
  )
  if (endings['020'] && !isStored('day5-stay-promise-confirm'))
    standIns.set('day5-stay-promise-confirm', { label: '未到达' })
  const start = tab.nodes.find(({ id }) => /^day[234]-start$/.test(id))
  if (!start || isStored(start.id) || !unlocked(start)) return standIns
  // The leftmost stored story card of the day wins, then the topmost. A game on day 3 gives
  // `day3-start`; an unreadable one gives `dayundefined-start` and matches nothing. `filter` has
  // made a new array, so the sorting leaves the tab's nodes in their order.
  const source = tab.nodes
    .filter(({ kind, id }) => kind === 'story' && isStored(id))
    .sort((a, b) => a.x - b.x || a.y - b.y)
    .find(({ id }) => `day${readable(id)?.game.day}-start` === start.id)
  return standIns.set(start.id, { label: source ? '已到达 · 旧档最早记录' : '已到达 · 无开场快照', source })
}

/**
 * The prompt only asks: `load` runs from `accept` alone, after the sheet has been closed.
 */
export function offerInstead(source: WorldlineNode, load: () => void) {
  function accept() {
    closeSheet()
    load()
  }
  openPrompt({
    title: '旧存档回溯',
    lines: [
      `旧版本未保存这一天的开场快照。将从本日现存最早的读档点「${titleOf(source)}」继续，保留该存档当时的剧情和数值。`,
    ],
    lit: ['进入此读档点', accept],
    decides: true,
    quiet: ['取消'],
  })
}
