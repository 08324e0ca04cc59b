/*
 * Tests the notebook, which holds her own note and the clues the story collects. The note is typed
 * on the page and then looked for in the store, on the screen and in the game's state. The clues
 * come in as chat messages through `CampusEngine`, and are followed through their announcements to
 * the finished list.
 */
import { expect, test } from 'vitest'
import { HG_ID } from '../../src/cast/chats'
import { atLeisure, stateOf } from '../her-game'
import { openGame } from '../player'
import { STORE_ROOM } from '../player/stand-ins'

/**
 * The tags have to appear as written. The text also goes unescaped into a regular expression, so
 * it must not contain characters with a special meaning there.
 */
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
  // Takes up the room under another key, so that saving the note fails while the page still shows
  // it.
  she.store.set('another-page', 'x'.repeat(STORE_ROOM))
  await she.type('笔记内容', NOTE)
  await she.tap('保存备忘录')
  expect(await she.text()).toMatch(new RegExp(`${NOTE}.*备忘录未能保存`, 's'))
})

test('lines that give something away are noted once, announced in turn, and listed newest first', async () => {
  const she = await atLeisure(await openGame(), ({ contacts, story }) => {
    contacts.push({ id: HG_ID, name: '互助群', avatar: 'group', status: '', preview: '', time: '', unread: 0 })
    story.notebookClues = [{ id: 'undated', title: '旧线索', text: '' }]
  })
  await she.inPage(({ CampusEngine }, chat) => {
    const lines = { 'day4-confront-8': '10:48', 'day4-confront-9': '10:49', 'day3-probe-evidence-2': '09:00' }
    // Four messages make two notes. The repeated one at 11:00 neither adds a note nor changes the
    // 10:48 of the first.
    for (const [id, time] of [...Object.entries(lines), ['day4-confront-8', '11:00'] as const])
      CampusEngine.addMessage(chat, { id, type: 'text', text: '看', time })
  }, HG_ID)

  for (const title of ['沈可欣的解释与记录', '宋妍的物流记录', undefined]) {
    expect(/备忘录已收录「(.*)」/.exec(await she.text())?.[1]).toBe(title)
    await she.wait(2000)
  }
  await she.tap('备忘录')
  // 宋妍's line arrived last but is dated 09:00, so it stands below 10:48; the undated clue comes at
  // the end.
  expect(await she.text()).toMatch(/2045-09-07 10:48\n【沈可欣的解释与记录】.*09:00\n【宋妍的物流记录】.*【旧线索】/s)
})
