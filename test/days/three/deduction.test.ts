/*
 * Plays the fever and the reasoning from the end of the defence, and checks what they change and
 * how wrong answers are met. The first two tests go through the page and compare the stored state;
 * the last calls the `judge` of one step directly, with no game open.
 */
import { expect, test } from 'vitest'
import { DEDUCTION_STEPS, type DeductionRecord } from '../../../src/days/three/deduction/deduction.script'
import { stateOf } from '../../her-game'
import type { Player } from '../../player'
import { walk } from '../../walk'
import { DEDUCTION, FEVER } from './fever-to-plan'
import { afterTheDefence } from './starting-points'

const feedbackOf = (she: Player) =>
  she.inPage(({ document }) => document.querySelector('.reason-feedback')?.textContent)

test('the fever costs her spirit once and wins trust, and the five steps take her to 15:56', async () => {
  const she = await afterTheDefence()
  // What follows is measured from here: if the fever took its 20 twice, her spirit would be 40
  // lower at the end.
  const { game: before } = await stateOf(she)
  await walk(she, [...FEVER, ...DEDUCTION])
  expect(await stateOf(she)).toMatchObject({
    system: { time: '15:56' },
    game: { spirit: before.spirit - 20, trust: { linqing: (before.trust.linqing ?? 0) + 20 }, period: '下午' },
    story: {
      dayThreeFever: { decisions: { answerChoice: 'here', revealChoice: 'care', identityChoice: 'jiang' } },
      dayThreeReasoning: { phase: 'group', timedSteps: [0, 1, 2, 3, 4], plan: { ask: 'jiangning' } },
    },
  })
})

test('every wrong answer is told why, and costs no time', async () => {
  const she = await afterTheDefence()
  const [han, shen, xu, he] = [/^韩露/, /^沈可欣/, /^许蓁蓁/, /^何安/] as const
  await walk(she, [...FEVER, '进行推理'])
  // The rows go on in one game, so their order matters: 要先在本层 is a right answer and moves the
  // clock from 11:51 to 12:40. The last row records a pairing and then offers it again, tapped in
  // another order.
  for (const [steps, feedback, time] of [
    [[/^群聊中的针对/, /^楼层名单/, '组合线索'], '资料放在一起', '11:51'],
    [['查看电梯规则原文', '查看其他线索', '关闭线索', /^电梯规则/, '组合线索', '谁就是搭档'], '并不能证明', '11:51'],
    [['要先在本层', han, shen, xu, he, shen, '记录这组配对'], '各有一位搭档', '12:40'],
    [[han, '记录这组配对', he, xu, han, shen, '记录这组配对'], '已经试过了', '12:40'],
  ] as const) {
    await walk(she, steps)
    expect([await feedbackOf(she), (await stateOf(she)).system.time]).toEqual([expect.stringContaining(feedback), time])
  }
})

test.each([
  [{}, '空着'],
  [{ target: 'jiangning', identity: 'council', ask: 'jiangning', record: 'logistics' }, '学生会不受规则约束'],
] as const)('the plan with %o is told "%s"', (slots, feedback) => {
  // Counted from 0, this is the fourth step. The cast is there because the record holds nothing
  // but its slots.
  expect(DEDUCTION_STEPS[3]?.judge({ slots } as DeductionRecord)).toContain(feedback)
})
