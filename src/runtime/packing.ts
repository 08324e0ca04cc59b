/**
 * The stored form of a long text: a marker, the length of its zlib stream in base 36, a colon, and the stream at
 * fifteen bits to a character. Anything that doesn't begin with the marker is the text itself.
 */
import { deflateText, fromCodeUnits, inflateText, lengthOf, type Piece } from './deflate'
import { atOnce, type Stretches } from './stretches'

/**
 * A long text with the parts that it was put together from. Its parts are recognised from one save to the next
 * without being read, and the engine never has to lay the whole text out in memory. On a slow phone that spares each
 * save of a late game 5 to 8 ms.
 */
export interface Assembled {
  text: string
  parts?: readonly string[]
}

export const assemble = (parts: readonly string[]): Assembled => ({
  parts,
  text: parts.reduce((text, part) => text + part, ''),
})

export const asAssembled = (value: string | Assembled): Assembled =>
  typeof value === 'string' ? { text: value } : value

export interface Packed extends Assembled {
  /** What stands in the store. */
  form: string
  pieces: readonly Piece[]
}

const MARKER = '\u0001QVZ1:'
const SHORTEST_PACKED = 512
const BITS = 15
const FIRST_CHARACTER = 32

export const isPacked = (form: string): boolean => form.startsWith(MARKER)

/** Given an earlier version of the text, only what has changed since is compressed. */
export function pack(value: string | Assembled, earlier?: Packed): Packed {
  const { text, parts } = asAssembled(value)
  // A text that looks packed must be packed, or it would not read back as itself.
  if (text.length < SHORTEST_PACKED && !isPacked(text)) return { text, form: text, pieces: [] }
  const { stream, pieces } = deflateText(parts ?? [text], earlier?.pieces ?? [])
  const form = toCharacters(stream, `${MARKER}${lengthOf(stream).toString(36)}:`)
  return { text, parts, form: form.length < text.length || isPacked(text) ? form : text, pieces }
}

export const unpack = (form: string): Packed => atOnce(unpackInStretches(form))

export function* unpackInStretches(form: string): Stretches<Packed> {
  if (!isPacked(form)) return { text: form, form, pieces: [] }
  const [head = '', digits = ''] = /^([0-9a-z]+):/.exec(form.slice(MARKER.length)) ?? []
  const byteCount = Number.parseInt(digits, 36)
  const body = form.slice(MARKER.length + head.length)
  if (!(byteCount >= 1) || body.length !== characterCount(byteCount)) throw invalid()
  return { form, ...(yield* inflateText(fromCharacters(body, byteCount))) }
}

const invalid = () => new Error('Invalid compressed save')

const characterCount = (byteCount: number) => Math.ceil((byteCount * 8) / BITS)

/** It serves every save: fresh memory of that size takes longer to get than to fill. */
let units = new Uint16Array(0)

/** The head is written with the rest, since the engine would copy a long text to put something before it. */
export function toCharacters(stream: readonly Uint8Array[], head = ''): string {
  const count = head.length + characterCount(lengthOf(stream))
  if (units.length < count) units = new Uint16Array(count * 2)
  let bits = 0
  let held = 0
  let written = 0
  for (; written < head.length; written++) units[written] = head.charCodeAt(written)
  for (const bytes of stream) {
    for (let i = 0; i < bytes.length; i++) {
      bits = ((bits & 0x7fff) << 8) | (bytes[i] ?? 0)
      held += 8
      if (held < BITS) continue
      held -= BITS
      units[written++] = ((bits >> held) & 0x7fff) + FIRST_CHARACTER
    }
  }
  if (held > 0) units[written] = ((bits << (BITS - held)) & 0x7fff) + FIRST_CHARACTER
  return fromCodeUnits(units.subarray(0, count))
}

function fromCharacters(body: string, byteCount: number): Uint8Array {
  const bytes = new Uint8Array(byteCount)
  let bits = 0
  let held = 0
  let written = 0
  for (let i = 0; i < body.length; i++) {
    const group = body.charCodeAt(i) - FIRST_CHARACTER
    if (group < 0 || group > 0x7fff) throw invalid()
    bits = (bits << BITS) | group
    for (held += BITS; held >= 8 && written < byteCount; held -= 8) bytes[written++] = bits >>> (held - 8)
  }
  return bytes
}
