import { expect, test } from 'vitest'
import type { Player } from '../player'
import { newPlayer } from '../walks'
import { DAY_ZERO, SUPERMARKET, walk } from './walkthroughs'

/** What is said to her right now: in the open chat, in a banner, in a scene. */
const beingSaid = (she: Player) =>
  she.inPage(({ document, senses }) => {
    const spoken = '.banner > :first-child, .cover:not(.leaving) :is([aria-live], [role="alert"], [role="status"])'
    const chat = document.querySelector('[role="log"]')?.getAttribute('aria-label')
    const words = (part: Element) =>
      [...part.querySelectorAll('strong, .words')].map((one) => one.textContent).join('｜')
    return [
      ...senses.lines().map((line, index) => ({ key: `${chat} ${index}`, text: `${chat}｜${line}` })),
      ...[...document.querySelectorAll(spoken)].map((part) => {
        const text = `${part.closest('.banner') ? `〔${words(part)}〕` : part.textContent}`.replace(/\n/g, '')
        return { key: text, text }
      }),
    ]
  })

async function transcriptOf(taps: (string | RegExp)[], ending: string): Promise<string> {
  const she = await newPlayer()
  const transcript = new Map<unknown, string>()
  async function listenUntil(isTime: () => Promise<boolean>) {
    for (let looks = 0; looks < 500; looks++) {
      for (const { key, text } of await beingSaid(she)) if (!transcript.has(key)) transcript.set(key, text)
      if (await isTime()) return
      await she.wait(500)
    }
  }
  for (const tap of taps) {
    const button = async () =>
      (await she.buttons()).find(({ name }) => (typeof tap === 'string' ? name.includes(tap) : tap.test(name)))
    await listenUntil(async () => !!(await button()))
    const { region, name } = (await button()) ?? {}
    if (region?.label === '剧情回复') transcript.set(Symbol(), `  ▸ ${name}`)
    await walk(she, [tap])
  }
  await listenUntil(async () => (await she.text()).includes(ending))
  return `${[...transcript.values()].join('\n')}\n`
}

test.each([
  ['supermarket', SUPERMARKET, '你已被请离学校。'],
  ['room-408', DAY_ZERO, '未完待续'],
])('what she reads on the way through the %s', async (name, taps, ending) => {
  await expect(await transcriptOf(taps, ending)).toMatchFileSnapshot(`transcripts/day-zero-${name}.txt`)
})
