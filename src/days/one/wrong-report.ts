/** When the group has removed 宋佳, or 赵诗雨 on a hint of hers, it talks about that before 孟舒 writes. */
import { HG_ID } from '../../cast/chats'
import { changeDanger } from '../../dorm/danger'
import { changeTrust } from '../../dorm/trust'
import { contactOf } from '../../phone/chats/records'
import { addNotebookClue } from '../../phone/notebook/clues'
import { state } from '../../phone/session'
import { now } from '../../runtime/clock'
import { chatNotice } from '../../story/chat/chat-notice'
import { pacedChat } from '../../story/chat/paced-chat'
import { BY_SCRIPT } from '../../story/cursor'
import { amend, segment } from '../../story/segment'
import { setClock } from '../../story/time'
import { DEBATE, MISTAKEN, NEWS, type Stage, WENS_RESULT, type WrongReportRecord } from './wrong-report.script'

const DANGER_OF_ANSWERING = 10

/** In the names of its lines, an answer stands as its number. */
const STAGES: Partial<Record<Stage, string>> = { song: 'intro', right: '0', wrong: '1' }
const stageOf = (script: Stage) => STAGES[script] ?? script

const chat = pacedChat({
  prefix: 'meng-error',
  names: {
    line: (script, index, { route }) => `meng-error-${route}-${index + 1}-${stageOf(script)}`,
    token: (script, index, { route }) => `meng-error:${route}:${stageOf(script)}:${index}`,
  },
  chat: HG_ID,
  scripts: DEBATE,
  usually: { clock: '21:06' },
  fields: BY_SCRIPT,
  on: {
    'exposes-wen'(debate) {
      answer(debate)
      state.story.notebookClues ??= []
      addNotebookClue(WENS_RESULT, state.story.notebookClues)
    },
    'blames-wen'(debate) {
      answer(debate)
      changeTrust('others', -10)
    },
    ends(debate) {
      amend(debate, { phase: 'done', finishedAt: now() })
      setClock('21:20')
    },
  },
})

function answer(debate: WrongReportRecord) {
  debate.opening = false
  changeDanger(DANGER_OF_ANSWERING)
}

const isOver = ({ phase }: WrongReportRecord) => phase === 'done' || phase === 'skipped'

export const isDebateOver = () => !!state.story.mengErrorBranch && isOver(state.story.mengErrorBranch)

export const wrongReport = segment('mengErrorBranch', {
  starts: () => state.story.postReportEvening?.phase === 'friend',
  defaults: { phase: 'chat', index: 0, due: null, decisions: {} },
  begin(debate) {
    const route = routeOfThisGame()
    if (!route) return amend(debate, { phase: 'skipped', reason: 'target-or-condition' })
    const hers = state.game.personalReports?.[state.system.date]
    const opening = route === 'zhao'
    amend(debate, { route, opening, personalWenSuccess: opening && hers?.target === 'wen' && hers.correct })
    state.game.npcReportFailures = Object.fromEntries(MISTAKEN.map((who) => [who, 1]))
    chat.start(debate, opening ? 'intro' : 'song', 0)
  },
  over: isOver,
  plays: [chat],
  notice: () =>
    contactOf(HG_ID)?.unread ? chatNotice(HG_ID, { id: 'meng-error', time: '21:06', text: NEWS }) : undefined,
})

function routeOfThisGame(): WrongReportRecord['route'] {
  const { dayOneReport, freeAction } = state.story
  const target = dayOneReport?.groupResult?.target
  if (target === 'songjia') return target
  const hasHinted = freeAction?.decisions['wen:wenCoat:3'] === 0
  const wasAccused = freeAction?.clues.some(({ result }) => result === 'wenPublic')
  return target === 'zhao' && hasHinted && wasAccused ? target : undefined
}
