/** The school has a few questions. They take the phone from her, and three hours of the evening. */
import { SurveyNotice, SurveyPage } from '../../dorm/survey/pages'
import { secondTime } from '../../dorm/survey/second-time'
import type { Cover } from '../../phone/director'
import { turnTo } from '../../phone/navigation'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { clearAllNotices } from '../../story/notices'
import { scene } from '../../story/scene/scene'
import { amend, segment } from '../../story/segment'
import { reached, setClock } from '../../story/time'
import { BEFORE_THE_NOTICE, type QuestionnaireRecord, WAKING } from './questionnaire.script'
import { enter, timeIsUp } from './questionnaire-course'
import { QuestionnairePage } from './questionnaire-page'

/**
 * A questionnaire that was completed but marked as failed does not satisfy this condition.
 */
const again = secondTime(
  'questionnaire-history',
  ({ story }) => story.questionnaireComplete === true && !story.questionnaire?.failed,
)

/**
 * The scene keeps its step in the record's cgIndex, and its one cue leads straight to finish.
 */
const waking = scene({ id: 'survey-wake', steps: WAKING, fields: { step: 'cgIndex' }, on: { 'is-awake': finish } })

export const questionnaire = segment('questionnaire', {
  starts: () => state.story.eveningAnomalyComplete === true,
  defaults: { phase: 'waiting', question: 0, answers: {}, due: null, enteredAt: 0, cgIndex: 0 },
  begin(survey) {
    enter(survey, 'waiting')
  },
  over: ({ phase }) => phase === 'done' || phase === 'dead',
  plays: [waking],
  checkpoints: [BEFORE_THE_NOTICE],
  // Only 'waiting' has a checkpoint; from the notice onwards there is none to give.
  checkpoint: ({ phase }) => (phase === 'waiting' ? BEFORE_THE_NOTICE : undefined),
  locked: () => true,
  settle: clearAllNotices,
  scene: coverOf,
  beat(survey) {
    // While the skip is on offer, a deadline that has passed is left alone, so the questionnaire
    // does not move on under her before she has chosen. Once she is past the first question,
    // maySkip is false and deadlines count again.
    if (reached(survey.due) && !maySkip(survey)) timeIsUp(survey)
  },
})

/**
 * The first question still counts as untouched while it waits for an answer. As soon as the phase
 * leaves 'question', as with 'recorded', it no longer does.
 */
const isUntouched = ({ phase, question }: QuestionnaireRecord) =>
  phase === 'waiting' || phase === 'notice' || (phase === 'question' && question === 0)

const maySkip = (survey: QuestionnaireRecord) => isUntouched(survey) && again.isOffered()

/**
 * 'waiting' and 'notice' each get a key of their own, while the phases of the black page share
 * 'survey', so the cover's key stays the same from question to question. The offer to skip is
 * tested first because it replaces the view of the phases it covers.
 */
function coverOf(survey: QuestionnaireRecord): Cover {
  const { phase } = survey
  const overThePhone = (view: Cover['view']): Cover => ({ key: `survey-${phase}`, manner: 'glass', view })
  if (maySkip(survey)) {
    const offer = <again.Offer skip={() => finish(survey)} />
    return phase === 'question'
      ? { key: 'survey-offer', manner: 'cut', view: <SurveyPage>{offer}</SurveyPage> }
      : overThePhone(offer)
  }
  if (phase === 'waiting') return overThePhone(null)
  if (phase === 'notice') return overThePhone(<SurveyNotice look={() => enter(survey, 'blank')} />)
  return { key: 'survey', manner: 'cut', view: <QuestionnairePage survey={survey} /> }
}

/**
 * Reached both from the end of the waking scene and from the skip, so everything the evening needs
 * afterwards has to be set here. The condition given to secondTime reads questionnaireComplete,
 * hence the flag is set before remember is called. The phase 'done' is what makes the segment
 * over.
 */
function finish(survey: QuestionnaireRecord) {
  amend(survey, { phase: 'done', due: null })
  state.story.questionnaireComplete = true
  state.game.period = '晚上'
  again.remember()
  setClock('21:00')
  turnTo(at('home'))
}
