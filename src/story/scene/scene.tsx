/** Plays the steps of a full-screen scene for a segment, and keeps the place in its record. */
import type { ComponentType } from 'preact'
import { withPlayerName } from '../../phone/owner'
import { persist, state } from '../../phone/session'
import { checkpointsIn, offer } from '../choices'
import { cursorIn, type FieldNames } from '../cursor'
import type { Answers } from '../segment'
import { SceneView } from './scene-view'
import { momentAt, moveOn, type Place, type Step, type Steps } from './steps'
import { cgText } from './text'

declare module '../../phone/records' {
  interface Story {
    /** The page within a row, when it is not the first. */
    cgSentenceCursor?: { scene: string; index: number; part: number }
    cgReplyConfirmations?: Partial<Record<string, true>>
  }
}

/** After the title of a day or an hour, the phone comes back slowly out of the black. */
const CARD_LINGERS_MS = 2200

export interface PanelProps<Record> {
  record: Record
  /** Ends a step that waits for its panel. */
  done(): void
}

interface Options<Record, Phase extends string, Cue extends string> {
  id: string
  steps: Steps<Phase, Cue>
  on: { [Name in Cue]: (record: Record) => void }
  fields?: FieldNames<Record>
  /** What lies over the picture during a step: a form, a payment, a sign. */
  panels?: { [Name in Phase]?: ComponentType<PanelProps<Record>> }
  showsClock?: true
}

export function scene<Record extends object, Phase extends string, Cue extends string = never>(
  options: Options<Record, Phase, Cue>,
): Answers<Record> {
  const { id, steps, on } = options
  const cursorOf = (record: Record) => cursorIn<Record, Phase>(record, options.fields)
  const stepOf = (record: Record): Step<Phase, Cue> | undefined => steps[cursorOf(record).phase()]

  function placeOf(record: Record): Place<Phase> {
    const cursor = cursorOf(record)
    const [step, row] = [cursor.phase(), cursor.step()]
    const { cgSentenceCursor: within, cgReplyConfirmations: replies } = state.story
    const page = within?.scene === `${id}:${step}` && within.index === row ? within.part : 0
    return { step, row, page, replied: replies?.[`${id}:${step}:${row}`] === true }
  }

  function go(record: Record, option?: number) {
    const from = placeOf(record)
    const { place, cues } = moveOn(steps, from, option)
    const { step, row, page, replied } = place
    if (step !== from.step) cursorOf(record).enter(step)
    cursorOf(record).setStep(row)
    state.story.cgSentenceCursor = page > 0 ? { scene: `${id}:${step}`, index: row, part: page } : undefined
    state.story.cgReplyConfirmations = replied ? { [`${id}:${step}:${row}`]: true } : undefined
    for (const cue of cues) on[cue](record)
    persist()
  }

  function waitsFor(record: Record) {
    const step = stepOf(record)
    return step && momentAt(step, placeOf(record)).waitsFor
  }

  function view(record: Record, step: Step<Phase, Cue>) {
    const place = placeOf(record)
    const moment = momentAt(step, place)
    const Panel: ComponentType<PanelProps<Record>> | undefined = options.panels?.[place.step]
    const onwards = () => go(record)
    const choices =
      moment.waitsFor === 'choice' && step.choice ? offer(step.choice, (_, index) => go(record, index)) : []
    const answers = moment.reply === undefined ? choices : [{ label: withPlayerName(moment.reply), choose: onwards }]
    return (
      <SceneView
        moment={moment}
        place={place}
        card={step.card}
        showsClock={options.showsClock}
        answers={answers.map((answer) => ({ ...answer, label: cgText(answer.label, 'me') }))}
        onRead={onwards}
      >
        {Panel && <Panel record={record} done={onwards} />}
      </SceneView>
    )
  }

  return {
    checkpoints: checkpointsIn(Object.values(steps)),
    locked: (record) => stepOf(record) !== undefined,
    scene(record) {
      const step = stepOf(record)
      return step && { key: id, view: view(record, step), lingers: step.card ? CARD_LINGERS_MS : undefined }
    },
    checkpoint: (record) => (waitsFor(record) === 'choice' ? stepOf(record)?.choice?.checkpoint : undefined),
    settle(record) {
      const cursor = cursorOf(record)
      if (waitsFor(record) === 'time' && !cursor.isWaitSet()) cursor.wait(stepOf(record)?.lasts ?? 0)
    },
    beat(record, elapsed) {
      const cursor = cursorOf(record)
      if (waitsFor(record) === 'time' && cursor.isWaitSet() && cursor.runDown(elapsed)) go(record)
    },
  }
}
