/** Follows the scene that she is in: offers to skip it with the choices of an earlier viewing, and keeps the new ones. */
import { state } from '../../../phone/session'
import { rule } from '../../../story/segment'
import type { ReplayTexts } from '../card'
import { giveTheAnswer, patiently, readTheStep } from '../moves'
import { offerToSkip } from '../replay'
import { dropThePlan, findPlan, keepThePlan, learnFromStoredGames } from './plans'
import { SCENE_IDS } from './table'
import { isUnderWay, type Leg, type Viewing, viewingOf, wayAhead } from './way'

const TEXTS: ReplayTexts = {
  offer: { heading: '这段画面已经看过', description: '是否按照上次的选择跳过？', skip: '跳过', decline: '继续观看' },
  running: { heading: '正在跳过已读剧情', description: '正在恢复上次的选择……', bar: '已读剧情跳过进度' },
}

/**
 * Kept from one settle to the next until the viewing ends or another game is loaded.
 */
let followed: (Viewing & { isAsked?: boolean }) | undefined

export const sceneReplay = rule({
  setUp: learnFromStoredGames,
  settle() {
    // A viewing from another game is dropped before the next check, so its choices are not kept as
    // a plan in this one.
    if (followed?.game !== state) followed = undefined
    if (followed && !isUnderWay(followed)) {
      keepThePlan(followed)
      followed = undefined
    }
    // Comes after the finished viewing is cleared, so a scene that follows directly is picked up
    // in the same settle.
    followed ??= SCENE_IDS.flatMap((id) => viewingOf(id, state) ?? []).find(isUnderWay)
    // Once the question has been put, or there is no plan, this viewing is not asked about again.
    if (followed) followed.isAsked ||= ask(followed)
  },
})

/** False while the question has to wait. */
function ask(viewing: Viewing): boolean {
  const plan = findPlan(viewing)
  if (!plan) return true
  return offerToSkip({
    texts: TEXTS,
    // Worked out only when she accepts, so the way starts from where the scene stands by then.
    steps: () => wayAhead(viewing, plan.choices).map((leg) => () => take(viewing, leg)),
    declined: () => dropThePlan(viewing),
  })
}

/**
 * The lines are read before the answer is given. Then patiently tries up to 31 times, 500 ms of
 * story time apart, for the scene to leave the step. Arriving anywhere but at next also counts as
 * failure, and the replay stops there.
 */
function take({ segment: { scene }, record }: Viewing, { step, key, answer, next }: Leg): boolean {
  readTheStep(scene, record)
  if (key && !giveTheAnswer(scene.answers(record), answer)) return false
  return patiently(record, () => scene.at(record) !== step) && scene.at(record) === next
}
