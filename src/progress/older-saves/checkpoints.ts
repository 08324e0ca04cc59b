/** What earlier versions got wrong as they stored a checkpoint. */
import { REPORT_CHAT_ID } from '../../cast/chats'
import { PEOPLE } from '../../cast/people'
import type { GameState } from '../../phone/records'
import { at } from '../../phone/routes'
import { checkpointOf } from '../../story/checkpoints'
import type { KeptAt } from '../../story/repairs'
import { ensureStoryTimeline } from '../../story/timeline'
import { AT_ONCE, dropLines, idBegins, older, put, savedAt } from './older'

const BEFORE_THE_REPORT_MS = 2000

/** Without the time at which it was stored, all that it was waiting for would be overdue. */
export function checkpointKnowsItsTime(game: GameState, kept?: KeptAt) {
  if (kept?.reachedAt) ensureStoryTimeline(game, () => 'legacy-initial').snapshotAt ??= kept.reachedAt
}

export function checkpointKnowsItsPage({ story }: GameState, kept?: KeptAt) {
  const view: string | undefined = story.route?.view
  const chat = kept && checkpointOf(kept.id)?.chat
  if (chat && [undefined, 'nodes', 'game-menu'].includes(view)) story.route = at('chat', chat)
  if (view === 'day2-report-start' && story.dayTwoReport?.phase === 'open') story.route = at('chat', REPORT_CHAT_ID)
}

/** 孟舒 has other things to say since, and so begins again. */
export function mengshuBeginsAgain(game: GameState, kept?: KeptAt) {
  const night = game.story.postReportEvening
  if (kept?.id !== 'meng-private-first-choice' || !night) return
  if (older(kept).mengStoryVersion === 2 || older(game.timeline)?.mengChoiceVersion === 2) return
  const { meng, ...decisions } = night.decisions ?? {}
  put(night, { script: 'meng', phase: 'chat', index: 0, due: AT_ONCE, decisions })
  dropLines(game, PEOPLE.mengshu.chat, (line) => idBegins(line, 'post-meng-') && line.id !== 'post-meng-added')
  game.story.route = at('chat', PEOPLE.mengshu.chat)
}

export function theReportIsYetToCome(game: GameState) {
  const round = older(game.story.dayOneReport)
  if (!round?.beforeReportCheckpoint) return
  round.homeReadyAt ||= savedAt(game) + BEFORE_THE_REPORT_MS
  delete round.beforeReportCheckpoint
}
