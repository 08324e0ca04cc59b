/** The ways through the two boards of day four, each from its first question. */
import type { Step } from '../../walk'

const PROVEN = ['提交验证', '继续推理']

/** A board's checkpoint is stored while she reads its first question. */
const reading = (question: string): Step[] => [{ until: question }, (she) => she.wait(200)]

export const TESTIMONY_BOARD: Step[] = [
  ...reading('哪一组取件搭档'),
  ...[/^何安 ?519/, /^韩露 ?506/, ...PROVEN],
  ...['楼层混乱的事情', '继续推理'],
  ...[/^沈可欣 ?512/, /^许蓁蓁 ?517/, ...PROVEN],
  ...['普通生无权', '她们属于同一阵营', ...PROVEN],
  ...['我会把许蓁蓁投出去', '沈可欣与许蓁蓁属于同一阵营', ...PROVEN],
  ...['韩露', '楼层混乱', '许蓁蓁', '同一阵营', '学生会'].flatMap((word) => ['选择词条', word]),
  ...['提交验证', '相信何安，准备公开推理'],
]

const member = (number: number) => `${number}号学生会成员`

export const VOTE_BOARD: Step[] = [
  ...reading('还剩多少名学生会'),
  ...[member(1), member(2), member(3), '10人', ...PROVEN],
  ...[member(1), '拖入一名成员', ...[2, 3, 4, 5, 6, 7, 8, 9, 10].map(member), '可以委托给她', ...PROVEN],
  ...[...Array<string>(9).fill('增加一票'), ...PROVEN],
  ...['下一阶段', '她始终保有至少9票', ...PROVEN],
  ...[{ until: '另有1份委托撤回' }, /^B ?普通生/, ...PROVEN],
  ...['知道', '固定票', '不会', '提交验证', '最终拼接推理'],
  ...['知道彼此身份', '沈可欣', '提交验证', '结束推理，返回群聊'],
]
