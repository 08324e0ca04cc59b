/** Before noon in room 408: she faints, and 林晴 goes out for her through a door that nobody may open. */
import { trust } from '../../dorm/trust'
import { state } from '../../phone/session'
import { choice, say } from '../../story/choices'
import { type Steps, speaks } from '../../story/scene/steps'

/**
 * Steps that are told in rows, as are the Revealed ones; those in Asked hold a question and no
 * rows.
 */
type Told = 'intro' | 'wake' | 'fever' | 'medicine' | 'where' | 'taken' | 'heard' | 'caught' | 'questions' | 'care'
type Revealed = 'reveal' | 'invincible' | 'door' | 'jiang'
/**
 * The names of the questions are also the keys in decisions, and later rows look the answers up by
 * them.
 */
type Asked = 'wakeChoice' | 'medicineChoice' | 'outsideChoice' | 'answerChoice' | 'revealChoice' | 'identityChoice'
/**
 * black and free have no entry in FEVER. They are phases of the record, and a step that names one
 * as its next leaves the told scene there.
 */
export type FeverStep = Told | Revealed | Asked | 'black' | 'free'

export interface FeverRecord {
  phase: 'cg' | 'choice' | 'black' | 'free' | 'done'
  script: FeverStep
  previous?: FeverStep
  index: number
  /**
   * Partial, since a question not yet reached has no answer. questions and reveal read it to
   * choose their opening words.
   */
  decisions: Partial<Record<Asked, string>>
  /** How long the room has been tipping. */
  dizzyElapsed: number
  remaining: number
  discomfortSpirit?: { before: number; after: number; delta: number }
}

/**
 * Merging the record into Story lets other segments read it by type: the deduction starts once its
 * phase is done.
 */
declare module '../../phone/records' {
  interface Story {
    dayThreeFever?: FeverRecord
  }
}

/**
 * The 20 is written out in the text and not computed, so a change to what the illness costs has to
 * be made here as well.
 */
export const AFTERWARDS = ['你可以选择进食，或者进行推理。', '因为身体不适，你的精力值下降了20。']

const DESK = { src: 'assets/day2-midday-desk.jpg', alt: '书桌上的手机' }
const LIN = { src: 'assets/day3-fever-linqing-hd.png', alt: '身旁的林晴' }
const MEDICINE = { src: 'assets/day3-fever-medicine.png', alt: '桌上的退烧药' }

/**
 * From here to JIANG, each text is both the option she taps and a line she then speaks, so the
 * constants keep the two alike.
 */
const WHAT = '我这是怎么了？'
const HEARD = '可我听见你出门的声音了'
const WHY = '所以现在，可以告诉我为什么了吗？'
const CARE = '你就这么担心我出事，担心到露出马脚也无所谓了吗？'
const INVINCIBLE = '那你岂不是无敌了？'
const THE_DOOR = '原来是这样，你那天晚上开门是因为这个吗？'
const JIANG = '看来江晓说的都是真的'
/**
 * Said in both where and taken, so whichever question she asks she hears the same excuse, and
 * HEARD can contradict it.
 */
const ALWAYS_HAS_SOME = '抽屉里常备的，刚好还有'

/**
 * True when either free afternoon holds the clue. The clue has a different id on each day, so both
 * are looked for in both. An afternoon that did not take place counts as not knowing. The state
 * can be passed in; without an argument the current one is used.
 */
export const knowsOfTheDoor = ({ story } = state) =>
  [story.freeAction, story.dayTwoFreeAction].some((afternoon) =>
    afternoon?.clues.some(({ id }) => id === 'door' || id === 'day2-d2door'),
  )

/**
 * Makes the checkpoint from the name of the step: 'answerChoice' gives 'day3-fever-answerChoice'.
 * Used for the two questions where one of the answers adds trust.
 */
const node = (step: Asked, title: string) => ({ id: `day3-fever-${step}`, title })

/**
 * The table falls into two stretches. intro ends in black, and no step names wake as its next, so
 * the second has to be entered there by name. From then on the branches join again: where and
 * taken at outsideChoice, why and care at reveal. The three last answers share the cue rests and
 * end in free. 林晴 gains 10 trust from 'here' and 10 from 'care', so 20 for both.
 */
export const FEVER: Steps<FeverStep, 'faints' | 'rests', FeverRecord> = {
  intro: {
    picture: DESK,
    rows: [
      '你想站起来，桌子往一边斜了过去。',
      '冷。膝盖一直在碰桌腿。',
      '其实一醒来就冷，只是群里吵得更响。',
      speaks('linqing', '【玩家名字】！'),
      '她还在叫你，一声比一声远。',
      '你想说没事，你就是……',
      { text: '门关上了。', sfx: 'doorClose' },
    ],
    cue: 'faints',
    next: 'black',
  },

  wake: { picture: LIN, rows: [speaks('linqing', '醒了？哪里难受')], next: 'wakeChoice' },
  wakeChoice: { picture: LIN, choice: { options: [say(WHAT, { id: 'what', next: 'fever' })] } },

  fever: {
    picture: LIN,
    rows: [
      speaks('me', WHAT),
      speaks('linqing', '有点低烧，不要紧'),
      '她说得很随便。手里那条毛巾拧了又拧，早就没水了。',
    ],
    next: 'medicine',
  },
  medicine: { picture: MEDICINE, rows: ['桌上多了一盒退烧药，刚拆的封。'], next: 'medicineChoice' },
  medicineChoice: {
    picture: MEDICINE,
    choice: {
      options: [
        say('这个药是哪里来的', { id: 'where', next: 'where' }),
        say('你给我吃了这个吗', { id: 'taken', next: 'taken' }),
      ],
    },
  },

  where: {
    picture: MEDICINE,
    rows: [speaks('me', '你这个药是哪里来的？'), speaks('linqing', ALWAYS_HAS_SOME)],
    next: 'outsideChoice',
  },
  taken: {
    picture: MEDICINE,
    rows: [
      speaks('me', '你给我吃了这个吗？'),
      speaks('linqing', '嗯，你还嫌苦'),
      speaks('me', '哪来的药'),
      speaks('linqing', ALWAYS_HAS_SOME),
    ],
    next: 'outsideChoice',
  },
  outsideChoice: { picture: MEDICINE, choice: { options: [say(HEARD, { id: 'heard', next: 'heard' })] } },

  heard: { picture: MEDICINE, rows: [speaks('me', HEARD)], next: 'caught' },
  caught: {
    picture: LIN,
    rows: ['毛巾不拧了。她以为你那时早就听不见了。', speaks('linqing', '【玩家名字】')],
    next: 'answerChoice',
  },
  answerChoice: {
    picture: LIN,
    choice: choice(node('answerChoice', '回应林晴的呼唤'), [
      say('我在', { id: 'here', next: 'questions', does: trust('linqing', 10) }),
      say('嗯', { id: 'yes', next: 'questions' }),
    ]),
  },

  questions: {
    picture: LIN,
    // Both answers to her call lead here, so the first row repeats the one that was chosen.
    // Anything but 'here' is spoken as the short one.
    rows: ({ decisions }) => [
      speaks('me', decisions.answerChoice === 'here' ? '我在' : '嗯'),
      speaks('linqing', '你想问，我怎么敢这个点出门'),
      speaks('linqing', '怎么还好好地回来了'),
      speaks('linqing', '药又是在哪买的'),
    ],
    next: 'revealChoice',
  },
  revealChoice: {
    picture: LIN,
    choice: choice(node('revealChoice', '询问林晴出门的原因'), [
      say(WHY, { id: 'why', next: 'reveal' }),
      say(CARE, { id: 'care', next: 'care', does: trust('linqing', 10) }),
    ]),
  },

  care: {
    picture: LIN,
    rows: [speaks('me', CARE), '她僵了一下。', '然后去看你身后的墙，墙上什么也没有。'],
    next: 'reveal',
  },
  reveal: {
    picture: LIN,
    // Reached by two ways. After 'why' her question has not been spoken yet, so it opens the step
    // and makes four rows. After 'care' she has already said her line in that step, and the three
    // rows of 林晴 follow directly.
    rows: ({ decisions }) => [
      ...(decisions.revealChoice === 'why' ? [speaks('me', WHY)] : []),
      speaks('linqing', '发身份那晚，我没收到'),
      speaks('linqing', '这里的规则，好像管不到我'),
      speaks('linqing', '为什么，我也不知道'),
    ],
    next: 'identityChoice',
  },
  identityChoice: {
    picture: LIN,
    choice: {
      options: [
        say(INVINCIBLE, { id: 'invincible', next: 'invincible' }),
        say(THE_DOOR, { id: 'door', next: 'door', when: knowsOfTheDoor }),
        say(JIANG, { id: 'jiang', next: 'jiang' }),
      ],
    },
  },

  invincible: {
    picture: LIN,
    rows: [speaks('me', INVINCIBLE), speaks('me', '难怪你从来不愁吃的'), speaks('linqing', '烧成这样，还惦记吃的')],
    cue: 'rests',
    next: 'free',
  },
  door: {
    picture: LIN,
    rows: [
      speaks('me', THE_DOOR),
      speaks('linqing', '算是吧'),
      speaks('linqing', '想看看规则会不会找上我'),
      speaks('linqing', '没有，站了五分钟就回来了'),
    ],
    cue: 'rests',
    next: 'free',
  },
  jiang: {
    picture: LIN,
    rows: [
      speaks('me', JIANG),
      speaks('me', '你哪边都不是，她当然会觉得你不对劲'),
      speaks('linqing', '是我害她弄错的'),
      speaks('me', '又不是你自己选的，不怪你'),
    ],
    cue: 'rests',
    next: 'free',
  },
}
