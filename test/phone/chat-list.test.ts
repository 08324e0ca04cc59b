/*
 * Checks the list of chats and the time dividers inside one: order, search, previews, pinning and
 * muting. Some tests play real messages, while others write contacts and messages into the save or
 * add them in the page, to reach cases that the story seldom brings together. rows reads the list
 * as it stands on the screen.
 */
import { expect, test } from 'vitest'
import type { MessageRecord } from '../../src/phone/chats/records'
import { atLeisure } from '../her-game'
import { morningOf } from '../main-road'
import { openGame, type Player } from '../player'
import { walk } from '../walk'

/**
 * `p + p` takes the second of two neighbouring paragraphs. Its text includes the unread count,
 * which is why a preview below ends in 1.
 */
const rows = (she: Player) =>
  she.inPage(({ document }) =>
    Array.from(document.querySelectorAll('.talk'), (row) => ({
      name: row.querySelector('strong')?.textContent,
      preview: row.querySelector('p + p')?.textContent,
    })),
  )

const names = async (she: Player) => (await rows(she)).map(({ name }) => name)

test('the chat that has spoken last comes first, and a search looks through names and all that was said', async () => {
  const she = await atLeisure(await openGame())
  await she.tap('讯息')
  expect(await she.text()).toMatch(/林晴\s*晚上8:41.*408宿舍（4）\s*昨天 下午3:21/s)
  await she.tapWhenShown('要不要一起去超市买点东西？')
  await she.waitFor('陈妍\n要不要一起去超市买点东西？')
  await she.tap('返回聊天列表')
  expect(await names(she)).toEqual(['408宿舍（4）', '林晴'])

  // Spaces around a query are ignored, message text is searched as well as names, and '.*' is
  // taken literally. It stands last so that the empty result is still shown after the loop.
  const found = { ' 408 ': ['408宿舍（4）'], 超市: ['408宿舍（4）'], 假条: ['408宿舍（4）'], 林: ['林晴'], '.*': [] }
  for (const [query, chats] of Object.entries(found)) {
    await she.type('搜索联系人和消息', query)
    expect(await names(she), query).toEqual(chats)
  }
  expect(await she.text()).toContain('没有找到相关讯息')
})

test('a pinned chat stands above the others, and the banner of a muted one does not ring', async () => {
  const she = await atLeisure(await openGame())
  await walk(she, ['讯息', '408宿舍', '更多选项', '消息免打扰', '关闭', '返回聊天列表'])
  await walk(she, ['林晴', '更多选项', '置顶聊天', '关闭', '返回聊天列表', { until: '陈妍：要不要' }])
  // 林晴 stays first although 陈妍 has written later. The muted chat still counts its unread message.
  expect(await rows(she)).toMatchObject([{ name: '林晴' }, { preview: '陈妍：要不要一起去超市买点东西？1' }])
  expect(await she.sounds()).toEqual([])
})

test('the rules of midnight bear their own hour, and room 408 counts who is left', async () => {
  const she = await morningOf(2)
  await walk(she, [{ until: '你的订单已送达' }, { until: '讯息' }, /^讯息/])
  expect(await she.text()).toMatch(/凌晨12:00\s*第三章规则已发布.*408宿舍（2）/s)
})

/**
 * In a group the line is built from the last message, whatever was stored. In a private chat a
 * stored prefix goes only if the rest equals the last text: '林晴：别应' is cut when she said '别应', but
 * stays when she said the whole of it.
 */
const PREVIEWS: [chat: 'group' | 'private', stored: string, last: Partial<MessageRecord>, shown: string][] = [
  ['group', '旧的', { sender: 'zhouhe', text: '后天回' }, '周禾：后天回'],
  ['group', '旧的', { sender: 'me', text: '好', status: 'delivered' }, '我：好✓✓ 未读'],
  ['group', '旧的', { type: 'system', text: '陈妍离开了宿舍' }, '陈妍离开了宿舍'],
  ['group', '陈妍：[图片]', { type: 'image', sender: 'chenyue', text: '' }, '[图片]'],
  ['private', '林晴：别应', { text: '别应' }, '别应'],
  ['private', '林晴：别应', { text: '林晴：别应' }, '林晴：别应'],
  ['private', '408宿舍: 走不走', { text: '走不走' }, '走不走'],
  ['private', '注意：别开门', { text: '旧的' }, '注意：别开门'],
]

test('a preview names the speaker in a group, and nobody in a private chat', async () => {
  const she = await atLeisure(await openGame(), ({ contacts, messages }) => {
    for (const [index, [chat, preview, last]] of PREVIEWS.entries()) {
      const id = `chat-${index}`
      const members = chat === 'group' ? ['me', 'zhouhe'] : undefined
      contacts.push({ id, name: id, avatar: 'shen', status: '', time: '20:41', unread: 0, preview, members })
      // `last` is spread at the end, so each row overrides only the fields it names.
      messages[id] = [{ id, type: 'text', text: '', time: '20:41', ...last }]
    }
  })
  await she.tap('讯息')
  // Hides the story's own chats. The added ones share one time and must keep the order in which
  // they were pushed.
  await she.type('搜索联系人和消息', 'chat-')
  expect((await rows(she)).map(({ preview }) => preview)).toEqual(PREVIEWS.map(([, , , shown]) => shown))
})

/**
 * From 12:30 to 12:35 is exactly five minutes and gets no divider, while 12:41 does. A line
 * without a time gets none. Midnight does not count by itself: 23:58 to 00:02 is four minutes, but
 * 00:01 after it is a step back.
 */
const PAUSES: [date: string, time: string, divider?: string][] = [
  ['2045-09-03', '17:26', '9月3日 下午5:26'],
  ['2045-09-05', '12:30', '前天 下午12:30'],
  ['2045-09-05', '12:35'],
  ['2045-09-05', ''],
  ['2045-09-05', '12:41', '前天 下午12:41'],
  ['2045-09-06', '23:58', '昨天 晚上11:58'],
  ['2045-09-07', '00:02'],
  ['2045-09-07', '00:01', '凌晨12:01'],
  ['2045-09-07', '6:00', '上午6:00'],
]

test('a time stands above a line after more than five minutes, or a step back, and no line ends in a full stop', async () => {
  const she = await atLeisure(await openGame(), ({ messages }) => {
    // Clears the earlier talk, so that the lines compared at the end are those added here alone.
    messages.linqing = []
  })
  await she.inPage(({ CampusEngine }, pauses) => {
    const add = (message: Omit<MessageRecord, 'id' | 'type'>) =>
      CampusEngine.addMessage('linqing', { id: message.time, type: 'text', ...message })
    CampusEngine.openChat('linqing')
    for (const [gameDate, time] of pauses) add({ text: '好的。我知道了。', gameDate, time })
    // At the same minute as the line before, so without a divider. The flag lets it keep its full
    // stop.
    add({ text: '见字如面。', time: '06:00', preservePunctuation: true })
  }, PAUSES)
  // A row with a divider gives two lines and the others one: nine rows with six dividers make
  // fifteen, before the last message.
  const lines = PAUSES.flatMap(([, , divider]) => (divider ? [divider, '好的我知道了'] : ['好的我知道了']))
  expect(await she.lines()).toEqual([...lines, '见字如面。'])
})
