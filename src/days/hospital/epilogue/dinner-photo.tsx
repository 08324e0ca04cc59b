/** The dinner waits while she takes a photo of it and posts it. 周禾 and 妈妈 reply, and answer her once each. */
import { sendMomentsBy, UnderTheDraft } from '../../../phone/moments/feed'
import type { MomentReply } from '../../../phone/moments/records'
import { turnTo } from '../../../phone/navigation'
import { playerName } from '../../../phone/owner'
import { Button } from '../../../phone/pieces/button'
import { askFor, Field, Form } from '../../../phone/pieces/field'
import { at, type Route } from '../../../phone/routes'
import { keepDraft, phone } from '../../../phone/session'
import { closeSheet, openSheet } from '../../../phone/sheets'
import { wordsIn } from '../../../phone/typed'
import { amend } from '../../../story/segment'
import { postMoment, repliesOf, sendTextMoment, waysToAnswer } from '../moments'
import { wantsToDie } from '../readings'
import { HOSPITAL_PHONE, type HospitalMoment, hospitalPhone } from '../record'
import { DINNER_ANSWERS, DINNER_REPLIES } from './moments.script'
import { payForTheDinner } from './mother'
import type { OutingRecord } from './outing.script'
import { pictureOf } from './outing-pictures'

declare module '../../../phone/routes' {
  interface Views {
    'hospital-dinner-camera': true
  }
}

type Replier = keyof typeof DINNER_ANSWERS

/**
 * The outing and dinner scenes add these fields to records declared elsewhere. Those that are
 * optional may be absent, so the code below reads each of them with a fallback.
 */
declare module '../record' {
  interface HospitalPhoneRecord {
    album?: { id: string; src: string; date: string; time: string }[]
  }
  interface HospitalMoment {
    /** By the id of the reply that she is answering. */
    drafts?: Partial<Record<string, string>>
    /**
     * Counts the player's own answers under this post, so that each gets its own id: the first is
     * dinner-player-1, the next dinner-player-2.
     */
    replySerial?: number
    /**
     * Who has already answered her back. An entry here stops a second ordinary response from the
     * same person.
     */
    responded?: Partial<Record<Replier, true>>
  }
}

export const CAMERA = at('hospital-dinner-camera')

const PHOTO_ID = 'epilogue-023-dinner-photo'
const REPLY_MS = 1000
const UNTIL_LIN_CALLS_MS = 15_000
const LONGEST_REPLY = 1000

export const dinnerPhoto = () => hospitalPhone().album?.find(({ id }) => id === PHOTO_ID)

/**
 * Undefined before the shot and again once dinnerPosted is set. The picture under the draft and
 * the sending both go by this, so they agree on whether a photo is attached.
 */
export const unpostedPhoto = () => (hospitalPhone().epilogueMall?.dinnerPosted ? undefined : dinnerPhoto())

export function setUpDinnerPost() {
  UnderTheDraft.fill(Attached, HOSPITAL_PHONE)
  // The dinner post is tried first. It returns false when no unposted photo is at hand, and only
  // then does the text go out as a plain moment.
  sendMomentsBy((text) => sendDinnerMoment(text) || sendTextMoment(text), HOSPITAL_PHONE)
  waysToAnswer.set('dinner', dinnerReply)
}

export function handOverTheCamera(outing: OutingRecord) {
  outing.cameraUnlocked = true
  turnTo(CAMERA)
}

/**
 * The two phases are told apart by photoTaken alone: without a photo she is led to the camera,
 * with one to the compose page. In other phases the result is undefined.
 */
export function cameraAwaits({ phase, photoTaken }: OutingRecord): Route | undefined {
  if (phase === 'camera' || phase === 'social') return photoTaken ? at('moment-compose') : CAMERA
}

/**
 * A second shot does nothing, and neither does one without an outing under way. Date and time come
 * from the phone's clock at the moment of the shot.
 */
export function dinnerShoot() {
  const record = hospitalPhone()
  if (dinnerPhoto() || !record.epilogueMall) return
  const { date, time } = phone.system
  record.album = [{ id: PHOTO_ID, src: pictureOf('dinner').src, date, time }]
  amend(record.epilogueMall, { photoTaken: true })
}

function Attached() {
  const photo = unpostedPhoto()
  return photo ? <img class="dinner-photo" src={photo.src} alt="晚餐照片" /> : null
}

/** The photo carries the post, so it needs no words. */
function sendDinnerMoment(text: string): boolean {
  // Both are read before the outing is amended, because unpostedPhoto gives nothing once
  // dinnerPosted is true. The post below still needs the photo held here.
  const [photo, outing] = [unpostedPhoto(), hospitalPhone().epilogueMall]
  if (!photo || !outing) return false
  // Posting also starts the wait of 15 seconds in post-wait. If her text reads as a wish to die,
  // the danger replies replace the usual dinner ones; otherwise each scripted reply is copied with
  // an empty time, which leaves the script itself unchanged.
  amend(outing, { dinnerPosted: true, phase: 'post-wait', remaining: UNTIL_LIN_CALLS_MS })
  postMoment({
    id: 'epilogue-023-dinner-post',
    text: wordsIn(text),
    photo: { ...photo, alt: '晚餐照片' },
    pendingReplies: wantsToDie(text) ? repliesOf('danger') : DINNER_REPLIES.map((reply) => ({ ...reply, at: null })),
    replyKind: 'dinner',
    replyInterval: REPLY_MS,
  })
  // True claims the text, so the plain sender is not tried after it.
  return true
}

/**
 * Opens a sheet for answering one reply. What she types is stored on the post under the id of that
 * reply, so a half-written answer survives closing the sheet and does not turn up under another
 * reply.
 */
function dinnerReply(post: HospitalMoment, reply: MomentReply) {
  const { id = '', name, text } = reply
  const body = () => (
    <>
      <p>{text}</p>
      <Form onSubmit={() => answer(post, reply)}>
        <Field
          first
          label="回复内容"
          placeholder="说点什么…"
          maxLength={LONGEST_REPLY}
          value={post.drafts?.[id] ?? ''}
          onInput={(text) => keepDraft(post, { drafts: { ...post.drafts, [id]: text } })}
        />
        <Button type="submit" data-decides>
          发送
        </Button>
      </Form>
    </>
  )
  openSheet({ title: `回复 ${name}`, class: 'dinner-reply', body })
}

/** 周禾 is on her way then, and nobody tells the player to come home early. */
const hasAlarmedHer = ({ text, replies }: HospitalMoment) =>
  [text, ...replies.filter(({ hers }) => hers).map((reply) => reply.text)].some(wantsToDie)

function answer(post: HospitalMoment, { id = '', name }: MomentReply) {
  const text = wordsIn(post.drafts?.[id])
  // With no words left after wordsIn, it asks for the field and leaves the post, the draft and the
  // sheet as they are.
  if (!text) return askFor('回复内容')
  const replySerial = (post.replySerial ?? 0) + 1
  const hers: MomentReply = { id: `dinner-player-${replySerial}`, name: playerName(), replyTo: name, text, hers: true }
  // Serial, reply and cleared draft go in together. Only the draft for this reply is dropped;
  // those for others stay.
  amend(post, { replySerial, replies: [...post.replies, hers], drafts: { ...post.drafts, [id]: undefined } })
  closeSheet()
  // This returns before responded is set, so an alarming answer does not use up the ordinary
  // response.
  if (wantsToDie(text)) return void post.pendingReplies.push(...repliesOf('danger'))
  const replier: Replier = name === DINNER_ANSWERS.mom.name ? 'mom' : 'zhou'
  // 周禾 also stays silent in the ordinary way if the post or any answer of hers has been alarming.
  // 妈妈 is held back only by having responded already.
  if (post.responded?.[replier] || (replier === 'zhou' && hasAlarmedHer(post))) return
  // It comes after the check on responded, which is set just below, so a second answer to 妈妈 does
  // not pay again.
  if (replier === 'mom') payForTheDinner()
  post.responded = { ...post.responded, [replier]: true }
  post.pendingReplies.push({
    id: `dinner-${replier}-response`,
    ...DINNER_ANSWERS[replier],
    replyTo: playerName(),
    at: null,
  })
}
