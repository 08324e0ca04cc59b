/** What she types may be meant. Who says that she doesn't want to live is taken at her word, and who is sad is comforted. */
import { BEYOND, COULD_BE_DARK, DESPAIR, NOT_MEANT, NOT_SAD, SAD } from './gloom.script'
import traditional from './traditional.json'

const anyOf = (phrases: string) => phrases.trim().split(/\s+/).join('|').replace(/…/g, '[^，。！？,!?]{0,6}')

/** Matches nothing. */
const NEVER = '(?!)'

/** Safari before 16.4 can't look back. There it takes a phrase that does for meant, and never for an excuse. */
function pattern(source: string, flags: string, insteadOfLooking = '') {
  try {
    return new RegExp(source, flags)
  } catch {
    return new RegExp(source.replace(/\(\?<!.*?\)/g, insteadOfLooking), flags)
  }
}

const notMeant = pattern(anyOf(NOT_MEANT), 'giu', NEVER)
const despair = pattern(anyOf(Object.values(DESPAIR).join(' ')), 'iu')
const notSad = new RegExp(NOT_SAD, 'gu')
const sad = new RegExp(anyOf(SAD), 'u')
const dark = pattern(anyOf(COULD_BE_DARK), 'u')
const beyond = new RegExp(`^(我?想)?(去|上|下|到)*(${anyOf(BEYOND)})[了吧啊。！]*$`, 'u')

/**
 * She may write in traditional characters; the lists know only the simplified ones. The table is no code, since the
 * system's font holds every character of the code, and these are never drawn.
 */
const simplified = new Map(traditional.flatMap((row) => row.split(' ').map(([old = '', current]) => [old, current])))

const simplify = (typed: string) => [...typed].map((one) => simplified.get(one) ?? one).join('')

export function gloomIn(typed: string): 'despair' | 'sad' | undefined {
  const meant = simplify(typed).replace(notMeant, '_')
  if (despair.test(meant)) return 'despair'
  if (sad.test(meant.replace(notSad, '_'))) return 'sad'
}

export const couldBeDark = (typed: string) => dark.test(simplify(typed))

/** A wish, or a place to go to. Who wants to visit a grave comes back. */
export const leadsNowhere = (wish: string) => gloomIn(wish) === 'despair' || beyond.test(simplify(wish).trim())
