/** What has to hold of each day of the main road. Each walk has a file of its own, so that they run side by side. */
import { test } from 'vitest'
import { MAIN_ROAD, morningOf, storeAtMorning } from '../../main-road'
import { expectReloadsToChangeNothing, type Step, walk } from '../../walk'
import { CREATION, expectNoBarriers } from '../sightseeing'

export function playInChromium(day: number) {
  const steps = MAIN_ROAD[day] ?? []
  test('it plays in Chromium, and no screen has a barrier', { timeout: 600_000 }, async () => {
    if (day === 0) return expectNoBarriers('day-0', undefined, ['开始新游戏', ...CREATION, ...steps])
    await expectNoBarriers(`day-${day}`, await storeAtMorning(day), ['继续上次游戏', ...steps])
  })
}

export function reloadOften(day: number) {
  const steps = (MAIN_ROAD[day] ?? []).map(findingTheWayBack)
  test('a reload at every step changes nothing', { timeout: 600_000 }, () =>
    expectReloadsToChangeNothing(() => morningOf(day), steps),
  )
}

/** Her identity file is private: a continued game does not open on it, but shows the way there. */
function findingTheWayBack(step: Step): Step {
  if (step !== '确认并查看') return step
  return async (she) => walk(she, (await she.text()).includes(step) ? [step] : ['校园通，有新内容', '身份档案', step])
}
