/** Where the story ends for now, the game says so, rather than leave her waiting for a message. */
import { browsing } from '../phone/browsing'
import { Button } from '../phone/pieces/button'
import { phone } from '../phone/session'
import { closeSheet, openSheet } from '../phone/sheets'
import { returnToTitle } from '../story/run'
import { rule } from '../story/segment'
import { HOSPITAL_PHONE, hospitalEndingId, hospitalPhone, WAKING } from './hospital/record'

const AFTER_THE_END_MS = 20_000

const hasComeToTheEnd = () =>
  hospitalEndingId() === '023' && hospitalPhone()?.motherCall?.endingConfirmed && phone.system.date === WAKING.date

/**
 * The waiting time and the mark that she has been told are kept here and not in the story's
 * record.
 */
const visit = browsing(() => ({ waited: 0, told: false }))

export const toBeContinued = rule({
  on: HOSPITAL_PHONE,
  beat(_story, elapsed) {
    // Time counts only while all conditions of the end hold. It is added up beat by beat: 19,990
    // waited and a beat of 16 make 20,006, and the sheet opens.
    if (!hasComeToTheEnd() || visit().told) return
    visit().waited += elapsed
    if (visit().waited < AFTER_THE_END_MS) return
    // The mark is set before the sheet opens. Closing it to look at the phone therefore does not
    // bring it back on the next beat.
    visit().told = true
    openSheet({
      title: '未完待续',
      body: () => (
        <>
          <p>故事暂时写到这里。进度已保存，之后可以从这里继续。</p>
          <Button onClick={returnToTitle}>返回主页</Button>
          <Button quiet onClick={closeSheet}>
            再看看手机
          </Button>
        </>
      ),
    })
  },
})
