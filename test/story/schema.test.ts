/*
 * Tests how SaveSchema.normalize turns whatever was stored into a whole save. The defaults and the
 * path of the nested phone are registered once, before the tests, and all of them rely on that.
 * Gaps are filled and wrong kinds replaced, but a root, contact or forum post that is no record is
 * refused with an error.
 */
import { expect, test } from 'vitest'
import { SaveSchema } from '../../src/story/schema'

const defaults = {
  system: { time: '20:00' },
  game: { wallet: 268.5, inventory: [{ id: '水' }] },
  contacts: [{ id: 'room', name: '408', members: ['linqing'] }],
  messages: { room: [{ id: 'hello' }] },
  forumPosts: [{ id: 'rules' }],
}
SaveSchema.define(defaults)
SaveSchema.nestedPhone('sleep.phone')

test('an empty record becomes a whole save that shares nothing with the defaults', () => {
  const save = SaveSchema.normalize<typeof defaults>({})
  expect(save).toMatchObject({ ...defaults, orders: [], cart: {} })
  expect(save).not.toHaveProperty('story')
  // A row deep inside has to be a copy, or playing one game would change the defaults for the
  // next.
  expect(save.messages.room[0]).not.toBe(defaults.messages.room[0])
})

// toMatchObject compares only what a row names. A wallet of 0 is a value and stays, while a time
// of null counts as missing and becomes 20:00. The contact `constructor` needs an empty list of
// its own, because a plain lookup would find what every object inherits under that name.
test.each([
  [
    'values that are there',
    { game: { wallet: 0 }, system: { time: null } },
    { game: { wallet: 0 }, system: defaults.system },
  ],
  ['wrong kinds', { game: { inventory: 'x', trust: ['x'] } }, { game: { inventory: [], trust: {} } }],
  ['lists stored as records', { messages: { room: { 0: { id: 'a' } } } }, { messages: { room: [{ id: 'a' }] } }],
  [
    'rows that are no records',
    { messages: { room: [null, { id: 'a' }] }, orders: [7, {}] },
    { messages: { room: [{ id: 'a' }] }, orders: [{ lines: [] }] },
  ],
  ['a contact without fields', { contacts: [{ id: 'room', members: 7 }] }, { contacts: defaults.contacts }],
  ['a stranger', { contacts: [{ id: 'constructor' }] }, { messages: { constructor: [] } }],
  [
    'threads',
    { forumPosts: [{ replies: { a: { replies: { b: {}, c: null } } } }] },
    { forumPosts: [{ replies: [{ replies: [{}] }] }] },
  ],
  ['a second phone', { story: { sleep: { phone: {} } } }, { story: { sleep: { phone: { orders: [] } } } }],
])('repairs around %s', (_, save, repaired) => {
  expect(SaveSchema.normalize(save)).toMatchObject(repaired)
})

test('makes no record of the story, since having one means that its part has begun', () => {
  // Not even the registered path `sleep.phone` may bring a `sleep` into being.
  expect(SaveSchema.normalize({ story: {} }).story).toEqual({})
})

test.each([
  [[], 'Invalid save root'],
  [{ contacts: [7] }, 'Invalid contact record'],
  [{ forumPosts: [null] }, 'Invalid forum record'],
])('refuses %j rather than drop data', (save, message) => {
  expect(() => SaveSchema.normalize(save)).toThrow(message)
})

test('"__proto__" is a key like any other', () => {
  // JSON.parse makes "__proto__" a key of the object itself, whereas an object literal would set
  // the prototype.
  const save = SaveSchema.normalize(JSON.parse('{"contacts":[{"id":"__proto__"}],"messages":{"__proto__":{"0":{}}}}'))
  expect(JSON.stringify(save.messages)).toBe('{"__proto__":[{}]}')
  expect(Object.getPrototypeOf(save.messages)).toBe(Object.prototype)
})
