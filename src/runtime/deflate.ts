/**
 * A text as one ordinary zlib stream, made of pieces that are compressed independently of each other.
 * From one save to the next nearly all pieces stay the same, and only the others are compressed again.
 */
import {
  Deflate,
  inflate,
  Z_FINISH,
  Z_FULL_FLUSH,
  Z_STREAM_END,
  ZStream,
  zlibInflate,
  zlibInflateInit2,
  zlibInflateReset,
} from 'pako'
import { sum } from './numbers'
import type { Stretches } from './stretches'

export interface Piece {
  text: string
  /** Deflate blocks ended by a full flush. */
  blocks: Uint8Array
  checksum: number
}

const ZLIB_HEADER = Uint8Array.of(0x78, 0x9c)
const FLUSH_MARK = Uint8Array.of(0, 0, 0xff, 0xff)
const LAST_BLOCK = Uint8Array.of(3, 0)
/** The usual settings clear far more memory for each piece and search much longer, to save a little room. */
const QUICK = { level: 3, memLevel: 5, chunkSize: 8192 }
const RAW_DEFLATE = -15
const ADLER_BASE = 65521

/** Long pieces pack better, and the browser's store takes its time by the character. */
export const LONGEST_PIECE = 16_000

/** Only pieces whose text is new are compressed. The stream comes as the runs of bytes that it consists of. */
export function deflateText(parts: readonly string[], earlier: readonly Piece[]) {
  const known = new Map(earlier.map((piece) => [piece.text, piece]))
  const pieces = parts.flatMap(cut).map((text) => known.get(text) ?? compress(text))
  return { stream: [ZLIB_HEADER, ...pieces.map((piece) => piece.blocks), endOf(pieces)], pieces }
}

function cut(part: string): string[] {
  const count = Math.ceil(part.length / LONGEST_PIECE)
  return Array.from({ length: count }, (_, at) => part.slice(at * LONGEST_PIECE, (at + 1) * LONGEST_PIECE))
}

/** Reads any zlib stream, and fails on a damaged one. One of our own also yields its pieces for the next save. */
export function* inflateText(stream: Uint8Array): Stretches<{ text: string; pieces: Piece[] }> {
  const pieces = yield* recoverPieces(stream)
  // Laid out in memory only if somebody looks into it, which takes a slow phone a moment.
  if (pieces) return { text: pieces.reduce((text, piece) => text + piece.text, ''), pieces }
  return { text: fromBytes(inflate(stream)), pieces: [] }
}

/** One serves all pieces: after a full flush it remembers nothing. */
let deflater: Deflate | undefined

function compress(text: string): Piece {
  const bytes = toBytes(text)
  deflater ??= new Deflate({ ...QUICK, raw: true })
  deflater.push(bytes, Z_FULL_FLUSH)
  return { text, blocks: concat(deflater.chunks.splice(0)), checksum: adler32(bytes) }
}

function endOf(pieces: readonly Piece[]): Uint8Array {
  const check = pieces.reduce((before, piece) => extendAdler32(before, piece.checksum, piece.text.length * 2), 1)
  return Uint8Array.of(...LAST_BLOCK, check >>> 24, check >>> 16, check >>> 8, check)
}

/** The pieces of a stream, if joining them gives that very stream again, checksum and all. */
function* recoverPieces(stream: Uint8Array): Stretches<Piece[] | undefined> {
  const pieces: Piece[] = []
  const zlib = new ZStream()
  zlib.output = new Uint8Array(LONGEST_PIECE * 2)
  zlibInflateInit2(zlib, RAW_DEFLATE)
  let start = ZLIB_HEADER.length
  for (let end = stream.indexOf(0xff) + 1; end > 0; end = stream.indexOf(0xff, end) + 1) {
    if (!holdsAt(stream, end - FLUSH_MARK.length, FLUSH_MARK)) continue
    const piece = expand(zlib, stream.slice(start, end))
    if (!piece) return undefined
    pieces.push(piece)
    start = end
    yield
  }
  const end = endOf(pieces)
  const isWhole = holdsAt(stream, 0, ZLIB_HEADER) && holdsAt(stream, start, end) && start + end.length === stream.length
  return isWhole ? pieces : undefined
}

function expand(zlib: ZStream, blocks: Uint8Array): Piece | undefined {
  const input = concat([blocks, LAST_BLOCK])
  Object.assign(zlib, { input, next_in: 0, avail_in: input.length, next_out: 0, avail_out: zlib.output.length })
  zlibInflateReset(zlib)
  const whole = zlibInflate(zlib, Z_FINISH) === Z_STREAM_END && zlib.avail_in === 0
  if (!whole || zlib.total_out % 2) return undefined
  const bytes = zlib.output.subarray(0, zlib.total_out)
  return { text: fromBytes(bytes), blocks, checksum: adler32(bytes) }
}

function adler32(bytes: Uint8Array): number {
  let low = 1
  let high = 0
  for (let i = 0; i < bytes.length; i++) {
    low += bytes[i] ?? 0
    if (low >= ADLER_BASE) low -= ADLER_BASE
    high += low
    if (high >= ADLER_BASE) high -= ADLER_BASE
  }
  return high * 0x10000 + low
}

/** The checksum of two runs of bytes, from the checksums of each and the length of the second. */
function extendAdler32(first: number, second: number, length: number): number {
  const carried = (first & 0xffff) + ADLER_BASE - 1
  const low = carried + (second & 0xffff)
  const high = (first >>> 16) + (second >>> 16) + length * carried
  return (high % ADLER_BASE) * 0x10000 + (low % ADLER_BASE)
}

/** UTF-16 code units, low byte first, which is the byte order of every device that has a web view. */
export function toBytes(text: string): Uint8Array {
  const units = new Uint16Array(text.length)
  for (let i = 0; i < text.length; i++) units[i] = text.charCodeAt(i)
  return new Uint8Array(units.buffer)
}

function fromBytes(bytes: Uint8Array): string {
  if (bytes.length % 2) throw new Error('Invalid save text')
  return fromCodeUnits(new Uint16Array(bytes.buffer, bytes.byteOffset, bytes.length / 2))
}

export function fromCodeUnits(units: Uint16Array): string {
  try {
    return new TextDecoder('utf-16le', { fatal: true, ignoreBOM: true }).decode(units)
  } catch {
    // The decoder refuses half an emoji, which a cut or a shortened text can leave.
    return Array.from(units, (unit) => String.fromCharCode(unit)).join('')
  }
}

export const lengthOf = (parts: readonly Uint8Array[]) => sum(parts.map((part) => part.length))

function concat(parts: readonly Uint8Array[]): Uint8Array {
  const whole = new Uint8Array(lengthOf(parts))
  let at = 0
  for (const part of parts) {
    whole.set(part, at)
    at += part.length
  }
  return whole
}

function holdsAt(stream: Uint8Array, at: number, part: Uint8Array): boolean {
  for (let i = 0; i < part.length; i++) if (stream[at + i] !== part[i]) return false
  return true
}
