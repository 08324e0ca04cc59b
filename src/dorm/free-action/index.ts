/** Free action: four actions between noon and four o'clock, chosen from the cards of the day's table. */
import { addApp } from '../../phone/apps'
import { addPages, route, turnTo } from '../../phone/navigation'
import { addClueList } from '../../phone/notebook/clues'
import { at, sameRoute } from '../../phone/routes'
import { state } from '../../phone/session'
import { toast } from '../../phone/toast'
import { rule, type Segment, segment } from '../../story/segment'
import { reached } from '../../story/time'
import { hourCard } from '../cards'
import { type Afternoon, actionsLeft, afternoons, isAvailable, offered, outlookOf, PANEL, today } from './afternoon'
import { setUpHousing } from './housing'
import { ActionPage, AskingPage } from './pages'
import { CardsPage } from './panel'
import type { FreeActionState } from './records'
import { offerRecovery } from './recovery'
import { pageOfRun, runsOf } from './run'

const isOver = () => {
  const record = today()?.record
  return !record || actionsLeft(record) === 0
}

/** After the last afternoon the app stays for one more day, greyed out. */
const isTheDayAfter = () => state.game.day === Math.max(...afternoons.map(({ day }) => day)) + 1

const isRunning = (id: string | null) => today()?.record.run?.id === id

/** The app, which all afternoons share. */
export const freeActionApp = rule({
  setUp() {
    addApp({
      id: PANEL.view,
      name: '自由行动',
      icon: 'search',
      tone: 'sand',
      shown: () => !!today() || isTheDayAfter(),
      disabled: isTheDayAfter,
      closed: () => (today() && isOver() ? '今日已结束' : undefined),
    })
    addPages({
      'free-action': { Page: CardsPage },
      'free-friend': { Page: AskingPage, exists: isRunning },
      'free-detail': { Page: ActionPage, dark: true, exists: isRunning },
    })
    setUpHousing()
  },
  detour(_, { view }) {
    if (view !== PANEL.view) return false
    const run = today()?.record.run
    const page = run && pageOfRun(run)
    if (page) turnTo(page)
    else if (isOver()) toast('今日自由行动已结束')
    return !!page || isOver()
  },
})

/** The segments of one afternoon. The day makes its record, and sets `unlocked` when the time has come. */
export function freeHours(afternoon: Afternoon): Segment[] {
  const hours = segment<FreeActionState>(
    { ownerIn: (game) => game.story, key: afternoon.key },
    {
      setUp() {
        afternoons.push(afternoon)
        addClueList(() => state.story[afternoon.key]?.clues)
      },
      over: ({ unlocked, finished }) => !unlocked || finished,
      settle: (record) => markNewCards(afternoon, record),
      opened(record, { view }, from) {
        if (view === PANEL.view) {
          delete record.recoveryHealthReturn
          offerRecovery()
        } else if (from.view === PANEL.view) record.newCards = []
      },
      awaits({ run }) {
        const page = run && pageOfRun(run)
        // A talk says for itself when it waits for her. To all else, the app leads back.
        if (!run?.chat && !(page && sameRoute(page, route()))) return PANEL
      },
      locked: ({ transition }) => transition !== null,
      scene(record) {
        const { transition } = record
        if (transition) return hourCard(transition.time, ...outlookOf(record, transition.unlocks))
      },
      beat(record) {
        if (!reached(record.transition?.due)) return
        record.transition = null
        record.finished = actionsLeft(record) === 0
        turnTo(record.finished ? at('home') : PANEL)
      },
    },
  )
  return [hours, runsOf(afternoon)]
}

function markNewCards(afternoon: Afternoon, { seenUnlocks, newCards }: FreeActionState) {
  for (const action of offered(afternoon)) {
    if (seenUnlocks.includes(action.id) || !isAvailable(action) || !(action.requires ?? afternoon.allNew)) continue
    seenUnlocks.push(action.id)
    newCards.push(action.id)
  }
}
