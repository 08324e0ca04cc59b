/** The last sleep: the release at one, ten seconds in which to lie awake, the gate, and the waking in hospital. */
import type { ComponentChildren } from 'preact'
import { useLayoutEffect } from 'preact/hooks'
import { inTurn, monitor } from '../../../dorm/monitor'
import { ASLEEP_MS, bedScene, forward, KeepSleeping, wakingNotice } from '../../../dorm/night/midnight'
import { addDays } from '../../../phone/dates'
import type { Cover } from '../../../phone/director'
import { turnTo } from '../../../phone/navigation'
import { BLACK } from '../../../phone/pieces/black'
import { at } from '../../../phone/routes'
import { state } from '../../../phone/session'
import { sheet } from '../../../phone/sheets'
import type { Value } from '../../../story/choices'
import { BY_SCRIPT, runsOut } from '../../../story/cursor'
import { Passing } from '../../../story/scene/passing'
import { scene } from '../../../story/scene/scene'
import { SceneView } from '../../../story/scene/scene-view'
import type { Moment } from '../../../story/scene/steps'
import { amend, segment } from '../../../story/segment'
import { setClock, setMoment } from '../../../story/time'
import { AT_THE_GATE, BENCH, HER_VOW, IN_BED, THE_RELEASE } from './dream.script'
import { DREAM_NODES, decisionOn, dreamNode } from './endings'
import { beginTheQuestion, everyNight } from './every-night'
import type { DreamEndingRecord as Dream, DreamKey, DreamPhase } from './record'
import type { DreamCue } from './steps'
import { BEEPING, IN_HOSPITAL, VISITOR } from './waking.script'
import './dream.css'

/**
 * Also the key of every cover that wordless makes. Keep it one constant, since a differing key
 * would part the wordless pictures from the scenes they continue.
 */
const SCENES = 'day4-sleep-ending'
/**
 * This length and the next are used both in WAITS and in the animation drawn by coverOf. They have
 * to agree, because Slowly works out its progress from the time that remains.
 */
const WHITE_FADE_MS = 1800
const BLUR_MS = 4800

/** The phases that only time ends, and what follows each. */
const WAITS: Partial<Record<DreamPhase, { lasts: number; ends(dream: Dream): void }>> = {
  'sleep-wait': { lasts: ASLEEP_MS, ends: release },
  'sleep-choice': { lasts: 10_000, ends: lieAwake },
  blur: { lasts: BLUR_MS, ends: (dream) => goTo(dream, 'white-wait') },
  'white-wait': { lasts: 2000, ends: (dream) => goTo(dream, 'white-fade') },
  'white-fade': { lasts: WHITE_FADE_MS, ends: (dream) => goTo(dream, 'light') },
  'recall-shake': { lasts: 550, ends: (dream) => goTo(dream, 'recall') },
  'end-black': { lasts: 1500, ends: (dream) => goTo(dream, 'done') },
}

const BURSTS = [
  { lasts: 2200, silence: 2000 },
  { lasts: 3000, silence: 3000 },
  { lasts: 1800, silence: 2500 },
  { lasts: 3400, silence: 3500 },
]

/**
 * The count picks a burst through inTurn, and the spread gives whichever comes up the same peak.
 * What starting returns is handed to the layout effect in Monitor as its cleanup.
 */
const startMonitor = monitor((count) => ({ ...inTurn(BURSTS, count), peak: 0.18 }))

/**
 * `fields` tells the scene player under which names this record keeps its place, such as cgIndex
 * for the step. The veil puts Monitor over the hospital scenes and no others. Each cue ends in
 * arrive, which has to run on every move: it clears the last reply and sets the time for the new
 * phase.
 */
const dreamScenes = scene<Dream, DreamKey, DreamCue>({
  id: SCENES,
  steps: { ...AT_THE_GATE, ...IN_HOSPITAL },
  fields: { ...BY_SCRIPT, step: 'cgIndex', telling: 'cg', previous: 'previous', remaining: 'remaining' },
  veils: Object.fromEntries(Object.keys(IN_HOSPITAL).map((key) => [key, Monitor])),
  on: {
    'moves-on': arrive,
    answers: arrive,
    'offers-to-stay'(dream, label) {
      // Read through decisionOn, the same function that chose the next scene for this answer, so
      // what is recorded matches the road taken. For 020 no endingId is set yet; beginTheQuestion
      // does that.
      const stayDecision = decisionOn('stay', dream)
      amend(dream, { stayDecision, stayAffection: stayDecision.affection })
      // Staying becomes the ending only when she has forgotten the way back.
      if (stayDecision.endingId === '021') dream.endingId = '021'
      // This cue stands in for 'answers', so the label has to be passed on here. Without it the
      // reply would be null, and the next scene would not open with her offer.
      arrive(dream, label)
    },
    'asks-linqing-along'(dream) {
      // Both results are final endings, 023 or 021, so the endingId is written at once, unlike in
      // the offer to stay.
      const leaveDecision = decisionOn('leave', dream)
      amend(dream, { leaveDecision, endingId: leaveDecision.endingId })
      arrive(dream)
    },
  },
})

export const lastSleep = segment('dayFourSleep', {
  starts: () => state.story.dayFourLinNight?.phase === 'done',
  defaults: { phase: 'bed', date: '', remaining: 0, script: null, cgIndex: 0, decisions: {}, monitor: false },
  // The date is kept before release moves the calendar, which later counts one day on from it.
  begin(dream) {
    dream.date = state.system.date
    turnTo(at('home'))
  },
  over: ({ phase }) => phase === 'done',
  // The road of 020 stops here and does not reach 'done': its last page leads back to the title.
  ending: ({ phase }) => phase === 'hidden-ending',
  plays: [dreamScenes, everyNight],
  locked: () => true,
  scene: coverOf,
  checkpoints: DREAM_NODES,
  // Covers the moments that are not written with asked, which brings its own checkpoint. The vow
  // is looked for both as a reply and as a page, and the fallback to an empty object serves the
  // phases in which no scene runs.
  checkpoint(dream) {
    if (dream.phase === 'notice') return dreamNode('day5-release-notice')
    if (dream.phase === 'sleep-choice') return dreamNode('day4-continue-sleep')
    const { reply, page } = dreamScenes.moment(dream) ?? {}
    if (reply === HER_VOW || page?.text === HER_VOW) return dreamNode('day5-stay-promise-confirm')
  },
  // Phases missing from WAITS are left alone. The order of the tests matters: while a sheet is
  // open, runsOut is not called at all, so none of the time is spent.
  beat(dream, elapsed) {
    const wait = WAITS[dream.phase]
    // The question whether to give the game up must not use up her ten seconds.
    if (wait && !sheet && runsOut(dream, elapsed)) wait.ends(dream)
  },
  // The flag outlives the page that raised it, so the sound carries on through the next scenes
  // until 'door' lowers it.
  settle(dream) {
    if (!dream.monitor && dreamScenes.moment(dream)?.page?.text === BEEPING) amend(dream, { monitor: true })
  },
  // Opening the notice sets the phase directly. 'reading' has no time limit and no cover, so the
  // phone itself is seen until wayOn's button leads to 'bedtime'.
  notice(dream) {
    if (dream.phase === 'notice') return wakingNotice(THE_RELEASE, () => amend(dream, { phase: 'reading' }))
  },
  wayOn: (dream) => (dream.phase === 'reading' ? <KeepSleeping onClick={() => putThePhoneAway(dream)} /> : undefined),
})

/**
 * start must come first, because arrive looks up the time and the side effects of the phase and
 * scene it finds in the record.
 */
function goTo(dream: Dream, key: DreamKey) {
  dreamScenes.start(dream, key)
  arrive(dream)
}

/** What a scene or a phase brings with it as it begins. */
function arrive(dream: Dream, reply?: Value) {
  const { phase, script } = dream
  // Everything is overwritten on each arrival. A reply left standing would be spoken again by the
  // next told scene, and a phase without a wait gets 0, while 'sleep-choice' gets 10,000.
  amend(dream, {
    reply: reply === undefined ? null : String(reply),
    remaining: WAITS[phase]?.lasts ?? 0,
    blurNext: phase === 'blur' ? 'white-wait' : undefined,
  })
  if (script === 'stay-gate') setClock('01:30')
  // The pages from here on no longer match BEEPING, so settle does not raise the flag again.
  if (script === 'door') dream.monitor = false
  if (phase === 'stay-message') beginTheQuestion(dream)
}

/**
 * The clock is moved to one o'clock of the next day before the release is forwarded, and the
 * notice is entered last, when date, time and period already agree with it.
 */
function release(dream: Dream) {
  const tomorrow = addDays(dream.date, 1)
  setMoment(tomorrow, '01:00')
  state.game.period = '凌晨'
  forward(THE_RELEASE, tomorrow)
  goTo(dream, 'notice')
}

function putThePhoneAway(dream: Dream) {
  goTo(dream, 'bedtime')
  turnTo(at('home'))
}

function sleepOn(dream: Dream) {
  // A press that comes after the ten seconds are over must not undo lieAwake, which has by then
  // recorded "follow" and moved on.
  if (dream.phase !== 'sleep-choice') return
  const sleepDecision = decisionOn('sleep', dream)
  dream.decisions.sleep = 'continue'
  amend(dream, { sleepDecision, endingId: sleepDecision.endingId })
  goTo(dream, 'white-wait')
}

/**
 * No ending is set here. It stays open until she offers to stay or asks 林晴 along.
 */
function lieAwake(dream: Dream) {
  dream.decisions.sleep = 'follow'
  goTo(dream, 'follow-awake')
}

function coverOf(dream: Dream): Cover | undefined {
  switch (dream.phase) {
    case 'bed':
      // The phase is tested again when the callback runs, so a second call cannot restart the
      // wait.
      return bedScene(() => dream.phase === 'bed' && goTo(dream, 'sleep-wait'))
    case 'sleep-choice':
      return wordless(
        IN_BED,
        <div class="lying-awake">
          <KeepSleeping onClick={() => sleepOn(dream)} />
        </div>,
      )
    case 'blur':
      return wordless(BENCH, <Slowly class="reeling" lasts={BLUR_MS} dream={dream} />)
    case 'recall-shake':
      return wordless({ ...VISITOR, look: 'shaking' })
    case 'white-fade':
      return { key: 'dawning', manner: 'cut', view: <Slowly class="dawning" lasts={WHITE_FADE_MS} dream={dream} /> }
    case 'sleep-wait':
    case 'notice':
    // In spite of its name this phase is black for its two seconds; the fade begins with
    // 'white-fade'.
    case 'white-wait':
    case 'end-black':
      return BLACK
  }
}

/** The scene stays where it is, and only its words go. */
const wordless = (seen: Omit<Moment, 'waitsFor'>, over?: ComponentChildren): Cover => ({
  key: SCENES,
  view: (
    <SceneView moment={{ ...seen, waitsFor: 'time' }} place="" page={0} answers={[]} ahead={[]} onRead={() => {}}>
      {over}
    </SceneView>
  ),
})

/**
 * Progress comes from the record and not from a clock of its own: with 1800 of the blur's 4800 ms
 * remaining, it stands at 3000. It pauses under an open sheet, as beat does.
 */
const Slowly = ({ dream, lasts, ...rest }: { class: string; lasts: number; dream: Dream }) => (
  <Passing {...rest} lasts={lasts} elapsed={lasts - dream.remaining} paused={!!sheet} />
)

/**
 * Draws nothing and exists for its effect. Sound starts when isHeard turns true, and the cleanup
 * runs when it turns false or the scene goes, so an open sheet silences the ward too.
 */
function Monitor({ record }: { record: Dream }) {
  const isHeard = record.monitor && !sheet
  useLayoutEffect(() => (isHeard ? startMonitor() : undefined), [isHeard])
  return null
}
