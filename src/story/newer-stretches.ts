/**
 * A game may have been saved before a stretch of its story was written. If it is past that place, the stretch counts as
 * over, or it would bring its day back.
 */
import { type Fields, fieldsOf } from '../runtime/json'
import { contain } from '../runtime/trouble'
import { recordOf, type Segment, segments, whereToBegin } from './segment'

export function passOverNewerStretches() {
  for (const one of [...segments].reverse()) {
    const owner = whereToBegin(one)
    const record = owner && segments.slice(0, segments.indexOf(one)).some(hasMovedOn) && asOver(one)
    if (record) owner[one.shelf.key] = record
  }
}

const hasMovedOn = (one: Segment) =>
  one.starts && recordOf(one) !== undefined && JSON.stringify(recordOf(one)) !== JSON.stringify(one.defaults)

/** The record with which a stretch is over, if that can be told from the record alone. */
export function asOver({ shelf, defaults, over }: Segment): Fields | undefined {
  const isOver = (record: Fields) => contain(shelf.key, () => (over ? over(record) : record.phase === 'done'))
  return [{ phase: 'done' }, { done: true }].map((end) => ({ ...fieldsOf(defaults), ...end })).find(isOver)
}
