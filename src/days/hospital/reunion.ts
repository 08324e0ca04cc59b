/** 周禾 has been at 林晴's bed too, and writes before the ending is named. */
import { pacedChat } from '../../story/chat/paced-chat'
import { amend, segment } from '../../story/segment'
import { REUNION, type ReunionHope, type ReunionPhase } from './call.script'
import { HOSPITAL_PHONE, hospitalPhone, onThePhone } from './record'

/**
 * Plays 周禾's paced chat on the hospital phone, with its progress kept under reunionHope in the
 * phone's record. The chat begins at 'waiting', and the segment is over at 'done'.
 */
const chat = pacedChat<ReunionHope, ReunionPhase>({
  prefix: 'reality-021',
  chat: 'zhouhe',
  scripts: REUNION,
  fields: { due: 'dueAt' },
  banner: { insists: true },
  decided(_, choice) {
    const { reunionHope } = hospitalPhone()
    if (reunionHope) amend(reunionHope, { choice })
  },
})

export const reunionHope = segment(onThePhone('reunionHope'), {
  on: HOSPITAL_PHONE,
  // The call's notice opens the way: with no call record yet, the comparison is simply false.
  starts: () => hospitalPhone().motherCall?.noticePhase === 'reunion',
  defaults: { phase: 'waiting', step: 0, dueAt: null },
  begin: (record) => chat.start(record, 'waiting'),
  over: ({ phase }) => phase === 'done',
  plays: [chat],
})
