/** Whatever offers her a choice, and the steps by which each option is taken. */
import { LAST_ROLL } from '../../../src/days/four/final.script'
import { SUPPLIES } from '../../../src/dorm/supplies/catalogue'
import { suspectName } from '../../../src/dorm/suspicion'
import type { Game } from '../../../src/phone/records'
import { naming } from '../../days/four/debate-to-night'
import { payingFor } from '../../days/nights'
import { intoRoom, toFloor, typing } from '../../days/pickups'
import { rating } from '../../days/three/morning-to-quarrel'
import type { Player } from '../../player'
import { after, type Step } from '../../walk'

/**
 * The explorer finds an option again by this name on a later visit, so it must come out the same
 * each time.
 */
export type Option = [name: string, steps: Step[]]

/** On the earlier evenings the form refuses some of them. */
const NAMES = LAST_ROLL.reportable.map(suspectName)

/**
 * She already stands at the field for the door, so the steps that lead up to it are cut off.
 */
const DOORS = [...'0123456789'].map((door): Option => [`door ${door}`, after(intoRoom(door), '进入一间宿舍')])

const each = (names: string[], steps: (name: string) => Step[]) => names.map((name): Option => [name, steps(name)])

/**
 * The first kind of choice that fits is returned alone. Answers come first, then the forms, and
 * last the cards and goods, which can be on screen together. An empty list means that there is
 * nothing to choose.
 */
export async function optionsBefore(she: Player, game: Game): Promise<Option[]> {
  const buttons = (await she.buttons()).map(({ name }) => name)
  // Gives the first group of each button's match; buttons that do not match drop out.
  const named = (pattern: RegExp) => buttons.flatMap((name) => pattern.exec(name)?.[1] ?? [])
  const asks = (field: string) => she.inPage(({ senses }, field) => !!senses.findField(field), field)

  const answers = await answersBefore(she)
  // The same words may answer two questions, so an answer goes by the company that it keeps.
  const among = answers.join(' / ')
  // With answers 甲 and 乙 the first is named "甲 (甲 / 乙)". A single answer is no choice and falls
  // through.
  if (answers.length > 1) return answers.map((one) => [`${one} (${among})`, [one]])

  if ((await asks('输入真实姓名')) && !buttons.includes('确认提交')) {
    // "nobody" is an option too: she lets six minutes pass without giving a name.
    return [...each(NAMES, naming), ['nobody', [() => she.wait(6 * 60_000)]]]
  }
  // Seven floors, one digit each.
  if (await asks('楼层')) return each([...'2938571'], toFloor)
  if (await asks('宿舍号最后一位数字')) return DOORS
  if (buttons.includes('输入取件码')) return each(['0000'], typing)
  // Each option gives one paper 5 and the other 1, so that either can come out ahead.
  if (named(/^进行评分，(.*)/).length === 2) return Object.entries({ A: rating(5, 1), B: rating(1, 5) })

  // The NEW mark stays outside the group, so a card keeps its name when the mark goes.
  const cards = named(/^(?:NEW ?)?(.*可调查)$/)
  // Prices are in hundredths of the wallet's unit: with 5 in the wallet she can pay up to 500.
  const affordable = SUPPLIES.filter(({ price }) => price <= game.wallet * 100).map(({ name }) => name)
  const goods = named(/^购买(.*)/).filter((name) => affordable.includes(name))
  return [
    ...each(cards, (card) => [card, /^开始(调查|行动)$/]),
    ...each(goods, payingFor),
    ...each(named(/^(把取件记录发到群里|暂时不说)$/), (name) => [name]),
    ...each(named(/^(选购.*|两件打包.*)/), (outfit) => [outfit, /^确认付款/, '继续逛逛']),
    ...each(named(/^((?:舒适型|无人驾驶|商务型).*)/), (car) => [car, /^确认打车/]),
  ]
}

/** In a chat, a scene or a questionnaire. */
export const answersBefore = (she: Player) =>
  she.inPage(({ document, senses }) => {
    // The page tells which buttons are answers, and senses gives their names, so that a step with
    // such a name finds its button again.
    const given = [...document.querySelectorAll('[aria-label="剧情回复"] button, .survey .question button')]
    if (given.length === 0) return []
    return senses.buttons().flatMap((button) => (given.includes(senses.find(button) as Element) ? button.name : []))
  })
