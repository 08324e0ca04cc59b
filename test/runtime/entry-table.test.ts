/*
 * Adds one and the same object to a table after each kind of change and reads it back, so that an
 * entry remembered for the object can't pass once its fields, or those of a nested record, differ.
 */
import { expect, test } from 'vitest'
import { addValue, emptyTable, readValue } from '../../src/runtime/entry-table'
import type { Fields } from '../../src/runtime/json'

test('the archive notices every change of a record that it has seen before', () => {
  const table = emptyTable()
  const line: Fields = { id: 'a', text: '好' }
  const changes = [
    () => {},
    () => Object.assign(line, { text: '不好' }),
    () => Object.assign(line, { status: 'read' }),
    () => delete line.status,
    () => Object.assign(line, { card: { title: 'a' } }),
    () => Object.assign(line.card as Fields, { title: 'b' }),
  ]
  for (const change of changes) {
    change()
    expect(readValue(table, addValue(table, [line]))).toEqual([line])
  }
})
