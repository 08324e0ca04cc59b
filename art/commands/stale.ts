// npm run stale [-- <name>...]
// Lists the finished files that are missing or older than their source, and those that nothing makes.
import { existsSync, readdirSync, statSync } from 'node:fs'
import { join } from 'node:path'
import { catalogue, type Entry, FINISHED, select } from './catalogue.ts'
import { fingerprintOf, recorded } from './fingerprints.ts'

function complain(fault: string, path: string, source = '') {
  console.log(`${fault.padEnd(10)} ${path}  ${source}`)
  process.exitCode = 1
}

function check({ paths, source, draft }: Entry) {
  const fingerprint = fingerprintOf(draft())
  for (const path of paths) {
    if (!existsSync(join(FINISHED, path))) complain('missing', path, source)
    else if (recorded()[path] !== fingerprint) complain('older', path, source)
  }
}

function checkForStrays(entries: Entry[]) {
  const declared = new Set(entries.flatMap(({ paths }) => paths))
  for (const path of readdirSync(FINISHED, { recursive: true, encoding: 'utf8' })) {
    if (statSync(join(FINISHED, path)).isFile() && !declared.has(path)) complain('no source', path)
  }
}

const names = process.argv.slice(2)
const entries = await (names.length > 0 ? select(names) : catalogue())
entries.forEach(check)
if (names.length === 0) checkForStrays(entries)
if (!process.exitCode) console.log(`All ${entries.flatMap(({ paths }) => paths).length} files are up to date.`)
