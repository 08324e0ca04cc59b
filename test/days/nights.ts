/** What she does on every evening from 21:00 on. */
import type { Player } from '../player'
import type { Step } from '../walk'

export const TO_THE_FORM: Step[] = ['所有人必须于五分钟内提交结果', '前往检举']

export const reporting = (name: string): Step[] => [
  ...TO_THE_FORM,
  { field: '输入真实姓名', text: name },
  '提交检举',
  '确认提交',
]

export const payingFor = (product: string): Step[] => [`购买${product}`, '去结账', confirming]

/** In the shop, also from the bill. */
export async function emptyHerBag(she: Player) {
  const named = async (pattern: RegExp) => (await she.buttons()).find(({ name }) => pattern.test(name))
  await she.tap((await named(/^返回购物袋$/)) ?? /^购物袋/)
  for (let less = await named(/^减少/); less; less = await named(/^减少/)) await she.tap(less)
  await she.tap('关闭')
}

/** Whatever she has put into her bag before, she can afford this. */
export const ONLY_WATER: Step[] = [emptyHerBag, ...payingFor('矿泉水')]

/** From the reminder at 22:00. */
export const ordering = (product: string): Step[] => ['前往购买', ...payingFor(product), '继续逛逛']

export const TO_BED: Step[] = ['提前睡觉', '提前入眠', '上床睡觉']

export const readingTheChapter = (chapter: string): Step[] => [`${chapter}规则已发布`, '继续睡觉']

/** When she is weak, the shop first reminds her to eat. */
async function confirming(she: Player) {
  if ((await she.text()).includes('进食提醒')) await she.tap('继续结算')
  await she.tap('确认支付')
}
