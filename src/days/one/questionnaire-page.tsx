/** The questionnaire's black page, phase by phase. */
import { useLayoutEffect, useRef, useState } from 'preact/hooks'
import { Question, SurveyPage, Typed, useStrokes } from '../../dorm/survey/pages'
import { withPlayerName } from '../../phone/owner'
import { Form } from '../../phone/pieces/field'
import { useDeadline } from '../../phone/pieces/hooks'
import {
  EXTRA_QUESTION,
  PLEAS,
  type QuestionnaireRecord,
  STATEMENTS,
  type SurveyPhase,
  surveyQuestions,
  UNREGISTERED,
  WAY_OUT,
  WHERE_SHE_IS,
} from './questionnaire.script'
import { answer, enter, PLEADING_MS, send } from './questionnaire-course'
import { startMonitor } from './questionnaire-monitor'
import './questionnaire.css'

interface Props {
  survey: QuestionnaireRecord
}

/**
 * For these phases progressOf returns undefined, so SurveyPage is given no progress text.
 */
const UNNUMBERED: SurveyPhase[] = ['blank', 'confirming', 'identity', 'off']
/**
 * What comes after the fifth question counts as a sixth out of five, and progressOf shows '6/5'
 * for the whole stretch.
 */
const AFTER_THE_END: SurveyPhase[] = ['extra', 'typing', 'input', 'erasing', 'exiting']

/**
 * The question index starts at 0, so question 2 shows as '3/5'. A statement such as 'recorded' is
 * in neither list and keeps the number of the question it follows.
 */
function progressOf({ phase, question }: QuestionnaireRecord) {
  if (UNNUMBERED.includes(phase)) return
  if (phase === 'stay' || phase === 'trapped') return '8/6'
  return AFTER_THE_END.includes(phase) ? '6/5' : `${question + 1}/5`
}

export function QuestionnairePage({ survey }: Props) {
  const isOn = survey.phase !== 'off'
  // The effect depends on isOn and not on the phase, so the beeping runs on from one question to
  // the next instead of starting over. What startMonitor returns becomes the effect's cleanup,
  // which runs when the phase turns 'off' or the page is unmounted.
  useLayoutEffect(() => (isOn ? startMonitor() : undefined), [isOn])
  return (
    <SurveyPage class="forced" progress={progressOf(survey)}>
      {bodyOf(survey)}
    </SurveyPage>
  )
}

/**
 * STATEMENTS is looked up first, so a phase with lines there never reaches the switch, and one
 * with neither lines nor a case of its own is drawn as a question by Asked.
 */
function bodyOf(survey: QuestionnaireRecord) {
  const { phase, enteredAt } = survey
  const lines = STATEMENTS[phase]
  if (lines) {
    return (
      <p key={phase} class={`statement ${phase}`} role="alert">
        {withPlayerName(lines.join('\n'))}
      </p>
    )
  }
  switch (phase) {
    case 'blank':
    case 'off':
      return null
    case 'extra':
      // The chosen option is ignored: each of the three leads to 'dead'.
      return <Question {...EXTRA_QUESTION} class="extra" answer={() => enter(survey, 'dead')} />
    case 'typing':
      return (
        <p class="input-line" role="alert">
          <Typed text={WHERE_SHE_IS} since={enteredAt} />
        </p>
      )
    // Both phases must give the same component without a key. Otherwise the input would be mounted
    // anew when she sends, and would lose its focus.
    case 'input':
    case 'erasing':
      return <HerWords survey={survey} />
    case 'stay':
    case 'trapped':
      return <Terminal survey={survey} />
    default:
      return <Asked survey={survey} />
  }
}

function Asked({ survey }: Props) {
  const { phase, question } = survey
  // An index beyond the last question gives an empty text and no options instead of throwing.
  const { text = '', options = [], right } = surveyQuestions()[question] ?? {}
  return (
    <Question
      text={text}
      options={options.map((label, option) => (phase === 'name-error' && option === right ? UNREGISTERED : label))}
      class={phase === 'name-error' ? phase : undefined}
      taken={survey.answers[question]}
      leaving={phase === 'fade'}
      answer={phase === 'question' ? (option) => answer(survey, option) : undefined}
    >
      {phase === 'mismatch' && (
        <p class="mismatch" role="alert">
          <span data-echo="实际">实际</span>人数与<span data-echo="答案">答案</span>人数不符
          <br />
          正在核验……
        </p>
      )}
    </Question>
  )
}

/** One field for both phases: it is her own line that is taken back, under her fingers. */
function HerWords({ survey }: Props) {
  const { phase, enteredAt, eraseText = [], eraseStep = 0 } = survey
  const [draft, setDraft] = useState('')
  const field = useRef<HTMLInputElement>(null)
  // Counts the entries still standing: with five in eraseText and two strokes done, slice(0, 3) is
  // shown. Before anything is sent eraseText is empty and the field shows the draft instead.
  const left = eraseText.length - useStrokes(enteredAt, eraseStep, eraseText.length)
  const isSent = phase === 'erasing'
  useLayoutEffect(() => {
    field.current?.focus({ preventScroll: true })
    // A line that is longer than the field must show the end at which it shrinks.
    if (isSent && field.current) field.current.scrollLeft = field.current.scrollWidth
  }, [left, isSent])
  return (
    <Form class="input-line" onSubmit={() => send(survey, draft)}>
      <input
        ref={field}
        aria-label="输入文字"
        autocomplete="off"
        enterKeyHint="send"
        maxLength={1000}
        placeholder={isSent ? undefined : WHERE_SHE_IS}
        readOnly={isSent}
        value={isSent ? eraseText.slice(0, left).join('') : draft}
        onInput={(event) => setDraft(event.currentTarget.value)}
      />
      <button type="submit" data-decides disabled={isSent}>
        发送
      </button>
    </Form>
  )
}

function Terminal({ survey }: Props) {
  const { phase, enteredAt, stayStep = 0 } = survey
  // Steps 0 and 1 pick a plea. From step 2 on there is none, and that is what brings up the button
  // below.
  const plea = PLEAS[stayStep]
  // The offer has four characters, so the button stays disabled for four times PLEADING_MS after
  // enteredAt. The hook stands above the early return because hooks must run in the same order on
  // every render; while a plea is shown its result goes unused.
  const isTyped = useDeadline(enteredAt + WAY_OUT.offered.length * PLEADING_MS)
  const typed = <Typed text={plea ?? WAY_OUT.offered} since={enteredAt} pace={PLEADING_MS} />
  if (plea) {
    return (
      <p key={plea} class="terminal" role="alert">
        {typed}
      </p>
    )
  }
  // Once she has pressed, the same button carries the other label and is disabled, so 'trapped'
  // cannot be entered from here a second time.
  const isTrapped = phase === 'trapped'
  return (
    <button
      type="button"
      class="terminal"
      data-decides
      aria-label={isTrapped ? WAY_OUT.taken : WAY_OUT.offered}
      disabled={isTrapped || !isTyped}
      onClick={() => enter(survey, 'trapped')}
    >
      {isTrapped ? WAY_OUT.taken : typed}
    </button>
  )
}
