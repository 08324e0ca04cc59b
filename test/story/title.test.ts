/*
 * Tests the title menu and the creation of a player by what the buttons, the text and the stored
 * game show. Names of buttons stand for what she can do at a moment, so an empty list means that
 * she can only wait.
 */
import { expect, test } from 'vitest'
import { newPlayer, stateOf } from '../her-game'
import { openGame, type Player } from '../player'

const names = async (she: Player) => (await she.buttons()).map(({ name }) => name)

test('a first player has nothing to continue, and is not asked before she starts', async () => {
  const she = await openGame()
  expect(await names(she)).toEqual(['开始新游戏', '再一次抉择', '继续上次游戏', '结局图鉴'])
  await she.tap('继续上次游戏')
  expect(await she.text()).toContain('暂无可继续的游戏')

  await she.tap('开始新游戏')
  // Nothing can be tapped for the first 7 seconds, and the prompt comes within the 3 after them.
  await she.wait(7000)
  expect(await names(she)).toEqual([])
  await she.tapWhenShown('点击屏幕继续游戏', 3000)
})

test('creation refuses a blank name and no food, and keeps her answers when she goes back', async () => {
  const she = await openGame()
  await she.tap('开始新游戏')
  await she.tapWhenShown('点击屏幕继续游戏')
  await she.type('你的名字', '  ')
  await she.tap('下一步')
  // The s flag lets the pattern run across line breaks between the page number and the message.
  expect(await she.text()).toMatch(/01 \/ 03.*请输入名字/s)

  await she.type('你的名字', ' 小满 ')
  await she.press('Enter')
  expect(await names(she)).not.toContain('确认选择，下一步')
  await she.tap('寿司')
  await she.tap('确认选择，下一步')
  await she.tap('头像 侧编发')
  // Escape takes her one page back, from the picture to the food. From there she goes on to the
  // name, and then forward again without typing or choosing anything anew.
  await she.press('Escape')
  await she.tap('修改名字')
  await she.tap('下一步')
  await she.tap('确认选择，下一步')
  await she.tap('确认头像，开始游戏')
  // The blanks around the name are gone.
  expect((await stateOf(she)).profile).toEqual({ name: '小满', avatar: 'player-09', favoriteFood: '寿司' })
})

test('a cancelled creation leaves the stored game as it was, and the next one asks again', async () => {
  const she = await newPlayer('小满')
  await she.reload()
  const stored = () => ['nerrowin-v1', 'nerrowin-v1-continue'].map((key) => she.store.get(key))
  const before = stored()

  await she.tap('开始新游戏')
  await she.tap('确认重新开始')
  await she.tapWhenShown('点击屏幕继续游戏')
  await she.type('你的名字', '阿禾')
  await she.tap('下一步')
  await she.tap('取消新建角色')
  await she.tap('开始新游戏')
  expect(await she.text()).toContain('开始新游戏？')
  await she.tap('取消')
  // Gives a delayed save time to be written, which would show up in the comparison.
  await she.wait(1000)
  expect(stored()).toEqual(before)

  await she.tap('继续上次游戏')
  expect(await she.text()).toContain('小满的手机')
})
