/** The two kinds of button: one with words, and one that is only a glyph or a face. */
import type { ButtonHTMLAttributes, ComponentChildren } from 'preact'
import { playInteractionSound } from '../sounds'
import { classes } from './classes'
import type { Glyph } from './glyphs'
import { useReadingTime } from './hooks'
import { Icon } from './icon'
import './button.css'

interface ButtonProps extends Omit<ButtonHTMLAttributes, 'onClick' | 'class'> {
  /** The second choice. A page has one lit button at most. */
  quiet?: boolean
  /** It clicks like glass, as whatever sends off a form does. */
  confirms?: boolean
  onClick?(): void
}

export function Button({ type = 'button', quiet, confirms = type === 'submit', onClick, ...rest }: ButtonProps) {
  function tap() {
    if (confirms) playInteractionSound('button')
    onClick?.()
  }
  return <button type={type} class={classes('button', quiet && 'quiet')} onClick={tap} {...rest} />
}

const SEEN_AFTER_MS = 1000

/** The way on from a page that she would miss. A finger that taps on waits until she has had it before her eyes. */
export function NextPage({ page, ...props }: ButtonProps & { page?: string }) {
  const isRead = useReadingTime(SEEN_AFTER_MS, page)
  return <Button data-decides={!isRead || undefined} {...props} />
}

interface TouchProps {
  label: string
  icon?: Glyph
  children?: ComponentChildren
  disabled?: boolean
  /** It does so on every page, and a quick finger may find it there. */
  leadsBack?: true
  onClick?(): void
}

export const Touch = ({ label, icon, children, disabled, leadsBack, onClick }: TouchProps) => (
  <button
    type="button"
    class="touch"
    aria-label={label}
    disabled={disabled}
    data-familiar={leadsBack}
    onClick={() => onClick?.()}
  >
    {icon && <Icon name={icon} />}
    {children}
  </button>
)
