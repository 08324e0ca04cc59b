/*
 * Tests how scenes are cut into pages and played. The text functions are tried on their own first.
 * After that, the NOODLES scene is run in a rehearsal segment, once by a loop that asks for one
 * moment after another and then by a player who taps, reloads and leaves. The last tests give the
 * segment callbacks of their own, which bring a scene in late or throw, and watch what the page,
 * the console and the save make of it.
 */
import { expect, test } from 'vitest'
import { say } from '../../src/story/choices'
import { type Steps, speaks } from '../../src/story/scene/steps'
import { cgSentencePages, cgText } from '../../src/story/scene/text'
import type { Definition } from '../../src/story/segment'
import { reloadAndContinue, stateOf } from '../her-game'
import { BEGINS, NOTE_CUES, type Rehearsal, rehearse } from './rehearsal'
import type { Engine } from './rehearsal-game'

// Narration ends in a full stop, which goes inside a closing quotation mark and isn't added after
// an exclamation mark. Doubled stops become one. With a speaker the final stop is dropped, as in a
// chat. Empty text still gives one page.
test.each([
  ['水开了', undefined, ['水开了。']],
  ['水开了！。', undefined, ['水开了！']],
  ['她说“好”', undefined, ['她说“好。”']],
  ['门开了。。她说“走吧。”没有人动', undefined, ['门开了。', '她说“走吧。”', '没有人动。']],
  ['你先吃。凉了就坨了。', 'linqing', ['你先吃', '凉了就坨了']],
  ['', undefined, ['']],
])('the pages of "%s"', (text, speaker, pages) => {
  expect(cgSentencePages(text).map((page) => cgText(page, speaker))).toEqual(pages)
})

/**
 * The name is the alt text too, by which the replay below tells the pictures apart.
 */
const picture = (name: string) => ({ src: `${name}.jpg`, alt: name })

/**
 * One small scene with a case of each kind: a row of two sentences, two lines of hers in
 * succession, a picture that changes midway, a choice, and a step that has no rows and ends by
 * time. `done` is no step here, so going there ends the scene. Only the second answer leads
 * through `shared`.
 */
const NOODLES: Steps<string, string> = {
  first: {
    picture: picture('desk'),
    rows: [
      '水开了。壶盖跳了两下。',
      speaks('me', '饿了'),
      speaks('me', '真饿了'),
      speaks('linqing', '吃吧', { picture: picture('bowl'), sfx: 'pour' }),
    ],
    choice: { options: [say('很好吃', { next: 'done' }), say('你尝尝', { next: 'shared', cue: 'shares' })] },
  },
  shared: { rows: [speaks('me', '你尝尝')], next: 'dark' },
  dark: { look: 'dark', lasts: 1500, cue: 'sleeps', next: 'done' },
}

test('a scene is replayed from her answers alone', async () => {
  const seen: string[] = []
  await rehearse(({ segment, scene }) => {
    const noodles = scene<Rehearsal, string, string>({ id: 'noodles', steps: NOODLES, on: NOTE_CUES })
    function begin(record: Rehearsal) {
      // Going on comes before the note is taken, so a cue stands with the moment whose leaving
      // caused it, and splice empties the cues so that none is noted twice. The 1 picks the second
      // option at the choice.
      for (let moment = noodles.moment(record); moment; moment = noodles.moment(record)) {
        noodles.go(record, 1)
        const { waitsFor, picture, page } = moment
        seen.push([waitsFor, picture?.alt, page?.text, ...record.cues.splice(0)].filter(Boolean).join(' '))
      }
    }
    return [segment('rehearsal', { ...BEGINS, begin })]
  })
  // Her first line in a row waits for a reply, the one after it only for a tap. The line she has
  // just chosen isn't asked for again. The bowl stays for the choice, but not for the next step.
  expect(seen).toEqual([
    'tap desk 水开了。',
    'tap desk 壶盖跳了两下。',
    'reply desk 壶盖跳了两下。',
    'tap desk 饿了',
    'tap desk 真饿了',
    'tap bowl 吃吧',
    'choice bowl 吃吧 shares',
    'tap 你尝尝',
    'time sleeps',
  ])
})

const watchNoodles = () =>
  rehearse(({ segment, scene }) => [
    segment('rehearsal', { ...BEGINS, plays: [scene({ id: 'noodles', steps: NOODLES, on: NOTE_CUES })] }),
  ])

test('a scene is typed out, holds her, and comes back at its very page', async () => {
  const she = await watchNoodles()
  // The wait lets the page finish typing. A tap before that would complete the page instead of
  // turning it.
  const read = () => she.wait(1000).then(() => she.tap('继续对话'))
  await she.tap('继续对话')
  expect(await she.text(), 'the first tap only completes the page').toContain('水开了。')
  await she.tap('继续对话')
  await she.press('Escape')
  await reloadAndContinue(she)
  expect(await she.text()).toContain('壶盖跳了两下。')
  await read()
  await she.tap('饿了')
  await reloadAndContinue(she)
  expect(await she.text()).toContain('小满：饿了')
  await read()
  await read()
  // The pattern fixes the order too: the blips of the typing come before the pouring that belongs
  // to the bowl.
  expect((await she.sounds()).join()).toMatch(/dialogue-blip.*pour-water/)
  await read()
  await she.tap('你尝尝')
  await read()
  // The dark step lasts 1500, so at 1400 her phone is still hidden, and it has to show within the
  // next 300.
  await she.wait(1400)
  expect(await she.text()).not.toContain('小满的手机')
  await she.waitFor('小满的手机', 300)
  // Two reloads lie behind her, and still each cue has been noted once.
  expect((await stateOf(she)).story.rehearsal?.cues).toEqual(['shares', 'sleeps'])
})

test('while a scene fades in, the page beneath it stays as it was', async () => {
  const she = await rehearse(({ segment, amend }) => [
    segment('rehearsal', {
      ...BEGINS,
      // `step` serves as a clock here. Once it is past 2000, the lock and the scene set in at the
      // same time.
      beat: (record, elapsed) => amend(record, { step: record.step + elapsed }),
      locked: ({ step }) => step > 2000,
      scene: ({ step }) => (step > 2000 ? { key: 'dusk', view: '天黑了' } : undefined),
    }),
  ])
  const hasDock = () => she.inPage(({ document }) => !!document.getElementById('dock'))
  await she.waitFor('天黑了')
  // Checked as soon as the scene's words appear, while it is still fading in. The dock may go only
  // after that.
  expect(await hasDock()).toBe(true)
  await she.wait(1000)
  expect(await hasDock()).toBe(false)
})

test('the way out of a scene asks first, and then gives the game up', async () => {
  const she = await watchNoodles()
  await she.tap('返回游戏主页（卡死专用）')
  // Staying has to close the question and leave the scene with its way out, or the next tap would
  // find nothing.
  await she.tap('留在当前场景')
  await she.tap('返回游戏主页（卡死专用）')
  await she.tap('确定返回游戏主页')
  await she.wait(1000)
  await reloadAndContinue(she)
  expect(await she.text()).toContain('暂无可继续的游戏')
})

const fail = () => {
  throw new Error('The record is damaged')
}

// The first fails while a panel is drawn, the second while the scene is looked up. The second is
// locked as well, so she is held there with no scene to show.
test.each<[string, (engine: Engine) => Partial<Definition<Rehearsal>>]>([
  [
    'can’t be drawn',
    ({ scene }) => ({ plays: [scene({ id: 'noodles', steps: NOODLES, on: NOTE_CUES, panels: { first: fail } })] }),
  ],
  ['can’t be found', () => ({ scene: fail, locked: () => true })],
])('a scene that %s still has its way out, and the console hears of it once', async (_, broken) => {
  const she = await rehearse((engine) => [engine.segment('rehearsal', { ...BEGINS, ...broken(engine) })])
  await she.wait(5000)
  // Five seconds give the failure time to repeat, yet exactly one error may have arrived.
  expect(she.errors.splice(0)).toEqual([expect.stringContaining('The record is damaged')])
  await she.tap('返回游戏主页（卡死专用）')
  await she.tap('确定返回游戏主页')
  expect(await she.text()).toContain('继续上次游戏')
})

test('a part of the story that fails with every change neither hangs the page nor keeps it from saving', async () => {
  const she = await rehearse(({ segment, amend }) => [
    segment('rehearsal', {
      ...BEGINS,
      // The change is made before the throw, so each run leaves something new to settle. Without a
      // stop, that would go round for ever.
      settle(record) {
        amend(record, { step: record.step + 1 })
        throw new Error('The record is damaged')
      },
    }),
  ])
  await she.tapWhenShown('你看到校园墙上的东西没？')
  await she.wait(1000)
  expect(she.errors.splice(0)).toHaveLength(1)
  await reloadAndContinue(she)
  // What she tapped away has to be in the save, although settling failed after it.
  expect((await stateOf(she)).story.openingDismissed).toBe(true)
  she.errors.splice(0)
})
