/** What the shop sells and what it remembers. Amounts are whole hundredths. */
import { sum } from '../../runtime/numbers'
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
  /** How the goods reach her, and how far they have come, in the shop's own words. */
  delivery: string
  status: string
  /** It was not fetched in time. */
  expired?: boolean
}

export const totalOf = (lines: CartLine[]) => sum(lines.map(({ price, quantity }) => price * quantity))

export const statusOf = ({ status, expired }: OrderRecord) => (expired ? '已过期' : status)
