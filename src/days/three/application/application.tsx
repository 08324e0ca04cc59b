/** At nine the phone belongs to the application to stay, until she has handed it in. */
import { QUESTION_FADE_MS, SurveyNotice, TYPING_MS } from '../../../dorm/survey/pages'
import { secondTime } from '../../../dorm/survey/second-time'
import { turnTo } from '../../../phone/navigation'
import { at } from '../../../phone/routes'
import { keepDraft, redraw, state } from '../../../phone/session'
import { playNotificationSound } from '../../../phone/sounds'
import { wordsIn } from '../../../phone/typed'
import { now } from '../../../runtime/clock'
import { copy } from '../../../runtime/json'
import { type Checkpoint, captureStoryNode } from '../../../story/checkpoints'
import { runsOut } from '../../../story/cursor'
import { clearAllNotices } from '../../../story/notices'
import { amend, segment } from '../../../story/segment'
import { setClock } from '../../../story/time'
import { Instructions } from '../official-page'
import { type ApplicationRecord, NOTES, PROMPTS, QUESTIONS } from './application.script'
import { assess } from './assessment'
import { Assessment, NumberedQuestion, Submitted, TypedPrompt, UnansweredPrompt, WrittenAnswer } from './pages'

const BEFORE_THE_FORM_MS = 400
const REFLECTION_MS = 2000

const DEMANDED: Checkpoint = { id: 'day3-survey-before-notice', title: '留校资格申请' }
const FILLED_IN: Checkpoint = { id: 'day3-survey-complete' }

const again = secondTime('day3-questionnaire-history', ({ story }) => story.dayThreeSurveyComplete === true)

export const application = segment('dayThreeSurvey', {
  starts: () => state.story.dayThreeMorning?.phase === 'done',
  defaults: { phase: 'notice', date: '', question: 0, answers: [], writing: [], draft: '', remaining: 0 },
  begin(form) {
    form.date = state.system.date
    setClock('09:00')
    clearAllNotices()
    turnTo(at('home'))
    captureStoryNode(DEMANDED.id)
    playNotificationSound('system')
  },
  over: ({ phase }) => phase === 'done',
  checkpoints: [DEMANDED, FILLED_IN],
  locked: () => true,
  beat(form, elapsed) {
    if (form.remaining > 0 && runsOut(form, elapsed)) endTheWait(form)
  },
  scene(form) {
    const maySkip = form.answers.length === 0 && again.isOffered()
    if (maySkip) return { key: 'skip', manner: 'glass', view: <again.Offer skip={() => finish(form)} /> }
    return { key: 'application', manner: form.phase === 'notice' ? 'glass' : 'cut', view: pageOf(form) }
  },
})

function pageOf(form: ApplicationRecord) {
  const prompt = PROMPTS[form.writeIndex ?? 0]
  switch (form.phase) {
    case 'notice':
      return <SurveyNotice look={() => amend(form, { phase: 'instructions' })} />
    case 'instructions': {
      const accept = () => amend(form, { phase: 'question', instructionsAccepted: true })
      return <Instructions title="留校资格申请 · 作答须知" notes={NOTES} label="我知道了，前往作答" accept={accept} />
    }
    case 'question':
      return <NumberedQuestion number={form.question} answer={(option) => answer(form, option)} />
    case 'fade':
      return <NumberedQuestion number={form.question} />
    case 'typing':
      return <TypedPrompt text={prompt} typedFor={typingTime(form) - form.remaining} />
    case 'writing': {
      const write = (draft: string) => keepDraft(form, { draft })
      return <WrittenAnswer prompt={prompt} draft={form.draft} write={write} send={() => send(form)} />
    }
    case 'reflection':
      return <UnansweredPrompt text={prompt} goOn={form.remaining > 0 ? undefined : () => submit(form)} />
    case 'submitted':
      return <Submitted look={() => amend(form, { phase: 'result' })} leave={() => finish(form)} />
    case 'result': {
      const assessment = form.assessment ?? assess(form.answers)
      return assessment && <Assessment {...assessment} leave={() => finish(form)} />
    }
  }
}

/** A second tap may come before the first has been drawn. */
function answer(form: ApplicationRecord, option: number) {
  if (form.phase === 'question')
    amend(form, { phase: 'fade', answers: [...form.answers, option], remaining: QUESTION_FADE_MS })
}

function endTheWait(form: ApplicationRecord) {
  if (form.phase === 'reflection') return redraw()
  if (form.phase === 'typing')
    return amend(form, form.writeIndex ? { phase: 'reflection', remaining: REFLECTION_MS } : { phase: 'writing' })
  if (form.answers.length < QUESTIONS.length) amend(form, { phase: 'question', question: form.answers.length })
  else typePrompt(form, 0)
}

const typingTime = ({ writeIndex = 0 }: ApplicationRecord) =>
  PROMPTS[writeIndex].length * TYPING_MS + (writeIndex === 0 ? BEFORE_THE_FORM_MS : 0)

function typePrompt(form: ApplicationRecord, writeIndex: 0 | 1) {
  form.writeIndex = writeIndex
  amend(form, { phase: 'typing', draft: '', remaining: typingTime(form) })
}

function send(form: ApplicationRecord) {
  if (!wordsIn(form.draft)) return
  form.writing = [wordsIn(form.draft)]
  typePrompt(form, 1)
}

function submit(form: ApplicationRecord) {
  const { date, answers, writing } = form
  const assessment = assess(answers)
  if (!assessment) return
  const submittedAt = now()
  state.story.dayThreeApplication = {
    ...copy({ date, answers, writing, assessment }),
    submittedAt,
    reviewStatus: 'pending',
  }
  amend(form, { phase: 'submitted', assessment, submittedAt })
}

function finish(form: ApplicationRecord) {
  state.story.dayThreeSurveyComplete = true
  amend(form, { phase: 'done', remaining: 0 })
  again.remember()
  captureStoryNode(FILLED_IN.id)
}
