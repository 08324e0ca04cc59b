/** Here a moment really goes out, and within seconds somebody tells her to put the phone down. */
import { PEOPLE } from '../../cast/people'
import { couldBeDark, gloomIn } from '../../dorm/gloom'
import { addMinutes, fullDate } from '../../phone/dates'
import { AboveHerFriends, sendMomentsBy } from '../../phone/moments/feed'
import { Replies } from '../../phone/moments/moment'
import type { MomentReply } from '../../phone/moments/records'
import { turnTo } from '../../phone/navigation'
import { playerName } from '../../phone/owner'
import { Avatar } from '../../phone/pieces/avatar'
import { Picture } from '../../phone/pieces/picture'
import { at } from '../../phone/routes'
import { persist, phone } from '../../phone/session'
import { toast } from '../../phone/toast'
import { wordsIn } from '../../phone/typed'
import { amend, rule } from '../../story/segment'
import { inMs, reached, setMoment } from '../../story/time'
import { LINQINGS_NEW_SIGNATURE, MOMENTS_TAKEN_DOWN, REPLIES, type ReplyGroup } from './moments.script'
import { COLLECTION } from './people.script'
import { wantsToDie } from './readings'
import { HOSPITAL_PHONE, type HospitalMoment, hasLostLinqing, hospitalEndingId, hospitalPhone, WAKING } from './record'

const REPLY_MS = 2000
const LIN = PEOPLE.linqing.name

const posted = () => hospitalPhone().hospitalMoments ?? []
const isLinAwake = () => hospitalEndingId() === '023'
const isFirstDay = () => phone.system.date === WAKING.date

/** While the two are out together, she says it aloud. */
function canLinAnswer() {
  const { epilogueMeeting, epilogueMall } = hospitalPhone()
  return isLinAwake() && (!epilogueMeeting || !!epilogueMall?.finish || !!epilogueMall?.phoneEnding)
}

/** Under moments of these kinds she can answer a reply. */
export const waysToAnswer = new Map<HospitalMoment['replyKind'], (moment: HospitalMoment, reply: MomentReply) => void>()

export const herMoments = rule({
  on: HOSPITAL_PHONE,
  setUp() {
    AboveHerFriends.fill(HerOwn, HOSPITAL_PHONE)
    sendMomentsBy(sendTextMoment, HOSPITAL_PHONE)
  },
  beat: () => posted().forEach(letTheNextReplyCome),
  settle() {
    letLinTurnThePage()
    endTheCollection()
  },
})

export function sendTextMoment(draft: string) {
  const text = wordsIn(draft)
  if (!text) return toast('写点什么再发送吧')
  const [replyGroupId, replyKind] = answerTo(text)
  if (replyKind.startsWith('second')) setMoment(phone.system.date, addMinutes(phone.system.time, 2))
  postMoment({ text, pendingReplies: repliesOf(replyGroupId), replyInterval: REPLY_MS, replyKind, replyGroupId })
}

function answerTo(text: string): [ReplyGroup, HospitalMoment['replyKind']] {
  const isSecond =
    isFirstDay() && posted().length > 0 && !posted().some(({ replyKind }) => replyKind.startsWith('second'))
  const comfort = isSecond ? 'second-comfort' : 'comfort'
  if (wantsToDie(text)) return ['danger', comfort]
  if (hasLostLinqing()) return ['mourning', comfort]
  if (gloomIn(text)) return [isFirstDay() ? comfort : 'days-comfort', comfort]
  // The joke about the second one can wait for a third. All else that they write reads well under anything.
  if (isSecond && !couldBeDark(text) && !posted().some((moment) => wantsToDie(moment.text))) return ['second', 'second']
  return [isFirstDay() ? inTheWard(text) : 'days', 'ordinary']
}

export function repliesOf(group: ReplyGroup): HospitalMoment['pendingReplies'] {
  const [leastHeard = []] = [...REPLIES[group]].sort((one, other) => timesHeard(one) - timesHeard(other))
  return leastHeard
    .filter(({ name, replyTo }) => canLinAnswer() || (name !== LIN && replyTo !== LIN))
    .map((reply, index) => ({ ...reply, at: index === 0 ? inMs(REPLY_MS) : null }))
}

/** Under any of her moments, so that nobody says the same thing twice in an evening. */
const timesHeard = ([first]: MomentReply[]) =>
  posted()
    .flatMap(({ replies, pendingReplies }) => [...replies, ...pendingReplies])
    .filter(({ text }) => text === first?.text).length

/** Dates it, puts it at the head of the feed and shows it to her. */
export function postMoment(moment: Omit<HospitalMoment, 'date' | 'replies'>) {
  const date = `${fullDate(phone.system.date)} ${phone.system.time}`
  amend(hospitalPhone(), { hospitalMoments: [{ ...moment, date, replies: [] }, ...posted()], momentDraft: '' })
  turnTo(at('message-moments'))
}

const inTheWard = (text: string) =>
  isLinAwake() && posted().length === 0 && !couldBeDark(text) && Math.random() < 0.5 ? 'downstairs-023' : 'rest'

/** Replies that fell due together still come one after the other. */
function letTheNextReplyCome(moment: HospitalMoment) {
  const [next] = moment.pendingReplies
  if (next && reached(next.at)) {
    const { at: _, ...reply } = next
    amend(moment, { replies: [...moment.replies, reply], pendingReplies: moment.pendingReplies.slice(1) })
  }
  const [waiting] = moment.pendingReplies
  if (waiting && !waiting.at) amend(waiting, { at: inMs(delayOf(moment, waiting.name)) })
}

const delayOf = ({ replyInterval }: HospitalMoment, name: string) =>
  name === LIN && replyInterval !== REPLY_MS ? 3000 : replyInterval

/** As the days go by 林晴 takes another signature, and two old posts down. */
function letLinTurnThePage() {
  const lin = hospitalPhone().contactProfiles.linqing
  if (!lin || !isLinAwake() || isFirstDay() || lin.signature === LINQINGS_NEW_SIGNATURE) return
  lin.signature = LINQINGS_NEW_SIGNATURE
  lin.moments = lin.moments?.filter(({ id = '' }) => !MOMENTS_TAKEN_DOWN.includes(id))
  persist()
}

/** Nobody collects money for somebody who has died, or who is well again. */
function endTheCollection() {
  if (isFirstDay() && !hasLostLinqing()) return
  const card = hospitalPhone().contactProfiles.chenyue?.moments?.find(({ id }) => id === COLLECTION.id)?.linkCard
  if (card) card.status = COLLECTION.over
}

const HerOwn = () => (
  <>
    {posted().map((moment, index) => (
      <OwnMoment key={posted().length - index} moment={moment} />
    ))}
  </>
)

function OwnMoment({ moment }: { moment: HospitalMoment }) {
  const { text, photo, date, replies, replyKind } = moment
  const answer = waysToAnswer.get(replyKind)
  return (
    <article class="entry own">
      <span class="touch">
        <Avatar id="me" />
      </span>
      <div>
        <h2>{playerName()}</h2>
        <div class="posted">
          {text && <p>{text}</p>}
          {photo && <Picture class="photo" src={photo.src} alt={photo.alt ?? '朋友圈配图'} />}
          <time>{date}</time>
          <div aria-live="polite">
            {replies.length > 0 && (
              <Replies replies={replies} onAnswer={answer && ((reply) => answer(moment, reply))} />
            )}
          </div>
        </div>
      </div>
    </article>
  )
}
