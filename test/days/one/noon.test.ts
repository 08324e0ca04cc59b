/*
 * Plays the noon scene in which 林晴 asks for food, starting from the identity notice, and checks
 * that it waits for her and what a lie costs.
 */
import { expect, test } from 'vitest'
import { goHome, stateOf } from '../../her-game'
import { morningOf } from '../../main-road'
import { after, walk } from '../../walk'
import { MORNING, NOON } from './day-one'

async function onTheIdentityNotice() {
  const she = await morningOf(1)
  await walk(she, MORNING)
  return she
}

test('the scene waits until she has read the quarrel, and a lie costs trust but not the chocolate', async () => {
  const she = await onTheIdentityNotice()
  const before = (await stateOf(she)).game.trust.linqing ?? 0
  await walk(she, ['程昕（602）：转发了', { until: '没必要这么早' }, goHome])
  await she.wait(60_000)
  expect((await stateOf(she)).story.foodCG).toBeUndefined()
  // The lie takes the place of the honest answer, and the rest of the shared way is walked from
  // behind that answer.
  await walk(she, ['讯息', '女生B栋临时互助群', '有所隐瞒', { until: '没有了' }, ...after(NOON, '如实回答')])
  const { game } = await stateOf(she)
  expect(game.trust.linqing).toBe(before - 5)
  expect(game.inventory.filter(({ name }) => name === '士力架')).toMatchObject([{ quantity: 1 }])
})
