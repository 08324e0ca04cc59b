/** A card of rows, the phone's way of showing a list. */
import type { ComponentChildren } from 'preact'
import type { Glyph } from './glyphs'
import { Icon } from './icon'
import './panel.css'

export const Panel = ({ children }: { children: ComponentChildren }) => <div class="panel">{children}</div>

interface RowProps {
  icon?: Glyph
  /** At the row's end. */
  value?: ComponentChildren
  /** Makes the row a button. */
  onClick?(): void
  /** The button's name, where its words alone would not read well aloud. */
  label?: string
  children: ComponentChildren
}

export function Row({ icon, value, onClick, label, children }: RowProps) {
  const content = (
    <>
      {icon && <Icon name={icon} />}
      {children}
      {value !== undefined && <span class="value">{value}</span>}
    </>
  )
  if (!onClick) return <div class="row">{content}</div>
  return (
    <button type="button" class="row" aria-label={label} onClick={() => onClick()}>
      {content}
    </button>
  )
}
