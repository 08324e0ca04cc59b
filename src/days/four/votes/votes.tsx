/** How the day's segments move votes, and the notice with which the app tells her of it. */
import { Avatar } from '../../../phone/pieces/avatar'
import { Button } from '../../../phone/pieces/button'
import { Dialog } from '../../../phone/pieces/dialog'
import { Tile } from '../../../phone/pieces/tile'
import { persist, state } from '../../../phone/session'
import { closeSheet } from '../../../phone/sheets'
import { playNotificationSound } from '../../../phone/sounds'
import type { Answers } from '../../../story/segment'
import { enter, latestVoteNews, type VoteEvent } from './ledger'
import './votes.css'

export const APP_NAME = '委托行动'

/** Rings for the notice that is to follow. False when no vote has moved: the story then goes on without one. */
export function moveVotes(event: VoteEvent): boolean {
  if (!enter(state.story, event)) return false
  closeSheet()
  if (latestVoteNews(state.story)) playNotificationSound('system')
  persist()
  return true
}

interface News {
  headline: string
  text: string
  /** In place of the app's mark. */
  avatar?: string
  button?: string
}

interface Options<Kept> {
  stands(record: Kept): boolean
  /** She has tapped its button, which is the only way past it. */
  taken(record: Kept): void
  /** Unless given, it tells of the latest move. */
  news?(record: Kept): News
}

/** For a segment's `plays`. */
export const voteNotice = <Kept,>({ stands, taken, news }: Options<Kept>): Answers<Kept> => ({
  scene(record) {
    const told = stands(record) && (news?.(record) ?? latestVoteNews(state.story))
    if (!told) return
    const take = () => {
      taken(record)
      persist()
    }
    return { key: `vote-${told.headline}`, manner: 'glass', view: <Notice {...told} take={take} />, back: () => {} }
  },
})

function Notice({ headline, text, avatar, button = '我知道了', take }: News & { take(): void }) {
  return (
    <div class="vote-notice">
      <Dialog label={APP_NAME}>
        <small>{APP_NAME}</small>
        {avatar ? <Avatar id={avatar} /> : <Tile icon="delegation" tone="sand" lit />}
        <div role="status">
          <h2>{headline}</h2> <p>{text}</p>
        </div>
        <Button confirms onClick={take}>
          {button}
        </Button>
      </Dialog>
    </div>
  )
}
