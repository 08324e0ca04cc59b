/** The ways to the lockers and back, and a game that stands at the end of an afternoon's free hours. */
import { SECOND_AFTERNOON } from '../../src/days/two/free-action.script'
import { UNOPENED } from '../../src/dorm/free-action/records'
import { SUPPLIES } from '../../src/dorm/supplies/catalogue'
import { packParcel } from '../../src/dorm/supplies/parcels'
import type { GameState } from '../../src/phone/records'
import { continueWith } from '../her-game'
import type { Player } from '../player'
import type { Step } from '../walk'

/**
 * The last step waits for the prompt, so `typing` can follow at once without tapping keys that are
 * not there yet.
 */
export const TO_THE_COUNTER: Step[] = ['点击继续', '点击玻璃门开门', { until: '请输入取件码' }]

/**
 * Spreading the code makes a tap of each character: `typing('6116')` gives the field, then 6, 1,
 * 1, 6, then the confirmation.
 */
export const typing = (code: string): Step[] => ['输入取件码', ...code, '确认']

export const TO_THE_RECORD: Step[] = ['立即前往取件', ...TO_THE_COUNTER, ...typing('6116'), /^继续$/, '取件记录']

/**
 * 1365 opens what is delivered on 9 September, so this fits a game from `atFour` with day 2, as
 * 6116 above fits day 1.
 */
export const AT_THE_SECOND_LOCKER: Step[] = [...TO_THE_COUNTER, ...typing('1365'), /^继续$/]

export const toFloor = (text: string): Step[] => [{ field: '楼层', text }, '确认前往']

export const intoRoom = (text: string): Step[] => ['进入一间宿舍', { field: '宿舍号最后一位数字', text }, '打开宿舍门']

export const SECOND_PICKUP: Step[] = [
  '立即前往取件',
  '邀请林晴',
  '我相信你是好人',
  ...AT_THE_SECOND_LOCKER,
  ...toFloor('8'),
  ...intoRoom('4'),
  { until: '18:09' },
]

/** She comes from the first morning. Each of the things that she has `ordered` is a parcel of its own. */
export async function atFour<She extends Player>(she: She, day: 1 | 2, ordered: string[]): Promise<She> {
  const date = `2045-09-0${7 + day}`
  await continueWith(she, (game: GameState) => {
    delete game.story.firstMorning
    delete game.story.firstMorningReady
    Object.assign(game.system, { date, time: '16:00' })
    Object.assign(game.game, { day, inventory: [] })
    // Packed at 00:01, before the order day turns at 06:00, a parcel is due on `date` itself and
    // gets the code of that day. The index keeps the ids apart: DR0, DR1.
    game.orders = ordered.map((name, index) => {
      const lines = SUPPLIES.filter((product) => product.name === name).map((product) => ({ ...product, quantity: 1 }))
      return { ...packParcel(`DR${index}`, lines, { date, time: '00:01' }), status: '待领取', arrivalNotified: true }
    })
    // These flags are spread after the blank record, or its own values would win over them.
    const over = { unlocked: true, promptSeen: true, finished: true }
    if (day === 1) game.story.freeAction = { ...UNOPENED, ...over, chengConfirmed: false }
    else game.story.dayTwoFreeAction = { ...SECOND_AFTERNOON, ...over }
  })
  return she
}
