import { expect, test } from 'vitest'
import { MAIN_ROAD, morningOf } from '../road'
import { transcriptOf } from '../walk'
import { SUPERMARKET } from './walkthroughs'

const DAYS = ['zero', 'one', 'two', 'three', 'four']

test.each(MAIN_ROAD.map((steps, day) => ({ steps, day })))('what she reads on day $day', async ({ steps, day }) => {
  await expect(await transcriptOf(await morningOf(day), steps)).toMatchFileSnapshot(`transcripts/day-${DAYS[day]}.txt`)
})

test('what she reads on the way through the supermarket', async () => {
  const transcript = await transcriptOf(await morningOf(0), [...SUPERMARKET, { until: '你已被请离学校。' }])
  await expect(transcript).toMatchFileSnapshot('transcripts/day-zero-supermarket.txt')
})
