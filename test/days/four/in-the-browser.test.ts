/** What only a browser shows of the votes: a member follows the mouse. */
import { expect, test } from 'vitest'
import { openInBrowser } from '../../player'
import { upTo, walk } from '../../walk'
import { VOTE_BOARD } from './board-solutions'
import { atTheVotes } from './starting-points'

test('with a mouse, a place tells why it can not take a member yet, and two clicks beside her don’t hold her fast', async () => {
  const first = await atTheVotes()
  await walk(first, [...upTo(VOTE_BOARD, '10人'), '提交验证', '继续推理'])
  await first.reload()
  const she = await openInBrowser({ store: first.store, viewport: { width: 360, height: 640 } })
  await walk(she, ['继续上次游戏', { until: '可以委托给她' }])

  const { mouse } = she.tab
  const member = she.tab.getByLabel('3号学生会成员')
  const placeOf = (name: string) =>
    she.inPage(({ senses }, name) => senses.find(name)?.getBoundingClientRect().toJSON(), name)
  async function drag(zone: string) {
    // It waits until she has flown back to her seat.
    await member.hover()
    const place = await placeOf(zone)
    await mouse.down()
    await mouse.move(place.x + 20, place.y + 20, { steps: 5 })
    await mouse.up()
    await she.wait(0)
  }

  await drag('可以委托给她')
  expect(await she.text()).toContain('先定下谁是委托人')
  await member.hover()
  const { x, y } = await placeOf('3号学生会成员')
  await mouse.dblclick(x - 3, y + 20)
  await drag('拖入一名成员')
  expect(await she.text()).toContain('3号成员')
})
