// npm run stale [-- <name>...]
// Lists the finished files that are missing or older than their source.
import { existsSync } from 'node:fs'
import { join } from 'node:path'
import { catalogue, type Entry, FINISHED, select } from './catalogue.ts'
import { fingerprintOf, recorded } from './fingerprints.ts'

/**
 * Sets the exit code instead of leaving at once, so that one run lists every fault.
 */
function complain(fault: string, path: string, source: string) {
  console.log(`${fault.padEnd(8)} ${path}  ${source}`)
  process.exitCode = 1
}

function check({ paths, source, draft }: Entry) {
  const fingerprint = fingerprintOf(draft())
  for (const path of paths) {
    // A file that exists but has no row in the record counts as older, since undefined equals no
    // fingerprint.
    if (!existsSync(join(FINISHED, path))) complain('missing', path, source)
    else if (recorded()[path] !== fingerprint) complain('older', path, source)
  }
}

const names = process.argv.slice(2)
const entries = await (names.length > 0 ? select(names) : catalogue())
entries.forEach(check)
// The exit code is also set when a source file fails to load, which holds back this line too.
if (!process.exitCode) console.log(`All ${entries.flatMap(({ paths }) => paths).length} files are up to date.`)
