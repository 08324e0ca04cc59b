/** Who has posted what. */
import { isFriend, messageIdentifiers } from '../contacts/directory'
import type { ProfileKey } from '../contacts/directory.script'
import { phone } from '../session'
import { FIRST_MOMENTS } from './first-moments.script'
import type { ContactProfile, MomentPost } from './records'

const posted = new Map<string, MomentPost[]>(Object.entries(FIRST_MOMENTS))

/** Gives a classmate posts, the newest first. Only friends can see them. */
export function addMoments(key: ProfileKey, posts: MomentPost[]) {
  posted.set(key, posts)
}

export const momentsOf = ({ key, moments = posted.get(key) ?? [] }: ContactProfile) =>
  moments.filter(({ condition }) => !condition || phone.game.flags[condition])

/** The posts of all her friends, the newest first. */
export const friendsMomentRows = () =>
  messageIdentifiers()
    .filter(isFriend)
    .flatMap((author) => momentsOf(author).map((post, index) => ({ rowKey: `${author.key}-${index}`, author, post })))
    .sort((a, b) => momentTimestamp(b.post.date) - momentTimestamp(a.post.date))

function momentTimestamp(date: string): number {
  const [year = 0, month = 1, day = 1, hour = 0, minute = 0] = date.match(/\d+/g)?.map(Number) ?? []
  return Date.UTC(year, month - 1, day, hour, minute)
}
