/** The way from the fever to a plan. */
import type { Step } from '../../walk'

export const FEVER: Step[] = ['你给我吃了这个吗', '我在', '你就这么担心我出事', '看来江晓说的都是真的']

/**
 * Each name becomes a pattern tied to the start of the label, with an optional space and then a
 * digit, so both 韩露 410 and 韩露410 match but the bare name does not.
 */
const pairing = (...people: string[]) => [...people.map((name) => new RegExp(`^${name} ?\\d`)), '记录这组配对']

export const TO_THE_SENTENCE: Step[] = [
  '进行推理',
  /^楼层名单/,
  /^电梯规则/,
  '组合线索',
  '要先在本层找出发搭档',
  ...pairing('韩露', '沈可欣', '许蓁蓁', '何安'),
  ...pairing('韩露', '许蓁蓁', '沈可欣', '何安'),
  ...pairing('韩露', '何安', '沈可欣', '许蓁蓁'),
  '聚焦四楼',
  /^宋妍/,
  /^江柠/,
  '保留这组待查搭档',
]

export const DEDUCTION: Step[] = [
  ...TO_THE_SENTENCE,
  ...['选择人物', '江柠 · 410', '选择身份', '普通生', '选择人物', '江柠 · 410', '选择资料', '物流平台记录'],
  '形成试探计划',
  '赌一把',
]
