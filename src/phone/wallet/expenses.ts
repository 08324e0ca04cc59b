/** What she has paid for: her orders in 物资中心, and on some phones also what she bought elsewhere. */
import type { Device } from '../device'
import { device, phone } from '../session'
import type { CartLine } from '../shop/records'

export interface Expense {
  id: string
  /** When it was not 物资中心. */
  seller?: string
  /** The story's date and time, joined by a blank. */
  time: string
  total: number
  lines: Pick<CartLine, 'id' | 'name' | 'price' | 'quantity'>[]
  delivery?: string
}

const elsewhere = new Map<Device, () => Expense[]>()

export function addExpenses(made: () => Expense[], on: Device) {
  elsewhere.set(on, made)
}

/** The latest first. */
export const expenses = (): Expense[] =>
  [...phone.orders, ...(elsewhere.get(device)?.() ?? [])]
    .filter(({ total }) => total > 0)
    .sort((a, b) => b.time.localeCompare(a.time))
