/** One line to type in, and the form around it. */
import type { ComponentChildren } from 'preact'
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
  /** The browser asks her for it before the form is sent. */
  required?: boolean
  /** In a sheet: it has the focus from the start. */
  first?: boolean
  /** It takes no words of any language, so the keyboard corrects nothing. */
  verbatim?: boolean
}

export const Field = ({
  label,
  value,
  onInput,
  icon,
  placeholder,
  maxLength,
  required,
  first,
  verbatim,
}: FieldProps) => (
  <label class="field">
    {icon && <Icon name={icon} />}
    <input
      aria-label={label}
      value={value}
      placeholder={placeholder}
      maxLength={maxLength}
      required={required}
      autocomplete="off"
      autocapitalize={verbatim ? 'off' : undefined}
      spellcheck={verbatim ? false : undefined}
      data-first-focus={first || undefined}
      onInput={(event) => onInput(event.currentTarget.value)}
    />
  </label>
)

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
