/** Moments at which the story offers no choice of its own, and to which the map leads back all the same. */
import { HG_ID } from '../../cast/chats'
import { PEOPLE } from '../../cast/people'
import type { GameState } from '../../phone/records'
import { at, type Route } from '../../phone/routes'
import { state } from '../../phone/session'
import { rule } from '../../story/segment'

interface Moment {
  stands(game: GameState): unknown
  route?: Route
}

const votedOut = (target: string): Moment => ({
  stands: ({ story: { dayOneReport: report }, game }) =>
    report?.publicationComplete &&
    !report.homeReturned &&
    report.groupResult?.target === target &&
    !game.survivalEnding,
})

const linqingAsks = (script: string): Moment => ({
  stands: ({ story: { linAfterConflict: talk } }) => talk?.script === script && talk.phase === 'choice',
  route: at('chat', PEOPLE.linqing.chat),
})

const MOMENTS: Record<string, Moment> = {
  'tree-skip-pickup': {
    // With nothing to fetch, the evening's hour card is up at once.
    stands: ({ story }) => story.afternoonPickup?.orderIds.length === 0 && story.noodleEvening?.phase === 'transition',
    route: at('home'),
  },
  'tree-noodles': { stands: ({ story }) => ['intro', 'noWaterIntro'].includes(story.noodleEvening?.phase ?? '') },
  'tree-share-noodles': { stands: ({ story }) => story.noodleEvening?.phase === 'share' },
  'tree-campus-warning': { stands: ({ story }) => story.eveningAnomaly?.phase === 'post', route: at('chat', HG_ID) },
  'tree-result-songjia': votedOut('songjia'),
  'tree-result-zhao': votedOut('zhao'),
  'tree-result-wen': votedOut('wen'),
  'tree-result-cheng': votedOut('cheng'),
  'tree-day2-linAfterWhen': linqingAsks('linAfterWhen'),
  'tree-day2-linAfterTaste': linqingAsks('linAfterTaste'),
  'tree-day2-counter': { stands: ({ story }) => story.dayTwoPickup?.phase === 'input' },
  'tree-day2-floor': { stands: ({ story }) => story.dayTwoPickup?.phase === 'd2-floor' },
  'tree-day2-evening-zhou-help': {
    stands: ({ story: { dayTwoEvening: evening } }) =>
      evening?.script === 'eveningZhouHelp' && evening.phase === 'chat',
    route: at('chat', PEOPLE.zhoumo.chat),
  },
  'day2-report-start': { stands: ({ story }) => story.dayTwoReport?.phase === 'open' },
}

export const theMapsMoments = rule({
  checkpoint() {
    const [id, moment] = Object.entries(MOMENTS).find(([, { stands }]) => stands(state)) ?? []
    return id ? { id, title: '', route: moment?.route } : undefined
  },
})
