/** One line to type in, and the form around it. */
import type { ComponentChildren } from 'preact'
import { toast } from '../toast'
import type { Glyph } from './glyphs'
import { Icon } from './icon'
import './field.css'

interface FieldProps {
  label: string
  value: string
  onInput(value: string): void
  icon?: Glyph
  placeholder?: string
  maxLength?: number
  /** In a sheet: it has the focus from the start. */
  first?: boolean
  /** It takes no words of any language, so the keyboard corrects nothing. */
  verbatim?: boolean
}

export const Field = ({ label, value, onInput, icon, placeholder, maxLength, first, verbatim }: FieldProps) => (
  <label class="field">
    {icon && <Icon name={icon} />}
    <input
      aria-label={label}
      value={value}
      placeholder={placeholder}
      maxLength={maxLength}
      autocomplete="off"
      autocapitalize={verbatim ? 'off' : undefined}
      spellcheck={verbatim ? false : undefined}
      data-first-focus={first || undefined}
      onInput={(event) => onInput(event.currentTarget.value)}
    />
  </label>
)

/** A form can't be sent without it. The browser would say so in a bubble of its own, and in its own language. */
export function askFor(label: string, words = `请输入${label}`) {
  document.querySelector<HTMLElement>(`[aria-label="${label}"]`)?.focus()
  toast(words)
}

interface FormProps {
  class?: string
  onSubmit(): void
  children: ComponentChildren
}

export function Form({ onSubmit, ...rest }: FormProps) {
  function submit(event: Event) {
    event.preventDefault()
    onSubmit()
  }
  return <form onSubmit={submit} {...rest} />
}
