/** Her game: how a test begins it, reads it, changes it and goes on with it. */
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

/** From the start of the game until 陈妍's invitation stands on the screen. She is left on the wall. */
export async function readTheRules(she: Player) {
  await she.tap('你看到校园墙上的东西没？')
  await she.tap('先看看林晴提到的校园墙。')
  await she.tap('展开全文')
  await she.waitFor('要不要一起去超市买点东西？')
}

/** Goes on from her game as it would be after a change that would take long to play. */
export async function continueWith(she: Player, change: (game: GameState) => unknown) {
  const game = await stateOf(she)
  change(game)
  await she.reload()
  await she.inPage((window, text) => window.localStorage.setItem('nerrowin-v1-continue', text), JSON.stringify(game))
  await she.tap('继续上次游戏')
}

/** On the home screen of a new game whose rules are read: every app opens, and in three seconds 陈妍 writes. */
export async function atLeisure<She extends Player>(she: She, change?: (game: GameState) => unknown): Promise<She> {
  await startNewGame(she)
  await continueWith(she, (game) => {
    Object.assign(game.story, { read: true, openingDismissed: true })
    for (const contact of game.contacts) contact.unread = 0
    change?.(game)
  })
  return she
}
