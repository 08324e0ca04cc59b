/** Earlier versions noted a departure first, and took the name off the group's list whenever they came to it. */
import { A_GROUP_ID, HG_ID } from '../../cast/chats'
import { PEOPLE, personOf } from '../../cast/people'
import { headcount, isStranger, recount } from '../../dorm/help-group'
import type { DepartureRecord } from '../../phone/departed'
import type { GameState, Story } from '../../phone/records'
import { isRecord } from '../../runtime/json'
import { contactIn, lineOf } from './older'

/**
 * Sees to it that whoever has departed is also gone from the member list and count of their group.
 * For each departure, the cause and the story give the chat and the line that tells of it; without
 * such a line the list is left as it is. The name is then taken off once, with a mark in the
 * record's groupSync, and the status is written from the resulting count.
 */
interface Removal {
  /** The help group, unless given. */
  chat?: string
  /** The id of the line that tells of it. */
  line: string
  /** Its scene has left the count of the help group as it was. */
  uncounted?: boolean
}

/** Nothing, while the group is yet to be told. */
function removalOf(who: string, { cause, date }: DepartureRecord, story: Story): Removal | undefined {
  // A line is given only once its event has taken place, so the list does not run ahead of the
  // story.
  const told = (hasBeen: unknown, line: string) => (hasBeen ? { line } : undefined)
  if (who === 'chenyue') return { chat: 'room408', line: 'zero-departure-chenyue' }
  if (who === 'zhouhe') return { chat: 'room408', line: 'aw-departure-zhouhe' }
  if (who === 'xu') return told(story.helpGroup?.xuLeft, 'hg-event-2')
  if (who === 'su' || who === 'qin')
    return told(story.firstMorning?.left?.includes(who), who === 'su' ? 'fm-refuse-4' : 'fm-refuse-5')
  switch (cause) {
    case 'group-suspicion': {
      // The vote must be published and match both date and person, as several days may have one.
      const round = [story.dayOneReport, story.dayTwoReport, story.dayThreeReport].find(
        (one) => one?.publicationComplete && one.date === date && one.groupResult?.target === who,
      )
      return round && { line: `day${round.day ?? 1}-report-group-removal`, uncounted: !round.groupApplied }
    }
    case 'night-death': {
      const night = story.secondNightResult
      // The same cause covers two scenes; a death that is not the second night's is looked for in
      // the midday outcome.
      if (night?.target === who && night.date === date) return told(night.groupApplied, 'second-night-group-removal')
      return told(story.dayTwoPublicOutcome?.applied, `day2-midday-outcome-${who}`)
    }
    case 'evening-anomaly':
      return { line: `evening-anomaly-${who === 'fangtian' ? 0 : 1}` }
    case 'personal-report-error':
      return { line: `meng-error-removal-${date}-${who}` }
    case 'day2-evening':
      return { line: `day2-evening-removal-${who}` }
    case 'day2-after-vote':
      return { line: `day2-after-vote-remove-${who}` }
    case 'day3-morning':
      return { line: 'day3-morning-0' }
    case 'day3-anonymous-review':
      return told(story.dayThreeReview?.departureApplied, 'day3-review-removal')
    case 'day4-night-death':
      return { line: `day4-morning-group-${who === 'songyan' ? 0 : 1}` }
    case 'day4-final-report':
      return { chat: who.startsWith('a-') ? A_GROUP_ID : HG_ID, line: `d4-final-remove-${who}`, uncounted: true }
  }
}

/** A list has named its members by key, name, chat or face. */
function standsFor(key: string, member: string): boolean {
  // A key that belongs to nobody in the cast can only match itself.
  const who = personOf(key)
  if (!who) return member === key
  const { name, chat, avatar } = PEOPLE[who]
  return personOf(member.replace(/^record-/, '')) === who || [name, chat, avatar].includes(member)
}

function takeOffTheList(game: GameState, who: string, entry: DepartureRecord, removal: Removal) {
  const { chat = HG_ID, line, uncounted } = removal
  const [group, counted] = [contactIn(game, chat), chat === HG_ID ? game.story.helpGroup : undefined]
  if (!group?.members) return
  // The mark keeps a second run from lowering the count again. The status below is refreshed
  // either way.
  if (!entry.groupSync?.[chat]) {
    entry.groupSync = { ...entry.groupSync, [chat]: line }
    const own = group.members.filter((member) => standsFor(who, member))
    // If the line is already in the chat, the count is taken to be lowered and stays.
    const counts = counted && uncounted && !lineOf(game, chat, line)
    // This comes before the list is cut, since a missing count starts from the list's length: 27
    // members give 26.
    if (counts) counted.count = Math.max(0, (counted.count ?? group.members.length) - 1)
    // If the count falls but the name is not on the list, the last stranger goes instead, so that
    // both shrink by one.
    const leaving = counts && own.length === 0 ? group.members.filter(isStranger).slice(-1) : own
    group.members = group.members.filter((member) => !leaving.includes(member))
  }
  // The help group has a count of its own; any other group is as large as its list.
  const count = chat === HG_ID ? counted?.count : group.members.length
  if (count !== undefined) group.status = headcount(count)
}

export function groupsWithoutTheDeparted(game: GameState) {
  for (const [who, entry] of Object.entries(game.game.departedNpcs ?? {})) {
    // Her own entry is no departure from a group, and a malformed entry is skipped.
    if (who === 'me' || !isRecord(entry)) continue
    entry.status = '已离校'
    const removal = removalOf(who, entry, game.story)
    if (removal) takeOffTheList(game, who, entry, removal)
  }
}

/** Its name said four to the end. */
export function room408CountsWhoIsThere(game: GameState) {
  const room = contactIn(game, 'room408')
  if (room?.name && room.members && room.members.length < 4) recount(room)
}
