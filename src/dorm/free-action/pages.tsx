/** The pages of a running action: what she reads, and where she asks somebody to be her contact. */
import type { ComponentChildren } from 'preact'
import { GROUP_NAME, HG_ID } from '../../cast/chats'
import { nameWithRoom } from '../../cast/people'
import { route } from '../../phone/navigation'
import { Avatar } from '../../phone/pieces/avatar'
import { Button } from '../../phone/pieces/button'
import { classes } from '../../phone/pieces/classes'
import { Empty, Page } from '../../phone/pieces/page'
import { messageSendDelay } from '../../phone/preferences'
import { amend } from '../../story/segment'
import { inMs } from '../../story/time'
import { actionOf, today } from './afternoon'
import { completeAction } from './run'
import './pages.css'

function actionAt(id: string | null) {
  const afternoon = today()?.afternoon
  return afternoon && actionOf(afternoon, id)
}

export function ActionPage({ active }: { active: string | null }) {
  const Own = actionAt(active)?.Page
  return Own ? <Own /> : null
}

interface FindingsProps {
  title: string
  /** She has not seen all of it yet. */
  unfinished?: boolean
  /** It is in her own hand, and not the school's. */
  hers?: true
  children: ComponentChildren
}

/** A page of the school's, or of her own notes. While it is her action, its button ends that action. */
export function Findings({ title, unfinished, hers, children }: FindingsProps) {
  const { view, active } = route()
  const foot = view === 'free-detail' && active && !unfinished && (
    <footer>
      <Button confirms data-settles onClick={() => completeAction(active)}>
        完成调查
      </Button>
    </footer>
  )
  return (
    <Page title={title} class={classes('findings', !hers && 'cold')} foot={foot}>
      {children}
    </Page>
  )
}

export function AskingPage({ active }: { active: string | null }) {
  const run = today()?.record.run
  const { talk: who, request = '发送好友申请' } = actionAt(active) ?? {}
  if (!run || !who || who === HG_ID) return null
  const isSent = run.phase !== 'friend'
  return (
    <Page title="添加朋友" class="friend-request">
      <Empty>
        <Avatar id={who} />
        <h2>{nameWithRoom(who)}</h2>
        <p>来自{GROUP_NAME}</p>
        <Button disabled={isSent} onClick={() => amend(run, { phase: 'friend-wait', due: inMs(messageSendDelay()) })}>
          {isSent ? '申请已发送，等待通过' : request}
        </Button>
      </Empty>
    </Page>
  )
}
