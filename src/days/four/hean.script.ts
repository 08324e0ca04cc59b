/** 09:41: 何安 from the fifth floor tells, in order, what is known and what was only a feeling. */
import { line, pause, type Row, type Scripts } from '../../story/chat/rows'
import { say } from '../../story/choices'
import { wasQiyueStillThere } from '../two/clearance.script'

export interface HeanRecord {
  phase: 'waiting' | 'request' | 'chat' | 'delegation-notice' | 'reason-notice' | 'done'
  remaining: number
  index: number
  decisions: Partial<Record<number, number>>
}

declare module '../../phone/records' {
  interface Story {
    dayFourHean?: HeanRecord
  }
}

declare module '../../phone/routes' {
  interface Views {
    'day4-hean-friend': true
  }
}

export const REQUEST = '有些事想和你聊聊'

/** 何安's talk is counted through, and each of the player's two answers takes a place in it. */
const ANSWER = pause(0)

const OPENING: Row[] = [line('hean', '我看见你申请委托人了'), line('hean', '所以你也不信沈可欣，是吧')]

const ACCOUNT: Row[] = [
  ...OPENING,
  ANSWER,
  line('hean', '前天下午取件之前，沈可欣私聊过我，问要不要一起去取物资'),
  line('hean', '话说得挺周到的，可就像饭闻着有点馊，看又看不出来'),
  line('hean', '说实话我没有证据，就是没答应'),
  line('hean', '但那天不能一个人坐电梯，我又实在饿'),
  line('hean', '最后我是和韩露一起去的'),
  line('hean', '韩露肯定是普通生，不然我现在也没法给你发消息'),
  line('hean', '我知道的就这些，你可以算算我们五楼，那天还剩谁'),
]

const TRUST: Row[] = [
  ...ACCOUNT,
  ANSWER,
  line('hean', '这几天你在群里说的话，我都看了，就是一直没吭声'),
  line('hean', '刚才也问过韩露，我们俩信你'),
]

/** Only she can say why 戚悦 did not go along either, and why she is gone all the same. */
const QIYUE_STAYED_IN = {
  ...line('hean', '戚悦扭了脚没去，我俩带饭回来，人没了，手机还亮着', { when: wasQiyueStillThere }),
  id: 'd4-hean-qiyue',
}

export type HeanScript = 'opening' | 'account' | 'trust'

export const scriptAt = (index: number): HeanScript =>
  index <= OPENING.length ? 'opening' : index <= ACCOUNT.length ? 'account' : 'trust'

export const TESTIMONY: Scripts<HeanRecord, HeanScript, 'delegates'> = {
  opening: { rows: OPENING, choice: { options: [say('为什么这么说'), say('你也不相信她？')] } },
  account: { rows: ACCOUNT, inserts: { 9: () => [QIYUE_STAYED_IN] }, choice: { options: [say('好，我知道了')] } },
  trust: { rows: TRUST, cue: 'delegates' },
}
