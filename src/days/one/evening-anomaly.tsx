/** The noodles are hardly eaten when the wall learns what a wrong code does, and the help group loses two more. */
import { signedBy } from '../../cast/accounts'
import { HG_ID } from '../../cast/chats'
import { hourCard, hourCardMs } from '../../dorm/cards'
import { ForwardedPost } from '../../dorm/forwarded-post'
import { setPopulation } from '../../dorm/population'
import { addMessageKinds, itsText } from '../../phone/chats/kinds'
import type { Composer } from '../../phone/director'
import { isOpen, turnTo } from '../../phone/navigation'
import { messageSendDelay } from '../../phone/preferences'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { addManners } from '../../phone/wall/manners'
import { publish } from '../../phone/wall/records'
import { chatNotice } from '../../story/chat/chat-notice'
import { pacedChat } from '../../story/chat/paced-chat'
import { asking, isReading } from '../../story/chat/reading'
import { confirmStoryReply } from '../../story/chat/replies'
import { amend, segment } from '../../story/segment'
import { inMs, reached, setClock } from '../../story/time'
import {
  EVENING_ROWS,
  type EveningAnomalyRecord,
  HER_CONCLUSION,
  HER_ROW,
  HOUR,
  STILL_COUNTED,
  WARNING,
  WARNING_COMMENTS,
} from './evening-anomaly.script'

declare module '../../phone/chats/kinds' {
  interface MessageKinds {
    'evening-forward': true
  }
}

const THE_GROUP = at('chat', HG_ID)
const THE_POST = at('post', WARNING.id)

const placeholder = '等待消息…'
const idOf = (row: number) => `evening-anomaly-${row}`

const chat = pacedChat({
  prefix: 'evening-anomaly',
  names: { line: (_, row) => idOf(row), token: (_, row) => idOf(row) },
  chat: HG_ID,
  scripts: EVENING_ROWS,
  fields: { step: 'index' },
  running: ({ phase }) => (phase === 'messages' ? phase : undefined),
  placeholder,
  on: {
    'fang-is-removed': ({ removed }) => removed.push('fangtian'),
    'gu-is-removed': ({ removed }) => removed.push('guyao'),
    'shen-forwards': (evening) => amend(evening, { phase: 'post' }),
    'she-may-answer': (evening) => amend(evening, { phase: 'choice' }),
    'falls-quiet'(evening) {
      evening.phase = 'done'
      state.story.eveningAnomalyComplete = true
    },
  },
})

export const eveningAnomaly = segment('eveningAnomaly', {
  setUp() {
    const draw = () => (
      <ForwardedPost post={THE_POST} from="校园墙 · 17:49" title={WARNING.title} below="点击查看完整帖子" />
    )
    addMessageKinds({ 'evening-forward': { draw, summary: itsText } })
    addManners(({ id }) => {
      const groupWaits = id === WARNING.id && state.story.eveningAnomaly?.phase === 'post'
      return groupWaits ? { wayBack: { to: THE_GROUP, label: '返回群聊' } } : undefined
    })
  },
  starts: () => state.story.eveningNoodlesComplete === true,
  defaults: { phase: 'transition', index: 0, due: null, date: '', removed: [], replyChosen: false },
  begin(evening) {
    setClock(HOUR)
    amend(evening, { date: state.system.date, due: inMs(hourCardMs()) })
  },
  over: ({ phase }) => phase === 'done',
  plays: [chat],
  scene: ({ phase }) => (phase === 'transition' ? hourCard(HOUR) : undefined),
  locked: ({ phase }) => phase === 'transition',
  beat(evening) {
    if (evening.phase === 'transition' && reached(evening.due)) spreadTheWarning(evening)
  },
  settle(evening) {
    if (evening.phase === 'post' && isOpen('post', WARNING.id)) evening.postRead = true
    if (!isReading(HG_ID)) return
    if (evening.phase === 'post' && evening.postRead) {
      amend(evening, { phase: 'messages', due: inMs(messageSendDelay()) })
    } else if (evening.phase === 'notice') {
      evening.phase = 'messages'
      chat.start(evening, 'messages', 0)
    }
  },
  notice({ phase }) {
    if (phase === 'notice') return chatNotice(HG_ID, { id: 'evening-anomaly', text: '你收到新的群消息', insists: true })
  },
  composer: (evening, id) => (id === HG_ID ? composerOf(evening) : undefined),
  awaits({ phase, postRead }) {
    if (phase === 'post' && !postRead) return THE_POST
    if (phase === 'notice' || phase === 'post' || phase === 'choice') return THE_GROUP
  },
})

function spreadTheWarning(evening: EveningAnomalyRecord) {
  const replies = WARNING_COMMENTS.map(({ name, ...words }, place) => ({
    id: `${WARNING.id}-c${place}`,
    ...signedBy(name),
    ...words,
  }))
  publish({ ...WARNING, ...signedBy('一只栗'), date: evening.date, likes: 0, replies })
  setPopulation(STILL_COUNTED)
  amend(evening, { phase: 'notice', due: null, populationApplied: true })
  turnTo(at('home'))
}

function composerOf(evening: EveningAnomalyRecord): Composer | undefined {
  if (evening.phase === 'post') return { placeholder, guide: { text: '查看帖子后，返回群聊继续', target: THE_POST } }
  if (evening.phase === 'choice') return asking(HG_ID, [{ label: HER_CONCLUSION, choose: () => conclude(evening) }])
}

function conclude(evening: EveningAnomalyRecord) {
  confirmStoryReply(HG_ID, idOf(HER_ROW))
  amend(evening, { phase: 'messages', index: HER_ROW, due: null, replyChosen: true })
  chat.beat?.(evening, 0)
}
