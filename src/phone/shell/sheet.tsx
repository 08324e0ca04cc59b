/** The frame of the open sheet. It keeps the focus until it closes. */
import { useRef } from 'preact/hooks'
import { Touch } from '../pieces/button'
import { classes } from '../pieces/classes'
import { useFocusWithin } from '../pieces/hooks'
import { dismissSheet, type Sheet } from '../sheets'
import './sheet.css'

export function SheetLayer({ sheet }: { sheet: Sheet }) {
  const dialog = useRef<HTMLElement>(null)
  useFocusWithin(dialog, sheet)
  return (
    <div id="overlay" class={classes('overlay', sheet.class)}>
      {!sheet.insists && !sheet.ignoresBackKey && <div class="backdrop" aria-hidden="true" onClick={dismissSheet} />}
      <section key={sheet.title} ref={dialog} class="sheet" role="dialog" aria-modal="true" aria-label={sheet.title}>
        {!sheet.headless && (
          <header>
            <h2>{sheet.title}</h2>
            {!sheet.insists && <Touch label={sheet.closeLabel ?? '关闭'} icon="close" onClick={dismissSheet} />}
          </header>
        )}
        {sheet.body()}
      </section>
    </div>
  )
}
