/** On the wall nobody shows a face: each nickname is given an animal, and keeps it through all games. */
import { type Gender, genderOf } from '../../cast/accounts'
import { PEOPLE } from '../../cast/people'
import { after, type Cancel } from '../../runtime/clock'
import { isRecord } from '../../runtime/json'
import { hashOf } from '../../runtime/numbers'
import { readSetting, readSettings, writeSetting } from '../../runtime/settings'

const BINDINGS_KEY = 'nerrowin-forum-avatars-v1'
const POOL_KEY = 'nerrowin-forum-animal-pool'
const VERSION = 2
const STORE_AFTER_MS = 500

const POOLS = {
  female: ['forum_f_01', 'forum_f_02'],
  male: ['forum_m_02', 'forum_m_03'],
  neutral: ['forum_n_01', 'forum_n_02'],
}

let bindings: Map<string, unknown> | undefined
let cancelStoring: Cancel | undefined

export function forumPortraitFor({ author, name, gender }: { author: string; name: string; gender?: Gender }): string {
  const account = name || author
  if (author === 'linqing' || account === PEOPLE.linqing.name) return PEOPLE.linqing.portrait
  const pool = POOLS[gender ?? genderOf(account) ?? 'neutral'] ?? POOLS.neutral
  bindings ??= storedBindings()
  if (!pool.includes(String(bindings.get(account)))) {
    bindings.set(account, pool[hashOf(account) % pool.length])
    storeSoon()
  }
  return animalPicture(String(bindings.get(account)))
}

export const animalPicture = (id: string) => `assets/forum-avatars-v1/${id}.webp`

/** Each step round the colour wheel by this angle lands far from all steps before it. */
const GOLDEN_ANGLE = 137.5
const FIRST_HUE = 200

/** Many share one animal. Each has a colour of its own, by the order in which they were given it. */
export function hueOf(account: string): number | undefined {
  const animal = bindings?.get(account)
  if (!bindings || animal === undefined) return
  const herd = [...bindings.keys()].filter((other) => bindings?.get(other) === animal)
  return (FIRST_HUE + GOLDEN_ANGLE * herd.indexOf(account)) % 360
}

function storedBindings(): Map<string, unknown> {
  const { version, bindings } = readSettings(BINDINGS_KEY)
  const holds = readSetting(POOL_KEY) === String(VERSION) && version === VERSION
  return new Map(holds && isRecord(bindings) ? Object.entries(bindings) : [])
}

/** One write for a whole page of new names. If it fails, they draw the same animals next time. */
function storeSoon() {
  cancelStoring?.()
  cancelStoring = after(STORE_AFTER_MS, () => {
    // Another tab may have given out more.
    bindings = new Map([...storedBindings(), ...(bindings ?? [])])
    writeSetting(BINDINGS_KEY, JSON.stringify({ version: VERSION, bindings: Object.fromEntries(bindings) }))
    writeSetting(POOL_KEY, String(VERSION))
  })
}
