import { expect, test } from 'vitest'
import { couldBeDark, gloomIn, leadsNowhere } from '../../src/dorm/gloom'

test.each([
  [
    'despair',
    [
      '不想活了！！！',
      '我想死',
      '笑死，我没在搞笑，真的想死',
      '死了算了',
      '要是没醒过来就好了',
      '为什么要救我',
      '想从楼上跳下去',
      '沒有我\n你們會過得更好',
      '活著好累',
      '我活着就是浪费空气',
      '我想自殺',
      '想輕生',
      '想4',
    ],
  ],
  ['sad', ['我不难过，就是很累', '不知道以后怎么办', '不开心', '我害怕']],
  [
    undefined,
    [
      '我不难过',
      '我不想死',
      '笑死我了',
      '想死你们了',
      '好吃哭了',
      '作业多到不想活了',
      '周茉真的死了吗',
      '死里逃生',
      '没想到我还活着',
      '今天好困',
      '想跳樓機',
    ],
  ],
])('%s is heard in what she types', (gloom, texts) => {
  expect(texts.filter((text) => gloomIn(text) !== gloom)).toEqual([])
})

test('a joke waits where one word could be dark', () => {
  const fine = ['我醒了', '你好', '第二条', '想吃火锅', '今天的晚霞绝了']
  const dark = ['最后一条', '我先走了', '谢谢你们，陪我到这里', '一个人坐在天台']
  expect([...fine, ...dark].filter(couldBeDark)).toEqual(dark)
})

test('a place from which nobody comes back is none to travel to, but a grave is', () => {
  const nowhere = ['天堂', '上天堂', '跳海', '想去另一个世界', '死了算了', '消失']
  const somewhere = ['苏杭，人间天堂', '天堂寨', '死海', '黄河边', '给苏沐上坟', '去看外婆的墓', '睡到自然醒']
  expect([...nowhere, ...somewhere].filter(leadsNowhere)).toEqual(nowhere)
})
