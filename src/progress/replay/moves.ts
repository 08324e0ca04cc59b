/** What she does in a scene, done for her. */
import type { Answer } from '../../phone/director'
import { letTimePass } from '../../story/beat'
import type { Value } from '../../story/choices'
import type { Scene } from '../../story/scene/scene'

const WHILE_MS = 500
const PATIENCE_MS = 15_000

/** Turns the pages of the step at which the scene stands, and says her lines in it. */
export function readTheStep<Kept>(scene: Scene<Kept, string>, record: Kept) {
  const step = scene.at(record)
  const hasWords = () => ['tap', 'reply'].includes(scene.moment(record)?.waitsFor ?? '')
  while (scene.at(record) === step && hasWords()) scene.go(record)
}

/** False when it is not among the answers that she could give. */
export function giveTheAnswer(answers: Answer[], id: Value | undefined): boolean {
  const choose = answers.find((answer) => answer.id === id)?.choose
  choose?.()
  return choose !== undefined
}

/** Tries until it succeeds. The waits between pass at once, and only for the segment that keeps this record. */
export function patiently(record: object, attempt: () => boolean): boolean {
  for (let waited = 0; waited <= PATIENCE_MS; waited += WHILE_MS) {
    if (attempt()) return true
    letTimePass(record, WHILE_MS)
  }
  return false
}
