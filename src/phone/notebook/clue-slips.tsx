/** Clues as she sees them: slips taped into the notebook, and the line that tells of a new one. */
import type { ComponentChildren } from 'preact'
import { useLayoutEffect } from 'preact/hooks'
import { after } from '../../runtime/clock'
import { Icon } from '../pieces/icon'
import { redraw } from '../session'
import { playNotificationSound } from '../sounds'
import { type NotebookClue, notebookCollectedClues, unannounced } from './clues'
import './clue-slips.css'

const NOTICE_MS = 2000

/** For a clue that is more than its text, by its id. */
export const clueRenderers = new Map<string, (clue: NotebookClue) => ComponentChildren>()

export const ClueSlips = () => (
  <>
    {notebookCollectedClues()
      .reverse()
      .map((clue) => (
        <article key={clue.id} class="paper clue">
          <time>{`${clue.date ?? ''} ${clue.time ?? ''}`}</time>
          <h3>【{clue.title}】</h3>
          <p>{clueRenderers.get(clue.id)?.(clue) ?? clue.text}</p>
        </article>
      ))}
  </>
)

export function ClueNotice() {
  const [clue] = unannounced()
  return (
    <div class="beneath" aria-live="polite">
      {clue && <Collected key={clue.id} title={clue.title} />}
    </div>
  )
}

function Collected({ title }: { title: string }) {
  useLayoutEffect(() => {
    const queue = unannounced()
    playNotificationSound('system')
    return after(NOTICE_MS, () => {
      queue.shift()
      redraw()
    })
  }, [])
  return (
    <p class="collected">
      <Icon name="note" />
      备忘录已收录「{title}」
    </p>
  )
}
