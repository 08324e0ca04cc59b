/** The third and fourth day of an older game. */
import { A_GROUP_ID, HG_ID, REPORT_CHAT_ID } from '../../cast/chats'
import { nameWithRoom, PEOPLE } from '../../cast/people'
import { removalNotice } from '../../dorm/departures'
import { cleanChatText } from '../../phone/chats/records'
import type { GameState } from '../../phone/records'
import { at } from '../../phone/routes'
import { FORMER_IDS } from '../endings/record'
import {
  contactIn,
  departLate,
  dropLines,
  idBegins,
  lastLineOf,
  lineOf,
  linesOf,
  older,
  oneFewerUnread,
  put,
  reword,
  spokenBy,
} from './older'

/** 李恬 has left the evening before, so those lines and that sheet are 夏宁's. */
export function xianingStandsIn(game: GameState) {
  for (const line of linesOf(game, HG_ID)) {
    if (idBegins(line, 'day3-morning-') && line.hgWho === 'xutang') put(line, spokenBy('xianing'))
  }
  const review = game.story.dayThreeReview
  if (!review || String(review.target) !== 'xutang') return
  review.target = 'xianing'
  if (!review.departureApplied) return
  const id = 'day3-review-removal'
  departLate(game, 'xianing', { date: review.date, cause: 'day3-anonymous-review' }, id)
  reword(game, HG_ID, lineOf(game, HG_ID, id), cleanChatText(removalNotice('xianing')))
}

export function theDefenceOfToday(game: GameState) {
  const defence = older(game.story.dayThreeLinDefense)
  if (!defence) return
  for (const line of linesOf(game, HG_ID).filter(({ hgWho }) => hgWho === 'zhengning')) {
    line.name = nameWithRoom('zhengning')
    if (line.text === '那你怎么证明？') reword(game, HG_ID, line, '你怎么证明？')
  }
  const { phase, decisions, cgIndex = 0 } = defence
  if (defence.presentationVersion !== 1) {
    // The scene has lost a row.
    if (phase === 'cg' && defence.cgScript === 'hidden' && cgIndex > (defence.reply ? 3 : 2))
      defence.cgIndex = cgIndex - 1
    const isMorning = game.game.day === 3 && game.system.time < '11:03'
    if (phase === 'done' && decisions.reassure && isMorning) game.system.time = '11:03'
  }
  if (defence.flowVersion === 2) return
  if (decisions.cgChoice === 'identity') decisions.secretChoice = 'identity'
  // Whatever she has asked first, the scene now goes on to what 林晴 keeps back.
  else if (phase === 'done' && decisions.cgChoice && !decisions.reassure) {
    put(defence, { phase: 'cg-choice', cgScript: 'secretChoice', cgIndex: 0 })
  }
}

const MORNING_LINES = 15

/** No line of the morning is written into a day that has moved on. */
export function theMorningTalkIsOver({ story }: GameState) {
  const later = Object.keys(story).filter((key) => /^dayFour(?!Morning|Group|Hean|ADorm|Pickup)/.test(key))
  if (story.dayFourMorning?.phase !== 'done' || later.length === 0) return
  if (story.dayFourGroup?.index !== MORNING_LINES) story.dayFourGroup = { index: MORNING_LINES, remaining: 0 }
}

/** 沈可欣 no longer shows 宋妍's screenshot, and it is 顾念 who accuses. */
export function theRightFacesOfDayFour(game: GameState) {
  const shown = lineOf(game, HG_ID, 'day4-confront-8')
  if (shown?.hgWho === 'shen' && shown.src === 'assets/day3-songyan-logistics.svg')
    shown.src = 'assets/day4-shen-logistics.svg'
  for (const line of linesOf(game, HG_ID)) {
    if (/^d4-counter-(accuse-[012]|photo-6)$/.test(line.id) && line.hgWho === 'zhengning') put(line, spokenBy('gunian'))
  }
}

/** 林晴 offers to help after 42 seconds; it has been 30, and 80. */
export function theSearchTakesItsTime(game: GameState) {
  const search = older(game.story.dayFourADorm)
  if (!search) return
  if (!search.hintTiming42 && !search.hintShown) {
    const earlier = search.hintTiming80 ? 80_000 : 30_000
    search.hintRemaining = Math.max(0, (search.hintRemaining ?? earlier) + 42_000 - earlier)
  }
  if (search.clockVersion) return
  const [joined, accepted] = ['12:58', '13:01']
  for (const record of [lineOf(game, A_GROUP_ID, 'd4-a-joined'), contactIn(game, A_GROUP_ID)])
    if (record) record.time = joined
  for (const record of [...linesOf(game, PEOPLE.huang.chat), contactIn(game, PEOPLE.huang.chat)])
    if (record) record.time = accepted
  const earliest = (search.transferred && '13:39') || (search.accepted && accepted) || (search.joined && joined)
  if (!earliest || game.game.day !== 4 || game.system.time >= earliest) return
  game.system.time = earliest
  game.game.period = '下午'
}

const HER_SUMS = /^(如果你们那有2个学生会，我们这就至少还有8个学生会|所以她最少会有9张票)[。！]?$/

/** 黄依依 no longer does the counting for her. */
export function theSumsAreLeftToHer(game: GameState) {
  if (older(game.story).privateVoteCopyVersion === 2) return
  const talk = game.story.dayFourADorm?.huang
  if (talk?.script === 'image' && talk.index >= 3) put(talk, { phase: 'chat', index: 3, remaining: 0 })
  for (const chat of Object.keys(game.messages)) dropLines(game, chat, ({ text }) => HER_SUMS.test(text))
}

/** The black account no longer announces the end, and the last talk no longer counts affection. */
export function theLastTalkOfToday(game: GameState) {
  const [final, night] = [older(game.story.dayFourFinal), older(game.story.dayFourLinNight)]
  if (night?.phase === 'high-affection') put(night, { phase: 'chat', script: 'friend', index: 0, remaining: 0 })
  if (night && String(night.decisions?.opening) === 'affection') night.decisions.opening = 'friend'
  delete night?.affection
  const wasAnnounced = dropLines(game, REPORT_CHAT_ID, ({ id }) => id === 'day4-final-release')
  if (final?.phase !== 'release-unread') return
  if (wasAnnounced) oneFewerUnread(game, REPORT_CHAT_ID)
  put(final, { phase: 'lin-wait', index: 0, remaining: 3000 })
  game.system.time = '21:23'
  game.story.route = at('home')
}

export function endingsByTheirNumbers({ story: { dayFourSleep: sleep } }: GameState) {
  const id = FORMER_IDS[String(sleep?.endingId)]
  if (id) put(sleep, { endingId: id })
}

/** The debate ends later in the afternoon than it did. */
export function theHoursOfTheDebate(game: GameState) {
  const lines = [
    [HG_ID, 'd4-debate-closing-3', '15:42'],
    [PEOPLE.huang.chat, 'd4-debate-reliefEnd-0', '15:57'],
  ] as const
  for (const [chat, id, time] of lines) {
    const line = lineOf(game, chat, id)
    put(line, { time })
    if (line && line === lastLineOf(game, chat)) put(contactIn(game, chat), { time })
  }
}
