/**
 * She may have the game open in several tabs, but only one plays it: the one in which she took it up last. Any other
 * gives way before it goes on or writes, or it would put back the game that it remembers.
 */
import { openPrompt } from '../phone/pieces/prompt'
import { playing, startPlaying, stopPlaying } from '../phone/session'
import { isBeingRecovered } from '../runtime/boot'
import { readSetting, writeSetting } from '../runtime/settings'
import { saveKey } from '../runtime/storage'

const key = () => `${saveKey()}-played-by`

let mark: string

export function takeTheGameUp() {
  if (isBeingRecovered()) return
  mark = Math.random().toString(36).slice(2)
  writeSetting(key(), mark)
  startPlaying()
}

/** True when this tab has had to stop. A store that was emptied has no other player. */
export function giveWay(): boolean {
  const latest = readSetting(key())
  if (!playing || !latest || latest === mark) return false
  stopPlaying()
  openPrompt({
    title: '这里先停下',
    // She may have begun another game there, or gone back, and by the time she reads this it may have ended.
    lines: [
      '你在另一个页面里玩过了，这里停下，免得盖掉那边的进度。',
      '那边还没结束的话，点“继续上次游戏”，从最新的地方接着玩。',
    ],
    lit: ['知道了'],
    confirms: true,
  })
  return true
}
