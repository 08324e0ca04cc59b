/** She wakes on the first day. 赵诗雨 calls everybody up to the roof, seven hours too early. */
import { HG_ID } from '../../cast/chats'
import { DAY_CARD_MS, dayCard } from '../../dorm/cards'
import { sendAway } from '../../dorm/departures'
import { nameMember } from '../../dorm/help-group'
import { isAnnouncingAParcel } from '../../dorm/supplies/deliveries'
import { deliveryOrders } from '../../dorm/supplies/logistics-pages'
import { DepartedCampusPage } from '../../phone/campus/campus'
import type { Cover } from '../../phone/director'
import { TapAnywhere } from '../../phone/pieces/black'
import { state } from '../../phone/session'
import { pacedChat } from '../../story/chat/paced-chat'
import { deathPage } from '../../story/endings/death-page'
import { scene } from '../../story/scene/scene'
import { amend, segment } from '../../story/segment'
import { inMs, reached } from '../../story/time'
import {
  AT_THE_DOOR,
  FIRST_MORNING,
  type FirstMorningRecord,
  PARCEL_HAS_COME,
  RESTRICTION,
} from './first-morning.script'

const REVOKED_CARD_MS = 6500

const chat = pacedChat({
  prefix: 'fm',
  chat: HG_ID,
  scripts: FIRST_MORNING,
  placeholder: '查看群消息…',
  on: {
    answers: (morning, option) => amend(morning, { choice: Number(option) }),
    'su-departs'(morning) {
      morning.suDeparted = true
      sendAway('su', { cause: 'day1-rule' })
    },
    'su-is-removed': ({ left }) => left.push('su'),
    'qin-is-removed': ({ left }) => left.push('qin'),
    'falls-quiet': () => amend(state.story, { morningCommonReady: true }),
  },
})

const door = scene({
  id: 'fm-door',
  steps: AT_THE_DOOR,
  fields: { step: 'doorLine' },
  on: {
    'steps-outside'(_: FirstMorningRecord) {
      if (state.story.zero) state.story.zero.playerLeft = true
    },
  },
})

export const firstMorning = segment('firstMorning', {
  starts: () => state.story.firstMorningReady === true,
  defaults: { phase: 'idle', step: 0, due: null, choice: null, left: [], doorLine: 0 },
  over: ({ phase }) => phase === 'common',
  ending: ({ phase }) => phase === 'campus-notice' || phase === 'profile' || phase === 'dead',
  plays: [chat, door],
  settle(morning) {
    if (morning.phase === 'idle' && state.story.firstMorningReady) wake(morning)
  },
  beat(morning) {
    if (morning.phase === 'intro' && reached(morning.due)) amend(morning, { phase: 'delivery' })
    else if (morning.phase === 'delivery' && !isAnnouncingAParcel()) chat.start(morning, 'invitation')
    else if (morning.phase === 'profile' && reached(morning.due)) die(morning)
  },
  scene: coverOf,
  locked: (morning) => coverOf(morning) !== undefined,
  notice(morning) {
    if (morning.phase !== 'campus-notice') return
    const tap = () => amend(morning, { phase: 'profile', due: inMs(REVOKED_CARD_MS) })
    const words = { title: '校园通', text: '信息更新成功。' }
    return { id: 'fm-campus', kind: 'system', cold: true, icon: 'card', ...words, insists: true, tap }
  },
})

function wake(morning: FirstMorningRecord) {
  state.game.restriction = { ...RESTRICTION }
  nameMember('wen')
  nameMember('jiang')
  for (const parcel of deliveryOrders()) parcel.arrivalText = PARCEL_HAS_COME
  amend(morning, { phase: 'intro', due: inMs(DAY_CARD_MS) })
}

function die(morning: FirstMorningRecord) {
  state.game.deaths += 1
  amend(morning, { phase: 'dead', due: null })
}

function coverOf(morning: FirstMorningRecord): Cover | undefined {
  switch (morning.phase) {
    case 'intro':
      return dayCard('第一日', '新规实施剩余3日')
    case 'profile': {
      const view = (
        <>
          <DepartedCampusPage />
          <TapAnywhere label="继续" from={0} onTap={() => die(morning)} />
        </>
      )
      return { key: 'revoked', manner: 'cut', view }
    }
    case 'dead':
      return deathPage()
  }
}
