/** Stretches that many tests walk on their way to what they are about. */
import type { GameState } from '../src/phone/records'
import { openGame, type Player } from './player'

export const stateOf = (she: Player) => she.state<GameState>()

export async function startNewGame(she: Player, name = '小满') {
  await she.tap('开始新游戏')
  if ((await she.text()).includes('确认重新开始')) await she.tap('确认重新开始')
  await she.tapWhenShown('点击屏幕继续游戏')
  await she.type('你的名字', name)
  await she.tap('下一步')
  await she.tap('饭团')
  await she.tap('确认选择，下一步')
  await she.tap('确认头像，开始游戏')
}

export async function newPlayer(name?: string): Promise<Player> {
  const she = await openGame()
  await startNewGame(she, name)
  return she
}

export async function reloadAndContinue(she: Player) {
  await she.reload()
  await she.tap('继续上次游戏')
}

/** Back to the home screen, from any page. */
export async function goHome(she: Player) {
  for (let press = 0; press < 3; press++) await she.press('Escape')
}
