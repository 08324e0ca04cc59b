/*
 * Feeds lists of answers to `assess` and compares the four scores, the type and the axes that come
 * out, or sees that nothing does.
 */
import { expect, test } from 'vitest'
import { assess } from '../../../src/days/three/application/assessment'

test.each([
  [[0, 0, 0, 0, 0, 0], { V: 1, J: 2, C: 1, R: -2 }, 'cooperative'],
  [[0, 0, 0, 0, 1, 0], { V: 1, J: 2, C: 1, R: 1 }, 'protective'],
  [[1, 2, 2, 2, 1, 0], { V: 4, J: -2, C: 4, R: 1 }, 'efficient'],
  [[0, 0, 0, 1, 2, 3], { V: 4, J: 2, C: -1, R: 3 }, 'pragmatic'],
  [[0, 1, 2, 0, 0, 2], { V: 0, J: -5, C: -2, R: -2 }, 'empathetic'],
  [[2, 0, 1, 0, 1, 1], { V: -2, J: -1, C: -3, R: 1 }, 'empathetic'],
])('the answers %j score %j and are %s', (answers, scores, type) => {
  expect(assess(answers)).toMatchObject({ scores, type })
})

// The first number is the share of the right side, the last that of the side she leans to: 38 on
// the right makes 62 on the left.
test.each([
  [[0, 0, 0, 0, 0, 0], '58 功利导向 58', '0 互助倾向 100', '63 淘汰苛责 63', '100 外部依赖 100'],
  [[0, 0, 0, 1, 2, 3], '83 功利导向 83', '100 自保／交换 100', '38 容错修正 62', '100 外部依赖 100'],
  [[0, 1, 2, 0, 0, 2], '50 倾向均衡 50', '0 互助倾向 100', '25 容错修正 75', '0 自主求证 100'],
])('each axis of %j names the side she leans to, and its share', (answers, ...axes) => {
  expect(assess(answers)?.axes.map((axis) => `${axis.rightPercent} ${axis.label} ${axis.percent}`)).toEqual(axes)
})

// One answer too few, one out of range, and one that is not a whole number.
test.each([[[0, 0, 0, 0, 0]], [[4, 0, 0, 0, 0, 0]], [[1.5, 0, 0, 0, 0, 0]]])('%j is not assessed', (answers) => {
  expect(assess(answers)).toBeUndefined()
})
