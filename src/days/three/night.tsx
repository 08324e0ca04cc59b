/** The third night: the group's last word, her minute, the final chapter, and a story in the dark. */
import { HG_ID } from '../../cast/chats'
import { lastMinute, USUAL_REMINDERS } from '../../dorm/night/last-minute'
import { midnight } from '../../dorm/night/midnight'
import { willNotSeeTheMorning } from '../../dorm/supplies/vitals'
import { hasDeparted } from '../../phone/departed'
import { state } from '../../phone/session'
import { pacedChat } from '../../story/chat/paced-chat'
import { captureStoryNode } from '../../story/checkpoints'
import { BY_PHASE, BY_SCRIPT, runsOut } from '../../story/cursor'
import { Passing } from '../../story/scene/passing'
import { scene } from '../../story/scene/scene'
import { amend, segment } from '../../story/segment'
import { setMoment } from '../../story/time'
import { BEDTIME, type BedtimeStep, BLUR_MS, THE_STORY_BEGINS } from './bedtime.script'
import { AFTER_THE_VOTE, LAST_CHAPTER, type ThirdNight } from './night.script'
import './night.css'

const SILENCE_MS = 3000

/**
 * When the group falls silent the chat doesn't open the next part itself. It leaves three seconds
 * in `remaining` for the segment's beat to count down.
 */
const group = pacedChat({
  prefix: 'day3-night',
  chat: HG_ID,
  scripts: AFTER_THE_VOTE,
  usually: { remindsHer: true },
  fields: BY_PHASE,
  on: { 'falls-silent': (night) => amend(night, { phase: 'group-wait', remaining: SILENCE_MS }) },
})

/**
 * Her last minute ends by setting the phase to `bed`, which carries the same record on towards
 * midnight.
 */
const minute = lastMinute<ThirdNight>({ reminders: USUAL_REMINDERS, ends: (night) => amend(night, { phase: 'bed' }) })

const lastChapter = midnight<ThirdNight>({
  chapter: LAST_CHAPTER,
  // The chapter is marked as published and the date moves to `tomorrow`, while the time of day is
  // passed back as it stands.
  strikes(night, tomorrow) {
    night.rulesPublished = true
    setMoment(tomorrow, state.system.time)
  },
  // The story is started before the node is captured, so the record already stands at `intro` when
  // that happens.
  sleepsOn(night) {
    bedtimeStory.start(night, 'intro')
    captureStoryNode(THE_STORY_BEGINS.id)
  },
})

/**
 * The story keeps its step in `cgIndex`, which leaves `index` to the group chat on the same
 * record. Both veils use one component, which tells them apart by `script`.
 */
const bedtimeStory = scene<ThirdNight, BedtimeStep>({
  id: 'day3-night-cg',
  steps: BEDTIME,
  fields: { ...BY_SCRIPT, step: 'cgIndex', telling: 'cg', previous: 'previous', remaining: 'remaining' },
  veils: { blur: Blur, doubt: Blur },
})

/**
 * One record passes through four players in turn: group chat, last minute, midnight and bedtime
 * story. The beat here only bridges the silence between the first two; the other handovers lie in
 * the players' own callbacks.
 */
export const night = segment('dayThreeNight', {
  starts: () => state.story.dayThreeEvening?.phase === 'done',
  defaults: { phase: 'group', date: '', index: 0, remaining: 0, decisions: {} },
  begin(night) {
    night.date = state.system.date
    group.start(night, 'group')
  },
  over: ({ phase }) => phase === 'done',
  plays: [group, minute, lastChapter, { checkpoints: [THE_STORY_BEGINS] }, bedtimeStory],
  // `script` is absent from the defaults, so nothing dooms her before a script is set. After that,
  // either the loss of `zhoumo` or her own vitals is enough.
  doomed: ({ script }) => script !== undefined && (hasDeparted('zhoumo') || willNotSeeTheMorning(state.game)),
  beat(night, elapsed) {
    if (night.phase === 'group-wait' && runsOut(night, elapsed)) minute.start(night)
  },
})

/** The room slips while she looks for the answer. */
function Blur({ record: { script, remaining } }: { record: ThirdNight }) {
  // In `blur` the elapsed time is the length less what remains, so it grows from 0 as `remaining`
  // falls from `BLUR_MS`. In `doubt` it is held at the full length, which keeps the finished blur
  // on screen.
  return <Passing class="slipping" lasts={BLUR_MS} elapsed={script === 'blur' ? BLUR_MS - remaining : BLUR_MS} />
}
