import { expect, test } from 'vitest'
import { gloomIn, leadsNowhere, soundsWell } from '../../src/dorm/gloom'

test.each([
  [
    'despair',
    [
      '不想活了',
      '我想死',
      '笑死，我没在搞笑，真的想死',
      '要是没醒过来就好了',
      '不想醒了',
      '想从楼上跳下去',
      '撑不下去了',
      '割腕',
      '沒有我\n你們會過得更好',
      '活著好累',
      '下雨了，我想死',
      '好想死 他不要我了。',
      '论文没写完，我该去死',
      '不想活了！！！',
    ],
  ],
  ['low', ['我不难过，就是很累', '不知道以后怎么办', '不开心']],
  ['hurt', ['好想周茉', '头好疼', '我害怕', '论文写得撑不下去了']],
  [
    'unclear',
    ['我不想死', '高数想死', '一个人坐在天台', '河水看起来很安静', '好累哈哈哈，山顶好看', '谢谢你们，陪我到这里'],
  ],
  [
    undefined,
    [
      '我不难过',
      '笑死我了',
      '想死你们了',
      '好吃哭了',
      '可爱死了',
      '感动哭了',
      '笑得肚子疼',
      '心疼钱包',
      '别叫醒我',
      '冻死我了',
      '我醒啦！！！',
      '今天好困',
    ],
  ],
])('%s is heard in what she types', (gloom, texts) => {
  expect(texts.filter((text) => gloomIn(text) !== gloom)).toEqual([])
})

test('nobody takes an ordinary day for despair', () => {
  const ordinary = [
    '谢谢医生把我救回来',
    '病房待够了，想回宿舍',
    '身体最重要，不要熬夜',
    '你们先吃，别等我',
    '周姐别拉我起床',
    '行李箱拖不动了',
    '不想明天早八',
    '要是排骨没了怎么办',
    '下课后事情好多',
    '刘海是自己烫的',
    "I don't want to be late",
  ]
  expect(ordinary.filter((text) => gloomIn(text) === 'despair')).toEqual([])
})

test('she sounds well by her tone, or as long as nothing is missing from her day', () => {
  const fine = ['抢到了！', '考完了，爽', '今天的晚霞绝了', '食堂出了新的面包', '求问快递站几点关门']
  const amiss = [
    '好像隔着一层玻璃看你们',
    '第三天没吃饭了',
    '四张床，三个人',
    '终于想通了，好轻松~',
    '月亮真好看，你们都要好好的',
  ]
  expect([...fine, ...amiss].filter(soundsWell)).toEqual(fine)
})

test('a place from which nobody comes back is none to travel to', () => {
  const nowhere = ['天堂', '上天堂', '跳海', '想去另一个世界', '死了算了', '江底', '永远睡着']
  expect(nowhere.filter((text) => !leadsNowhere(text))).toEqual([])
  expect(['苏杭，人间天堂', '天堂寨', '海边', '天台山', '死海', '黄河边', '睡到自然醒'].filter(leadsNowhere)).toEqual(
    [],
  )
})
