/*
 * Plays the main road of each day and compares what she reads with a stored transcript; the way
 * through the supermarket has one of its own.
 */
import { expect, test } from 'vitest'
import { MAIN_ROAD, morningOf } from '../main-road'
import { transcriptOf } from '../walk'
import { TO_ENDING_001 } from './day-zero'

/** The hospital's transcripts are the epilogue's own. */
const DAYS = ['zero', 'one', 'two', 'three', 'four']

// The position in the list chooses both the morning and the road, so the names must stay in the
// order of the days.
test.each(DAYS.map((name, day) => [name, day] as const))('what she reads on day %s', async (name, day) => {
  const transcript = await transcriptOf(await morningOf(day), MAIN_ROAD[day] ?? [])
  await expect(transcript).toMatchFileSnapshot(`transcripts/day-${name}.txt`)
})

test('what she reads on the way through the supermarket', async () => {
  const transcript = await transcriptOf(await morningOf(0), [...TO_ENDING_001, { until: '你已被请离学校。' }])
  await expect(transcript).toMatchFileSnapshot('transcripts/day-zero-supermarket.txt')
})
