/** One row of a chat. */
import type { PersonId } from '../../cast/people'
import { DepartedTag } from '../pieces/avatar'
import { classes } from '../pieces/classes'
import { Icon } from '../pieces/icon'
import { Picture } from '../pieces/picture'
import { slot } from '../slot'
import { Face, MyFace } from './faces'
import { addMessageKinds, itsText, mannerOf } from './kinds'
import { authorOf, type ContactRecord, isNote, type MessageRecord } from './records'
import { skin } from './skin'
import { Transfer } from './transfer'

/**
 * An image reaches its `draw` here only when it has no `src` and no picture source knows it,
 * because `Bubble` turns the others into a `Photo` first. Its summary prefers the caption and
 * falls back to a fixed word, so the list of chats is never left with an empty line.
 */
export const setUpMessages = () =>
  addMessageKinds({
    text: { draw: itsText, summary: itsText },
    image: { draw: () => '[图片待载入]', summary: ({ text }) => text || '[图片]' },
    transfer: { draw: (message) => <Transfer {...message} />, summary: itsText },
    location: {
      draw: ({ text }) => (
        <div class="attachment">
          <Icon name="map" />
          {text || '校园位置'}
        </div>
      ),
      summary: itsText,
    },
  })

/** For a hint that belongs under one message and is no message itself. */
export const UnderAMessage = slot<{ message: MessageRecord }>()

const RECEIPTS = { sent: '✓ 已发送', delivered: '✓✓ 已送达', read: '✓✓ 已读' }

/** How a message stands among its neighbours. */
export interface Place {
  /** The time that is written above it. */
  divider?: string
  /**
   * False when the neighbour above has the same sender, name, date and minute.
   */
  startsRun: boolean
  /**
   * For the newest row this may change when another message comes, which is why `useRows` makes
   * that row again.
   */
  endsRun: boolean
}

interface Props {
  message: MessageRecord
  contact: ContactRecord
  departed: PersonId[]
  place: Place
}

/**
 * Gives up to three siblings for the list: the time, the row itself and whatever fills the slot
 * under it. The slot is drawn for every message, notes included, so its filler has to choose by
 * the message it gets.
 */
export const Message = (props: Props) => (
  <>
    {props.place.divider && <li class="moment">{props.place.divider}</li>}
    <Line {...props} />
    <UnderAMessage message={props.message} />
  </>
)

/**
 * Picks one of three shapes. Notes are tested first, so a recalled message of her own becomes a
 * centred event and not a bubble with a receipt.
 */
function Line({ message, contact, departed, place }: Props) {
  const inRun = place.startsRun ? 'starts-run' : 'goes-on'
  if (isNote(message))
    return (
      <li class="event" data-message={message.id}>
        {message.text || '消息已撤回'}
      </li>
    )
  if (message.sender === 'me') {
    const receipt = receiptOf(message, contact, place)
    return (
      <li class={classes('message mine', inRun)} data-message={message.id}>
        <MyFace />
        <div>
          <Bubble message={message} />
          {receipt && <small class="receipt">{receipt}</small>}
        </div>
      </li>
    )
  }
  const author = authorOf(message)
  // `departed` holds person ids, so it is compared with the author and not with the sender's
  // avatar. A writer who can't be identified is never marked as gone.
  const gone = author !== undefined && departed.includes(author)
  // The known person's face wins over the stored avatar, which several people may share. A message
  // with neither falls back to the picture of the chat's contact.
  const face = author ?? message.sender ?? contact.avatar
  return (
    <li class={classes('message', inRun, gone && 'departed')} data-message={message.id}>
      <Face id={face} />
      <div>
        {contact.members && message.name && (
          <b class="speaker">
            {message.name}
            {gone && <DepartedTag />}
          </b>
        )}
        <Bubble message={message} />
      </div>
    </li>
  )
}

/** The second skin says only that one person has read her, and says it once for a run. */
function receiptOf({ status = 'sent' }: MessageRecord, { members }: ContactRecord, { endsRun }: Place) {
  // A message stored without a status counts as sent, and so does one whose status has no entry in
  // the table. In the second skin, three read messages of one minute in a private chat give 已读
  // once, under the third; groups show nothing.
  if (skin() === 'default') return RECEIPTS[status] ?? RECEIPTS.sent
  return status === 'read' && !members && endsRun ? '已读' : undefined
}

type PictureSource = (message: MessageRecord) => Pick<MessageRecord, 'src' | 'title'> | undefined

const pictureSources: PictureSource[] = []

/** For photos whose message holds a mark in place of their address. */
export function addPictures(source: PictureSource) {
  // Order of registration matters: when two sources know the same message, the earlier one wins.
  pictureSources.push(source)
}

function Bubble({ message }: { message: MessageRecord }) {
  const marked = pictureSources.map((source) => source(message)).find(Boolean)
  // The source's `src` and `title` are spread last, so they replace those of the message.
  if (marked) return <Photo {...message} {...marked} />
  if (message.type === 'image' && message.src) return <Photo {...message} />
  // An unknown kind still gets a bubble with its text, so one odd message in a stored game doesn't
  // stop the chat from being drawn.
  const content = (mannerOf(message)?.draw ?? unreadable)(message)
  return <div class={classes('bubble', message.received && 'money')}>{content}</div>
}

/**
 * A caption serves as title when there is none. An empty caption counts as no title, and the
 * picture is then described as 图片.
 */
const Photo = ({ src, text, title = text || undefined }: MessageRecord) => (
  <Picture class="bubble picture" src={src} alt={title ?? '图片'} title={title} />
)

const unreadable = ({ text }: MessageRecord) => (
  <>
    无法识别的消息
    <small>{text || '数据格式不受支持'}</small>
  </>
)
