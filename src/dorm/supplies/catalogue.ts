/** The eleven things that the school still sells, for campus coins. */
import type { Good } from '../../phone/pieces/glyphs'
import type { ProductRecord } from '../../phone/shop/records'
import { ITEM_EFFECTS, type ItemName } from './items'

const TONES = { 食品: 'sand', 饮水: 'blue', 药品: 'rose' } as const

type Row = [key: string, name: ItemName, coins: number, category: keyof typeof TONES, label: string, drawing: Good]

const ROWS: Row[] = [
  ['biscuits', '饼干', 5, '食品', '▦', 'biscuits'],
  ['bread', '面包', 6, '食品', '▱', 'bread'],
  ['noodles', '桶装泡面', 8, '食品', '♨', 'noodles'],
  ['bar', '能量棒', 10, '食品', '▰', 'bar'],
  ['hotpot', '自嗨锅', 30, '食品', '♨', 'hotpot'],
  ['fruit', '水果罐头', 20, '食品', '◒', 'fruit'],
  ['water', '矿泉水', 2, '饮水', '♧', 'water'],
  ['electrolyte', '电解质饮料', 8, '饮水', 'ϟ', 'water'],
  ['coffee', '即饮咖啡', 10, '饮水', '☕', 'coffee'],
  ['pain', '止痛药', 20, '药品', '✚', 'medicine'],
  ['calm', '精神舒缓片', 30, '药品', '✚', 'medicine'],
]

export const SUPPLIES: ProductRecord[] = ROWS.map(([key, name, coins, category, label]) => {
  const { stat, value } = ITEM_EFFECTS[name]
  return {
    id: `ns-${key}`,
    name,
    detail: `${stat === 'health' ? '生命' : '精力'}+${value}`,
    price: coins * 100,
    category,
    icon: category === '药品' ? 'heart' : 'box',
    tone: TONES[category],
    label,
  }
})

export const isNourishing = ({ category }: ProductRecord) => category === '食品' || category === '饮水'

/** Of the things in her backpack. Those that the shop doesn't sell are all food. */
export const isFood = ({ name }: { name: string }) =>
  name in ITEM_EFFECTS && (ROWS.find((row) => row[1] === name)?.[3] ?? '食品') === '食品'

/** A thing looks the same on the shelf, in its parcel and in her backpack. */
export const drawingOf = ({ name }: { name: string }): Good =>
  name === '士力架' ? 'bar' : (ROWS.find((row) => row[1] === name)?.[5] ?? 'noodles')
