/*
 * Plays the epilogue on the second phone, from the awakening of both to its four finishes, and
 * checks what it leaves in the phone's record, on the screen and among the sounds. A player comes
 * from begin, is led along the step lists of day-five by walk or transcriptOf, and is then read
 * back through secondPhoneOf. Where the way would be long or a sum has to be exact, change first
 * writes into the stored phone and the game goes on from there. Some tests open two players, to
 * hold one course against another.
 */
import { expect, test } from 'vitest'
import type { HospitalPhoneRecord } from '../../../src/days/hospital/record'
import { continueWith, goHome, reloadAndContinue } from '../../her-game'
import { morningOf } from '../../main-road'
import { openGame, type Player } from '../../player'
import { after, type Step, transcriptOf, upTo, walk } from '../../walk'
import {
  ASKING_AFTER_HER_HEALTH,
  bothAwake,
  buying,
  HOME,
  TO_THE_BIRDS,
  TO_THE_BLUSH,
  TO_THE_CARS,
  TO_THE_MALL,
  TO_THE_TOUCH,
  toTheJourney,
} from './day-five'
import { secondPhoneOf, THE_CALL } from './mothers-call'

const begin = async () => bothAwake(await openGame())

/**
 * The edit reaches only the second phone. When the story holds no such phone, how is not called
 * and nothing changes, so a player has to come from begin first.
 */
const change = (she: Player, how: (phone: HospitalPhoneRecord) => unknown) =>
  continueWith(she, ({ story }) => story.dayFourSleep?.phone && how(story.dayFourSleep.phone))

/**
 * Takes the sum first and the player later, so that it can stand among the steps of a walk and set
 * the wallet just before the step that needs it.
 */
const withWallet = (wallet: number) => (she: Player) => change(she, ({ game }) => Object.assign(game, { wallet }))

/**
 * The sum from which spending is counted: the wallet page must show this minus what is left. For
 * the blush finish that is 5468.5 - 4310.1, shown as 1158.40; for the journey 5468.5 - 4839.5,
 * shown as 629.00.
 */
const WITH_HER_MOTHERS_GIFT = 5468.5

// Wind and friends share the way to the touch, the score and the wallet. Only her last choices
// part them, and with these the hour at which the evening ends.
test.each([
  { finish: 'blush', steps: TO_THE_BLUSH, score: 125, wallet: 4310.1, ends: '22:21' },
  {
    finish: 'wind',
    steps: [...TO_THE_TOUCH, '不动', '好像是', { until: '番外 完' }],
    score: 90,
    wallet: 4685.5,
    ends: '21:40',
  },
  {
    finish: 'friends',
    steps: [...TO_THE_TOUCH, '收回手', { until: '番外 完' }],
    score: 90,
    wallet: 4685.5,
    ends: '21:52',
  },
  { finish: 'travel', steps: toTheJourney('天堂', '大理'), score: 20, wallet: 4839.5, ends: '13:23' },
])('the way to the finish $finish', async ({ finish, steps, score, wallet, ends }) => {
  const she = await begin()
  const transcript = await transcriptOf(she, steps)
  // This finish is held to one line of the chat; the other three are compared with a whole stored
  // transcript, so a changed word in their scenes shows up as a difference in that file.
  if (finish === 'friends') expect(transcript, 'what the scene quotes is in her chat').toContain('周禾｜你俩还知不知道')
  else await expect(transcript).toMatchFileSnapshot(`../transcripts/epilogue-${finish}.txt`)
  await she.tap(/珍藏这一刻/)
  const { epilogueMall, game, system } = await secondPhoneOf(she)
  expect(epilogueMall).toMatchObject({ finish, phase: 'done', riversideAffection: score })
  expect(system.time).toBe(ends)
  expect(game).toMatchObject({ wallet, day: 0 })
  await she.tap('钱包')
  expect(await she.text()).toMatch(new RegExp(`累计消费\\s*${(WITH_HER_MOTHERS_GIFT - wallet).toFixed(2)}`))
})

// The four scores sit on both sides of the two borders: up to 80 is low, 81 to 100 is mid, and
// from 101 it is high.
test.each([
  [80, 'low'],
  [81, 'mid'],
  [100, 'mid'],
  [101, 'high'],
])('with %i the evening takes the %s way', async (affection, way) => {
  const she = await begin()
  // The stages before the river are marked as done, so the phone opens in the pause where the
  // branch is chosen, and the affection under test comes from the shopping record alone.
  await change(she, (phone) =>
    Object.assign(phone, {
      epilogueCalendar: { phase: 'done' },
      epilogueDischarge: { phase: 'done' },
      taxi: { phase: 'arrived', arrivalScene: 'done' },
      epilogueMeeting: { phase: 'done' },
      epilogueGreeting: { phase: 'done' },
      epilogueShopping: { phase: 'done', affection },
      epilogueMall: { node: 'river-pause', phase: 'rows', index: 1 },
    }),
  )
  // One tap only completes the line that is being written; the second moves on, and with it the
  // branch is taken.
  for (const _ of ['whole', 'onwards']) await she.tap('继续对话')
  expect((await secondPhoneOf(she)).epilogueMall).toMatchObject({ node: `river-${way}`, affectionBranch: way })
})

test('reloads take no money twice and write no line twice; the place she types stays as she typed it', async () => {
  // Holds markup and the placeholder for the player's name. Both have to come out as plain
  // characters, neither rendered nor filled in.
  const place = '<b>北。极</b>【玩家名字】'
  const [undisturbed, she] = [await begin(), await begin()]
  expect(await transcriptOf(undisturbed, toTheJourney(place))).toContain(`林晴：“${place}”`)
  let seen = ''
  // Reloads once for each new state of the epilogue or the taxi. Without the memory in seen, a
  // reload would follow every look, even where nothing had happened.
  async function looks() {
    const records = Object.entries(await secondPhoneOf(she)).filter(([key]) => /^epilogue|^taxi/.test(key))
    // Countdowns and day counters change by themselves, so they are left out of the comparison;
    // otherwise the passing of time alone would count as a new state.
    const now = JSON.stringify(records, (key, value) => (/remaining|elapsed|day/i.test(key) ? undefined : value))
    // While the payment notice is up, seen is left as it was, so the reload is put off to a later
    // look and not dropped.
    if (now === seen || (await she.text()).includes('付款成功')) return
    seen = now
    await reloadAndContinue(she)
  }
  await walk(she, toTheJourney(place), { looks })
  // Only what she would notice is compared with the undisturbed run: a second charge would show in
  // game, a second line in messages or in note.
  const outcomeOf = ({ game, note, system, messages }: HospitalPhoneRecord) => ({ game, note, system, messages })
  const outcome = outcomeOf(await secondPhoneOf(she))
  expect(outcome).toEqual(outcomeOf(await secondPhoneOf(undisturbed)))
  expect(outcome.note).toContain(`想一起去：${place}\n`)
  expect(outcome.system).toMatchObject({ date: '2048-08-02', time: '13:23' })
}, 120_000)

test('on the ride the taxi keeps the time, also while she posts; a ride that is over says when it was', async () => {
  const she = await begin()
  await walk(she, [...upTo(TO_THE_BLUSH, '嗯嗯'), ...TO_THE_CARS, /^确认打车/, HOME, /^讯息/, /^朋友圈/])
  const times: string[] = []
  for (const text of ['出门啦', '堵车']) {
    await walk(she, [/^发朋友圈/, { field: '朋友圈文字', text }, '发送'])
    times.push((await secondPhoneOf(she)).system.time)
    await she.wait(1100)
  }
  times.push((await secondPhoneOf(she)).system.time)
  // Times written as HH:MM sort as text in the order of the clock. Equal neighbours pass, so this
  // demands only that the clock does not run backwards between the samples.
  expect(times).toEqual([...times].sort())

  const over = { phase: 'done' }
  // Puts the ride and the evening behind her without playing them, so that the taxi app has only a
  // finished trip to show.
  await change(she, (phone) => {
    Object.assign(phone.taxi ?? {}, { phase: 'arrived', arrivalScene: 'done' })
    Object.assign(phone, { epilogueMeeting: over, epilogueGreeting: over, epilogueMall: { ...over, finish: 'wind' } })
  })
  await walk(she, [goHome, /^打车/])
  expect(await she.text()).toMatch(/出发时间.*到达时间/s)
  expect((await she.buttons()).map(({ name }) => name)).toEqual(['返回桌面'])
  await walk(she, ['返回桌面', '电话', reloadAndContinue])
  expect(await she.text()).toContain('通话记录')
})

const AT_THE_DOOR = { until: '你今天好漂亮呀' }
const BOOKED: Step[] = [...ASKING_AFTER_HER_HEALTH, /^确认打车/]

// Whatever she does with the chat during the ride, the meeting at the door must come, and at the
// same minute. The empty list is the player who does nothing but wait.
test.each<[how: string, steps: Step[]]>([
  ['shares the trip and stays in the chat', ['分享行程给林晴', { until: '我也快到了' }]],
  ['leaves the chat early', ['分享行程给林晴', /^返回/, HOME]],
  ['reloads in the middle of it', ['分享行程给林晴', { until: '嗯' }, reloadAndContinue]],
  ['waits in the chat to be asked', [HOME, /^讯息/, '林晴', '上了']],
  ['never shares it', []],
])('the ride comes to its end for who %s', async (_, steps) => {
  const she = await begin()
  await walk(she, [...TO_THE_MALL, ...buying('选购温柔千金风'), ...BOOKED, ...steps, AT_THE_DOOR])
  expect((await secondPhoneOf(she)).system.time).toBe('16:54')
})

// Forty seconds pass over an unsent nickname and again over an unsent reply. After each sending
// the new words must still be on the page four seconds later, and only at the end may the news of
// the discharge arrive.
test('no day passes while she writes, nor before she has seen what she has written', async () => {
  const she = await begin()
  const takesHerTime = () => she.wait(40_000)
  const sees = (words: string) => async () => {
    await she.wait(4000)
    expect(await she.text()).toContain(words)
  }
  await walk(she, ['校园墙', '发帖', { field: '校园墙昵称', text: '三号床' }, '头像2', '确认并继续发帖', takesHerTime])
  await walk(she, [{ field: '帖子标题', text: '住院第一天' }, { field: '帖子正文', text: '粥有点淡' }, '发布'])
  await walk(she, [sees('住院第一天'), /住院第一天/, { field: '回复内容', text: '咸菜也没有' }, takesHerTime, '回复'])
  await walk(she, [sees('咸菜也没有'), { until: '我今天出院了' }])
})

// The awaited line is the last answer under her moment. The date must still be 9月9日 when it
// appears, and the next day has to follow afterwards.
test('no day passes before her friends have said all under her moment', async () => {
  const she = await begin()
  await she.wait(22_000)
  await walk(she, ['讯息', /^朋友圈$/, '发朋友圈', { field: '朋友圈文字', text: '我想死' }, '发送'])
  await she.waitFor('林晴：这次换我', 15_000)
  expect(await she.text()).toContain('9月9日')
  await walk(she, [{ until: '我今天出院了' }])
})

// A dear choice that she cannot pay is refused while a cheaper one is within reach: with 600 the
// outfit at 719 lacks 119, and with 32 the business ride is turned down. Only when the cheaper one
// fails too does money come, and then exactly the gap: 539 - 39 = 500 for the other outfit, 32 -
// 31.99 = 0.01 for the ride, and 58 later on from an empty wallet.
test('her mother sends what is missing only where the day could not go on', async () => {
  const she = await begin()
  await walk(she, [...TO_THE_MALL, withWallet(600), '选购秋冬复古风', { until: '余额不足，还差 ¥ 119.00' }])
  await walk(she, [withWallet(39), ...buying('选购温柔千金风'), ...ASKING_AFTER_HER_HEALTH])
  await walk(she, [withWallet(32), /商务型/, /^确认打车/, { until: '小金库余额不足' }])
  await walk(she, [withWallet(31.99), /舒适型/, ...TO_THE_BIRDS, { until: '还剩余额0.00元' }])
  const sent = (await secondPhoneOf(she)).messages['epilogue-mother']?.filter(({ id }) => id.includes('help'))
  expect(sent?.flatMap(({ amount }) => amount ?? [])).toEqual([500, 0.01, 58])
  expect(await she.text()).toContain('又给你转了点')
  await walk(she, [{ until: '六点多了' }])
  expect(await she.text()).not.toContain('又给你转了点')
})

test('the second outfit can be added until the parcel has gone', async () => {
  const [she, late] = [await begin(), await begin()]
  // Both outfits together cost 719 + 539 = 1258, which takes 5468.5 down to 4210.5.
  await walk(she, [...TO_THE_MALL, ...buying('选购秋冬复古风'), ...buying('选购温柔千金风')])
  expect(await secondPhoneOf(she)).toMatchObject({ game: { wallet: 4210.5 }, epilogueShopping: { affection: 15 } })
  await walk(late, [...TO_THE_MALL, '选购秋冬复古风', /^确认付款/, { until: '傍晚 · ' }, /^购物商城/, '选购温柔千金风'])
  expect(await late.text()).toContain('礼物已经送出啦')
})

test('after the shutter the way to the post is lit', async () => {
  // The steps match the words 有新内容 in the names of the buttons, so the walk gets through only if
  // each of these buttons announces something new.
  const lit = [/^返回手机主页，有新内容/, /^讯息/, /^朋友圈.*有新内容/s, '发朋友圈，有新内容']
  await walk(await begin(), [...upTo(TO_THE_BLUSH, '拍摄照片'), ...lit, { until: '这一刻，想说点什么' }])
})

test('under the photo of the dinner 周禾 and 妈妈 answer her once, and 妈妈 keeps her word', async () => {
  const she = await begin()
  const answering = (reply: RegExp, text: string) => [reply, { field: '回复内容', text }, '发送']
  await walk(she, [
    ...upTo(TO_THE_BLUSH, '发送'),
    ...answering(/你俩出去吃饭了/, '下次带你'),
    ...answering(/没叫我/, '真的'),
  ])
  // Read after two of her three replies, so that the difference below holds nothing but the
  // transfer that the third one brings.
  const { wallet } = (await secondPhoneOf(she)).game
  await walk(she, [...answering(/跟谁一起/, '林晴'), { until: '给你转了两百' }])
  const { game, hospitalMoments: [post] = [] } = await secondPhoneOf(she)
  expect(game.wallet - wallet).toBe(200)
  // Five texts are left: her own three and one answer from each of the two. Both sides are sorted,
  // because the order of the replies is not at issue here.
  expect(
    post?.replies
      .filter(({ replyTo }) => replyTo)
      .map(({ text }) => text)
      .sort(),
  ).toEqual(['……行，早点回来', '下次带你', '真的', '林晴', '给你转了两百，这顿你请，周末回家吃'].sort())
})

test('who says at dinner that she wants to die is taken at her word, and later by what she says then', async () => {
  const she = await begin()
  await walk(she, [
    ...upTo(TO_THE_BLUSH, '发送'),
    /你俩出去吃饭了/,
    { field: '回复内容', text: '不想活了' },
    '发送',
    { until: '12356' },
  ])
  // The same evening goes on after the dark reply, and a cheerful moment posted at its end must
  // get a cheerful answer, not one coloured by what she said before.
  await walk(she, [...after(TO_THE_BLUSH, '发送'), /珍藏这一刻/, '讯息', /^朋友圈$/])
  await walk(she, ['发朋友圈', { field: '朋友圈文字', text: '今天好开心啊' }, '发送', { until: '林晴：多带一份' }])
})

test('a scene that begins by itself puts her sheet away, and then leaves its own way out open', async () => {
  const she = await begin()
  // The sheet she had open must be gone, and the button out of the scene must still react.
  // Choosing to stay leaves the walk where it was, so the next step can follow.
  async function expectTheSceneAlone() {
    expect(await she.text()).not.toMatch(/聊天信息|回复 周禾/)
    await she.tap('返回游戏主页（卡死专用）')
    await she.wait(500)
    await she.tap('留在当前场景')
  }
  // Each key is a step of the way to the blush, after which she opens a sheet and waits for the
  // scene to break in. The map finds strings by their value; a pattern or an object would be found
  // only as the very same instance.
  const interruptions = new Map<Step, Step[]>([
    ['今天最好的消息！', ['更多选项', { until: '你把那条消息' }, expectTheSceneAlone]],
    ['查看分享的行程', [goHome, /^讯息/, /^408/, '更多选项', { until: '已到达目的地' }, expectTheSceneAlone]],
    ['发送', [/没叫我/, { until: '我看见了' }, expectTheSceneAlone]],
  ])
  await walk(
    she,
    upTo(TO_THE_BLUSH, '发送').flatMap((step) => [step, ...(interruptions.get(step) ?? [])]),
  )
})

test('the three tracks follow the story, and none plays once she has switched them off', async () => {
  // Keeps the names of the epilogue's tracks in the order they were played. A source with
  // epilogue-honey-lemon gives honey-lemon, while the camera sound and all sounds from elsewhere
  // give nothing.
  const tracksOf = async (she: Player) =>
    (await she.sounds()).flatMap((src) => /epilogue-(?!camera)([a-z-]+)/.exec(src)?.[1] ?? [])
  const [she, quiet] = [await begin(), await begin()]
  await walk(she, TO_THE_TOUCH)
  expect(await tracksOf(she)).toEqual(['honey-lemon', 'shopping-invite', 'riverside'])
  // The reload stands between the switch and the scenes, so the choice has to be stored to pass.
  await walk(quiet, [/^背景音乐/, () => quiet.tap('背景音乐'), goHome, reloadAndContinue, ...TO_THE_MALL])
  expect(await tracksOf(quiet)).toEqual([])
})

test('who has muted the campus phone finds out why there is no music, and unmutes it there', async () => {
  const store = new Map([['nerrowin-phone-settings-v1', '{"silent":true}']])
  const she = await bothAwake(await openGame({ store }))
  await walk(she, [/^背景音乐/, { until: '手机静音时听不到音乐' }])
  await she.tap('静音模式')
  await walk(she, [goHome, ...TO_THE_MALL])
  expect((await she.sounds()).join()).toContain('honey-lemon')
})

test('the main road runs to the last card; back at the door she sees the other outfit', async () => {
  const she = await morningOf(5)
  await walk(she, [...THE_CALL, '确认', ...TO_THE_BLUSH], { looks: () => she.wait(100) })
  // Leaves for the title page and enters the fifth day again at the named checkpoint.
  const again = (title: string) => [she.reload, '再一次抉择', '第五日', title]
  for (let visit = 0; visit < 4; visit++) {
    const before = (await secondPhoneOf(she)).epilogueOutfit
    await walk(she, [...again('到达东川中心'), { until: '请从右侧车门下车' }, { until: '你穿过广场' }])
    // The outfits take turns over the four visits: after 1 comes 2, and after 2, or when none is
    // recorded, comes 1.
    expect((await secondPhoneOf(she)).epilogueOutfit).toBe(before === '1' ? '2' : '1')
  }
  await walk(she, [...again('林晴的逛街邀请'), '你说想要我陪你去，我就去', { until: '一定要说吗' }])
  await walk(she, [...again('林晴带你去吃饭'), { until: '六点多了' }])
  // The same sum as at the blush finish: going back to earlier checkpoints and playing on has not
  // charged her again.
  expect((await secondPhoneOf(she)).game.wallet).toBe(4310.1)
}, 180_000)

test('a refused track waits for her next tap; a pause of the host stops it, and then it goes on', async () => {
  const music: HTMLAudioElement[] = []
  let refuses = true
  const she = await openGame({
    prepare(window) {
      // Only the one track is caught; other sounds play as usual. Each call of play is noted, so
      // music[1] is the second attempt, whether it uses a new element or the old one.
      window.Audio = class extends window.Audio {
        override play() {
          if (!this.src.includes('honey-lemon')) return super.play()
          music.push(this)
          return refuses ? Promise.reject(new Error('refused')) : super.play()
        }
      }
    },
  })
  await walk(await bothAwake(she), [{ until: '我今天出院了' }])
  // One entry proves that the refused track is not tried again until she taps.
  expect(music).toHaveLength(1)
  refuses = false
  await she.tap(/我今天出院了/)
  await she.wait(2000)
  expect([music[1]?.paused, music[1]?.volume]).toEqual([false, 0.35])
  await she.inPage((window) => window.AndroidGameRuntime.setActive(false))
  expect(music[1]?.paused).toBe(true)
  await she.inPage((window) => window.AndroidGameRuntime.setActive(true))
  await she.wait(200)
  expect(music[1]?.paused).toBe(false)
})
