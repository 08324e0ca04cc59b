/** The first day of an older game. Its scripts have gained and lost rows since, and a row's place is its id. */
import { HG_ID } from '../../cast/chats'
import { PEOPLE, type PersonId } from '../../cast/people'
import { OUTCOMES, TALKS } from '../../days/one/free-action.script'
import { SPECIAL_COMMENTS, SPECIAL_NOTICE } from '../../days/one/identity-notice.script'
import { MOST_DANGER } from '../../days/one/night'
import { EARLY_PARCEL } from '../../days/one/pickup.script'
import { challengeIn, contradiction, type DebateScript, RECORD_SCRIPTS } from '../../days/one/record-debate.script'
import { MINUTE, ZHAO_COUNTS } from '../../days/one/role-discussion.script'
import { FREE_ACTION_TIMES } from '../../dorm/free-action/afternoon'
import { authorOf, cleanChatText } from '../../phone/chats/records'
import type { GameState } from '../../phone/records'
import type { Row } from '../../story/chat/rows'
import {
  contactIn,
  dropLines,
  idBegins,
  type Line,
  lastLineOf,
  lineOf,
  linesOf,
  older,
  postIn,
  put,
  reword,
  showTheLastLine,
  spokenBy,
  withReplies,
} from './older'

/** The number with which the id of a line or of its divider ends, if it begins so. */
const placeAfter = (prefix: string, id: unknown) =>
  Number(new RegExp(`^${prefix}(\\d+)(-time)?$`).exec(String(id))?.[1])

const movedTo = (place: number, id: string) => id.replace(/\d+(?=(-time)?$)/, String(place))

function textOf(rows: unknown, place: number): string | undefined {
  const text = (rows as Row[] | undefined)?.[place]?.content?.text
  return text && cleanChatText(text)
}

/** 赵诗雨's apology has gained a row, and it is 苏沐 who asks what is wrong. */
export function suAsksTheQuestion(game: GameState) {
  const morning = older(game.story.firstMorning)
  if (!morning) return
  const question = lineOf(game, HG_ID, 'fm-refuse-zhao-question')
  const lacksTheRow = !question && !lineOf(game, HG_ID, 'fm-refuse-su-question')
  if (morning.phase === 'refuse' && morning.step > 4 && lacksTheRow && !morning.morningApologyV2) morning.step += 1
  if (question || morning.zhaoDeparted) morning.suDeparted = true
  delete morning.zhaoDeparted
  if (!question) return
  put(question, { id: 'fm-refuse-su-question', ...spokenBy('su') })
  if (question === lastLineOf(game, HG_ID)) put(contactIn(game, HG_ID), { preview: `${question.name}：？` })
}

/** 江晓's last two lines come a minute later. */
export function jiangxiaoTakesLeave(game: GameState) {
  const [{ jiangxiao }, { chat }] = [game.story, PEOPLE.jiang]
  const firstOfThem = jiangxiao?.choice === 0 ? 1 : 2
  const early = linesOf(game, chat).filter(
    ({ id, time }) => placeAfter('jx-reply-', id) >= firstOfThem && time !== '09:20',
  )
  for (const line of early) line.time = '09:20'
  if (early.some((line) => line === lastLineOf(game, chat))) put(contactIn(game, chat), { time: '09:20' })
  if (early.length > 0 && jiangxiao?.phase === 'done' && game.system.time === '09:19') game.system.time = '09:20'
}

/** It once had ten comments; the seventh and eighth are gone. */
export function theShorterNotice(game: GameState) {
  const [notice, post] = [game.story.specialNotice, postIn(game, SPECIAL_NOTICE.id)]
  const placeOf = ({ id }: { id?: string }) => placeAfter('special-comment-', id)
  const thread = withReplies(post ? [post] : [])
  if (notice && !(notice.roleSchemaVersion > 1)) {
    const { commentStep = 0 } = notice
    put(notice, { commentStep: commentStep - Math.min(2, Math.max(0, commentStep - 6)), roleSchemaVersion: 2 })
    for (const row of thread) row.replies &&= row.replies.filter((reply) => ![6, 7].includes(placeOf(reply)))
    for (const row of thread) if (row.id && placeOf(row) > 7) row.id = movedTo(placeOf(row) - 2, row.id)
  }
  put(post, { time: SPECIAL_NOTICE.time })
  for (const row of thread) {
    const time = SPECIAL_COMMENTS[placeOf(row)]?.time
    if (time) put(row, { time, text: row.text?.replaceAll('129', '57') })
  }
}

export function zhaoCountsTheHouse(game: GameState) {
  const [lines, forward, id] = [linesOf(game, HG_ID), lineOf(game, HG_ID, 'rd-forward'), 'rd-zhao-population']
  if (!forward || lineOf(game, HG_ID, id)) return
  const reply: Line = { id, type: 'text', text: ZHAO_COUNTS, time: MINUTE, ...spokenBy('zhao') }
  lines.splice(lines.indexOf(forward) + 1, 0, { ...reply, gameDate: forward.gameDate, status: 'read' })
}

/** Each action takes an hour. */
export function theHoursOfTheAfternoon(game: GameState) {
  const { story, system } = game
  const afternoon = older(story.freeAction)
  const done = afternoon?.completed?.length ?? 0
  if (!afternoon || afternoon.scheduleVersion === 4 || story.afternoonPickup || done >= 4) return
  afternoon.finished = false
  const time = FREE_ACTION_TIMES[done - 1]
  if (!time) return
  put(afternoon.transition, { time })
  if (afternoon.unlocked && !afternoon.run) system.time = time
}

/** The rows into which each of the six that it once had has turned. */
const ZHAOS_ROWS = [[0], [1, 2, 3], [4], [5], [6, 7], [8]]
const ZHAOS_REGRET = '我真的好后悔'

/** 赵诗雨 tells the story in shorter breaths. */
export function zhaoTellsItInPieces(game: GameState) {
  const [{ freeAction }, { chat }] = [game.story, PEOPLE.zhao]
  if (older(game.story).zhaoSplitVersion || !game.messages[chat]) return
  const [answer, answerNow] = ['zhao:zhaoStory:5', 'zhao:zhaoStory:8']
  const wasToldInSix = lineOf(game, chat, 'fa-zhao-zhaoStory-4')?.text.includes(ZHAOS_REGRET)
  // Before that row nothing tells the two apart, but that the last versions marked every game as they saved it.
  if (!wasToldInSix && !lineOf(game, chat, `fa-choice-${answer}`) && older(game).forumAvatarVersion) return
  game.messages[chat] = linesOf(game, chat).flatMap((line): Line[] => {
    const places = ZHAOS_ROWS[placeAfter('fa-zhao-zhaoStory-', line.id)]
    if (!places) return [line.id === `fa-choice-${answer}` ? { ...line, id: `fa-choice-${answerNow}` } : line]
    if (line.type === 'time' || places.length === 1) return [{ ...line, id: movedTo(places[0] ?? 0, line.id) }]
    return places.flatMap((place) => {
      const text = textOf(TALKS.zhaoStory?.rows, place)
      return text ? { ...line, id: movedTo(place, line.id), text } : []
    })
  })
  const preview = contactIn(game, chat)?.preview ?? ''
  if (preview.includes('苏沐已经洗漱好了') || preview.includes(ZHAOS_REGRET)) showTheLastLine(game, chat)
  const { run, decisions = {} } = freeAction ?? {}
  if (run?.script === 'zhaoStory') run.index = ZHAOS_ROWS[run.index]?.[0] ?? run.index
  if (decisions[answer] !== undefined) decisions[answerNow] = decisions[answer]
  delete decisions[answer]
}

/** From the fifth row on. */
const HEARD_NOTHING: PersonId[] = ['jiang', 'zhoumo', 'jiangning', 'shen', 'liangyin', 'guyao']

/** Two of those who had heard nothing no longer say so, and 温宁 has seen something else. */
export function theDebateOfToday(game: GameState) {
  const { story } = game
  const placeOf = ({ id }: Line) => placeAfter('pickup-public-ask-', id)
  const isOutOfPlace = (line: Line) =>
    line.type !== 'time' && placeOf(line) >= 4 && authorOf(line) !== HEARD_NOTHING[placeOf(line) - 4]
  if (!older(story).continuityVersion && linesOf(game, HG_ID).some(isOutOfPlace)) {
    dropLines(game, HG_ID, (line) => [4, 5].includes(placeOf(line)))
    for (const line of linesOf(game, HG_ID)) if (placeOf(line) > 5) line.id = movedTo(placeOf(line) - 2, line.id)
    const debate = story.pickupRecordDiscussion
    if (debate?.script === 'ask') debate.index = debate.index >= 6 ? debate.index - 2 : Math.min(debate.index, 4)
  }
  for (const line of linesOf(game, HG_ID)) {
    const [, script, place] = /^pickup-public-([a-zA-Z]+)-(\d+)$/.exec(line.id) ?? []
    const rows = script === 'challenge' ? challengeIn(story) : RECORD_SCRIPTS[script as DebateScript]?.rows
    const text = textOf(rows, Number(place))
    if (text) reword(game, HG_ID, line, text)
  }
}

export function theCluesOfToday({ story }: GameState) {
  for (const clue of story.freeAction?.clues ?? []) {
    const { id, result } = clue
    if (result === 'wenPublic' || result === 'wenQuiet' || result === 'wenFloor') clue.text = OUTCOMES[result].text
    if (id === 'members') put(clue, OUTCOMES.members)
    if (id === EARLY_PARCEL.id) put(clue, EARLY_PARCEL)
    if (id === 'wen-pickup-conflict') clue.text = contradiction(story).text
  }
}

const UNSAID = [
  '所以宋佳不是学生会？',
  '可她今天根本没做什么',
  '为什么最后会是她？',
  '我看见有人提宋佳',
  '就跟着填了她的名字',
]

/** Where the talk now stands, for each row that it had with those five. */
const WITHOUT_THEM = [0, 1, 2, 3, 3, 3, 3, 4, 5, 6, 6, 6, 7, 8, 9]

export function lessIsSaidOfSongjia(game: GameState) {
  const isOfSongjia = (line: Line) => idBegins(line, 'meng-error-songjia-')
  dropLines(game, HG_ID, (line) => isOfSongjia(line) && UNSAID.includes(line.text))
  for (const line of linesOf(game, HG_ID).filter(isOfSongjia)) {
    const text = line.text.replace('我也是……', '我也是…').replace('说到底，她就是倒霉吧', '说到底，我们都是倒霉吧…')
    reword(game, HG_ID, line, text)
  }
  const talk = older(game.story.mengErrorBranch)
  if (talk && JSON.stringify(talk.rows ?? []).includes(UNSAID[0] ?? ''))
    talk.index = WITHOUT_THEM[Math.min(talk.index, 14)] ?? 0
}

/** The talk after the vote once bore the hours of the morning. */
export function theTalkIsAtNight(game: GameState) {
  const { mengErrorBranch: talk, notebookClues = [] } = game.story
  if (!talk || talk.phase === 'skipped') return
  const stamped = [
    ...linesOf(game, HG_ID).filter((line) => idBegins(line, 'meng-error-')),
    ...notebookClues.filter(({ id }) => id === 'wen-report-result'),
    ...(game.game.day === 1 ? [contactIn(game, HG_ID)] : []),
  ]
  for (const record of stamped) if (record?.time === '09:06') record.time = '21:06'
  if (talk.phase === 'done' && game.game.day === 1) put(contactIn(game, PEOPLE.mengshu.chat), { time: '21:20' })
}

/** 孟舒 once talked on where there is now an answer to give. */
export function mengshuWaitsForHer(game: GameState) {
  const night = game.story.postReportEvening
  if (night?.script !== 'mengQuiet' || night.decisions?.mengQuiet !== undefined || night.index <= 1) return
  dropLines(game, PEOPLE.mengshu.chat, ({ id }) => /^post-mengQuiet-[1-5]$/.test(id))
  put(night, { phase: 'choice', index: 1, due: null })
}

/** It takes more to be chosen by the union than it did. */
export function sparedAfterAll({ story, game, system }: GameState) {
  if (story.lateDayDeath?.reason !== 'wolf-vote' || (game.dangerValue ?? 0) >= MOST_DANGER) return
  delete story.lateDayDeath
  delete game.survivalEnding
  delete game.wolfVoteResults?.[system.date]
  put(story.postReportEvening, { phase: 'bed', nightSettled: undefined })
}
