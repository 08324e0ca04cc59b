/** What the shop sells and what it remembers. Amounts are whole hundredths. */
import type { Glyph } from '../pieces/glyphs'
import type { Tone } from '../pieces/tile'

export interface ProductRecord {
  id: string
  name: string
  detail: string
  price: number
  category: string
  icon: Glyph
  tone: Tone
  label: string
}

export interface CartLine extends ProductRecord {
  quantity: number
}

export interface OrderRecord {
  id: string
  /** The story's date and time, joined by a blank. */
  time: string
  total: number
  lines: CartLine[]
}
