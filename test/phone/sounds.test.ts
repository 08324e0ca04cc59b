/*
 * Plays the start of a game and compares the sounds with what the settings and the platform allow.
 * Most tests read the list of addresses played, in order. Where that says too little, `prepare`
 * replaces the audio constructor before the game makes its players, and the test keeps its own
 * record of players, permitted plays or pauses.
 */
import { expect, test } from 'vitest'
import { awake } from '../days/hospital/mothers-call'
import { atLeisure, reloadAndContinue, startNewGame } from '../her-game'
import { openGame, type Player } from '../player'

const RING = 'assets/audio/message-notification-v1.wav'
const CLICK = 'assets/audio/dreamcore-click-01-glass.wav'
const BEEP = 'assets/audio/creation-monitor-three.wav'

const withSettings = (settings: object) => new Map([['nerrowin-phone-settings-v1', JSON.stringify(settings)]])

const untilChenYanWrites = (she: Player) => she.waitFor('要不要一起去超市')

// A volume that is no number leaves the sounds as they are with no settings at all. Volume 0 and
// the switch take away only the ringtone, while `silent` takes away the click too.
test.each([
  { settings: {}, heard: [RING, CLICK] },
  { settings: { ringtoneVolume: 'loud' }, heard: [RING, CLICK] },
  { settings: { ringtoneVolume: 0 }, heard: [CLICK] },
  { settings: { notificationRingtone: false }, heard: [CLICK] },
  { settings: { silent: true }, heard: [] },
])('what she hears of a banner, a tap and a confirmation with $settings', async ({ settings, heard }) => {
  const she = await atLeisure(await openGame({ store: withSettings(settings) }))
  await untilChenYanWrites(she)
  await she.tap('备忘录')
  await she.tap('保存备忘录')
  expect(await she.sounds()).toEqual(heard)
})

test('a banner that stands again in a continued game has rung already', async () => {
  const she = await atLeisure(await openGame())
  await untilChenYanWrites(she)
  await reloadAndContinue(she)
  // With a patience of 0 no time may pass: the banner has to stand there at once.
  await she.waitFor('要不要一起去超市', 0)
  expect(await she.sounds()).toEqual([])
})

test('a ringtone that is sounding follows the volume and the switch', async () => {
  const players: HTMLAudioElement[] = []
  const she = await openGame({
    prepare(window) {
      // The `construct` trap keeps every player the page makes, so the test can read `volume` and
      // `paused` from the very element that is ringing.
      window.Audio = new Proxy(window.Audio, {
        construct(Audio, [src]) {
          players.push(new Audio(src))
          return players[players.length - 1] as HTMLAudioElement
        },
      })
    },
  })
  await atLeisure(she)
  await untilChenYanWrites(she)
  const ringing = players.find(({ paused }) => !paused)
  await she.tap('设置')
  // The field counts in percent: 20 becomes a volume of 0.2, and the ringtone goes on sounding.
  await she.type('铃声音量', '20')
  expect([ringing?.volume, ringing?.paused]).toEqual([0.2, false])
  await she.tap('消息通知铃声')
  expect(ringing?.paused).toBe(true)
})

test.each([
  ['a message', atLeisure, '要不要一起去超市', RING],
  ['her mother’s call', (she: Player) => awake(she, '023'), '妈妈', 'assets/audio/ringtone-02-warm-chime.wav'],
])('%s rings by itself also where only what was made under her finger may sound', async (_, begin, words, tone) => {
  const rung: string[] = []
  const she = await openGame({
    prepare(window) {
      let isTapped = false
      window.addEventListener(
        'click',
        () => {
          // The flag goes up in the capture phase, ahead of handlers on the elements below, and
          // down again in a microtask. Players made later, from a timer, find it lowered.
          isTapped = true
          queueMicrotask(() => {
            isTapped = false
          })
        },
        true,
      )
      window.Audio = new Proxy(window.Audio, {
        construct(Audio, [src]) {
          // Permission is settled when the player is made, not when it plays. One made under her
          // finger may therefore ring later; a refused one resolves quietly and leaves no entry in
          // `rung`.
          const mayPlay = isTapped
          return Object.assign(new Audio(src), { play: async () => mayPlay && rung.push(src) })
        },
      })
    },
  })
  await begin(she)
  // Empties the same array that the players push to, so only what sounds from here on is compared.
  rung.splice(0)
  await she.waitFor(words)
  expect(rung).toEqual([tone])
})

test('the monitor beeps when her name and her face are asked for, and not at the food', async () => {
  const she = await openGame()
  await startNewGame(she)
  // The whole list is compared, so a third beep, at the food or elsewhere, would fail the test.
  expect(await she.sounds()).toEqual([BEEP, CLICK, CLICK, BEEP, CLICK, RING])
})

test("a host's own player needs no events, and the click that starts the game is not cut off", async () => {
  const sounding = new Set<string>()
  const MiniPcmAudio = new Proxy(Object, {
    // The player has nothing but `play` and `pause`, so a call to `addEventListener` would throw.
    // The set holds addresses: what is left at the end was started and not paused since.
    construct: (_, [src]) => ({ play: () => sounding.add(src), pause: () => sounding.delete(src) }),
  })
  await startNewGame(await openGame({ prepare: (window) => Object.assign(window, { MiniPcmAudio }) }))
  expect([...sounding]).toEqual([CLICK])
})
