// npm run render -- <name>... [--final]
// Makes previews in .cache, or with --final the finished files in public/assets.
import { mkdirSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { parseArgs } from 'node:util'
import type { Asset } from '../kit/asset.ts'
import { FINISHED, previewOf, select } from './catalogue.ts'
import { record } from './fingerprints.ts'

function save(file: string, bytes: Buffer) {
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(file, bytes)
  console.log(`${file}  ${(bytes.length / 1024).toFixed(1)} KB`)
}

async function preview(asset: Asset) {
  save(previewOf(asset), await asset.draft().preview())
}

async function finish(asset: Asset) {
  // One draft serves all paths, so the quick part of the work is done once and every path is
  // recorded with the same fingerprint.
  const draft = asset.draft()
  for (const path of asset.paths) {
    save(join(FINISHED, path), await draft.finish(path))
    // Only after the file is written. If finishing fails, the old fingerprint stays and the stale
    // command goes on listing the file.
    record(path, draft)
  }
}

const { values, positionals: names } = parseArgs({ options: { final: { type: 'boolean' } }, allowPositionals: true })
if (names.length === 0) throw new Error('Usage: npm run render -- <name>... [--final]')
for (const asset of await select(names)) await (values.final ? finish(asset) : preview(asset))
