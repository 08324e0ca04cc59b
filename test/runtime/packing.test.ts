/*
 * Checks that packed texts read back exactly, that unchanged pieces are used again and that
 * damaged forms are refused. `formOf` and `streamOf` turn a zlib stream into the stored form and
 * back, so that Node's zlib can read what `pack` writes and write what `unpack` reads. The texts
 * inside the streams are UTF-16, two bytes to a unit.
 */
import { deflateSync, inflateSync } from 'node:zlib'
import { expect, test } from 'vitest'
import type { Piece } from '../../src/runtime/deflate'
import { assemble, pack, unpack } from '../../src/runtime/packing'

const MARKER = '\u0001QVZ1:'

const chat = (length: number) =>
  JSON.stringify(Array.from({ length }, (_, i) => ({ id: `row-${i}`, text: `第${i * i}句` })))

// The stored form once more, bit by bit and with another zlib, so that the game is not only compared with itself.
function formOf(stream: Uint8Array): string {
  const bits = Array.from(stream, (byte) => byte.toString(2).padStart(8, '0')).join('')
  // A character carries 15 bits, and 32 is added to keep clear of the control characters. A lone
  // byte 255 is padded to 111111110000000, which is 32640, and becomes code 32672. The highest
  // code is 32799, below the surrogates.
  const body = bits.replace(/.{1,15}/g, (group) => String.fromCharCode(Number.parseInt(group.padEnd(15, '0'), 2) + 32))
  return `${MARKER}${stream.length.toString(36)}:${body}`
}

function streamOf(form: string): Uint8Array {
  // The `s` flag matters, since the body may hold U+2028, which a dot doesn't match otherwise.
  const [, length = '', body = ''] = /^(\w+):(.*)$/s.exec(form.slice(MARKER.length)) ?? []
  const bits = Array.from(body, (character) => (character.charCodeAt(0) - 32).toString(2).padStart(15, '0')).join('')
  const bytes = (bits.match(/.{8}/g) ?? []).map((byte) => Number.parseInt(byte, 2))
  // Padding can look like one more byte: 2 bytes fill 16 bits, take two characters of 15 and read
  // back as 3 bytes. The stored length cuts that off.
  return Uint8Array.from(bytes.slice(0, Number.parseInt(length, 36)))
}

// Packing begins at 512 characters. A shorter text is packed only when it starts with the marker,
// as it would otherwise be taken for a packed form.
test.each([
  ['nothing', '', 'plain'],
  ['511 characters', '晴'.repeat(511), 'plain'],
  ['512 characters', '晴'.repeat(512), 'packed'],
  ['a short text that looks packed', `${MARKER}1:x`, 'packed'],
  ['halves of emoji', '😀\ud83d'.repeat(20_000), 'packed'],
  ['a long chat', chat(3000), 'packed'],
])('%s reads back as it was written', (_, text, kind) => {
  const { form } = pack(text)
  expect(form === text ? 'plain' : 'packed').toBe(kind)
  expect(unpack(form).text).toBe(text)
})

test('reads the streams of any zlib', () => {
  const text = chat(3000)
  expect(unpack(formOf(deflateSync(Buffer.from(text, 'utf16le'), { level: 1 }))).text).toBe(text)
})

test('a text that has grown at its end keeps its pieces, also after a restart, and is still one ordinary stream', () => {
  const before = unpack(pack(chat(5000)).form)
  const after = pack(`${before.text}新消息`, before)
  // Blocks are compared by identity, so a block that was compressed again counts as fresh even if
  // its bytes are equal.
  const fresh = after.pieces.filter(({ blocks }) => !before.pieces.some((piece) => piece.blocks === blocks))
  expect(after.pieces.length).toBeGreaterThan(9)
  expect(fresh).toHaveLength(1)
  expect(inflateSync(streamOf(after.form)).toString('utf16le')).toBe(after.text)
})

test('the parts of an assembled text keep their pieces, also after a restart and in another order', () => {
  const [first, second, long] = [chat(20), chat(21), chat(500)]
  const before = unpack(pack(assemble([first, '', second, long])).form)
  const after = pack(assemble([second, '新', first, long, first]), before)
  expect(unpack(after.form).text).toBe(`${second}新${first}${long}${first}`)
  const isNew = ({ blocks }: Piece) => !before.pieces.some((piece) => piece.blocks === blocks)
  expect(after.pieces.filter(isNew).map(({ text }) => text)).toEqual(['新'])
})

const sound = pack(chat(1000)).form

// The three bytes of 'odd' are one and a half UTF-16 units. Where the message is undefined,
// `toThrow` accepts any error.
test.each([
  ['a character too many', `${sound}x`, 'Invalid compressed save'],
  ['a character too few', sound.slice(0, -1), 'Invalid compressed save'],
  ['a character out of range', `${sound.slice(0, -1)}\n`, 'Invalid compressed save'],
  ['a length of zero', `${MARKER}0:`, 'Invalid compressed save'],
  ['half a character', formOf(deflateSync('odd')), 'Invalid save text'],
  ['a stream that breaks off', formOf(streamOf(sound).slice(0, -900)), undefined],
])('refuses a form with %s', (_, form, message) => {
  expect(() => unpack(form)).toThrow(message)
})

test('a flipped bit never passes for another save', () => {
  const stream = streamOf(sound)
  // As 97 is one more than a multiple of 8, each step also moves on to the next bit of a byte.
  for (let at = 0; at < stream.length; at += 97) {
    const damaged = formOf(stream.with(at, (stream[at] ?? 0) ^ (1 << (at % 8))))
    // Starts as the right text, so a refusal passes too; only a different text that was read
    // without complaint fails.
    let text = chat(1000)
    try {
      text = unpack(damaged).text
    } catch {}
    expect(text, `byte ${at}`).toBe(chat(1000))
  }
})
