/** The words of a scene, typed out page by page. A screen reader hears each page at once and whole. */
import type { ComponentChildren } from 'preact'
import { useLayoutEffect, useState } from 'preact/hooks'
import type { Speaker } from '../../cast/people'
import { nameOf, withPlayerName } from '../../phone/owner'
import { Avatar } from '../../phone/pieces/avatar'
import { useFocus } from '../../phone/pieces/hooks'
import { type InteractionSound, playInteractionSound } from '../../phone/sounds'
import { after } from '../../runtime/clock'
import type { Page } from './steps'

export const CHARACTER_MS = 32

interface Props {
  page: Page
  /** Names the row, and counts the page within it. */
  place: string
  number: number
  sfx?: InteractionSound
  onRead(): void
}

export function Dialogue({ page, place, number, sfx, onRead }: Props) {
  const text = wordsOf(page)
  const characters = [...text]
  const id = `${place} ${number}`
  const [typed, setTyped] = useState({ id, count: 0 })
  const count = typed.id === id ? typed.count : 0
  const complete = count >= characters.length

  const button = useFocus<HTMLButtonElement>()

  useLayoutEffect(() => {
    if (!complete) return after(CHARACTER_MS, () => setTyped({ id, count: count + 1 }))
  }, [id, count, complete])

  useLayoutEffect(() => {
    if (number > 0) return
    if (page.speaker && page.speaker !== 'me' && !page.silentBlip) playInteractionSound('dialogue')
    if (sfx) playInteractionSound(sfx)
  }, [id])

  function tap() {
    // She may have clicked on the words, and go on by keys.
    button.current?.focus({ preventScroll: true })
    if (complete) onRead()
    else setTyped({ id, count: characters.length })
  }
  return (
    <>
      <p class="unseen" aria-live="polite">
        {page.speaker ? `${nameOf(page.speaker)}：${text}` : text}
      </p>
      <button type="button" class="reading" aria-label="继续对话" data-familiar ref={button} onClick={tap} />
      <div aria-hidden="true" data-familiar onClick={tap}>
        <Box speaker={page.speaker} hint={complete ? '点击继续' : '点击显示完整句子'}>
          {characters.slice(0, count).join('')}
          <span class="untyped">{characters.slice(count).join('')}</span>
        </Box>
      </div>
    </>
  )
}

/** The last words, while she thinks about her answer. */
export const Said = ({ page }: { page: Page }) => <Box speaker={page.speaker}>{wordsOf(page)}</Box>

const wordsOf = ({ text, literal }: Page) => (literal ? text : withPlayerName(text))

const Box = ({ speaker, hint, children }: { speaker?: Speaker; hint?: string; children: ComponentChildren }) => (
  <div class="dialogue">
    {speaker && (
      <header>
        <Avatar id={speaker} />
        {nameOf(speaker)}
      </header>
    )}
    <p class="words">{children}</p>
    <p class="hint">{hint}</p>
  </div>
)
