/**
 * A text as one ordinary zlib stream, made of pieces that are compressed independently of each other.
 * From one save to the next nearly all pieces stay the same, and only the others are compressed again.
 */
import { Deflate, inflate, Z_FINISH, Z_FULL_FLUSH, Z_STREAM_END, ZStream, zlibInflate, zlibInflateInit2 } from 'pako'

export interface Piece {
  text: string
  /** Deflate blocks ended by a full flush. */
  blocks: Uint8Array
  checksum: number
}

const ZLIB_HEADER = Uint8Array.of(0x78, 0x9c)
const FLUSH_MARK = Uint8Array.of(0, 0, 0xff, 0xff)
const LAST_BLOCK = Uint8Array.of(3, 0)
const RAW_DEFLATE = -15
const ADLER_BASE = 65521

const RECORD_START = '{"id":'
const SHORTEST_PIECE = 6_000
const LONGEST_PIECE = 24_000

export function deflateText(text: string, earlier: readonly Piece[]): { stream: Uint8Array; pieces: Piece[] } {
  const known = new Map(earlier.map((piece) => [piece.text, piece]))
  // A kept piece takes the new slice as its text: the old slice would keep the whole old text in memory.
  const pieces = cut(text).map((slice) => ({ ...(known.get(slice) ?? compress(slice)), text: slice }))
  return { stream: joinPieces(pieces), pieces }
}

/** Reads any zlib stream, and fails on a damaged one. One of our own also yields its pieces for the next save. */
export function inflateText(stream: Uint8Array): { text: string; pieces: Piece[] } {
  const pieces = recoverPieces(stream)
  if (pieces) return { text: pieces.map((piece) => piece.text).join(''), pieces }
  return { text: fromBytes(inflate(stream)), pieces: [] }
}

/** Cuts before records chosen by their ids, so that a cut stays where it is when the text before it grows. */
function cut(text: string): string[] {
  const slices: string[] = []
  for (let start = 0; start < text.length; ) {
    const longest = text.slice(start, start + LONGEST_PIECE)
    let end = longest.indexOf(RECORD_START, SHORTEST_PIECE)
    while (end >= 0 && !isCutPoint(text, start + end)) end = longest.indexOf(RECORD_START, end + 1)
    const slice = end < 0 ? longest : longest.slice(0, end)
    slices.push(slice)
    start += slice.length
  }
  return slices
}

/** True for about one record in thirty-two. */
function isCutPoint(text: string, at: number): boolean {
  let hash = 0
  for (let i = at; i < at + 48; i++) hash = Math.imul(hash ^ text.charCodeAt(i), 0x9e3779b1)
  return hash >>> 27 === 0
}

function compress(text: string): Piece {
  const bytes = toBytes(text)
  const deflater = new Deflate({ level: 6, raw: true })
  deflater.push(bytes, Z_FULL_FLUSH)
  return { text, blocks: concat(deflater.chunks), checksum: adler32(bytes) }
}

function joinPieces(pieces: readonly Piece[]): Uint8Array {
  const sum = pieces.reduce((before, piece) => extendAdler32(before, piece.checksum, piece.text.length * 2), 1)
  const trailer = Uint8Array.of(sum >>> 24, sum >>> 16, sum >>> 8, sum)
  return concat([ZLIB_HEADER, ...pieces.map((piece) => piece.blocks), LAST_BLOCK, trailer])
}

/** The pieces of a stream, if joining them gives that very stream again, checksum and all. */
function recoverPieces(stream: Uint8Array): Piece[] | undefined {
  const pieces: Piece[] = []
  let start = ZLIB_HEADER.length
  for (let end = start + FLUSH_MARK.length; end <= stream.length; end++) {
    if (stream[end - 1] !== 0xff || !holdsAt(stream, end - FLUSH_MARK.length, FLUSH_MARK)) continue
    const piece = expand(stream.slice(start, end))
    if (!piece) return undefined
    pieces.push(piece)
    start = end
  }
  const joined = joinPieces(pieces)
  return joined.length === stream.length && holdsAt(stream, 0, joined) ? pieces : undefined
}

function expand(blocks: Uint8Array): Piece | undefined {
  const zlib = new ZStream()
  zlib.input = concat([blocks, LAST_BLOCK])
  zlib.avail_in = zlib.input.length
  zlib.output = new Uint8Array(LONGEST_PIECE * 2)
  zlib.avail_out = zlib.output.length
  zlibInflateInit2(zlib, RAW_DEFLATE)
  const whole = zlibInflate(zlib, Z_FINISH) === Z_STREAM_END && zlib.avail_in === 0
  if (!whole || zlib.total_out % 2) return undefined
  const bytes = zlib.output.subarray(0, zlib.total_out)
  return { text: fromBytes(bytes), blocks, checksum: adler32(bytes) }
}

function adler32(bytes: Uint8Array): number {
  // A piece is short enough for both sums to stay exact without being reduced on the way.
  let low = 1
  let high = 0
  for (let i = 0; i < bytes.length; i++) {
    low += bytes[i] ?? 0
    high += low
  }
  return (high % ADLER_BASE) * 0x10000 + (low % ADLER_BASE)
}

/** The checksum of two runs of bytes, from the checksums of each and the length of the second. */
function extendAdler32(first: number, second: number, length: number): number {
  const carried = (first & 0xffff) + ADLER_BASE - 1
  const low = carried + (second & 0xffff)
  const high = (first >>> 16) + (second >>> 16) + length * carried
  return (high % ADLER_BASE) * 0x10000 + (low % ADLER_BASE)
}

/** UTF-16 code units, low byte first, which is the byte order of every device that has a web view. */
function toBytes(text: string): Uint8Array {
  const units = new Uint16Array(text.length)
  for (let i = 0; i < text.length; i++) units[i] = text.charCodeAt(i)
  return new Uint8Array(units.buffer)
}

function fromBytes(bytes: Uint8Array): string {
  if (bytes.length % 2) throw new Error('Invalid save text')
  return fromCodeUnits(new Uint16Array(bytes.buffer, bytes.byteOffset, bytes.length / 2))
}

/** In runs, since a call takes only so many arguments. `TextDecoder` would replace lone surrogates. */
export function fromCodeUnits(units: Uint16Array): string {
  const runs: string[] = []
  for (let at = 0; at < units.length; at += 8192) {
    runs.push(Reflect.apply(String.fromCharCode, null, units.subarray(at, at + 8192)))
  }
  return runs.join('')
}

function concat(parts: readonly Uint8Array[]): Uint8Array {
  const whole = new Uint8Array(parts.reduce((length, part) => length + part.length, 0))
  let at = 0
  for (const part of parts) {
    whole.set(part, at)
    at += part.length
  }
  return whole
}

const holdsAt = (stream: Uint8Array, at: number, part: Uint8Array) => part.every((byte, i) => stream[at + i] === byte)
