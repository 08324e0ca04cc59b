/*
 * Compares the joined parts of a list with `JSON.stringify` after pushes, splices and a change in
 * place, down to the empty list.
 */
import { expect, test } from 'vitest'
import { partsOfFrozen } from '../../src/runtime/json'

test('the quick text of a chat follows every change of the list, and of a record that is not frozen', () => {
  const line = (text: string) => Object.freeze({ text })
  const chat: object[] = Array.from({ length: 99 }, (_, index) => line(`第${index}句`))
  // Not frozen, so its text can change while the object stays the same, and a remembered text
  // would be stale.
  const open = { text: '还能改' }
  const changes = [
    () => {},
    () => chat.push(line('"新的"')),
    () => chat.push(open),
    () => Object.assign(open, { text: '改了' }),
    () => chat.splice(7, 1, line('撤回')),
    () => chat.splice(60, 1),
    () => chat.splice(0, 25),
    () => chat.splice(0),
  ]
  for (const change of changes) {
    change()
    expect(partsOfFrozen(chat).join('')).toBe(JSON.stringify(chat))
  }
})
