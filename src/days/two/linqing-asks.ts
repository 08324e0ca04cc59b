/** When 林晴 has a question after the quarrel, the morning waits for its answer. */
import { turnTo } from '../../phone/navigation'
import { at } from '../../phone/routes'
import { pacedChat } from '../../story/chat/paced-chat'
import { BY_SCRIPT } from '../../story/cursor'
import { segment } from '../../story/segment'
import { hasLinqingAQuestion, LINQINGS_QUESTION } from './linqing-asks.script'
import { endTheMorning } from './morning'

const chat = pacedChat({
  prefix: 'leak',
  names: { line: (script, row) => `meng-leak-${script}-${row}` },
  chat: 'linqing',
  scripts: LINQINGS_QUESTION,
  usually: { announces: true, clock: (_, { messageTime }) => messageTime },
  fields: BY_SCRIPT,
  placeholder: '等待消息…',
  on: {
    // The morning was left open for this chat, so its end has to close it. Without the last call
    // secondMorningMainReady would stay false. The phase is set first, since that is what the
    // segment reads to know that it is over.
    ends(talk) {
      talk.phase = 'done'
      turnTo(at('chat', 'linqing'))
      endTheMorning()
    },
  },
})

export const linqingAsks = segment('linAfterConflict', {
  starts: hasLinqingAQuestion,
  defaults: { phase: 'chat', script: 'linAfterIntro', index: 0, due: null, decisions: {}, messageTime: '09:02' },
  // Names the same script and row as the defaults do; a new opening script has to be changed in
  // both places.
  begin: (talk) => chat.start(talk, 'linAfterIntro', 0),
  over: ({ phase }) => phase === 'done',
  plays: [chat],
})
