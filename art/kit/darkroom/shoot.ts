// Hands a stage to Blender and brings back the undeveloped picture.
import { execFile } from 'node:child_process'
import { mkdtemp, readFile, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { promisify } from 'node:util'
import { svgToPng } from '../card.ts'
import type { Stage } from '../stage.ts'
import { type Negative, readExr } from './exr.ts'

export interface Film {
  width: number
  height: number
  samples: number
  /** Leaves the ground clear, for a picture that lies on any colour. */
  transparent?: true
}

const BRIDGE = fileURLToPath(new URL('bridge.py', import.meta.url))

export type Queue = 'previews' | 'finals'

/** A render takes every core, so renders wait their turn. Previews have a queue of their own: somebody waits for them. */
const inTurn = (queue: Queue) => [join(tmpdir(), `quillmere-${queue}.lock`), 'nice', '-n', '19']
const BLENDER = ['blender', '--background', '--factory-startup', '--python-exit-code', '1', '--python', BRIDGE, '--']

/** The stage as bridge.py reads it: the long lists of numbers in one block, and a description that points into it. */
export function pack({ batches, lamps, world, camera }: Stage) {
  const blocks: Buffer[] = []
  let end = 0
  function store(numbers: Float32Array | Int32Array) {
    blocks.push(Buffer.from(numbers.buffer))
    end += numbers.byteLength
    return [end - numbers.byteLength, end]
  }
  const meshes = [...batches.values()].map((batch) => ({
    ...batch,
    corners: store(new Float32Array(batch.corners)),
    faces: store(new Int32Array(batch.faces)),
    uv: store(new Float32Array(batch.uv)),
  }))
  return { scene: { world, camera, lamps, meshes }, geometry: Buffer.concat(blocks) }
}

export async function shoot({ scene, geometry }: ReturnType<typeof pack>, film: Film, queue: Queue): Promise<Negative> {
  const folder = await mkdtemp(join(tmpdir(), 'quillmere-shot-'))
  try {
    await writeFile(join(folder, 'scene.json'), JSON.stringify({ ...scene, film }))
    await writeFile(join(folder, 'geometry.bin'), geometry)
    for (const [index, { material }] of scene.meshes.entries()) {
      if (material.image) await writeFile(join(folder, `card-${index}.png`), svgToPng(material.image))
    }
    await promisify(execFile)('flock', [...inTurn(queue), ...BLENDER, folder], { maxBuffer: Number.POSITIVE_INFINITY })
    return readExr(await readFile(join(folder, 'negative.exr')))
  } finally {
    await rm(folder, { recursive: true })
  }
}
