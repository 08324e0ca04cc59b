/** Rows that hold a setting: a switch and a slider. */
import type { Ref } from 'preact'
import type { Glyph } from '../pieces/glyphs'
import { Icon } from '../pieces/icon'
import '../pieces/slider.css'
import './controls.css'

interface SwitchProps {
  icon: Glyph
  label: string
  on: boolean
  onChange(on: boolean): void
}

/**
 * Shows what it is given and keeps nothing: onChange receives the wanted position, and the caller
 * has to store it and draw again.
 */
export const Switch = ({ icon, label, on, onChange }: SwitchProps) => (
  <label class="row">
    <Icon name={icon} />
    {label}
    <input
      class="switch"
      type="checkbox"
      role="switch"
      checked={on}
      aria-checked={on}
      onChange={(event) => onChange(event.currentTarget.checked)}
    />
  </label>
)

interface SliderProps {
  icon: Glyph
  label: string
  /** For a screen reader, when the label alone says too little. */
  name?: string
  range: { min: number; max: number; step: number }
  value: number
  /** The value with its unit. */
  reading: string
  /**
   * Called with a number at every move of the handle, not just when it is let go, so it should be
   * cheap.
   */
  onMove(value: number): void
  input?: Ref<HTMLInputElement>
}

/**
 * The reading is given to the input as its spoken value. An output element would announce each
 * change by itself, so that is turned off to keep it from being said twice.
 */
export const Slider = ({ icon, label, name = label, range, value, reading, onMove, input }: SliderProps) => (
  <label class="row sliding">
    <Icon name={icon} />
    <span>{label}</span>
    <input
      ref={input}
      class="slider"
      type="range"
      aria-label={name}
      aria-valuetext={reading}
      {...range}
      value={value}
      onInput={(event) => onMove(Number(event.currentTarget.value))}
    />
    <output aria-live="off">{reading}</output>
  </label>
)
