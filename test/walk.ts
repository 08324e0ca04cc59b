/**
 * A walk is a list of what she does, each thing as soon as she can. On the way she reads scenes to their end and sends
 * the lines that are hers alone, so a walk names only what she has to decide or to find. What she is offered to skip
 * she plays again, unless the step is the offer's own button.
 */
import { expect } from 'vitest'
import { reloadAndContinue, stateOf } from './her-game'
import type { Button, Player } from './player'

export type Step =
  /** She taps it. */
  | string
  | RegExp
  /** She goes on until this is on the screen. */
  | { until: string | RegExp }
  | { field: string | RegExp; text: string }
  | ((she: Player) => Promise<unknown>)

/**
 * A walk as far as one of its steps, and what comes after that step. Cut by its name, it stays the same walk when
 * another step is added.
 */
export const upTo = (steps: readonly Step[], step: string | RegExp) => steps.slice(0, placeIn(steps, step) + 1)
export const after = (steps: readonly Step[], step: string | RegExp) => steps.slice(placeIn(steps, step) + 1)

function placeIn(steps: readonly Step[], step: string | RegExp): number {
  const place = steps.findIndex((one) => String(one) === String(step))
  if (place < 0) throw new Error(`No step of this walk is ${step}`)
  return place
}

export interface Company {
  /** Before each thing that she does, and every moment while she waits. */
  looks?(): Promise<void>
  taps?(button: Button): void
  /** Brings her nearer to the step in one go, where each glance is costly. False if nothing comes any more. */
  hurries?(step: Step): Promise<boolean>
}

const NEXT_PAGE = '继续对话'
export const PLAYS_IT_AGAIN = /^(继续观看|重新体验|重新推理|重新作答)$/
const GLANCE_MS = 200
const MOST_GLANCES = 3000

const holds = (text: string, part: string | RegExp) =>
  typeof part === 'string' ? text.includes(part) : part.test(text)

const isOnTheMap = ({ region }: Button) => /^第.日/.test(region.label)

/** A jump from the map asks before it costs her a game that has moved on. */
export async function leaveHerGame(she: Player) {
  if ((await she.buttons()).some(({ name }) => name === '确认返回')) await she.tap('确认返回')
}

export const isAnswer = ({ region }: Button) => region.label === '剧情回复'

export async function walk(she: Player, steps: readonly Step[], { looks, taps, hurries }: Company = {}) {
  async function tap(button: Button) {
    taps?.(button)
    await she.tap(button)
  }

  async function attempt(step: Step, buttons: Button[]): Promise<boolean> {
    if (typeof step === 'function') return step(she).then(() => true)
    if (typeof step === 'string' || step instanceof RegExp) {
      const button = buttons.find(({ name }) => name === step) ?? buttons.find(({ name }) => holds(name, step))
      if (button) await tap(button)
      if (button && isOnTheMap(button)) await leaveHerGame(she)
      return button !== undefined
    }
    if ('until' in step) return holds(await she.text(), step.until)
    const isThere = await she.inPage(({ senses }, field) => !!senses.findField(field), step.field)
    if (isThere) await she.type(step.field, step.text)
    return isThere
  }

  async function isAboutTheOffer(step: Step, buttons: Button[]): Promise<boolean> {
    if (typeof step === 'object' && 'until' in step) return holds(await she.text(), step.until)
    return buttons.some(({ name }) => name === step)
  }

  async function take(step: Step) {
    for (let glances = 0; glances < MOST_GLANCES; glances++) {
      await looks?.()
      const buttons = await she.buttons()
      const decline = buttons.find(({ name }) => PLAYS_IT_AGAIN.test(name))
      if (decline && !(await isAboutTheOffer(step, buttons))) {
        await tap(decline)
        continue
      }
      if (await attempt(step, buttons)) return
      const answers = buttons.filter(isAnswer)
      const obvious = answers.length === 1 ? answers[0] : buttons.find(({ name }) => name === NEXT_PAGE)
      if (obvious) await tap(obvious)
      else if (!hurries) await she.wait(GLANCE_MS)
      if ((hurries && !(await hurries(step))) || she.errors.length > 0) break
    }
    const wanted = step instanceof RegExp || typeof step !== 'object' ? step : Object.values(step)[0]
    const buttons = await she.buttons()
    const offered = buttons.map(({ name }) => name).join(' | ')
    const report = [`Never came: ${wanted}`, `On the screen:\n${await she.text()}`, `She can tap: ${offered}`]
    if (buttons.filter(isAnswer).length > 1) report.push('A question that is new wants its answer in this walk.')
    throw new Error([...she.errors, ...report].join('\n\n'))
  }

  for (const step of steps) await take(step)
  await looks?.()
}

/** What she gets to read on a walk: the lines of all chats, banners, scenes and cards, and what she answers. */
export async function transcriptOf(she: Player, steps: readonly Step[]): Promise<string> {
  const transcript: string[] = []
  const written = new Set((await linesOf(she)).map(({ key }) => key))
  let [screen, said] = ['', [] as string[]]
  async function looks() {
    if (screen === (await she.text())) return
    screen = await she.text()
    for (const { key, text } of await linesOf(she)) {
      if (!written.has(key)) transcript.push(text)
      written.add(key)
    }
    const now = await beingSaid(she)
    transcript.push(...now.filter((words) => !said.includes(words)))
    said = now
  }
  await walk(she, steps, { looks, taps: (button) => isAnswer(button) && transcript.push(`  ▸ ${button.name}`) })
  return `${transcript.join('\n')}\n`
}

async function linesOf(she: Player) {
  const game = await stateOf(she)
  const { contacts, messages, profile } = game.story.dayFourSleep?.phone ?? game
  return contacts.flatMap(({ id: chat, name: title, members }) =>
    (messages[chat] ?? [])
      .filter(({ type }) => type !== 'time')
      .map(({ id, type, sender, name, text }) => {
        const speaker = sender === 'me' ? profile?.name : members && name
        return { key: `${chat} ${id}`, text: `${title}｜${speaker ? `${speaker}：` : ''}${text || `[${type}]`}` }
      }),
  )
}

const beingSaid = (she: Player) =>
  she.inPage(({ document }) => {
    const spoken = '.banner > :first-child, .cover:not(.leaving) :is([aria-live], [role="alert"], [role="status"])'
    const words = (part: Element) => [...part.querySelectorAll('strong, .words')].map((one) => one.textContent)
    return [...document.querySelectorAll(spoken)]
      .map((part) => (part.closest('.banner') ? `〔${words(part).join('｜')}〕` : (part.textContent ?? '')))
      .map((text) => text.replace(/\n/g, ''))
      .filter(Boolean)
  })

/** She reloads in each phase of the story; RELOADS=line has her do so at each line, as `npm run explore` does. */
const { RELOADS } = process.env

/**
 * Takes a walk twice, once closing and continuing the game whenever it has moved on, and expects the same game at the
 * end. Open sheets and what she has begun to type are no part of a game, so she doesn't reload while she has one.
 */
export async function expectReloadsToChangeNothing(begin: () => Promise<Player>, steps: readonly Step[]) {
  const [undisturbed, she] = [await begin(), await begin()]
  await walk(undisturbed, steps)
  let [screen, place, reloads] = ['', '', 0]
  async function looks() {
    if (screen === (await she.text())) return
    screen = await she.text()
    const busy = await she.inPage(({ document }) => !!document.querySelector('.sheet, input:focus, textarea:focus'))
    if (busy || place === (await placeOf(she))) return
    await reloadAndContinue(she)
    place = await placeOf(she)
    reloads += 1
  }
  await walk(she, steps, { looks })
  expect(reloads).toBeGreaterThan(0)
  expect(await outcomeOf(she)).toEqual(await outcomeOf(undisturbed))
}

/** How far all parts of the story have come. The open page is no part of it. */
async function placeOf(she: Player) {
  const { route, replayRun, ...records } = (await stateOf(she)).story
  if (RELOADS === 'line') return withoutClocks(records)
  return String(JSON.stringify(records).match(/"phase":"[^"]*"/g))
}

export function withoutClocks(record: object): string {
  const isClock = (key: string, value: unknown) =>
    /remaining|elapsed/i.test(key) || (typeof value === 'number' && value > 1e11)
  return JSON.stringify(record, (key, value) => (isClock(key, value) ? undefined : value))
}

async function outcomeOf(she: Player) {
  const { system, game } = await stateOf(she)
  return { system, game: JSON.parse(withoutClocks(game)), lines: await linesOf(she) }
}
