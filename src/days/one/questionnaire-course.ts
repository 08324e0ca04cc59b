/** How the questionnaire goes from phase to phase: by itself when the time is up, or by what she does. */
import { QUESTION_FADE_MS, TYPING_MS } from '../../dorm/survey/pages'
import { turnTo } from '../../phone/navigation'
import { at } from '../../phone/routes'
import { playNotificationSound } from '../../phone/sounds'
import { now } from '../../runtime/clock'
import { beginLateDeath } from '../../story/endings/late-death'
import { amend } from '../../story/segment'
import { inMs } from '../../story/time'
import {
  PLEAS,
  type QuestionnaireRecord,
  type SurveyPhase,
  surveyQuestions,
  WHERE_SHE_IS,
} from './questionnaire.script'

export const PLEADING_MS = 120
const PLEA_STAYS_MS = 1800
const ERASING = { eachMs: 80, leastMs: 100, mostMs: 3000 }

/** The phases that end by themselves: after how long, and what follows. */
const TIMED: Partial<Record<SurveyPhase, [ms: number, next: SurveyPhase]>> = {
  waiting: [1000, 'notice'],
  blank: [1000, 'confirming'],
  confirming: [1500, 'identity'],
  identity: [3000, 'question'],
  recorded: [2000, 'fade'],
  fade: [QUESTION_FADE_MS, 'question'],
  'verify-wait': [600, 'mismatch'],
  mismatch: [2600, 'fade'],
  terminated: [2000, 'dead'],
  'name-error': [500, 'name-restored'],
  'name-restored': [350, 'verified'],
  verified: [1000, 'submitted'],
  // Its last line is the only warning that she gets. It fades in first.
  submitted: [4400, 'extra'],
  extra: [5000, 'typing'],
  typing: [WHERE_SHE_IS.length * TYPING_MS + 700, 'input'],
  exiting: [1200, 'stay'],
  trapped: [2000, 'off'],
  off: [1000, 'wake'],
}

export function enter(survey: QuestionnaireRecord, phase: SurveyPhase, lasts = TIMED[phase]?.[0]) {
  amend(survey, { phase, enteredAt: now(), due: lasts ? inMs(lasts) : null })
  switch (phase) {
    case 'notice':
      turnTo(at('home'))
      return playNotificationSound('system')
    case 'fade':
      return amend(survey, { nextQuestion: survey.question + 1 })
    case 'question':
      return amend(survey, { question: survey.nextQuestion ?? 0 })
    case 'stay':
      return plead(survey, 0)
    case 'dead':
      survey.failed = true
      beginLateDeath('questionnaire')
  }
}

export function timeIsUp(survey: QuestionnaireRecord) {
  if (survey.phase === 'stay') return plead(survey, (survey.stayStep ?? 0) + 1)
  if (survey.phase === 'erasing') return forgetHerWords(survey)
  const next = TIMED[survey.phase]?.[1]
  if (next) enter(survey, next)
}

export function answer(survey: QuestionnaireRecord, option: number) {
  const question = surveyQuestions()[survey.question]
  if (survey.phase !== 'question' || !question) return
  const { right = option, passed, refused = 'dead' } = question
  survey.answers[survey.question] = option
  enter(survey, option === right ? passed : refused)
}

/** Whatever she sends is taken back, from its end. */
export function send(survey: QuestionnaireRecord, text: string) {
  if (survey.phase !== 'input') return
  const eraseText = [...text]
  const eraseStep = Math.min(ERASING.eachMs, ERASING.mostMs / Math.max(1, eraseText.length))
  amend(survey, { eraseText, eraseStep })
  enter(survey, 'erasing', Math.max(ERASING.leastMs, Math.round(eraseText.length * eraseStep)))
}

function forgetHerWords(survey: QuestionnaireRecord) {
  delete survey.eraseText
  delete survey.eraseStep
  enter(survey, 'exiting')
}

/** After the last plea it offers her a way out, and waits. */
function plead(survey: QuestionnaireRecord, stayStep: number) {
  const plea = PLEAS[stayStep]
  amend(survey, { stayStep, enteredAt: now(), due: plea ? inMs(plea.length * PLEADING_MS + PLEA_STAYS_MS) : null })
}
