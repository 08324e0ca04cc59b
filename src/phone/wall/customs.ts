/** What sets one phone's wall apart from another's. The pages are the same for all. */
import { now } from '../../runtime/clock'
import type { Device } from '../device'
import { device } from '../session'
import type { ReplyTarget } from './comments'
import type { ForumPost } from './records'

interface Customs {
  /** The tabs beside "全部". */
  categories: readonly string[]
  /** Lets her go on to write a post, at once or after she has said who she is. */
  beforePosting(goOn: () => void): void
  /** Where she answers a comment, when that is not the field at the page's foot. */
  answer?(post: ForumPost, target: ReplyTarget): void
  idPrefixes: { post: string; comment: string }
}

const USUAL: Customs = {
  categories: ['校园新规', '校园日常', '互助问答', '失物招领', '吃瓜'],
  beforePosting: (goOn) => goOn(),
  idPrefixes: { post: 'post', comment: 'player' },
}

const others = new Map<Device, Customs>()

export function setCustoms(own: Customs, on: Device) {
  others.set(on, own)
}

export const customs = (): Customs => others.get(device) ?? USUAL

export const freshId = (of: 'post' | 'comment') =>
  `${customs().idPrefixes[of]}-${now()}-${Math.random().toString(36).slice(2, 7)}`
