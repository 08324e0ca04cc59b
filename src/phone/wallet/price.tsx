/** Amounts as they are shown: the figure bold, its unit small. */
import type { ComponentChildren } from 'preact'
import { money } from '../money'
import { account } from './account'
import './price.css'

export const Figure = ({ unit, children }: { unit?: string; children: ComponentChildren }) => (
  <b class="price">
    {children}
    {unit && <i> {unit}</i>}
  </b>
)

export function Price({ of }: { of: number }) {
  const { sign, unit } = account()
  return sign ? <Figure>{`${sign} ${money(of)}`}</Figure> : <Figure unit={unit}>{money(of)}</Figure>
}
