// Remembers what each finished file was made from. File times cannot tell, since a clone gives all files the same.
import { createHash } from 'node:crypto'
import { readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Draft } from '../kit/asset.ts'
import { ART } from './catalogue.ts'

const RECORD = join(ART, 'fingerprints.json')

export function fingerprintOf({ content }: Draft): string {
  const hash = createHash('sha256')
  for (const part of content) hash.update(part)
  return hash.digest('hex').slice(0, 16)
}

export const recorded = (): Record<string, string> => JSON.parse(readFileSync(RECORD, 'utf8'))

export function record(path: string, draft: Draft) {
  const fingerprint = fingerprintOf(draft)
  const rows = Object.entries({ ...recorded(), [path]: fingerprint }).sort(([a], [b]) => (a < b ? -1 : 1))
  writeFileSync(RECORD, `${JSON.stringify(Object.fromEntries(rows), null, 2)}\n`)
}
