/**
 * How dark is what she types? Somebody may mean it, and no list of such words is ever complete. So they are looked for
 * from the gravest on:
 *
 * - `despair`: she says that she wants to die, and is taken at her word.
 * - `low`, `hurt`: she says that she is sad; or in pain, afraid, in grief. She is comforted.
 * - `unclear`: a single word would do for something dark, or for nothing at all. What she gets can stand under both.
 *
 * Many speak of their despair without any such word. So who jokes should not ask whether she sounds unhappy, but whether
 * she sounds well, and what all others get should read kindly under anything.
 */
import {
  AMISS,
  BEYOND,
  CHEERFUL,
  COULD_BE_DARK,
  DENIED,
  DENIED_MOODS,
  DESPAIR,
  DYING,
  EVERYDAY,
  GRAVE,
  HAD_ENOUGH,
  HURT,
  IN_EARNEST,
  JOYFUL,
  LIGHT,
  LOW,
  SAID_FOR_FUN,
  TO_THE_BEYOND,
  TRADITIONAL,
} from './gloom.script'

export type Gloom = 'despair' | 'low' | 'hurt' | 'unclear'

type Phrases = string | Record<string, string>

const GAP = '[^。！？!?]{0,8}'
const GAP_IN_A_CLAUSE = '[^，。！？!?]{0,8}'

function anyOf(phrases: Phrases, flags = 'iu', gap = GAP) {
  const all = typeof phrases === 'string' ? phrases : Object.values(phrases).join(' ')
  return new RegExp(all.trim().split(/\s+/).join('|').replace(/…/g, gap), flags)
}

const forFun = anyOf(SAID_FOR_FUN, 'giu', GAP_IN_A_CLAUSE)
const inEarnest = anyOf(IN_EARNEST)
const denied = anyOf(DENIED, 'giu')
const deniedMoods = anyOf(DENIED_MOODS, 'giu')
const despair = anyOf(DESPAIR)
const dying = anyOf(DYING)
const hadEnough = anyOf(HAD_ENOUGH)
const low = anyOf(LOW)
const hurt = anyOf(HURT)
const grave = anyOf(GRAVE)
const couldBeDark = anyOf(COULD_BE_DARK)
const joyful = anyOf(JOYFUL)
const cheerful = anyOf({ JOYFUL, CHEERFUL })
const goodThings = anyOf({ CHEERFUL, ...EVERYDAY })
const light = anyOf(LIGHT)
const amiss = anyOf(AMISS)
const beyond = anyOf(BEYOND).source
const onlyBeyond = new RegExp(`^(我?想)?(去|回|到|上|下)*一?个?(${beyond})(里|上|一日游)?[吧啊呀了]*$`, 'u')
const toTheBeyond = anyOf(TO_THE_BEYOND)

const simplified = new Map(
  TRADITIONAL.trim()
    .split(/\s+/)
    .map(([old, today]) => [old, today]),
)
const GONE = '_'

/** In the form that the script tells of, and without what she only says for fun. */
function readable(typed: string): string {
  const text = typed
    .replace(/./gu, (sign) => simplified.get(sign) ?? sign)
    .trim()
    .replace(/(?<![a-z])\s+|\s+(?![a-z])|,/gi, '，')
    .replace(/\s|[。，！!～~…]+$/g, '')
  return inEarnest.test(text) ? text : text.replace(forFun, GONE)
}

export function gloomIn(typed: string): Gloom | undefined {
  const text = readable(typed)
  const meant = text.replace(denied, GONE)
  const saysSo =
    despair.test(meant) ||
    (dying.test(meant) && !hasGoodThingsInMind(typed)) ||
    (hadEnough.test(meant) && !goodThings.test(typed))
  if (saysSo) return 'despair'
  const felt = meant.replace(deniedMoods, GONE)
  if (!cheerful.test(typed)) {
    if (low.test(felt)) return 'low'
    if (hurt.test(felt) || (grave.test(felt) && !goodThings.test(typed))) return 'hurt'
  }
  return dying.test(meant) || couldBeDark.test(text) ? 'unclear' : undefined
}

/** Joy, or a good or ordinary day in which nothing is missing or over. */
const hasGoodThingsInMind = (typed: string) =>
  joyful.test(typed) || (goodThings.test(typed) && !amiss.test(readable(typed)))

export const soundsWell = (typed: string) => hasGoodThingsInMind(typed) || light.test(typed)

/** A wish, or a place to go to, from which nobody comes back. 杭州 may call itself a heaven. */
export function leadsNowhere(wish: string): boolean {
  const text = readable(wish)
  return (
    gloomIn(wish) === 'despair' ||
    onlyBeyond.test(text) ||
    (!light.test(wish) && toTheBeyond.test(text.replace(denied, GONE)))
  )
}
