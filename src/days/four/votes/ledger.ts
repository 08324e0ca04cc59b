/**
 * The one ledger of the day's delegated votes. No count is stored: each segment notes in its own record what has
 * happened, and the counts are reckoned from that, in the story's order. So nothing can move a vote twice.
 */
export interface Counts {
  shen: number
  me: number
}

export interface CountPoint extends Counts {
  label: string
}

/** What has moved votes during a segment, and by how many. */
export type Effects = Partial<Record<string, Counts>>

export interface Delegations {
  /** Each key is one vote that somebody has handed to her. */
  receivedDelegations?: Partial<Record<string, 'me'>>
}

type Mover = 'dayFourDebate' | 'dayFourCounterattack' | 'dayFourFinal'

/** What the ledger reads of the story. */
export type Books = { dayFourDelegation?: Delegations } & { [Name in Mover]?: { effects?: Effects } }

interface Entry {
  /** The votes that are handed to her, or the segment and the key among its effects. */
  noted: { givers: string[] } | { by: Mover; key: string }
  /** Nothing, when the votes that it would take are not there. */
  move(before: Counts): Counts | undefined
  /** What its notice says. Unless a text is given, that is the counts. */
  headline?(move: Counts): string
  text?: string
  /** Its name in the day's history. */
  label?: string
}

export const FIRST_VOTES = { shen: 12, me: 0, huangyiyi: 2 }

/** Those of the student union, which never leave 沈可欣. */
const FIXED_VOTES = 9
export const AFTER_THE_PHOTO: Counts = { shen: 16, me: 3 }

const handed = (givers: string[], headline: string, text: string, label: string): Entry => ({
  noted: { givers },
  move: () => ({ shen: 0, me: givers.length }),
  headline: () => headline,
  text,
  label,
})

const ROUNDS = ['第一次公开辩论', '第二次公开辩论', '第三次公开辩论']

const lost = (round: number): Entry => ({
  noted: { by: 'dayFourDebate', key: `bad${round}` },
  move: () => ({ shen: 1, me: 0 }),
  headline: () => '新增1份委托交给沈可欣',
  label: ROUNDS[round - 1],
})

const won = (round: number): Entry => ({
  noted: { by: 'dayFourDebate', key: `good${round}` },
  move: () => ({ shen: -1, me: 2 }),
  headline: () => '1份委托由沈可欣转向你，并新增1份委托',
  label: ROUNDS[round - 1],
})

const comeOver = ({ me }: Counts) => `有${me}份委托由沈可欣转交给你`

/** Just enough to put her ahead. */
function rescue({ shen, me }: Counts): Counts | undefined {
  const votes = Math.floor((shen - me) / 2) + 1
  return shen > me && votes <= shen - FIXED_VOTES ? { shen: -votes, me: votes } : undefined
}

const deserts = (key: string, label: string): Entry => ({
  noted: { by: 'dayFourCounterattack', key },
  move: ({ me }) => (me >= 1 ? { shen: 1, me: -1 } : undefined),
  headline: () => '有1份委托由你转交给沈可欣',
  label,
})

const returns = (key: string, votes: number): Entry => ({
  noted: { by: 'dayFourFinal', key },
  move: () => ({ shen: -votes, me: votes }),
  headline: comeOver,
})

const LEDGER = {
  hean: handed(['hean', 'hanlu'], '新增两份委托', '何安、韩露已将票委托给你', '何安、韩露委托'),
  huang: handed(
    ['huang-transfer-1', 'huang-transfer-2', 'huangyiyi'],
    '黄依依已退出委托人',
    '2份委托已转交给你，并新增1份委托',
    '黄依依退出委托人',
  ),
  bad1: lost(1),
  good1: won(1),
  bad2: lost(2),
  good2: won(2),
  good3: won(3),
  rescue: { noted: { by: 'dayFourDebate', key: 'rescue' }, move: rescue, headline: comeOver, label: '林晴公开回应后' },
  'counter-first': deserts('first', '目击指控后'),
  'counter-second': deserts('second', '同伴关系遭质疑后'),
  'counter-third': deserts('third', '照片公开后'),
  'counter-final': {
    noted: { by: 'dayFourCounterattack', key: 'final' },
    move: ({ shen, me }) => ({ shen: AFTER_THE_PHOTO.shen - shen, me: AFTER_THE_PHOTO.me - me }),
    label: '照片引发的委托变化',
  },
  'final-first': returns('first', 1),
  'final-second': returns('second', 2),
  'final-support': returns('support', 1),
  'final-fixed': returns('fixed', 1),
  'final-last': returns('last', 2),
} satisfies Record<string, Entry>

export type VoteEvent = keyof typeof LEDGER

export function hasHappened(books: Books, event: VoteEvent): boolean {
  const { noted }: Entry = LEDGER[event]
  if ('by' in noted) return books[noted.by]?.effects?.[noted.key] !== undefined
  return noted.givers.every((giver) => books.dayFourDelegation?.receivedDelegations?.[giver])
}

const OPENING: Counts = { shen: FIRST_VOTES.shen, me: FIRST_VOTES.me }

/** Every move of the day so far, each with the counts after it. */
function movesIn(books: Books) {
  let after = OPENING
  return (Object.keys(LEDGER) as VoteEvent[]).flatMap((event) => {
    const entry: Entry = LEDGER[event]
    const move = hasHappened(books, event) && entry.move(after)
    if (!move) return []
    after = { shen: after.shen + move.shen, me: after.me + move.me }
    return { entry, move, after }
  })
}

export const voteCounts = (books: Books): Counts => movesIn(books).pop()?.after ?? { ...OPENING }

export const voteHistory = (books: Books): CountPoint[] => [
  { label: '委托开放', ...OPENING },
  ...movesIn(books).flatMap(({ entry: { label }, after }) => (label ? { label, ...after } : [])),
]

/** What there is to tell of the latest move. */
export function latestVoteNews(books: Books): { headline: string; text: string } | undefined {
  const { entry, move, after } = movesIn(books).pop() ?? {}
  if (!entry?.headline || !move || !after) return
  return { headline: entry.headline(move), text: entry.text ?? `沈可欣：${after.shen}票｜你：${after.me}票` }
}

/** Notes that something has happened. False when it moves no vote: it is noted already, or the votes are not there. */
export function enter(books: Books, event: VoteEvent): boolean {
  const entry: Entry = LEDGER[event]
  const { noted } = entry
  const move = !hasHappened(books, event) && entry.move(voteCounts(books))
  if (!move) return false
  if ('by' in noted) {
    const mover = books[noted.by]
    if (mover) mover.effects = { ...mover.effects, [noted.key]: move }
  } else if (books.dayFourDelegation) {
    const handedOver = Object.fromEntries(noted.givers.map((giver) => [giver, 'me' as const]))
    books.dayFourDelegation.receivedDelegations = { ...books.dayFourDelegation.receivedDelegations, ...handedOver }
  }
  return hasHappened(books, event)
}
