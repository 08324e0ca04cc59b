import { expect, test } from 'vitest'
import { openGame } from '../player'
import { STORE_ROOM } from '../player/stand-ins'
import { atLeisure, stateOf } from '../walks'

const NOTE = '第四条 <i>是真的</i>'

test('every stroke is kept, outside the game, and is still there in the next one', async () => {
  const she = await atLeisure(await openGame())
  await she.tap('备忘录')
  await she.type('笔记内容', NOTE)
  expect(she.store.get('nerrowin-v1-personal-note')).toBe(NOTE)
  expect(JSON.stringify(await stateOf(she))).not.toContain(NOTE)

  await she.reload()
  await atLeisure(she)
  await she.tap('备忘录')
  await she.tap('保存备忘录')
  expect(await she.text()).toMatch(new RegExp(`${NOTE}.*备忘录已保存`, 's'))
})

test('when the store is full she is told so, and her words stay on the paper', async () => {
  const she = await atLeisure(await openGame())
  await she.tap('备忘录')
  she.store.set('another-page', 'x'.repeat(STORE_ROOM))
  await she.type('笔记内容', NOTE)
  await she.tap('保存备忘录')
  expect(await she.text()).toMatch(new RegExp(`${NOTE}.*备忘录未能保存`, 's'))
})
