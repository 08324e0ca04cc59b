/** The second phone: how a test gets there without dreaming, and the way through her mother's call. */
import type { HospitalEnding, HospitalPhoneRecord } from '../../../src/days/hospital/record'
import { atLeisure, stateOf } from '../../her-game'
import type { Player } from '../../player'
import type { Step } from '../../walk'

/** Her night has just ended. On the campus phone 陈妍 was about to write, and there is a clue in the notebook. */
export const awake = <She extends Player>(she: She, endingId: HospitalEnding) =>
  atLeisure(she, ({ story }) => {
    const sleep = endingId === '019' || endingId === '022' ? 'continue' : 'follow'
    story.notebookClues = [{ id: 'dreamt', title: '梦里的线索', text: '' }]
    story.dayFourSleep = {
      phase: 'done',
      date: '2045-09-11',
      remaining: 0,
      script: null,
      cgIndex: 0,
      decisions: { sleep },
      monitor: false,
      endingId,
    }
  })

export const secondPhoneOf = async (she: Player) =>
  (await stateOf(she)).story.dayFourSleep?.phone as HospitalPhoneRecord

const hearingALine: Step[] = [{ until: '点击继续' }, '继续通话']

export const THE_CALL: Step[] = ['接听', ...Array.from({ length: 5 }, () => hearingALine).flat()]
