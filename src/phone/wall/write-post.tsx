/** The sheet in which she writes a post of her own. */
import { useState } from 'preact/hooks'
import { Button } from '../pieces/button'
import { askFor, Field, Form } from '../pieces/field'
import { Picks } from '../pieces/picks'
import { keepDraft, persist, phone } from '../session'
import { closeSheet, openSheet } from '../sheets'
import { toast } from '../toast'
import { wordsIn } from '../typed'
import { failsToSend } from './connection'
import { customs, freshId } from './customs'
import { type PostDraft, signedByHer } from './records'

const CATEGORIES = ['校园日常', '互助问答', '失物招领'] as const

/**
 * When sending fails, nothing opens. Otherwise the sheet is handed to beforePosting as a callback,
 * and appears only when that calls it.
 */
export function writePost(published: (id: string) => void) {
  if (failsToSend()) return
  customs().beforePosting(() => openSheet({ title: '发布帖子', body: () => <NewPost published={published} /> }))
}

function NewPost({ published }: { published(id: string): void }) {
  // A draft left on the phone is taken up again; without one she starts in the first category with
  // both fields empty.
  const [draft, setDraft] = useState<PostDraft>(
    phone.forumPostDraft ?? { category: CATEGORIES[0], title: '', body: '' },
  )
  const { category, title, body } = draft

  // Each change goes both into the component's state, which redraws the form, and onto the phone,
  // from which the next NewPost starts. The text is kept just as typed; wordsIn is applied only on
  // sending.
  function change(fields: Partial<PostDraft>) {
    const changed = { ...draft, ...fields }
    setDraft(changed)
    keepDraft(phone, { forumPostDraft: changed })
  }

  function send() {
    // The title is asked for first, so with both fields empty she hears only of the title. Nothing
    // is stored until both have words.
    const words = { title: wordsIn(title), body: wordsIn(body) }
    if (!words.title) return askFor('帖子标题')
    if (!words.body) return askFor('帖子正文')
    const id = freshId('post')
    // Put at the front, so the list runs from her newest post to her oldest.
    phone.forumPosts.unshift({ id, ...signedByHer(), category, ...words })
    // The draft goes before persist, or the save would hold both the post and the draft of it.
    delete phone.forumPostDraft
    persist()
    closeSheet()
    // By now the post is stored and saved. From the wall this is showHerPost, which uses the id as
    // the key of the card to scroll to.
    published(id)
    toast('已发布')
  }

  return (
    <Form class="new-post" onSubmit={send}>
      <Picks
        things={CATEGORIES}
        across={3}
        isPicked={(name) => name === category}
        onPick={(category) => change({ category })}
      >
        {(name) => name}
      </Picks>
      <Field
        label="帖子标题"
        placeholder="标题，说说你想聊的事"
        maxLength={60}
        value={title}
        onInput={(title) => change({ title })}
        first
      />
      <textarea
        aria-label="帖子正文"
        placeholder="写下正文…"
        rows={5}
        maxLength={2000}
        value={body}
        onInput={(event) => change({ body: event.currentTarget.value })}
      />
      <Button type="submit" data-decides>
        发布
      </Button>
    </Form>
  )
}
