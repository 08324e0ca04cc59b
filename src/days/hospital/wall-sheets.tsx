/** On the real wall she has a nickname and an animal like everybody else, and answers a comment in a sheet. */
import { useState } from 'preact/hooks'
import { nameFrom } from '../../phone/owner'
import { Button } from '../../phone/pieces/button'
import { Field, Form } from '../../phone/pieces/field'
import { Caption } from '../../phone/pieces/page'
import { Panel, Row } from '../../phone/pieces/panel'
import { Picks } from '../../phone/pieces/picks'
import { keepDraft, phone } from '../../phone/session'
import { closeSheet, openSheet } from '../../phone/sheets'
import { wordsIn } from '../../phone/typed'
import { keyOf, type ReplyTarget } from '../../phone/wall/comments'
import { animalPicture } from '../../phone/wall/portraits'
import { LONGEST_COMMENT } from '../../phone/wall/post-page'
import { type Comment, type ForumPost, writerOf } from '../../phone/wall/records'
import { amend } from '../../story/segment'
import { hospitalPhone } from './record'
import './wall.css'

declare module './record' {
  interface HospitalPhoneRecord {
    /** The answers that she has begun, by "comment:" and the comment's id. */
    forumDrafts?: Partial<Record<string, string>>
  }
}

const ANIMALS = ['forum_f_01', 'forum_f_rabbit', 'forum_m_cat']
const LONGEST_NICKNAME = 30

/** She is asked once, by whatever she first wants to do there; `label` says what that is. */
export function withWallIdentity(label: string, goOn?: () => void) {
  if (phone.forumIdentity) return goOn?.()
  openSheet({ title: '设置校园墙身份', body: () => <IdentityForm label={label} goOn={goOn} /> })
}

export const IdentityOffer = () =>
  phone.forumIdentity ? null : (
    <div class="identity-offer">
      <Panel>
        <Row icon="user" onClick={() => withWallIdentity('确认保存身份')}>
          <span>
            设置校园墙身份
            <small>填写匿名昵称，选择你的头像 ›</small>
          </span>
        </Row>
      </Panel>
    </div>
  )

function IdentityForm({ label, goOn }: { label: string; goOn?(): void }) {
  const [typed, setTyped] = useState('')
  const [avatarId, pick] = useState<string>()
  const name = nameFrom(typed)

  function confirm() {
    if (!name || !avatarId) return
    amend(phone, { forumIdentity: { name, avatarId } })
    closeSheet()
    goOn?.()
  }

  return (
    <Form class="wall-identity" onSubmit={confirm}>
      <Caption>校园墙昵称</Caption>
      <Field
        label="校园墙昵称"
        placeholder="取一个只在校园墙使用的昵称"
        maxLength={LONGEST_NICKNAME}
        value={typed}
        onInput={setTyped}
        first
      />
      <Caption>选择头像</Caption>
      <Picks
        things={ANIMALS}
        across={3}
        label={(id) => `头像${ANIMALS.indexOf(id) + 1}`}
        isPicked={(id) => id === avatarId}
        onPick={(id) => pick(id)}
      >
        {(id) => <img class="avatar" src={animalPicture(id)} alt="" />}
      </Picks>
      <Button type="submit" disabled={!name || !avatarId}>
        {label}
      </Button>
      <Button quiet onClick={closeSheet}>
        取消
      </Button>
    </Form>
  )
}

export function askForAnAnswer(post: ForumPost, { comment }: ReplyTarget, send: (text: string) => void) {
  const draft = `comment:${keyOf(post, comment)}`
  openSheet({ title: '回复评论', body: () => <AnswerForm to={comment} draft={draft} send={send} /> })
}

function AnswerForm({ to, draft, send }: { to: Comment; draft: string; send(text: string): void }) {
  const written = () => hospitalPhone().forumDrafts?.[draft] ?? ''
  const keep = (text: string) =>
    keepDraft(hospitalPhone(), { forumDrafts: { ...hospitalPhone().forumDrafts, [draft]: text } })

  function submit() {
    const text = wordsIn(written())
    if (!text || text.length > LONGEST_COMMENT) return
    keep('')
    closeSheet()
    send(text)
  }

  return (
    <Form class="new-post wall-answer" onSubmit={submit}>
      <blockquote>
        <b>{writerOf(to)}</b>
        <p>{to.text}</p>
      </blockquote>
      <textarea
        aria-label="写下你的回复"
        placeholder="写下你的回复…"
        maxLength={LONGEST_COMMENT}
        data-first-focus
        value={written()}
        onInput={(event) => keep(event.currentTarget.value)}
      />
      <small>回复给 {writerOf(to)}</small>
      <Button type="submit" data-decides disabled={!wordsIn(written())}>
        发送回复
      </Button>
    </Form>
  )
}
