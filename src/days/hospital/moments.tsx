/** Here a moment really goes out, and within seconds somebody tells her to put the phone down. */
import { PEOPLE } from '../../cast/people'
import { addMinutes, fullDate } from '../../phone/dates'
import { AboveHerFriends, sendMomentsBy } from '../../phone/moments/feed'
import { Replies } from '../../phone/moments/moment'
import type { MomentReply } from '../../phone/moments/records'
import { turnTo } from '../../phone/navigation'
import { playerName } from '../../phone/owner'
import { Avatar } from '../../phone/pieces/avatar'
import { at } from '../../phone/routes'
import { persist, phone } from '../../phone/session'
import { toast } from '../../phone/toast'
import { wordsIn } from '../../phone/typed'
import { amend, rule } from '../../story/segment'
import { inMs, reached, setMoment } from '../../story/time'
import { LINQINGS_NEW_SIGNATURE, MOMENTS_TAKEN_DOWN, REPLIES } from './moments.script'
import { isLow } from './readings'
import { HOSPITAL_PHONE, type HospitalMoment, hospitalEndingId, hospitalPhone, WAKING } from './record'

const REPLY_MS = 2000
const LIN = PEOPLE.linqing.name

const posted = () => hospitalPhone().hospitalMoments ?? []
const isLinAwake = () => hospitalEndingId() === '023'

/** Under moments of these kinds she can answer a reply. */
export const waysToAnswer = new Map<HospitalMoment['replyKind'], (moment: HospitalMoment, reply: MomentReply) => void>()

export const herMoments = rule({
  on: HOSPITAL_PHONE,
  setUp() {
    AboveHerFriends.fill(HerOwn, HOSPITAL_PHONE)
    sendMomentsBy(sendTextMoment, HOSPITAL_PHONE)
  },
  beat: () => posted().forEach(letTheNextReplyCome),
  settle: letLinTurnThePage,
})

export function sendTextMoment(draft: string) {
  const text = wordsIn(draft)
  if (!text) return toast('写点什么再发送吧')
  const isSecond = posted().length > 0 && !posted().some(({ replyKind }) => replyKind.startsWith('second'))
  // On the ride it is the taxi that keeps the time.
  if (isSecond && hospitalPhone().taxi?.phase !== 'riding')
    setMoment(phone.system.date, addMinutes(phone.system.time, 2))
  const replyKind = kindOfReply(text, { isSecond })
  const replyGroupId = replyKind === 'ordinary' ? ordinaryReplies() : replyKind
  const pendingReplies = REPLIES[replyGroupId]
    .filter(({ name, replyTo }) => isLinAwake() || (name !== LIN && replyTo !== LIN))
    .map((reply, index) => ({ ...reply, at: index === 0 ? inMs(REPLY_MS) : null }))
  postMoment({ text, pendingReplies, replyInterval: REPLY_MS, replyKind, replyGroupId })
}

/** Dates it, puts it at the head of the feed and shows it to her. */
export function postMoment(moment: Omit<HospitalMoment, 'date' | 'replies'>) {
  const date = `${fullDate(phone.system.date)} ${phone.system.time}`
  amend(hospitalPhone(), { hospitalMoments: [{ ...moment, date, replies: [] }, ...posted()], momentDraft: '' })
  turnTo(at('message-moments'))
}

function kindOfReply(text: string, { isSecond }: { isSecond: boolean }) {
  if (isLow(text)) return isSecond ? 'second-comfort' : 'comfort'
  return isSecond ? 'second' : 'ordinary'
}

const ordinaryReplies = () => (isLinAwake() && posted().length === 0 && Math.random() < 0.5 ? 'downstairs-023' : 'rest')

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
  if (!lin || !isLinAwake() || phone.system.date === WAKING.date || lin.signature === LINQINGS_NEW_SIGNATURE) return
  lin.signature = LINQINGS_NEW_SIGNATURE
  lin.moments = lin.moments?.filter(({ id = '' }) => !MOMENTS_TAKEN_DOWN.includes(id))
  persist()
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
          {photo && <img src={photo.src} alt={photo.alt ?? '朋友圈配图'} />}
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
