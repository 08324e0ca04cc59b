/** The search by handle, at the foot of the address book. It is as she left it when she comes back. */
import { useLayoutEffect, useRef } from 'preact/hooks'
import { signal } from '../../runtime/signal'
import { browsing } from '../browsing'
import { open } from '../navigation'
import { Button } from '../pieces/button'
import { Field, Form } from '../pieces/field'
import { at } from '../routes'
import { persist, redraw } from '../session'
import { toast } from '../toast'
import { ContactCard } from './contact-card'
import { profileWithHandle } from './directory'

/** `typed` stands in the field, and `query` is what she last looked up; `wanted` is to come into sight with the next drawing. */
const search = browsing((): { typed: string; query?: string; wanted?: 'field' | 'result' } => ({ typed: '' }))

/** Tells the story whom she has found, each time that she finds somebody. The game is saved afterwards. */
export const handleFound = signal<string>()

export function searchByHandle() {
  search().wanted = 'field'
  open(at('message-contacts'))
}

export function HandleSearch() {
  const { typed, query } = search()
  const section = useRef<HTMLElement>(null)

  useLayoutEffect(() => {
    const { wanted } = search()
    search().wanted = undefined
    if (wanted) section.current?.scrollIntoView({ block: 'nearest' })
    const field = section.current?.querySelector('input')
    if (wanted === 'field') field?.focus()
    // The keyboard would cover the card that she has found.
    if (wanted === 'result' && profileWithHandle(query ?? '')) field?.blur()
  })

  function type(words: string) {
    search().typed = words
    redraw()
  }

  return (
    <section class="lookup" ref={section}>
      <small>找到你的朋友</small>
      <h2>通过讯息号查找</h2>
      <Form class="write" onSubmit={() => lookUp(typed)}>
        <Field
          label="搜索讯息号"
          placeholder="输入讯息号，查找朋友"
          icon="search"
          verbatim
          value={typed}
          onInput={type}
        />
        <Button type="submit" quiet>
          查找
        </Button>
      </Form>
      <div aria-live="polite">{query !== undefined && <Result query={query} />}</div>
    </section>
  )
}

function lookUp(typed: string) {
  search().query = typed.trim()
  search().wanted = 'result'
  const found = profileWithHandle(typed)
  if (found) handleFound.tell(found.key)
  persist()
}

function Result({ query }: { query: string }) {
  const found = profileWithHandle(query)
  if (!found) return <p class="footnote">未找到对应的讯息号</p>
  return (
    <>
      <ContactCard profile={found} />
      {found.privacy === 'closed' && (
        <Button onClick={() => toast('她关闭了讯息号加好友功能')}>添加{found.name}好友</Button>
      )}
    </>
  )
}
