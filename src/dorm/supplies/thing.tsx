/** The small picture of a thing, at the head of its row. */
import { Drawing } from '../../phone/pieces/icon'
import { drawingOf, SUPPLIES } from './catalogue'
import './thing.css'

export const Thing = ({ name }: { name: string }) => (
  <span class={`thing ${SUPPLIES.find((product) => product.name === name)?.tone ?? 'sand'}`}>
    <Drawing of={drawingOf({ name })} />
  </span>
)
