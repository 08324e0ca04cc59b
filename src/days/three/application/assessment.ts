/** What the school makes of six answers. Nothing in the story depends on it. */
import { sum } from '../../../runtime/numbers'
import { AXES, type Axis, BALANCED, type Kind, QUESTIONS, type SurveyAssessment } from './application.script'

type Point = Record<Axis, number>

const WEIGHTS: Point = { V: 2, J: 2, C: 1, R: 2 }

/** Nobody is called efficient for merely being near it. Of two that are equally near, the earlier counts. */
const CENTRES: [Kind, Point][] = [
  ['cooperative', { V: -1, J: 0, C: -0.5, R: -1 }],
  ['empathetic', { V: -0.25, J: -1, C: -0.5, R: 0 }],
  ['protective', { V: 0, J: 0, C: 0, R: 1 }],
  ['pragmatic', { V: 1, J: 0, C: 0, R: 0.25 }],
]

const onEachAxis = (value: (axis: Axis) => number): Point => ({
  V: value('V'),
  J: value('J'),
  C: value('C'),
  R: value('R'),
})

/** Nothing, unless there is exactly one possible answer to each question. */
export function assess(answers: readonly number[]): SurveyAssessment | undefined {
  const chosen = answers.map((answer, question) => QUESTIONS[question]?.choices[answer]?.[1])
  if (chosen.length !== QUESTIONS.length || chosen.includes(undefined)) return
  const scores = onEachAxis((axis) => sum(chosen.map((counts) => counts?.[axis] ?? 0)))
  const leaning = onEachAxis((axis) => normalised(axis, scores[axis]))
  const axes = AXES.map((axis) => {
    const value = leaning[axis.key]
    const rightPercent = Math.round(50 + 50 * value)
    if (value < 0) return { ...axis, rightPercent, label: axis.left, percent: 100 - rightPercent }
    return { ...axis, rightPercent, label: value > 0 ? axis.right : BALANCED, percent: rightPercent }
  })
  return { version: 1, type: clearKind(scores) ?? nearestKind(leaning), scores, axes }
}

/** From −1 to 1. Each side is measured against the farthest that answers can reach on it. */
function normalised(axis: Axis, score: number): number {
  const farthest = score < 0 ? Math.min : Math.max
  const reach = sum(QUESTIONS.map(({ choices }) => farthest(...choices.map(([, counts]) => counts[axis] ?? 0))))
  return score / (Math.abs(reach) || 1)
}

function clearKind({ V, J, C, R }: Point): Kind | undefined {
  if (V >= 2 && C >= 2) return 'efficient'
  if (R >= 2 && V < 3) return 'protective'
  if (V >= 2) return 'pragmatic'
  if (J <= -2) return 'empathetic'
  if (V <= -2 && R <= -1) return 'cooperative'
}

function nearestKind(leaning: Point): Kind {
  const distance = ([, centre]: [Kind, Point]) =>
    sum(AXES.map(({ key }) => WEIGHTS[key] * (leaning[key] - centre[key]) ** 2))
  return CENTRES.reduce((nearest, other) => (distance(other) < distance(nearest) ? other : nearest))[0]
}
