/** What the shop sells in ordinary times, for yuan. */
import { Poster } from '../pieces/poster'
import type { ProductRecord } from './records'
import type { Goods } from './shop'

type Row = [
  id: string,
  name: string,
  detail: string,
  price: number,
  category: string,
  icon: ProductRecord['icon'],
  tone: ProductRecord['tone'],
  label: string,
]

const ROWS: Row[] = [
  ['water', '天然饮用水', '550mL × 6 瓶', 900, '食品饮水', 'box', 'blue', 'WATER'],
  ['biscuits', '黄油小饼干', '独立包装 · 120g', 650, '食品饮水', 'heart', 'sand', 'A LITTLE TREAT'],
  ['tissue', '柔软抽纸', '无香型 · 3 包', 1200, '生活日用', 'box', 'rose', 'SOFT TOUCH'],
  ['notebook', '横线笔记本', 'A5 · 80 页', 800, '学习用品', 'note', 'slate', 'NOTE YOUR DAY'],
  ['pen', '黑色中性笔', '0.5mm · 3 支装', 600, '学习用品', 'file', 'green', 'WRITE SOMETHING'],
  ['towel', '纯棉小方巾', '柔软亲肤 · 灰粉色', 1500, '生活日用', 'wall', 'rose', 'EVERYDAY COTTON'],
]

export const EVERYDAY_GOODS: Goods = {
  products: ROWS.map(([id, name, detail, price, category, icon, tone, label]) => {
    return { id, name, detail, price, category, icon, tone, label }
  }),
  Display: () => <Poster above="补给日常" words="把生活里的小事备齐。" below="饮水 · 零食 · 学习 · 日用" icon="box" />,
}
