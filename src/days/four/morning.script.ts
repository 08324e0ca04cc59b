/** 08:40: two more are gone, and before breakfast everybody knows to whom she will give her vote. */
import type { PersonId } from '../../cast/people'
import { removal } from '../../dorm/departures'
import { hasDeparted } from '../../phone/departed'
import { state } from '../../phone/session'
import { line, type Row } from '../../story/chat/rows'

/**
 * Supplies the rows of the morning's group chat and adds the records of the morning and of that
 * chat to Story. The rows open with two removals, followed by a remark on the count and the talk
 * about votes. callOfThisGame swaps that remark when either removal does not belong to this night.
 */
declare module '../../phone/records' {
  interface Story {
    dayFourMorning?: { phase: 'sleep' | 'transition' | 'done'; remaining: number }
    dayFourGroup?: { index: number; remaining: number }
  }
}

/**
 * Marks the removals made by these rows. Once they have run, goesTonight still answers true for
 * both, so the chosen wording does not change halfway through the chat.
 */
const CAUSE = 'day4-night-death'

/** Whoever has left on an earlier day is not removed again. */
const goesTonight = (who: PersonId) => !hasDeparted(who) || state.game.departedNpcs?.[who]?.cause === CAUSE

const takenInTheNight = (who: PersonId) =>
  removal(who, { cause: CAUSE, counted: true }, { when: () => goesTonight(who) })

const ONLY_TWO = line('baizhi', '墙上的人数只少了两个，不是每晚三个吗')
const FEWER_THAN_THREE = line('baizhi', '墙上的人数怎么没少三个')

export const THE_CALL: Row[] = [
  takenInTheNight('songyan'),
  takenInTheNight('zhoumo'),
  ONLY_TWO,
  line('shen', '可能是志愿校医选对了，保住了一个'),
  line('shen', '今天的新规大家应该都看到了，晚上的票要交给委托人'),
  line('shen', '票一散就没用了，信得过我的，可以先委托给我'),
  line('shen', '我向大家保证，我会检举许蓁蓁'),
  line('zhengning', '@沈可欣 你查过我？'),
  line('zhengning', '江柠是，我就是？'),
  line('shen', '我不是凭空说的，昨天大家都看见了，她和江柠是站在一边的，一定是学生会'),
  line('zhengning', '随便'),
  line('zhengning', '信她的，别后悔'),
  line('baizhi', '我信可欣，这几天群里全靠她撑着，她也不容易'),
  line('yuwei', '每回都是可欣先提醒我们，半夜还在操心，不给她我还能给谁'),
  line('ningke', '那要不，就先都给可欣？'),
]

/**
 * Finds the row by identity and replaces it one for one, which keeps the length and every saved
 * index valid.
 */
export const callOfThisGame = () =>
  goesTonight('songyan') && goesTonight('zhoumo')
    ? THE_CALL
    : THE_CALL.map((row) => (row === ONLY_TWO ? FEWER_THAN_THREE : row))
