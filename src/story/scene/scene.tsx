/** Plays the steps of a full-screen scene for a segment, and keeps the place in its record. */
import type { ComponentType } from 'preact'
import type { Answer } from '../../phone/director'
import { withPlayerName } from '../../phone/owner'
import { persist, state } from '../../phone/session'
import { tellOnce } from '../../runtime/trouble'
import type { Cues } from '../choices'
import { checkpointsIn, idOf, offer } from '../choices'
import { cursorIn, type FieldNames } from '../cursor'
import type { Answers } from '../segment'
import { SceneView } from './scene-view'
import {
  type Moment,
  momentAt,
  type Place,
  picturesOf,
  placeAfter,
  type SettledStep,
  type Steps,
  settled,
} from './steps'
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

export interface PanelProps<Kept> {
  record: Kept
  /** Ends a step that waits for its panel. */
  done(): void
}

interface Options<Kept, Phase extends string, Cue extends string> {
  id: string
  steps: Steps<Phase, Cue, Kept>
  fields?: FieldNames<Kept>
  /** What lies over the picture during a step: a form, a payment, a sign. */
  panels?: { [Name in Phase]?: ComponentType<PanelProps<Kept>> }
  /** What lies between the picture and the words during a step. */
  veils?: { [Name in Phase]?: ComponentType<{ record: Kept }> }
  showsClock?: true
  /** Her answers click like glass, as they do in a chat. */
  answersClick?: true
}

export interface Scene<Kept, Phase> extends Answers<Kept> {
  start(record: Kept, step: Phase): void
  /** The step at which the record stands, or else its phase. */
  at(record: Kept): string
  /** A step as it is in this game, if the scene has one of that name. */
  step(record: Kept, name: string): SettledStep<Phase> | undefined
  /** What it shows and waits for, while it runs. */
  moment(record: Kept): Moment | undefined
  /** Gives it what it waits for, as her tap would. `option` answers a choice. */
  go(record: Kept, option?: number): void
  /** The options of the choice at which it waits. */
  answers(record: Kept): Answer[]
}

const noWordsAbove = (step: string) =>
  `no words stand above the answers of "${step}". Give it a \`prompt\`; or, for the last words of the step before, ` +
  'give its record a field `previous` and name it among the `fields`'

export function scene<Kept extends object, Phase extends string, Cue extends string = never>(
  options: Options<Kept, Phase, Cue> & Cues<Kept, Cue>,
): Scene<Kept, Phase> {
  const { id, steps, on } = options
  const cursorOf = (record: Kept) => cursorIn<Kept, Phase>(record, options.fields)

  function stepAt(record: Kept, name: string | undefined): SettledStep<Phase, Cue> | undefined {
    const step = Object.keys(steps).includes(name ?? '') ? steps[name as Phase] : undefined
    return step && settled(step, record)
  }

  function whereIs(record: Kept) {
    const cursor = cursorOf(record)
    const [name, row] = [cursor.script(), cursor.step()]
    const step = stepAt(record, name)
    if (!name || !step) return
    const { cgSentenceCursor: within, cgReplyConfirmations: replies } = state.story
    const page = within?.scene === `${id}:${name}` && within.index === row ? within.part : 0
    const place: Place = { row, page, replied: replies?.[`${id}:${name}:${row}`] === true }
    return { cursor, name, step, place, moment: momentAt(step, place, stepAt(record, cursor.previous())) }
  }

  function keep(record: Kept, name: Phase, { row, page, replied }: Place) {
    cursorOf(record).setStep(row)
    state.story.cgSentenceCursor = page > 0 ? { scene: `${id}:${name}`, index: row, part: page } : undefined
    state.story.cgReplyConfirmations = replied ? { [`${id}:${name}:${row}`]: true } : undefined
    persist()
  }

  function start(record: Kept, name: Phase, { replied } = { replied: false }) {
    if (stepAt(record, name)) cursorOf(record).enter(name)
    else cursorOf(record).leave(name)
    keep(record, name, { row: 0, page: 0, replied })
  }

  function go(record: Kept, option = 0) {
    const here = whereIs(record)
    if (!here) return
    const { cursor, name, step, place } = here
    const within = placeAfter(step, place)
    if (within) return keep(record, name, within)
    const chosen = step.choice?.options[option]
    if (chosen) cursor.noteDecision(step.choice?.decision ?? name, idOf(chosen, option))
    // The words she has just chosen are not asked of her again when the next step opens with them.
    const next = chosen?.next ?? stepAt(record, name)?.next
    if (next) start(record, next, { replied: chosen !== undefined })
    for (const { does, cue, value } of chosen ? [chosen, step] : [step]) {
      does?.()
      if (cue) on?.[cue](record, value)
    }
    persist()
  }

  function optionsAt(record: Kept, here = whereIs(record)): Answer[] {
    const choice = here?.moment.waitsFor === 'choice' && here.step.choice
    return choice ? offer(choice, (_, index) => go(record, index)) : []
  }

  function view(record: Kept, here: NonNullable<ReturnType<typeof whereIs>>) {
    const { name, step, place, moment } = here
    const Panel: ComponentType<PanelProps<Kept>> | undefined = options.panels?.[name]
    const Veil: ComponentType<{ record: Kept }> | undefined = options.veils?.[name]
    const onwards = () => go(record)
    if (moment.waitsFor === 'choice' && !moment.page && !step.unasked) tellOnce(`the scene ${id}`, noWordsAbove(name))
    const answers =
      moment.reply === undefined ? optionsAt(record, here) : [{ label: withPlayerName(moment.reply), choose: onwards }]
    const following = [step.next, ...(step.choice?.options.map(({ next }) => next) ?? [])]
    return (
      <SceneView
        moment={moment}
        place={`${name} ${place.row}`}
        page={place.page}
        veil={Veil && <Veil record={record} />}
        card={step.card}
        showsClock={options.showsClock}
        answers={answers.map((answer) => ({ ...answer, label: cgText(answer.label, 'me') }))}
        answersClick={options.answersClick}
        ahead={[step, ...following.map((next) => stepAt(record, next))].flatMap(picturesOf)}
        onRead={onwards}
      >
        {Panel && <Panel record={record} done={onwards} />}
      </SceneView>
    )
  }

  return {
    checkpoints: checkpointsIn(steps, options.fields?.decisions),
    start: (record, step) => start(record, step),
    at: (record) => cursorOf(record).script() ?? cursorOf(record).phase(),
    step: stepAt,
    answers: (record) => optionsAt(record),
    moment: (record) => whereIs(record)?.moment,
    go,
    locked: (record) => Object.keys(steps).includes(cursorOf(record).script() ?? ''),
    scene(record) {
      const here = whereIs(record)
      return here && { key: id, view: view(record, here), lingers: here.step.card ? CARD_LINGERS_MS : undefined }
    },
    checkpoint(record) {
      const here = whereIs(record)
      return here?.moment.waitsFor === 'choice' ? here.step.choice?.checkpoint : undefined
    },
    settle(record) {
      const here = whereIs(record)
      if (here?.moment.waitsFor === 'time' && !here.cursor.isWaitSet()) here.cursor.wait(here.step.lasts ?? 1)
      if (here?.moment.waitsFor === 'choice') here.cursor.markAsAsking()
    },
    beat(record, elapsed) {
      const here = whereIs(record)
      if (here?.moment.waitsFor === 'time' && here.cursor.isWaitSet() && here.cursor.runDown(elapsed)) go(record)
    },
  }
}
