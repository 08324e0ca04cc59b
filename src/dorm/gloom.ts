/**
 * How dark is what she types? Somebody may mean it, and no list of such words is ever complete. So they are looked for
 * from the gravest on, and only what is at none of these levels may be answered with a joke:
 *
 * - `despair`: she says that she wants to die, and is taken at her word.
 * - `low`, `hurt`: she says that she is sad; or in pain, afraid, in grief. She is comforted.
 * - `unclear`: a single word would do for something dark, or for nothing at all. What she gets can stand under both.
 *
 * Many speak of their despair without any such word. So who jokes should not ask whether she sounds unhappy, but whether
 * she sounds well. In all these lists a mistake on the safe side costs a joke; on the other it may hurt.
 */
import {
  AMISS,
  BEYOND,
  CHEERFUL,
  COULD_BE_DARK,
  DENIED,
  DESPAIR,
  DYING,
  EVERYDAY,
  GRAVE,
  HAD_ENOUGH,
  HURT,
  IN_EARNEST,
  JOYFUL,
  LAUGHTER,
  LIGHT,
  LOW,
  SAID_FOR_FUN,
  TO_THE_BEYOND,
} from './gloom.script'

export type Gloom = 'despair' | 'low' | 'hurt' | 'unclear'

type Phrases = string | Record<string, string>

/** The form in which phrases are written is told in the script. */
function anyOf(phrases: Phrases, flags = 'iu') {
  const all = typeof phrases === 'string' ? phrases : Object.values(phrases).join(' ')
  return new RegExp(all.trim().split(/\s+/).join('|').replace(/…/g, '[^。！？!?]{0,8}'), flags)
}

const forFun = anyOf(SAID_FOR_FUN, 'giu')
const inEarnest = anyOf(IN_EARNEST)
const denied = anyOf(DENIED, 'giu')
const despair = anyOf(DESPAIR)
const dying = anyOf(DYING)
const hadEnough = anyOf(HAD_ENOUGH)
const joyful = anyOf(JOYFUL)
const cheerful = anyOf({ JOYFUL, CHEERFUL, LAUGHTER })
const low = anyOf(LOW)
const hurt = anyOf(HURT)
const couldBeDark = anyOf(COULD_BE_DARK)
const grave = anyOf(GRAVE)
const goodThings = anyOf({ CHEERFUL, ...EVERYDAY })
const light = anyOf(LIGHT)
const amiss = anyOf(AMISS)
const beyond = anyOf(BEYOND).source
const onlyBeyond = new RegExp(`^(我?想)?(去|回|到|上|下)*一?个?(${beyond})(里|上|一日游)?[吧啊呀了。！!…]*$`, 'u')
const toTheBeyond = anyOf(TO_THE_BEYOND)

const GONE = '_'

/** In one piece, and without what she only says for fun. */
function readable(typed: string): string {
  const text = typed.trim().replace(/\n+/g, '。').replace(/\s/g, '').replace(/,/g, '，')
  return inEarnest.test(text) ? text : text.replace(forFun, GONE)
}

export function gloomIn(typed: string): Gloom | undefined {
  const text = readable(typed)
  const meant = text.replace(denied, GONE)
  if (
    despair.test(meant) ||
    (dying.test(meant) && !hasGoodThingsInMind(typed)) ||
    (hadEnough.test(meant) && !goodThings.test(typed))
  )
    return 'despair'
  // Tired and laughing is not sad.
  if (!cheerful.test(meant)) {
    if (low.test(meant)) return 'low'
    if (hurt.test(meant) || (grave.test(meant) && !goodThings.test(typed))) return 'hurt'
  }
  return couldBeDark.test(text) ? 'unclear' : undefined
}

/** Or only her day, and nothing in it is missing or over. */
const hasGoodThingsInMind = (typed: string) =>
  joyful.test(typed) || (goodThings.test(typed) && !amiss.test(readable(typed)))

export const soundsWell = (typed: string) => hasGoodThingsInMind(typed) || light.test(typed)

/** A wish, or a place to go to, from which nobody comes back. 杭州 may call itself a heaven. */
export function leadsNowhere(wish: string): boolean {
  const text = readable(wish)
  return (
    gloomIn(wish) === 'despair' ||
    onlyBeyond.test(text) ||
    (!cheerful.test(wish) && toTheBeyond.test(text.replace(denied, GONE)))
  )
}
