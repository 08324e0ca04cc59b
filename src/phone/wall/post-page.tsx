/** The page of a post: its card, its comments, and the field in which she writes her own. */
import type { ComponentChildren, RefObject } from 'preact'
import { useLayoutEffect, useRef } from 'preact/hooks'
import { show } from '../navigation'
import { Button } from '../pieces/button'
import { askFor, Field, Form } from '../pieces/field'
import { Caption, Empty, Page } from '../pieces/page'
import { keepDraft, persist } from '../session'
import { wordsIn } from '../typed'
import { answeredBy, answering, Comments, keyOf, type ReplyTarget, unfold } from './comments'
import { failsToSend } from './connection'
import { customs, freshId } from './customs'
import { mannersOf } from './manners'
import { OfficialCard } from './official-card'
import { PostCard } from './post-card'
import { keepInSight, useShownPlace, useSteadyPlace } from './reading-place'
import { type Comment, commentCount, type ForumPost, signedByHer, writerOf } from './records'

/**
 * Holds in the field and again in send: 500 characters go through, 501 do not, and the draft
 * stays.
 */
export const LONGEST_COMMENT = 500

/** Over the keyboard there is room for little more than her comment. */
const ROOM_ABOVE_PX = 40

/**
 * `field` is both the field's label and what send hands to askFor when there are no words, so the
 * two must stay the same text.
 */
const WORDS = {
  plain: { field: '回复内容', placeholder: '友善地说两句…', send: '回复' },
  live: { field: '回复内容', placeholder: '说说你的想法…', send: '发布' },
  official: { field: '评论内容', placeholder: '说说你的想法…', send: '发布' },
}

export const Card = ({ post }: { post: ForumPost }) =>
  post.official ? <OfficialCard post={post} /> : <PostCard post={post} />

/**
 * A caller may bring its own card. The comments and the form still work on `post`.
 */
export function PostPage({ post, card = <Card post={post} /> }: { post: ForumPost; card?: ComponentChildren }) {
  const { live, closed, replyCount = commentCount(post) } = mannersOf(post)
  const list = useRef<HTMLDivElement>(null)
  useSteadyPlace(list, String(post.replies.length))
  // Comes after useSteadyPlace because layout effects run in order: a place she is to be shown has
  // the last word over the one that was kept.
  useShownPlace(list)
  useReachingTheComments(list, post)
  useLayoutEffect(() => () => forgetWordless(post), [])
  const words = WORDS[post.official ? 'official' : live ? 'live' : 'plain']
  const { answer } = customs()
  const target = answeredBy(post)
  // The target is kept with the draft on the post, not in the component, so an answer she has
  // begun outlasts leaving the page. Calling it without a target clears it.
  const setTarget = (to?: ReplyTarget) => keepDraft(post, { draftAnswers: to && answering(post, to) })
  // Where the phone has its own way of answering, the form gets no target from here.
  const onReply = answer ? (to: ReplyTarget) => answer(post, to) : setTarget
  const foot = closed ? (
    <p class="comments-closed cold" role="status">
      {closed}
    </p>
  ) : (
    <CommentForm post={post} words={words} target={target} dropTarget={() => setTarget(undefined)} />
  )
  return (
    <Page title="帖子详情" class="wall" scroller={list} foot={foot}>
      <div data-place={post.id}>{card}</div>
      <section id="comments">
        <Caption>{post.official ? '评论' : `全部回复 · ${replyCount}`}</Caption>
        <Comments post={post} onReply={closed ? undefined : onReply} answered={target?.comment} />
        {post.replies.length === 0 && !post.official && <Empty>还没有回复，来坐沙发。</Empty>}
      </section>
    </Page>
  )
}

/** Who leaves without a word has given nobody an answer. */
function forgetWordless(post: ForumPost) {
  // An empty draft counts as none. With words in it, both the draft and its target stay.
  if (!post.draft) post.draftAnswers = undefined
}

/** A tall screen shows the comments' heading from the start. That does not count: she has to scroll. */
function useReachingTheComments(list: RefObject<HTMLElement | null>, post: ForumPost) {
  // Reports once for each time the page is mounted: the listener removes itself before the story
  // is told. With the list's lower edge at 640, comments starting at 640 are still out of sight,
  // and at 639 they count.
  useLayoutEffect(() => {
    const scroller = list.current
    const comments = scroller?.querySelector('#comments')
    if (!scroller || !comments) return
    const look = () => {
      if (scroller.scrollTop <= 0) return
      if (comments.getBoundingClientRect().top >= scroller.getBoundingClientRect().bottom) return
      scroller.removeEventListener('scroll', look)
      mannersOf(post).noticed?.('comments')
    }
    scroller.addEventListener('scroll', look)
    return () => scroller.removeEventListener('scroll', look)
  }, [])
}

interface FormProps {
  post: ForumPost
  words: (typeof WORDS)['plain']
  target?: ReplyTarget
  dropTarget(): void
}

function CommentForm({ post, words, target, dropTarget }: FormProps) {
  const box = useRef<HTMLDivElement>(null)
  const focus = () => box.current?.querySelector('input')?.focus()
  // Not when she comes back to what she has begun: the keyboard would cover it.
  const answeredBefore = useRef(target?.comment)
  // On the first run the ref already holds the target, so nothing is focused and the list moves
  // only if it shrinks. A target chosen later takes the focus and is brought into sight at once.
  // Dropping it updates the ref too, so choosing the same comment again counts as new.
  useLayoutEffect(() => {
    const isNew = target?.comment !== answeredBefore.current
    answeredBefore.current = target?.comment
    const answered = document.querySelector('[data-answered] > div > footer')
    if (!answered) return
    if (isNew) focus()
    return keepInSight(answered, isNew)
  }, [target?.comment])

  // Each early return leaves the draft and the target untouched. After that the draft is emptied
  // even if the story takes the answer and no comment is written. `target` still holds the old
  // value after dropTarget, as it belongs to this render.
  function send() {
    const text = wordsIn(post.draft)
    if (!text) return askFor(words.field)
    if (text.length > LONGEST_COMMENT || failsToSend()) return
    post.draft = ''
    persist()
    dropTarget()
    if (!target || !mannersOf(post).takesAnswer?.(target.comment)) addComment(post, text, target)
  }

  // Drops only the target. Her words stay and become a comment on the post itself.
  function cancel() {
    dropTarget()
    focus()
  }

  return (
    <div class="comment-form" ref={box}>
      <p class={target ? 'strip' : 'unseen'}>
        <span>{target ? `回复 ${writerOf(target.comment)}` : '发表评论'}</span>
        {target && (
          <button type="button" onClick={cancel}>
            取消回复
          </button>
        )}
      </p>
      <Form class="write" onSubmit={send}>
        <Field
          label={words.field}
          placeholder={words.placeholder}
          maxLength={LONGEST_COMMENT}
          value={post.draft ?? ''}
          onInput={(draft) => keepDraft(post, { draft })}
        />
        <Button type="submit" data-decides>
          {words.send}
        </Button>
      </Form>
    </div>
  )
}

/**
 * An answer is added at the end of its thread, not beneath the comment it answers, and `replyTo`
 * tells whom it is for. That is 'me' only if she wrote the other one under her own name; under a
 * nickname, the nickname stands. The thread is unfolded so that the new comment can be shown.
 */
export function addComment(post: ForumPost, text: string, target?: ReplyTarget) {
  const comment: Comment = { id: freshId('comment'), ...signedByHer(), text }
  const under = target?.thread ?? post
  if (target) {
    comment.replyTo = target.comment.author === 'me' && !target.comment.avatarId ? 'me' : target.comment.name
    unfold(keyOf(post, target.thread))
  }
  under.replies = [...(under.replies ?? []), comment]
  show({ key: `comment-${comment.id}`, offset: ROOM_ABOVE_PX })
  mannersOf(post).noticed?.('comment')
  persist()
}
