// A shop's counter. The customer stands at -y.
import { glow, paint, wood } from '../../kit/materials.ts'
import { pose } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { outline } from '../../props/table.ts'

/**
 * Builds the counter with its cash register, and the hanging lamp that lights a shop. Everything
 * on the counter is measured from COUNTER_TOP, so it moves along when the height changes.
 */
export const COUNTER_TOP = 0.92
export const SHOP_LIGHT = '#ffd699'

export function till(stage: Stage) {
  const casing = paint('#3a4048')
  stage.box([0, 0, 0], [1.5, 0.6, COUNTER_TOP - 0.04], paint('#f0e4cd'), 0.02)
  stage.box([0, 0, 0.62], [1.51, 0.61, 0.12], paint('#b8453a'))
  stage.box([0, 0, COUNTER_TOP - 0.04], [1.56, 0.68, 0.04], wood('#b98c62'), 0.014)
  stage.box([0.36, 0.12, COUNTER_TOP], [0.3, 0.28, 0.07], casing, 0.012)
  stage.rod([0.36, 0.16, COUNTER_TOP], [0.36, 0.16, COUNTER_TOP + 0.2], 0.018, casing)
  stage.at(pose([0.36, 0.12, COUNTER_TOP + 0.13], -14, -12), () => {
    stage.box([0, 0, 0], [0.27, 0.025, 0.19], casing, 0.01)
    // The glass stands 1.5 millimetres proud of the casing, or it would not be seen.
    stage.box([0, -0.012, 0.016], [0.24, 0.004, 0.158], glow('#3f7890', 0.45), 0)
  })
}

/** It hangs from the origin. With no `power` it is off. */
export function pendantLamp(stage: Stage, power: number) {
  stage.rod([0, 0, 0], [0, 0, -0.5], 0.006, paint('#3a4048'))
  stage.lathe([0, 0, -0.64], outline('190 0, 170 50, 90 110, 35 135, 30 170, 0 170'), paint('#5f7f6e'))
  // This shallow bowl, radius 0.182, closes the shade's mouth of 0.19 from below.
  stage.lathe([0, 0, -0.675], outline('0 0, 80 8, 150 26, 182 40'), power ? glow('#ffdf9e', 5) : paint('#d8d5c6'))
  // The light itself is below the bowl, whose lowest point is at -0.675, so neither bowl nor shade
  // blocks its way down. Hung from 3.1, it shines at 2.28.
  if (power) stage.point([0, 0, -0.82], SHOP_LIGHT, power, 0.12)
}
