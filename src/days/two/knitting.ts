/** The knitting fills the time until 11:50, when her free hours open. */
import { hourCard, hourCardMs } from '../../dorm/cards'
import { PANEL } from '../../dorm/free-action/afternoon'
import { changeTrust } from '../../dorm/trust'
import { open, turnTo } from '../../phone/navigation'
import { openPrompt } from '../../phone/pieces/prompt'
import type { GameState } from '../../phone/records'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { toast } from '../../phone/toast'
import { copy } from '../../runtime/json'
import { type Checkpoint, captureStoryNode } from '../../story/checkpoints'
import { scene } from '../../story/scene/scene'
import { amend, segment, within } from '../../story/segment'
import { inMs, reached, setClock } from '../../story/time'
import { SECOND_AFTERNOON, type SecondAfternoon } from './free-action.script'
import { AT_MIDDAY, KNITTING, type KnittingRecord } from './knitting.script'

const FREE_HOURS: Checkpoint = { id: 'day2-midday-free', title: '四次自由行动', route: PANEL }

export const knittingScene = scene({
  id: 'day2-midday',
  steps: KNITTING,
  fields: { phase: 'script', step: 'index', previous: 'previous', due: 'transitionUntil' },
  on: {
    ends: letTimePass,
    'keeps-linqing-company'(knitting: KnittingRecord) {
      const afternoon = state.story.dayTwoFreeAction
      if (afternoon) afternoon.effects.cgCompany = true
      changeTrust('linqing', 10)
      toast('林晴对你的好感发生了变化')
      letTimePass(knitting)
    },
  },
})

const knitting = segment(
  within((game: GameState) => game.story.dayTwoFreeAction, 'cg'),
  { over: ({ done }) => done === true, plays: [knittingScene] },
)

const midday = segment('dayTwoFreeAction', {
  checkpoints: [FREE_HOURS],
  starts: () => state.story.secondMorningMainReady === true,
  defaults: SECOND_AFTERNOON,
  begin(afternoon) {
    const clues = copy(state.story.freeAction?.clues ?? [])
    amend(afternoon, { started: true, clues, cg: { script: 'intro', index: 0, decisions: {} } })
  },
  over: ({ unlocked }) => unlocked,
  locked: () => true,
  scene: ({ cg }) => (cg?.done ? hourCard(AT_MIDDAY.time, AT_MIDDAY.outlook) : undefined),
  beat(afternoon) {
    if (afternoon.cg?.done && reached(afternoon.cg.transitionUntil)) openTheFreeHours(afternoon)
  },
})

export const secondMidday = [knitting, midday]

function letTimePass(record: KnittingRecord) {
  amend(record, { done: true, transitionUntil: inMs(hourCardMs(AT_MIDDAY.outlook)) })
  setClock(AT_MIDDAY.time)
}

function openTheFreeHours(afternoon: SecondAfternoon) {
  delete afternoon.cg?.transitionUntil
  amend(afternoon, { unlocked: true, promptSeen: true })
  turnTo(at('home'))
  captureStoryNode(FREE_HOURS.id)
  openPrompt({
    title: `时间来到${AT_MIDDAY.time}`,
    lines: [AT_MIDDAY.outlook],
    lit: ['进行自由行动', () => open(PANEL)],
    quiet: ['查看背包并进食', () => open(at('health'))],
  })
}
