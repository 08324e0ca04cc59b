/** 朋友圈: what her friends have posted, and the page on which she tries to post something herself. */
import type { Device } from '../device'
import { leadsOn, open } from '../navigation'
import { Avatar } from '../pieces/avatar'
import { Button, Touch } from '../pieces/button'
import { Icon } from '../pieces/icon'
import { Head } from '../pieces/page'
import { NewsDot } from '../pieces/tile'
import { at } from '../routes'
import { device, keepDraft, phone } from '../session'
import { slot } from '../slot'
import { toast } from '../toast'
import { Moment } from './moment'
import { friendsMomentRows } from './posts'
import { showMoments } from './profile'
import './feed.css'

/** For the moments of her own, on a phone that lets them out. */
export const AboveHerFriends = slot()

/**
 * Lies below the text field inside the scrolling part, so whatever fills it moves with the draft.
 */
export const UnderTheDraft = slot()

/**
 * Keyed by the device object itself, not by its `id`. `send` looks up the phone in hand at the
 * moment of the tap, so each phone can have its own way out; one without an entry gets the toast.
 * A draft never begun is handed over as an empty string.
 */
const senders = new Map<Device, (text: string) => void>()

/** Nothing gets out of the campus any more. What she has written stays. */
const send = () => (senders.get(device) ?? (() => toast('朋友圈无法发出')))(phone.momentDraft ?? '')

/**
 * `on` must be the very object that the session holds as its device, or the entry is not found. A
 * second sender for the same device replaces the first.
 */
export function sendMomentsBy(sender: (text: string) => void, on: Device) {
  senders.set(on, sender)
}

/**
 * Rows are keyed by `rowKey`, since a post's own `id` is optional. Face and name both lead to the
 * author's moments by the profile's key, not by the id of the avatar.
 */
export const MomentsFeed = () => (
  <section class="page messenger moments">
    <header class="head">
      <h1>朋友圈</h1>
      <Compose />
    </header>
    <div class="scroll">
      <p class="motto">
        <Avatar id="me" />
        朋友的生活碎片
      </p>
      <AboveHerFriends />
      {friendsMomentRows().map(({ rowKey, author, post }) => (
        <article key={rowKey} class="entry">
          <Touch label={`查看${author.name}的朋友圈`} onClick={() => showMoments(author.key)}>
            <Avatar id={author.avatar} />
          </Touch>
          <div>
            <h2>
              <button type="button" onClick={() => showMoments(author.key)}>
                {author.name}
              </button>
            </h2>
            <Moment {...post} />
          </div>
        </article>
      ))}
    </div>
  </section>
)

function Compose() {
  // The same route is asked about and opened, so the dot can't promise one page and the tap lead
  // to another.
  const composer = at('moment-compose')
  const awaited = leadsOn(composer)
  // The label changes along with the dot, so that a screen reader tells of the news too.
  return (
    <Touch label={awaited ? '发朋友圈，有新内容' : '发朋友圈'} icon="camera" onClick={() => open(composer)}>
      {awaited && <NewsDot />}
    </Touch>
  )
}

/**
 * The field holds no state of its own: each input goes through `keepDraft` into the phone's
 * record, and `send` reads it from there. The mark `data-decides` keeps a finger that is still
 * tapping on from sending the draft unread.
 */
export const MomentComposer = () => (
  <section class="page messenger new-moment">
    <Head>
      <h1>发朋友圈</h1>
      <Button data-decides onClick={send}>
        发送
      </Button>
    </Head>
    <div class="scroll">
      <p class="caption">这一刻，想说点什么</p>
      <textarea
        aria-label="朋友圈文字"
        placeholder="分享此刻的心情…"
        rows={6}
        value={phone.momentDraft ?? ''}
        onInput={(event) => keepDraft(phone, { momentDraft: event.currentTarget.value })}
      />
      <UnderTheDraft />
    </div>
  </section>
)

/**
 * No picker opens and the draft is left alone; a tap brings nothing but the error.
 */
export const AddPhoto = () => (
  <button type="button" class="add-photo" onClick={() => toast('服务器错误')}>
    <Icon name="plus" />
    添加照片
  </button>
)
