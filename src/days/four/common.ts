/** What the scripts of the last day share: the parts that fall to whoever is left, two pictures, and its banners. */
import { hasDeparted } from '../../phone/departed'
import type { Notice } from '../../phone/director'
import { BY_THE_CLOCK } from '../../phone/director'
import type { Role } from '../../story/chat/rows'
import { say } from '../../story/choices'

/** One of the two has been voted out on the first night. The other says the lines of both. */
export const supporter: Role = () => (hasDeparted('cheng') ? 'wen' : 'cheng')
export const wenFirst: Role = () => (hasDeparted('wen') ? 'cheng' : 'wen')

export const ON_HER_BED = { src: 'assets/bed-phone-day-screen-off.png', alt: '宿舍床上握着手机' }

/** 黄依依's proof. */
export const REFUSALS = {
  src: 'assets/day4-group-rejected.svg',
  text: '',
  title: '女生B栋临时互助群——入群申请已被拒绝',
}

/** Today everybody looks at the clock, and so the banners bear the time. */
export const BANNER = { time: BY_THE_CLOCK, closeLabel: '关闭通知' } satisfies Partial<Notice>

/** An answer that is a line of its own, even when the next script opens with more of hers. */
export const retort = <Script extends string>(label: string, next: Script) => say(label, { text: label, next })
