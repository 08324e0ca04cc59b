/** Out of the taxi, across the square, and the first words at the north door. */
import { say } from '../../../story/choices'
import { type Steps, speaks } from '../../../story/scene/steps'
import { pictureOf } from './outing-pictures'
import { closer } from './records'
import type { TaxiRecord } from './ride'

export type Outfit = '1' | '2'

export interface MeetingRecord {
  phase: 'playing' | 'done'
  index: number
  remaining?: number
}

/**
 * They follow one another in this order, and done closes the greeting. The options and next fields
 * in GREETING are what lead from one to the other.
 */
export type GreetingNode = 'call' | 'intro' | 'thanks' | 'end'

export interface GreetingRecord {
  node: GreetingNode
  phase: 'rows' | 'choice' | 'done'
  remaining: number
  index: number
  /**
   * The position of the option she took at each node. The next node reads it to repeat her words,
   * so it must be kept until then.
   */
  decisions: Partial<Record<GreetingNode, number>>
}

declare module '../record' {
  interface HospitalPhoneRecord {
    /** Which of the presents she wears. */
    epilogueOutfit?: Outfit
    epilogueMeeting?: MeetingRecord
    epilogueGreeting?: GreetingRecord
  }
}

const taxiArrivalScenes = {
  express: {
    src: 'assets/epilogue-taxi-comfort.png',
    says: speaks('taxi_comfort_driver', '到了姑娘，从右边下，东西别落车上'),
  },
  comfort: {
    src: 'assets/epilogue-taxi-autonomous.png',
    says: speaks('taxi_autonomous_voice', '已到达目的地东川中心北区A口，请从右侧车门下车'),
  },
  business: {
    src: 'assets/epilogue-taxi-business.png',
    says: speaks('taxi_business_driver', '您好，目的地到了，请从右侧下车'),
  },
}

/**
 * Picture and words are both looked up through this, so they come from the same entry. A car
 * without an entry gets that of express.
 */
const arrivalOf = ({ car }: TaxiRecord) => taxiArrivalScenes[car] ?? taxiArrivalScenes.express

export const ARRIVAL: Steps<'playing' | 'done', never, TaxiRecord> = {
  playing: {
    picture: (taxi) => ({ src: arrivalOf(taxi).src, alt: '抵达东川中心' }),
    // The rows depend on the ride only in the first line, spoken in the car; the other three are
    // the same for each taxi.
    rows: (taxi) => [
      arrivalOf(taxi).says,
      '星期五的傍晚，东川中心门口全是人。',
      '醒来没几天你就能下地了。一出院，又被赶回去上课。',
      '算起来，这是你头一回正经出门玩。',
    ],
    next: 'done',
  },
}

const fromAfar = () => pictureOf('meeting', '东川中心门口的林晴')
const closeBy = () => pictureOf('greeting', '门口的林晴')
/**
 * It closes the walk across the square and is also the prompt of the first choice, so the line
 * stays in view when the greeting takes over from the meeting.
 */
const IT_IS_LINQING = '是林晴。从头到脚，都是你挑的那一身。'

export const MEETING: Steps<MeetingRecord['phase'], never, MeetingRecord> = {
  playing: {
    picture: fromAfar,
    rows: ['你穿过广场，往北区的门口走。', '来来往往的人里，有一个站得特别直。', IT_IS_LINQING],
    next: 'done',
  },
}

/**
 * Serves as the label of the option and then as her spoken line, so she says just what was picked.
 */
const CALL = '林晴！'
/**
 * The order matters: the recorded choice is an index into this list, and the options in GREETING
 * are written in the same order. Swapping entries in one place only would make her say the other
 * line.
 */
const COMPLIMENTS = ['你今天好漂亮呀', '不愧是我挑的衣服，你穿起来真好看'] as const
const RETORTS = ['哎呀，我哪天不漂亮', '没你好看'] as const

/**
 * The call has a prompt and no rows, so it offers its choice at once. In intro both compliments
 * lead to thanks, and only the first brings the two closer, by 5.
 */
export const GREETING: Steps<GreetingNode | 'done', never, GreetingRecord> = {
  call: { picture: fromAfar, prompt: IT_IS_LINQING, choice: { options: [say(CALL, { next: 'intro' })] } },
  intro: {
    picture: closeBy,
    rows: [
      speaks('me', CALL),
      speaks('linqing', '你来啦，我也刚到'),
      '她扯了扯领口，手不知道往哪儿放。她很久没有为出门打扮过了。',
    ],
    choice: {
      options: [say(COMPLIMENTS[0], { next: 'thanks', does: closer(5) }), say(COMPLIMENTS[1], { next: 'thanks' })],
    },
  },
  thanks: {
    picture: closeBy,
    // Her compliment is spoken at the start of this node, not at the end of the last. With the
    // second option taken, decisions.intro is 1 and she says 不愧是我挑的衣服，你穿起来真好看. Without a recorded
    // choice the first one is used.
    rows: ({ decisions }) => [
      speaks('me', COMPLIMENTS[decisions.intro ?? 0] ?? ''),
      speaks('linqing', '谢谢，吊牌我出门前才舍得剪'),
      speaks('linqing', '你今天也很漂亮'),
    ],
    choice: { options: RETORTS.map((label) => say(label, { next: 'end' })) },
  },
  end: {
    picture: closeBy,
    // The same pattern for the retort. The options are made from RETORTS itself, so the index fits
    // the list without further care.
    rows: ({ decisions }) => [
      speaks('me', RETORTS[decisions.thanks ?? 0] ?? ''),
      '她用手背挡着嘴，还是笑出了声。',
      speaks('linqing', '走吧，进去了'),
    ],
    next: 'done',
  },
}
