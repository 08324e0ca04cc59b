/** The ways from 21:00 to the next morning. */
import type { GameState } from '../../src/phone/records'
import { morningOf } from '../road'
import { type Step, walk } from '../walk'
import { continueWith, goHome } from '../walks'
import { TO_NOON } from './one/walks'

export const TO_THE_FORM: Step[] = ['所有人必须于五分钟内提交结果', '前往检举']

export const reporting = (name: string): Step[] => [
  ...TO_THE_FORM,
  { field: '输入真实姓名', text: name },
  '提交检举',
  '确认提交',
]

export async function atNine(change?: (game: GameState) => unknown) {
  const she = await morningOf(1)
  await walk(she, [...TO_NOON, '开始调查', goHome])
  await continueWith(she, (game) => {
    game.story.questionnaireComplete = true
    change?.(game)
  })
  return she
}
