/** One action, from her tap on its sheet to the card of the next hour. */
import { type ChatId, HG_ID } from '../../cast/chats'
import { PEOPLE } from '../../cast/people'
import { contactOf } from '../../phone/chats/records'
import { minutesOf } from '../../phone/dates'
import { sheDecides } from '../../phone/deciding'
import { isOpen, turnTo } from '../../phone/navigation'
import { addNotebookClue } from '../../phone/notebook/clues'
import type { GameState } from '../../phone/records'
import { at, type Route } from '../../phone/routes'
import { state } from '../../phone/session'
import { closeSheet } from '../../phone/sheets'
import { pacedChat } from '../../story/chat/paced-chat'
import { say } from '../../story/choices'
import { scene } from '../../story/scene/scene'
import { amend, type Segment, segment, within } from '../../story/segment'
import { inMs, reached, setClock } from '../../story/time'
import { hourCardMs } from '../cards'
import { befriend } from '../friends'
import { SLEEP, settleFreeActionSpirit } from '../supplies/vitals'
import { type Action, type Afternoon, actionOf, nextHour, outlookOf, today } from './afternoon'
import type { FreeActionRun } from './records'

/**
 * Takes an afternoon's action through the phases of one `run` record. `startAction` creates it,
 * the segment from `runsOf` plays it, and `completeAction` removes it and leaves a `transition` in
 * its place. An action with a talk reaches its paced chat directly, through a picture scene or
 * through a friend request; one without is a page or the bed.
 */
const ROOM = { src: 'assets/food-cg-dorm.png', alt: '午后的408宿舍' }
const BEDS = { src: 'assets/day2-return-dorm.png', alt: '408宿舍的床铺' }

/**
 * The sheet closes even when the start is refused, which happens while another run or an hour's
 * card is still on the record.
 */
export function startAction(action: Action) {
  const record = today()?.record
  closeSheet()
  if (!record || record.run || record.transition) return
  sheDecides('an action')
  const run: FreeActionRun = {
    id: action.id,
    phase: firstPhaseOf(action),
    script: null,
    index: 0,
    chat: null,
    due: 0,
    chatClockBase: minutesOf(state.system.time),
  }
  // The page is chosen after `begins`, so a phase or chat that it sets on the run decides where
  // she lands.
  amend(record, { run, promptSeen: true, newCards: [] })
  action.begins?.(run)
  const page = pageOfRun(run)
  if (page) turnTo(page)
}

/**
 * A prelude goes before the question of contacts: with one, the run opens on 'cg' even if the
 * partner is no contact yet. 'script' is given here without a script, and `settle` starts it.
 */
function firstPhaseOf({ id, talk, prelude }: Action): FreeActionRun['phase'] {
  if (!talk) return id === SLEEP ? 'rest' : 'page'
  if (prelude) return 'cg'
  return contactOf(chatWith(talk)) ? 'script' : 'friend'
}

/**
 * A missing `talk` falls to the help group, whose id is a chat id already; a person's has to be
 * looked up.
 */
const chatWith = (talk: Action['talk'] = HG_ID): ChatId => (talk === HG_ID ? talk : PEOPLE[talk].chat)

/** Where it takes place. A scene needs no page. */
export function pageOfRun({ id, phase, chat }: FreeActionRun): Route | undefined {
  // Once a chat is set it outweighs the phase. 'cg' and 'rest' without a chat give undefined, and
  // callers then leave the route alone.
  if (chat) return at('chat', chat)
  if (phase === 'friend' || phase === 'friend-wait') return at('free-friend', id)
  if (phase === 'page' || phase === 'account') return at('free-detail', id)
}

/**
 * A result that has no outcome still ends the action: the title falls back to the action's name,
 * no clue is added, and the hour moves on.
 */
export function completeAction(result: string) {
  const { afternoon, record } = today() ?? {}
  const action = afternoon && actionOf(afternoon, record?.run?.id)
  if (!afternoon || !record || !action) return
  const { title = action.name, text, does, unlocks } = afternoon.outcomes[result] ?? {}
  // Asked before the push below, so `nextHour` gets the record without this action in `completed`.
  const time = nextHour(record)
  record.completed.push(action.id)
  if (text) addNotebookClue({ id: `${afternoon.cluePrefix ?? ''}${action.id}`, title, text, result }, record.clues)
  settleFreeActionSpirit(state.game, action.id)
  afternoon.reached?.(result)
  does?.()
  closeSheet()
  // The name of a new clue is to be read with it.
  const due = inMs(hourCardMs(...outlookOf(record, unlocks), text ? title : ''))
  // Run and transition change in one call, since `startAction` relies on finding one of them set
  // until the card is gone.
  amend(record, { run: null, transition: { time, due, unlocks } })
  setClock(time)
}

/** Plays the running action of an afternoon. */
export function runsOf(afternoon: Afternoon): Segment {
  const partnerIn = (run: FreeActionRun) => actionOf(afternoon, run.id)?.talk
  // Action 'a', script 'b', row 2 give 'a:b:2'. The action's id keeps equal script names of two
  // actions apart in `decisions`.
  const tokenOf = (script: string, row: number, { id }: FreeActionRun) => `${id}:${script}:${row}`

  const talks = pacedChat<FreeActionRun, string, 'complete'>({
    prefix: 'fa',
    names: {
      line: (script, row, { id }) => `fa-${id}-${script}-${row}`,
      token: (...place) => `fa:${tokenOf(...place)}`,
      answer: (...place) => `fa-choice-${tokenOf(...place)}`,
      decision: tokenOf,
    },
    chat: (run) => chatWith(partnerIn(run)),
    scripts: afternoon.talks,
    fields: { script: 'script', step: 'index', telling: 'script', asking: 'choice', chat: 'chat' },
    placeholder: '等待消息…',
    banner: afternoon.banner,
    decided(token, option) {
      const record = state.story[afternoon.key]
      if (record) record.decisions[token] = option
    },
    on: { complete: (_, result) => completeAction(String(result)) },
  })

  // The prelude hands over to 'script', where `settle` takes up the talk; the bed's single option
  // ends the action by way of 'wake'.
  const scenes = scene<FreeActionRun, FreeActionRun['phase'], 'wake'>({
    id: 'free-action',
    fields: { step: 'cgIndex' },
    steps: {
      cg: { picture: ROOM, rows: (run) => actionOf(afternoon, run.id)?.prelude ?? [], next: 'script' },
      rest: { picture: BEDS, unasked: true, choice: { options: [say('睡一觉', { silent: true, cue: 'wake' })] } },
    },
    on: { wake: () => completeAction(SLEEP) },
  })

  function accept(run: FreeActionRun) {
    const partner = partnerIn(run)
    // Read before the chat starts, so it tells where she was when the request was accepted. Unless
    // she was on that page, or the afternoon calls her, the chat begins without taking her there.
    const isCalled = afternoon.acceptanceCalls || isOpen('free-friend', run.id)
    if (partner && partner !== HG_ID) befriend(partner)
    talks.start(run, run.id)
    if (isCalled) turnTo(at('chat', chatWith(partner)))
  }

  const shelf = within((game: GameState) => game.story[afternoon.key], 'run')
  return segment(shelf, {
    plays: [talks, scenes],
    // Reached with a partner who is a contact already, or after a prelude. A script that is set
    // means the talk is under way and must not start again.
    settle(run) {
      if (run.phase !== 'script' || run.script) return
      talks.start(run, run.id)
      turnTo(at('chat', chatWith(partnerIn(run))))
    },
    beat(run) {
      if (run.phase === 'friend-wait' && reached(run.due)) accept(run)
    },
    restored(run) {
      state.story.route = pageOfRun(run) ?? state.story.route
    },
  })
}
