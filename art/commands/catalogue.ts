// Finds the pictures, drawings and sounds that the source files declare, and knows where their files go.
import { existsSync, readdirSync } from 'node:fs'
import { basename, join, parse } from 'node:path'
import { fileURLToPath, pathToFileURL } from 'node:url'
import type { Asset } from '../kit/asset.ts'

export const ART = fileURLToPath(new URL('..', import.meta.url))
export const FINISHED = join(ART, '../public/assets')
export const CACHE = join(ART, '.cache')

const SOURCE_FOLDERS = ['pictures', 'drawings', 'sounds']

export interface Entry extends Asset {
  /** The file that declares it, below art/. */
  source: string
}

export const nameOf = (path: string) => parse(path).name
export const previewOf = ({ paths }: Asset) => join(CACHE, `${nameOf(paths[0])}.png`)

function sourceFiles(): string[] {
  return SOURCE_FOLDERS.filter((folder) => existsSync(join(ART, folder)))
    .flatMap((folder) => readdirSync(join(ART, folder), { recursive: true }).map((file) => `${folder}/${file}`))
    .filter((file) => file.endsWith('.ts'))
    .sort()
}

/** A file that does not load is reported and fails the command, but does not hold up work on the others. */
async function declaredIn(source: string): Promise<Entry[]> {
  try {
    const { default: assets = [] }: { default?: Asset[] } = await import(pathToFileURL(join(ART, source)).href)
    return assets.map((asset) => ({ ...asset, source }))
  } catch (error) {
    console.error(`${source} does not load: ${error}`)
    process.exitCode = 1
    return []
  }
}

export async function catalogue(): Promise<Entry[]> {
  return (await Promise.all(sourceFiles().map(declaredIn))).flat()
}

/** A name is that of a finished file, or else of a source file or of a folder of them. Endings may be left out. */
function called(name: string, entries: Entry[]): Entry[] {
  const byPath = entries.filter(({ paths }) =>
    paths.some((path) => [path, basename(path), nameOf(path)].includes(name)),
  )
  if (byPath.length > 0) return byPath
  const asFolder = (path: string) => `/${path.replace(/(\.ts|\/)$/, '')}/`
  const bySource = entries.filter(({ source }) => asFolder(source).includes(asFolder(name)))
  if (bySource.length > 0) return bySource
  throw new Error(`Nothing is called "${name}"`)
}

export async function select(names: string[]): Promise<Entry[]> {
  const entries = await catalogue()
  return [...new Set(names.flatMap((name) => called(name, entries)))]
}
