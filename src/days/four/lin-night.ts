/** The last talk with 林晴, which ends in oden or in two questions, and the last minute with the phone. */
import { gloomIn } from '../../dorm/gloom'
import { lastMinute } from '../../dorm/night/last-minute'
import { openPrompt } from '../../phone/pieces/prompt'
import { state } from '../../phone/session'
import { sheet } from '../../phone/sheets'
import { chatNotice } from '../../story/chat/chat-notice'
import { pacedChat } from '../../story/chat/paced-chat'
import { isReading } from '../../story/chat/reading'
import { BY_SCENE_PHASE, BY_SCRIPT, runsOut } from '../../story/cursor'
import { scene } from '../../story/scene/scene'
import { amend, segment } from '../../story/segment'
import { BANNER } from './common'
import {
  FREE_MINUTE,
  FURTHER_NODES,
  type LinCue,
  type LinNightRecord,
  type LinScript,
  ODEN,
  THE_LAST_TALK,
  THE_MINUTE,
  type Topic,
} from './lin-night.script'

const TOPICS_A_NIGHT = 2

const choiceKey = ({ script, asked }: LinNightRecord) => (script === 'topics' ? `topics-${asked.length + 1}` : script)

const isAsked = ({ phase }: LinNightRecord) => phase === 'choice' || phase === 'input'

const minute = lastMinute<LinNightRecord>({ ends: (night) => amend(night, { phase: 'done' }) })

const talk = pacedChat<LinNightRecord, LinScript, LinCue>({
  prefix: 'd4-lin-night',
  names: {
    decision: (_script, _index, night) => choiceKey(night),
    answer: (script, _index, night) =>
      `d4-lin-night-${THE_LAST_TALK[script]?.typed ? 'answer' : 'choice'}-${choiceKey(night)}`,
  },
  chat: 'linqing',
  scripts: THE_LAST_TALK,
  usually: { arrives: 'in-chat', undisturbed: true },
  fields: { ...BY_SCRIPT, writing: 'input', draft: 'draft', remaining: 'remaining' },
  typed(night, text) {
    night.answers[night.script] = text
    night.despairs = gloomIn(text) === 'despair'
  },
  on: { 'picks-a-topic': (night, topic) => night.asked.push(topic as Topic), 'topic-ends': endTheTopic },
})

const oden = scene<LinNightRecord, 'cg', 'has-eaten'>({
  id: 'day4-lin-night-cg',
  steps: ODEN,
  fields: BY_SCENE_PHASE,
  on: { 'has-eaten': minute.start },
})

export const linNight = segment('dayFourLinNight', {
  starts: () => state.story.dayFourFinal?.phase === 'done',
  defaults: {
    phase: 'choice',
    script: 'opening',
    index: 0,
    remaining: 0,
    decisions: {},
    asked: [],
    answers: {},
    draft: '',
    cgIndex: 0,
  },
  over: ({ phase }) => phase === 'done',
  plays: [talk, oden, minute],
  checkpoints: [...Object.values(FURTHER_NODES).flatMap((node) => node ?? []), THE_MINUTE],
  checkpoint(night) {
    if (night.phase === 'explore') return THE_MINUTE
    if (isAsked(night)) return FURTHER_NODES[choiceKey(night)]
  },
  notice(night) {
    if (night.phase === 'chat' || isAsked(night)) return chatNotice('linqing', { ...BANNER, id: 'd4-final-lin-notice' })
  },
  // Ten o'clock does not wait for her to come back to a talk that is over.
  beat(night, elapsed) {
    if (isAllSaid(night) && !isReading('linqing') && !sheet && runsOut(night, elapsed)) minute.start(night)
  },
  settle(night) {
    if (night.phase === 'explore' && !night.explorePromptSeen && !sheet) explainTheMinute(night)
  },
})

function endTheTopic(night: LinNightRecord) {
  if (night.asked.length < TOPICS_A_NIGHT) talk.start(night, 'topics')
  else minute.start(night)
}

function isAllSaid({ phase, script, index, asked }: LinNightRecord): boolean {
  const { cue, rows = [] } = THE_LAST_TALK[script] ?? {}
  return phase === 'chat' && asked.length === TOPICS_A_NIGHT && cue === 'topic-ends' && index >= rows.length
}

function explainTheMinute(night: LinNightRecord) {
  amend(night, { explorePromptSeen: true })
  openPrompt({
    title: FREE_MINUTE.title,
    lines: [FREE_MINUTE.text],
    lit: ['我知道了'],
    confirms: true,
  })
}
