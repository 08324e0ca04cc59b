import { expect, test } from 'vitest'
import type { GameState } from '../../../src/phone/records'
import { goHome, reloadAndContinue, stateOf } from '../../her-game'
import type { Player } from '../../player'
import { after, expectReloadsToChangeNothing, type Step, transcriptOf, upTo, walk } from '../../walk'
import { atTheLastNight } from './made-states'
import {
  following,
  LAST_NIGHT,
  LEFT_AT_THE_GATE,
  REFUSED,
  STAYING,
  TO_THE_TEN_SECONDS,
  TO_THE_TOPICS,
  TOGETHER,
  waking,
} from './night-to-endings'

const dreamOf = async (she: Player) => (await stateOf(she)).story.dayFourSleep

const trusted = (linqing: number) => (game: GameState) => Object.assign(game.game.trust, { linqing })

async function inTheTenSeconds(trust: number) {
  const she = await atTheLastNight((game) => {
    trusted(trust)(game)
    Object.assign(game.story, { dayFourFinal: { phase: 'done' }, dayFourLinNight: { phase: 'done' } })
  })
  await walk(she, after(TO_THE_TEN_SECONDS, '提前入眠'))
  return she
}

const sleeping = (...questions: string[]): Step[] => ['继续睡觉', ...questions]
const [WORRIED, CURIOUS] = [following('我担心你'), following('你为什么不睡觉')]

test.each<[string, number, string, Step[]]>([
  ['022', 119, 'lost', [...sleeping('我为什么在这里', '周茉呢'), { until: '她没有说她自己' }]],
  ['022', 5, 'lost-at-once', [...sleeping('我为什么在这里', '林晴呢'), { until: '她没有说她自己' }]],
  ['019', 120, 'woken', [...sleeping('林晴在哪里', '林晴呢'), { until: '再往后，什么都没有了' }]],
  ['019', 200, 'woken-yelin', [...sleeping('我为什么在这里', '叶琳呢'), { until: '你朋友？' }]],
  ['021', 170, 'refused', [...CURIOUS, ...REFUSED, { until: '一根指尖动了一下' }]],
  ['021', 150, 'left', [...WORRIED, ...LEFT_AT_THE_GATE, { until: '一根指尖动了一下' }]],
  ['023', 151, 'together', [...WORRIED, ...TOGETHER, { until: '你们都回来了' }]],
])('ending %s from a trust of %i: %s', async (endingId, trust, name, steps) => {
  const she = await inTheTenSeconds(trust)
  await expect(await transcriptOf(she, steps)).toMatchFileSnapshot(`../transcripts/dream-${name}.txt`)
  await waking(she)
  expect(await dreamOf(she)).toMatchObject({ phase: 'done', endingId, monitor: false })
})

test('who stays can only say that she stays', async () => {
  const she = await inTheTenSeconds(161)
  const transcript = await transcriptOf(she, [...WORRIED, ...upTo(STAYING, '我也不想离开你'), { until: '也还是不会' }])
  await expect(transcript).toMatchFileSnapshot('../transcripts/dream-staying.txt')
  await she.tapWhenShown('我明天要走了，对不起')
  await reloadAndContinue(she)
  await walk(she, ['嗯，不离开你', '继续', { until: '解锁结局020' }, '返回主页', '继续上次游戏'])
  expect(await she.text()).toContain('明天也请留在这里吧。')
  expect(await dreamOf(she)).toMatchObject({ endingId: '020', stayDecision: { affection: 171 } })
  expect((await stateOf(she)).system).toMatchObject({ date: '2045-09-12', time: '01:30' })
})

test('the ten seconds stand still under a sheet, and go on from where a reload found them', async () => {
  const she = await inTheTenSeconds(130)
  await she.wait(7000)
  await she.tap('卡死专用')
  await she.wait(10_000)
  await reloadAndContinue(she)
  await she.wait(2500)
  expect((await dreamOf(she))?.phase).toBe('sleep-choice')
  await she.wait(1500)
  expect((await dreamOf(she))?.decisions.sleep).toBe('follow')
})

test('the monitor is heard from its first beep until the door opens', async () => {
  const she = await inTheTenSeconds(130)
  async function burstsBy(...steps: Step[]) {
    await walk(she, steps)
    await she.wait(8000)
    return (await she.sounds()).filter((sound) => sound.includes('monitor')).length
  }
  expect(await burstsBy('继续睡觉', { until: '很白' })).toBe(0)
  const bursts = await burstsBy({ until: '嘀——' })
  expect(bursts).toBe(2)
  expect(await burstsBy('我为什么在这里', { until: '胳膊肘' })).toBe(bursts)
})

test('no reload in the night loses the way on', { timeout: 200_000 }, async () => {
  const steps = [...LAST_NIGHT, ...CURIOUS, ...upTo(REFUSED, '我就想留下来陪你'), { until: '没有这块水渍' }]
  await expectReloadsToChangeNothing(() => atTheLastNight(trusted(130)), steps)
})

test('her own words survive a reload and stay as typed, and ten o’clock comes wherever she is', async () => {
  const she = await atTheLastNight()
  const words = '叫【玩家名字】的那个游戏。'
  const before = await transcriptOf(she, [...TO_THE_TOPICS, '爱好', { field: '说说你喜欢做什么', text: ` ${words}` }])
  await reloadAndContinue(she)
  expect(await she.inPage(({ document }) => document.querySelectorAll('input, textarea').length)).toBe(1)
  const impression = ['什么样的人', { field: '说说你眼中的林晴', text: '嘴硬' }, '发送', { until: '我再看一遍' }]
  const after = await transcriptOf(she, ['发送', ...impression])
  await expect(before + after).toMatchFileSnapshot('../transcripts/last-talk.txt')
  await goHome(she)
  await she.waitFor('时间来到22点', 5000)
  await she.tapWhenShown('我知道了')
  await she.waitFor('上床睡觉', 61_000)
  const { story, messages } = await stateOf(she)
  expect(story.dayFourLinNight).toMatchObject({
    decisions: { 'topics-1': 'hobbies', 'topics-2': 'impression' },
    answers: { hobbies: words },
  })
  expect(messages.linqing?.find(({ id }) => id === 'd4-lin-night-answer-hobbies')?.text).toBe(words)
})
