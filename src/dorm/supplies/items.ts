/** What the things in her backpack do for her. */
import type { Game, InventoryItem } from '../../phone/records'
import { signal } from '../../runtime/signal'
import { changeVital, type Vital } from './vitals'

export interface ItemEffect {
  stat: Vital
  value: number
  /** Noodles use up a bottle, since the water room is cut off. A painkiller also works against pain. */
  kind?: 'noodles' | 'pain' | 'drink'
}

interface NegativeEffect {
  type?: string
  category?: string
}

declare module '../../phone/records' {
  interface Game {
    negativeEffects?: NegativeEffect[]
    /** How many pains to come she will not feel. */
    painProtection?: number
  }
}

export const WATER = '矿泉水'

export const ITEM_EFFECTS = {
  矿泉水: { stat: 'health', value: 2, kind: 'drink' },
  饼干: { stat: 'health', value: 2 },
  面包: { stat: 'health', value: 3 },
  桶装泡面: { stat: 'health', value: 5, kind: 'noodles' },
  泡面: { stat: 'health', value: 5, kind: 'noodles' },
  能量棒: { stat: 'health', value: 7 },
  士力架: { stat: 'health', value: 7 },
  自嗨锅: { stat: 'health', value: 20 },
  水果罐头: { stat: 'health', value: 10 },
  电解质饮料: { stat: 'health', value: 5, kind: 'drink' },
  即饮咖啡: { stat: 'spirit', value: 5 },
  止痛药: { stat: 'spirit', value: 10, kind: 'pain' },
  精神舒缓片: { stat: 'spirit', value: 20 },
} satisfies Record<string, ItemEffect>

export type ItemName = keyof typeof ITEM_EFFECTS

export const effectOf = ({ name }: InventoryItem): ItemEffect | undefined => ITEM_EFFECTS[name as ItemName]

export const bottleIn = (game: Game) => game.inventory.find(({ name, quantity }) => name === WATER && quantity > 0)

export const lacksWaterFor = (game: Game, { kind }: ItemEffect) => kind === 'noodles' && !bottleIn(game)

/** Something that does her health good, and that she can use as it is. */
export const canStillEat = (game: Game) =>
  game.inventory.some((item) => {
    const effect = effectOf(item)
    return item.quantity > 0 && effect?.stat === 'health' && !lacksWaterFor(game, effect)
  })

/** Uses one, even when it can do nothing more for her. False when she does not have what it takes. */
export function consume(game: Game, item: InventoryItem): boolean {
  const effect = effectOf(item)
  if (!effect || item.quantity <= 0 || lacksWaterFor(game, effect)) return false
  const bottle = effect.kind === 'noodles' && bottleIn(game)
  if (bottle) bottle.quantity -= 1
  if (effect.kind === 'pain') killPain(game)
  item.quantity -= 1
  if (effect.stat === 'health' && effect.kind !== 'drink') eat(game, effect.value)
  else changeVital(game, effect.stat, effect.value)
  return true
}

/** Told when a meal has done her good. */
export const foodRecovered = signal()

export function eat(game: Game, health: number) {
  if (changeVital(game, 'health', health).delta > 0) foodRecovered.tell()
}

const isPain = ({ type, category }: NegativeEffect) => type === 'pain' || category === '疼痛' || category === 'pain'

export const painOf = (game: Game) => game.negativeEffects?.find(isPain)

function killPain(game: Game) {
  const pain = painOf(game)
  if (pain) game.negativeEffects = game.negativeEffects?.filter((effect) => effect !== pain)
  else game.painProtection = (game.painProtection ?? 0) + 1
}

/** One of the chocolate bars of which 林晴 always has some. */
export function takeABar(game: Game) {
  const held = game.inventory.find(({ id }) => id === 'linqing-snickers')
  if (held) held.quantity += 1
  else game.inventory.push({ id: 'linqing-snickers', name: '士力架', category: '能量棒', quantity: 1 })
}
