/** What she types may be meant. Who says that she doesn't want to live is taken at her word, and who is sad is comforted. */
import { BEYOND, COULD_BE_DARK, DESPAIR, NOT_MEANT, NOT_SAD, SAD } from './gloom.script'

const anyOf = (phrases: string) => phrases.trim().split(/\s+/).join('|').replace(/…/g, '[^，。！？,!?]{0,6}')

const notMeant = new RegExp(anyOf(NOT_MEANT), 'giu')
const despair = new RegExp(anyOf(Object.values(DESPAIR).join(' ')), 'iu')
const notSad = new RegExp(NOT_SAD, 'gu')
const sad = new RegExp(anyOf(SAD), 'u')
const dark = new RegExp(anyOf(COULD_BE_DARK), 'u')
const beyond = new RegExp(`^(我?想)?(去|上|下|到)*(${anyOf(BEYOND)})[了吧啊。！]*$`, 'u')

export function gloomIn(typed: string): 'despair' | 'sad' | undefined {
  const meant = typed.replace(notMeant, '_')
  if (despair.test(meant)) return 'despair'
  if (sad.test(meant.replace(notSad, '_'))) return 'sad'
}

export const couldBeDark = (typed: string) => dark.test(typed)

/** A wish, or a place to go to. Who wants to visit a grave comes back. */
export const leadsNowhere = (wish: string) => gloomIn(wish) === 'despair' || beyond.test(wish.trim())
