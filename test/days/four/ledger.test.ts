import { expect, test } from 'vitest'
import {
  type Books,
  enter,
  latestVoteNews,
  type VoteEvent,
  voteCounts,
  voteHistory,
} from '../../../src/days/four/votes/ledger'

const EVENING: VoteEvent[] = ['counter-first', 'counter-second', 'counter-third', 'counter-final']
const LAST_HOUR: VoteEvent[] = ['final-first', 'final-second', 'final-support', 'final-fixed', 'final-last']

/** Each thing is entered twice, as it might be around a reload. */
function countsAfter(books: Books, events: VoteEvent[]) {
  const seen = events.map((event) => {
    enter(books, event)
    expect(enter(books, event)).toBe(false)
    const { shen, me } = voteCounts(books)
    return `${shen}:${me}`
  })
  return seen.join(' ')
}

test.each<[VoteEvent, VoteEvent, string, string]>([
  ['bad1', 'bad2', '13:5 14:5 13:7 9:11', '有4份委托由沈可欣转交给你'],
  ['bad1', 'good2', '13:5 12:7 11:9 9:11', '有2份委托由沈可欣转交给你'],
  ['good1', 'bad2', '11:7 12:7 11:9 9:11', '有2份委托由沈可欣转交给你'],
  ['good1', 'good2', '11:7 10:9 9:11 9:11', '1份委托由沈可欣转向你，并新增1份委托'],
])('the day through %s and %s', (first, second, debate, headline) => {
  const books = { dayFourDelegation: {}, dayFourDebate: {}, dayFourCounterattack: {}, dayFourFinal: {} }
  expect(countsAfter(books, ['hean', 'huang'])).toBe('12:2 12:5')
  expect(countsAfter(books, [first, second, 'good3', 'rescue'])).toBe(debate)
  expect(latestVoteNews(books)).toEqual({ headline, text: '沈可欣：9票｜你：11票' })
  expect(countsAfter(books, EVENING)).toBe('10:10 11:9 12:8 16:3')
  expect(countsAfter(books, LAST_HOUR)).toBe('15:4 13:6 12:7 11:8 9:10')
  expect(voteHistory(books).pop()).toEqual({ label: '照片引发的委托变化', shen: 16, me: 3 })
})

test('nobody takes votes that are not there', () => {
  const books = { dayFourDelegation: {}, dayFourDebate: {}, dayFourCounterattack: {} }
  expect([enter(books, 'rescue'), enter(books, 'counter-first')]).toEqual([false, false])
})
