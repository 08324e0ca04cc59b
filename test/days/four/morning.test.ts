import { expect, test } from 'vitest'
import { continueWith, goHome, reloadAndContinue, stateOf } from '../../her-game'
import { morningOf } from '../../main-road'
import { type Step, transcriptOf, upTo, walk } from '../../walk'
import { TESTIMONY_BOARD } from './board-solutions'
import { FOURTH_MORNING, TO_THE_BOARD, TO_THE_LEDGER, TO_THE_REPROACH, toHuangsVotes, WITH_HER_HELP } from './day-four'

const GONE = { date: '2045-09-10', cause: 'group-suspicion' } as const

test('what she reads when she gives the other answers, and finds building A by herself', async () => {
  const she = await morningOf(4)
  await walk(she, TO_THE_REPROACH)
  const transcript = await transcriptOf(she, [
    ...[
      /^讯息.*挨个怀疑/,
      '怎么做到不紧绷',
      /^讯息.*赖不掉/,
      '那天你为什么要给我士力架',
      { until: '当前任务' },
      '确定',
    ],
    ...[{ until: '已获得士力架' }, /^校园墙/, { until: '女生A栋临时互助群' }],
    () =>
      she.inPage(({ document }) => {
        const card = [...document.querySelectorAll('.apply')].find((one) =>
          one.parentElement?.textContent?.includes('女生A栋'),
        )
        card?.querySelector('button')?.click()
      }),
    ...toHuangsVotes('一直都在骗我们'),
  ])
  await expect(transcript).toMatchFileSnapshot('../transcripts/day-four-other-answers.txt')
  await walk(she, ['我知道了', goHome, /^委托行动/])
  expect(await she.text()).toMatch(/7小时21分.*02.*沈可欣.*12.*小满.*5/s)
})

test('each checkpoint of the morning loads, and leads on to the next', async () => {
  const she = await morningOf(4)
  await walk(she, FOURTH_MORNING)
  const ways: [checkpoint: string, ...Step[]][] = [
    ['向黄依依说明怀疑', '一直都在骗我们', { until: '黄依依已退出委托人' }],
    ['同意黄依依好友申请', { until: '来自女生A栋' }, /^同意$/, { until: '所以我现在怀疑她' }],
    ['询问林晴与士力架', '那天你为什么', { until: '当前任务' }, '确定', ...WITH_HER_HELP, { until: '请求添加' }],
    ['回应白栀的质疑', '怎么做到不紧绷', /^讯息.*赖不掉/, { until: '这么多士力架' }],
    ['整理证词', ...TESTIMONY_BOARD, /^讯息.*挨个怀疑/, { until: '不紧绷' }],
    ['同意何安好友申请', '为什么这么说', /^我知道了/, { until: '整理证词' }],
    ['解锁委托行动', { until: '11小时23分' }, '申请成为委托人', { until: '请求添加' }],
    ['第四日开始', { until: '新规实施最后一日' }, ...TO_THE_LEDGER],
  ]
  for (const [checkpoint, ...steps] of ways) await walk(she, [she.reload, '再一次抉择', '第四日', checkpoint, ...steps])
})

test('no key leads past the notice of a vote', async () => {
  const she = await morningOf(4)
  await walk(she, [...upTo(TO_THE_BOARD, '你也不相信她？'), { until: '新增两份委托' }, goHome])
  expect((await stateOf(she)).story.route).toEqual({ view: 'chat', active: 'day4-hean' })
})

test('whoever has gone is not removed again, and the board is not offered once she has found it', async () => {
  const she = await morningOf(4)
  await continueWith(she, ({ game }) => Object.assign(game.departedNpcs ?? {}, { zhoumo: GONE }))
  const before = (await stateOf(she)).game.campusPopulation?.alive ?? 0
  await walk(she, [...TO_THE_BOARD, '关闭', goHome, /^进行推理/])
  await reloadAndContinue(she)
  expect(await she.text()).not.toContain('开始推理')
  const { game, messages, story } = await stateOf(she)
  expect(game.campusPopulation?.alive).toBe(before - 1)
  expect(messages['girls2-help']?.map(({ id }) => id)).not.toContain('day4-morning-group-1')
  expect(story.dayFourHean?.decisions).toEqual({ 2: 1, 10: 0 })
})

test('nobody calls after her when she leaves a chat, but the dots lead back to it, and in her search to 林晴 first', async () => {
  const she = await morningOf(4)
  await continueWith(she, ({ game }) => Object.assign(game.departedNpcs ?? {}, { baizhi: GONE }))
  async function nobodyCalls() {
    await she.wait(10_000)
    const names = (await she.buttons()).map(({ name }) => name)
    expect(names.filter((name) => /^关闭|^校园墙，有新内容/.test(name))).toEqual([])
  }
  const ledTo = (chat: RegExp): Step[] => [goHome, nobodyCalls, '讯息，有新内容', chat]
  const [toTheGroup, toLinqing] = [ledTo(/^女生B栋.*有新内容/), ledTo(/^林晴.*有新内容/)]
  await walk(she, [...TO_THE_BOARD, '整理证词', ...TESTIMONY_BOARD, { until: '我没太明白' }, ...toTheGroup])
  await walk(she, [{ until: '光你知道' }, { until: '小满的手机' }, ...toTheGroup, '我这些天怀疑的人有错吗？'])
  await walk(she, [/^讯息.*赖不掉/, { until: '这么多士力架' }, ...toLinqing, '你为什么有这么多士力架'])
  await walk(she, [{ until: '当前任务' }, '确定', { until: '要不要向林晴求助' }, '关闭通知', ...toLinqing])
  await walk(she, ['我不知道该怎么做', { until: '前往' }, goHome, '校园墙，有新内容', /^申请加入.*有新内容/])
})
