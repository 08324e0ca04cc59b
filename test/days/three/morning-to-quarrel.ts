/** The way from the third day's title card to the end of the quarrel. */
import type { Step } from '../../walk'

export const TO_THE_APPLICATION: Step[] = [{ until: '你有一份必须完成的问卷' }]

export const TO_THE_PROMPT: Step[] = [
  '点击查看',
  '我知道了，前往作答',
  '不应该用统一标准比较',
  '有最后的重要信息就够了',
  '自己看到的',
  '与其他人没有区别',
  '可以接受，但不能长期持续',
  '会承认自己出错的人',
]

export const APPLICATION: Step[] = [
  ...TO_THE_PROMPT,
  { field: '为什么你比别人更值得留下？', text: '我不知道，我只是想回家' },
  '提交回答',
  '点击继续',
  '查看行为倾向评估',
  '返回主页',
]

export const TO_THE_SHEETS: Step[] = ['问卷已收集完毕', /^查看问卷$/, '我知道了，开始评审']

export const TO_THE_REVIEW: Step[] = [...TO_THE_APPLICATION, ...APPLICATION, ...TO_THE_SHEETS]

/** Unless A is rated higher, 周茉 has to leave. */
export const rating = (A: number, B: number): Step[] => [
  '进行评分，问卷A',
  `问卷A，${A}分`,
  '进行评分，问卷B',
  `问卷B，${B}分`,
  '提交评分',
]

export const TO_THE_QUARREL: Step[] = [/沈可欣已将.*移出群聊/]

export const DEFENCE: Step[] = [
  '所以呢，你想表达什么？',
  '身份档案不能给别人看',
  '她们这样在群里引导',
  '你是不是有什么事瞒着我',
  '没事，我会等到你愿意告诉我的时候',
  { until: '还有两个档案员' },
]

export const THIRD_MORNING: Step[] = [...TO_THE_REVIEW, ...rating(4, 2), ...TO_THE_QUARREL, ...DEFENCE]
