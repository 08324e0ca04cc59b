/** Plays the table of the outing as one scene, with its payments, its pause for the photo, and its ways out. */
import { balance } from '../../../phone/money'
import { at } from '../../../phone/routes'
import { redraw } from '../../../phone/session'
import { toast } from '../../../phone/toast'
import { writeLine } from '../../../story/chat/lines'
import type { Checkpoint } from '../../../story/checkpoints'
import { say } from '../../../story/choices'
import { runsOut } from '../../../story/cursor'
import { scene } from '../../../story/scene/scene'
import { type Step, speaks } from '../../../story/scene/steps'
import { amend, segment } from '../../../story/segment'
import { setClock } from '../../../story/time'
import { hospitalPhone, onThePhone } from '../record'
import { cameraAwaits, handOverTheCamera } from './dinner-photo'
import { finishByTheRiver, goHome, letTheYearsPass } from './finish'
import { payWithHelp } from './mother'
import {
  ACTIONS,
  CURFEW,
  closeness,
  mallSceneScript,
  type OutingNode,
  type OutingRecord,
  type OutingRow,
  saidAt,
  THE_SEA,
} from './outing.script'
import { BREWING_MS, Destination, TeaOrder } from './outing-panels'
import { pictureOf } from './outing-pictures'
import { affection, BY_NODE, closer, epilogueNode, ON_THIS_PHONE } from './records'

/**
 * Makes a checkpoint that replays a node from its start. On the stored copy it sets `index` back
 * to 0 and `phase` to 'rows'; `node`, `decisions` and `receipts` stay as stored, so `pay` still
 * finds a receipt that was already written.
 */
const fromItsFirstRow = (key: string, title: string) =>
  epilogueNode(key, title, at('home'), ({ epilogueMall }) => {
    // A copy without a record of the outing is left as it is.
    if (epilogueMall) Object.assign(epilogueMall, { index: 0, phase: 'rows' })
  })

/**
 * Keyed by the node whose choice is asked; `stepOf` hands the entry to that choice, and a node
 * without one gets undefined. Unlike `AS_IT_BEGINS`, these have no rewind, so the stored row and
 * phase stay.
 */
const AT_ITS_CHOICE: Partial<Record<string, Checkpoint>> = {
  intro: epilogueNode('mall-choice', '选择商店'),
  'dinner-seat': epilogueNode('photo-choice', '你要拍照吗？'),
  'river-breeze': epilogueNode('river-reply', '回应林晴说你有意思'),
  'river-steps': epilogueNode('river-joy', '林晴表达自己的喜悦'),
}

/**
 * The key is the node's id in the script, which may differ from the checkpoint's own key:
 * 'dinner-camera-confirm' is kept as 'photo-yes'. Renaming a node in the script means renaming it
 * here too, or the lookup by `node` finds nothing.
 */
const AS_IT_BEGINS: Record<string, Checkpoint> = {
  jewelry: fromItsFirstRow('shop-jewelry', '银栖饰集'),
  island: fromItsFirstRow('shop-island', '小岛杂货'),
  tea: fromItsFirstRow('shop-tea', '一川茶饮'),
  'dinner-invite': fromItsFirstRow('dinner-invite', '林晴带你去吃饭'),
  'dinner-camera-confirm': fromItsFirstRow('photo-yes', '拍照发朋友圈'),
  'dinner-no-photo': fromItsFirstRow('photo-no', '直接吃饭'),
  'dinner-checkout': fromItsFirstRow('river-invite', '邀请江边散步'),
  'river-first': fromItsFirstRow('river-first', '没有呢，你是第一个这么说的哦'),
  'river-laugh': fromItsFirstRow('river-laugh', '是你笑点太低了吧！'),
}

/** What follows when the evening has moved on from a node. */
const AFTERWARDS: Partial<Record<string, (outing: OutingRecord) => void>> = {
  'dinner-invite': () => setClock('18:49'),
  'dinner-camera': handOverTheCamera,
  'dinner-care'({ node }) {
    // The table is keyed by the node just left, while `node` on the record is already the one
    // arrived at. That is how an entry tells apart the branches that lead out of the same node.
    if (node === 'dinner-listen') toast('林晴对你的好感产生了变化')
  },
  'river-pause'(outing) {
    // Both values are kept on the record at this point, so affection gained later doesn't change
    // what was noted for the riverside.
    outing.riversideAffection = affection()
    outing.affectionBranch = closeness()
  },
  'river-touch'({ node }) {
    // The curfew message is written on this branch alone; going on from 'river-touch' to another
    // node writes nothing.
    if (node === 'river-withdraw')
      writeLine('zhouhe', { id: 'epilogue-023-curfew', who: 'zhouhe', text: CURFEW, at: '21:40' })
  },
  'river-blush': goHome,
  'river-withdraw': (outing) => finishByTheRiver(outing, 'friends'),
  'river-wind': (outing) => finishByTheRiver(outing, 'wind'),
  'trip-refused': (outing) => amend(outing, { destinationDraft: '' }),
  'trip-plan'(outing) {
    // Other ways out of 'trip-plan' leave `destination` as it was.
    if (outing.node === 'trip-seaside') outing.destination = THE_SEA
  },
  'trip-future': letTheYearsPass,
}

/**
 * The script as pairs of id and node, used twice: to build the steps, and to search backwards for
 * the node whose choice led somewhere.
 */
const NODES = Object.entries(mallSceneScript)

/** The first row always names its picture. */
function ownRows({ cg, rows = [] }: OutingNode, outing: OutingRecord): OutingRow[] {
  // A picture given as a function depends on the outing so far. It is only a default for the first
  // row: the row is spread after it, so a `cg` of the row's own wins.
  const opening = typeof cg === 'function' ? cg(outing) : cg
  return (typeof rows === 'function' ? rows(outing) : rows)
    .map((row) => (typeof row === 'string' ? { text: row } : row))
    .map((row, index) => (index === 0 ? { cg: opening, ...row } : row))
}

/** The words of the choice that has led to a node, said before the picture changes. */
function choiceLead(id: string, outing: OutingRecord): OutingRow[] {
  // Nodes don't know what came before them, so the whole script is searched for a recorded
  // decision whose option points to `id`.
  return NODES.flatMap(([from, node]) => {
    // With `decisions.intro` at 1, the second option of 'intro' is taken and its target compared
    // with `id`. An undecided node gives index -1, hence no option and an undefined `next`, which
    // matches no id.
    const [label = '', next] = node.choices?.[outing.decisions[from] ?? -1] ?? []
    // Labels listed in `ACTIONS` describe something done, so they add no spoken row.
    if (next !== id || ACTIONS.includes(label)) return []
    // Finds the last picture of the earlier node, skipping rows that name none, so the answer is
    // spoken over what was on screen when it was chosen.
    const cg = ownRows(node, outing)
      .flatMap((row) => row.cg ?? [])
      .pop()
    return { ...speaks('me', saidAt(from, outing)), cg }
  })
}

/**
 * Puts the chosen answer before the node's own rows, unless those already open with a line by
 * 'me'; otherwise she would speak twice in a row.
 */
function mallSceneRows(id: string, node: OutingNode, outing: OutingRecord) {
  const own = ownRows(node, outing)
  const rows = own[0]?.speaker === 'me' ? own : [...choiceLead(id, outing), ...own]
  // Swaps the script's `cg` for the picture that the scene shows; a row without `cg` gets an
  // undefined `picture`.
  return rows.map(({ cg, ...row }) => ({ ...row, picture: cg && pictureOf(cg) }))
}

/**
 * Translates a node of the script into a step of the scene. Picture and rows are functions, so
 * they are worked out from the record as it then stands. The node's own id travels as the value of
 * 'movedOn', which is how that handler learns what was left.
 */
function stepOf(id: string, node: OutingNode): Step<string, 'picked' | 'movedOn', OutingRecord> {
  const { cg, choices, next } = node
  // An option without a gain counts as 0. `closer(gain)` merely builds the effect here; the
  // affection changes when `does` is run.
  const options = choices?.map(([label, next, gain = 0, value]) =>
    say(label, { next, value, cue: 'picked', does: closer(gain) }),
  )
  return {
    picture: (outing) => pictureOf(typeof cg === 'function' ? cg(outing) : cg),
    rows: (outing) => mallSceneRows(id, node, outing),
    choice: options && { options, checkpoint: AT_ITS_CHOICE[id] },
    lasts: id === 'tea-wait' ? BREWING_MS : undefined,
    waitsForPanel: id === 'trip-input' || undefined,
    cue: 'movedOn',
    value: id,
    next,
  }
}

/** Money and receipt change in the same step as the node, so no reload can come between them. */
function pay(outing: OutingRecord) {
  // Looks up the node arrived at, not the one left. Script amounts are in whole units and the
  // wallet in hundredths: an amount of 12 takes 1200, and a balance of 8800 afterwards goes on the
  // receipt as 88.
  const purchase = mallSceneScript[outing.node]?.payment?.(outing)
  // The receipt doubles as the mark that a node is settled, so coming to it again doesn't charge
  // twice.
  if (!purchase || outing.receipts[outing.node]) return
  payWithHelp(purchase.amount * 100)
  outing.receipts[outing.node] = { ...purchase, balance: balance() / 100 }
}

const evening = scene<OutingRecord, string, 'picked' | 'movedOn'>({
  id: 'hospital-epilogue-mall-cg',
  steps: Object.fromEntries(NODES.map(([id, node]) => [id, stepOf(id, node)])),
  fields: BY_NODE,
  answersClick: true,
  panels: { 'tea-wait': TeaOrder, 'trip-input': Destination },
  on: {
    // A number is the drink and a text the item; options without a value change neither. The test
    // by type matters for drink 0, which a plain truth test would drop.
    picked(outing, value) {
      if (typeof value === 'number') outing.drink = value
      else if (value) outing.item = value as OutingRecord['item']
    },
    // `from` is the id that `stepOf` gave as the step's value. Nodes without an entry in
    // `AFTERWARDS` just pay, if anything is due.
    movedOn(outing, from) {
      pay(outing)
      AFTERWARDS[String(from)]?.(outing)
    },
  },
})

export const outing = segment(onThePhone('epilogueMall'), {
  ...ON_THIS_PHONE,
  // The outing waits until the greeting has been played to its end.
  starts: () => hospitalPhone().epilogueGreeting?.phase === 'done',
  defaults: { node: 'intro', phase: 'rows', index: 0, remaining: 0, decisions: {}, receipts: {} },
  // Any value of `finish` ends the segment, whichever way out set it.
  over: ({ finish }) => finish !== undefined,
  plays: [evening],
  checkpoints: Object.values(AS_IT_BEGINS),
  // Undefined for nodes outside the table; their choices may still bring a checkpoint from
  // `AT_ITS_CHOICE`.
  checkpoint: ({ node }) => AS_IT_BEGINS[node],
  awaits: cameraAwaits,
  // Does two unrelated things on a beat: it redraws while the tea is brewing, so that the order
  // panel keeps up, and it ends the wait after the photo by starting 'dinner-photo-done' once the
  // time has run out.
  beat(record, elapsed) {
    if (record.node === 'tea-wait') redraw()
    if (record.phase !== 'post-wait' || !runsOut(record, elapsed)) return
    evening.start(record, 'dinner-photo-done')
  },
})
