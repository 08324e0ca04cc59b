/** Moments at which the story offers no choice of its own, and to which the map leads back all the same. */
import { HG_ID } from '../../cast/chats'
import { PEOPLE, type PersonId } from '../../cast/people'
import type { GameState } from '../../phone/records'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import type { Checkpoint } from '../../story/checkpoints'
import { rule } from '../../story/segment'

interface Moment extends Checkpoint {
  /**
   * Only its truth counts, so a chain of `&&` may end in undefined where that part of the story
   * hasn't begun.
   */
  stands(game: GameState): unknown
}

const votedOut = (target: PersonId): Moment => ({
  id: `tree-result-${target}`,
  title: `${PEOPLE[target].name}被投出`,
  // Holds from the full publication of the result until she has returned home, and not at all once
  // the game has a `survivalEnding`. `completeTheArchive` lists the same four targets, so a
  // further one belongs in both places.
  stands: ({ story: { dayOneReport: report }, game }) =>
    report?.publicationComplete &&
    !report.homeReturned &&
    report.groupResult?.target === target &&
    !game.survivalEnding,
})

const MOMENTS: Moment[] = [
  {
    id: 'tree-skip-pickup',
    title: '跳过取件',
    route: at('home'),
    // With nothing to fetch, the evening's hour card is up at once.
    stands: ({ story }) => story.afternoonPickup?.orderIds.length === 0 && story.noodleEvening?.phase === 'transition',
  },
  {
    id: 'tree-noodles',
    title: '拿出泡面',
    stands: ({ story }) => ['intro', 'noWaterIntro'].includes(story.noodleEvening?.phase ?? ''),
  },
  {
    id: 'tree-share-noodles',
    title: '和林晴一起吃泡面',
    stands: ({ story }) => story.noodleEvening?.phase === 'share',
  },
  {
    id: 'tree-campus-warning',
    title: '校园墙取件提醒',
    route: at('chat', HG_ID),
    stands: ({ story }) => story.eveningAnomaly?.phase === 'post',
  },
  votedOut('songjia'),
  votedOut('zhao'),
  votedOut('wen'),
  votedOut('cheng'),
  {
    id: 'tree-day2-linAfterWhen',
    title: '为什么把泡面分给我',
    route: at('chat', PEOPLE.linqing.chat),
    // This record can hold another script too, so the phase alone wouldn't tell which talk has
    // come to its choice.
    stands: ({ story: { linAfterConflict: talk } }) => talk?.script === 'linAfterWhen' && talk.phase === 'choice',
  },
  { id: 'tree-day2-counter', title: '输入取件码', stands: ({ story }) => story.dayTwoPickup?.phase === 'input' },
  { id: 'tree-day2-floor', title: '首次输入楼层', stands: ({ story }) => story.dayTwoPickup?.phase === 'd2-floor' },
  {
    id: 'tree-day2-evening-zhou-help',
    title: '周茉发来求助私聊',
    route: at('chat', PEOPLE.zhoumo.chat),
    stands: ({ story: { dayTwoEvening: evening } }) =>
      evening?.script === 'eveningZhouHelp' && evening.phase === 'chat',
  },
  { id: 'day2-report-start', title: '第二日检举', stands: ({ story }) => story.dayTwoReport?.phase === 'open' },
]

export const theMapsMoments = rule({
  checkpoints: MOMENTS,
  // Looks at the live `state` anew with each call. The first moment that stands wins, so the order
  // of the list decides where two hold at once: while a vote's result still qualifies, no day-two
  // moment further down is reached. Where none stands, the answer is undefined.
  checkpoint: () => MOMENTS.find(({ stands }) => stands(state)),
})
