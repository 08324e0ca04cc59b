/** The quarrel has hidden that she is ill. The room tips, goes black, and she wakes beside 林晴. */
import { hourCard, hourCardMs } from '../../dorm/cards'
import { changeVital } from '../../dorm/supplies/vitals'
import { turnTo } from '../../phone/navigation'
import { Black } from '../../phone/pieces/black'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { BY_SCRIPT, runsOut } from '../../story/cursor'
import { Passing } from '../../story/scene/passing'
import { scene } from '../../story/scene/scene'
import { amend, segment } from '../../story/segment'
import { setClock } from '../../story/time'
import { AFTERWARDS, FEVER, type FeverRecord, type FeverStep } from './fever.script'
import './fever.css'

/**
 * Both are milliseconds. The dizziness figure caps `dizzyElapsed` and is also the length given to
 * `Passing`, so the veil and its clock end together. The black figure becomes `remaining` when she
 * faints.
 */
const LASTS = { dizziness: 12_000, black: 3600 }
const WAKES_AT = '11:51'
const SPIRIT_LOST = 20

export const bedside = scene<FeverRecord, FeverStep, 'faints' | 'rests'>({
  id: 'day3-fever-cg',
  steps: FEVER,
  fields: { ...BY_SCRIPT, telling: 'cg', previous: 'previous', remaining: 'remaining' },
  veils: { intro: Dizziness },
  on: {
    faints: (fever) => amend(fever, { remaining: LASTS.black }),
    rests: (fever) =>
      amend(fever, {
        remaining: hourCardMs(...AFTERWARDS),
        discomfortSpirit: changeVital(state.game, 'spirit', -SPIRIT_LOST),
      }),
  },
})

/**
 * Two clocks share this record. During the intro `dizzyElapsed` counts up, and in `black` and
 * `free` the beat runs `remaining` out. The end of `black` sends control back into `bedside`, and
 * the end of `free` closes the segment.
 */
export const fever = segment('dayThreeFever', {
  starts: () => state.story.dayThreeLinDefense?.phase === 'done',
  defaults: { phase: 'cg', script: 'intro', index: 0, decisions: {}, dizzyElapsed: 0, remaining: 0 },
  over: ({ phase }) => phase === 'done',
  plays: [bedside],
  locked: () => true,
  beat(fever, elapsed) {
    // The clamp keeps the veil within its length: at 11,800 a beat of 500 gives 12,000, not
    // 12,300.
    if (fever.phase === 'cg' && fever.script === 'intro')
      fever.dizzyElapsed = Math.min(LASTS.dizziness, fever.dizzyElapsed + elapsed)
    // `runsOut` stands behind the phase test, so the beat doesn't ask it during the scene itself.
    if ((fever.phase === 'black' || fever.phase === 'free') && runsOut(fever, elapsed)) endTheWait(fever)
  },
  scene({ phase }) {
    if (phase === 'free') return hourCard(WAKES_AT, ...AFTERWARDS)
    if (phase === 'black') return { key: 'black', view: <Unconscious /> }
  },
})

function endTheWait(fever: FeverRecord) {
  // The return matters: without it the black wait would fall through to `done` and skip the waking
  // steps.
  if (fever.phase === 'black') return bedside.start(fever, 'wake')
  fever.phase = 'done'
  state.game.period = '上午'
  setClock(WAKES_AT)
  turnTo(at('home'))
}

function Dizziness({ record }: { record: FeverRecord }) {
  return <Passing class="dizziness" lasts={LASTS.dizziness} elapsed={record.dizzyElapsed} />
}

const Unconscious = () => (
  <Black>
    <p class="unseen" role="status">
      意识沉入黑暗
    </p>
  </Black>
)
