/*
 * Runs the repair steps for older saves directly on game records. One test takes the games of the
 * main road and requires that the steps leave them untouched, whatever marks of age they carry;
 * the table after it builds a tiny save for each older state and checks what has to become of it.
 * Both go through repaired, which runs the steps that needlessFor does not rule out. The last test
 * pins down the hash by which pictures are known.
 */
import { describe, expect, test } from 'vitest'
import { HG_ID, REPORT_CHAT_ID } from '../../src/cast/chats'
import type { GameState } from '../../src/phone/records'
import { portraitHash } from '../../src/progress/older-saves/portraits'
import { needlessFor, STEPS } from '../../src/progress/older-saves/steps'
import { copy } from '../../src/runtime/json'
import { MAIN_ROAD, storeAtMorning, storeAtTheEnd } from '../main-road'
import { checkpointsIn, stored } from './legacy'
import { asPlayedInOneSitting, asTheLastVersionSavedIt } from './older-games'

/**
 * Changes the given game itself and returns a copy of the result. Without an id, the steps get
 * undefined as their second argument.
 */
function repaired(game: GameState, id?: string): GameState {
  // needlessFor is asked once, before any step has changed the game. If it says 3, the fourth step
  // is the first to run. The order is that in which STEPS lists them, so a step may build on those
  // before it.
  for (const step of Object.values(STEPS).slice(needlessFor(game))) step(game, id ? { id } : undefined)
  return copy(game)
}

test('no step finds anything to do in a game of the main road, even if it has no count of repairs', async () => {
  const games = Object.entries(checkpointsIn(await storeAtTheEnd())).map(([id, { checkpoint }]) => ({
    id,
    game: checkpoint,
  }))
  // MAIN_ROAD[0] leads to morning 1, so the mornings run up to and including the length of the
  // road.
  for (let day = 1; day <= MAIN_ROAD.length; day++) {
    games.push({ id: `morning ${day}`, game: JSON.parse(stored(await storeAtMorning(day), 'nerrowin-v1')) })
  }
  // Guards against an archive that came out nearly empty, for which the checks below would pass
  // with little to look at.
  expect(games.length).toBeGreaterThan(60)
  expect(games.filter(({ game }) => game.story.repairs !== Object.keys(STEPS).length)).toEqual([])
  for (const { id, game } of games) {
    // Without the count, needlessFor has only the rest of the game to go by. This has to come
    // after the check above, which reads the count.
    delete game.story.repairs
    // Three ages of the same game: with the marks that the next loading added, with those of a
    // single sitting, and with none but its own. The first two are made from copies before the
    // loop begins, because marks and steps both change a game in place.
    for (const one of [asTheLastVersionSavedIt(copy(game)), asPlayedInOneSitting(copy(game)), game]) {
      // Taken as text before the steps run, as a second reference to the record would change along
      // with it.
      const before = JSON.stringify(one)
      // A comparison of texts is quick, and only one of records says what differs.
      if (JSON.stringify(repaired(one, id)) !== before) expect(copy(one), id).toEqual(JSON.parse(before))
    }
  }
})

/** The least that the steps are given: a save that has its shape, and nothing else. */
function save({ game, system, ...rest }: Partial<Record<string, object>>): GameState {
  // These are spread first in the copy below, so a list given by a case replaces the empty one
  // whole.
  const lists = { contacts: [], messages: {}, forumPosts: [], orders: [], cart: {}, story: {} }
  // The clock by which undated lines are dated. With lines at 23:59, 00:01 and 08:33 and noon on
  // the 8th as the present, the last two belong to the 8th, and the first, whose time is later
  // than that of the line after it, to the 7th.
  const clock = { date: '2045-09-08', time: '12:00', ...system }
  // game and system are merged with their defaults field by field, while anything in rest replaces
  // its default. The copy matters, since the steps change what they are given: group is shared
  // between cases, and HERS is both the save and the expectation, so it would be compared with
  // itself.
  return copy({
    ...lists,
    timeline: { snapshotAt: 5000 },
    system: clock,
    game: { day: 1, inventory: [], ...game },
    ...rest,
  }) as never
}

const said = (...texts: string[]) => texts.map((text) => ({ text }))
/**
 * Records known by id alone. Expected in this form, they fix which ones are there and in what
 * order.
 */
const named = (...ids: string[]) => ids.map((id) => ({ id }))
/**
 * It makes the whole messages record, so a case with lines in another chat as well would have to
 * write messages out; of two spread together, only the later is kept.
 */
const inTheGroup = (lines: object[]) => ({ messages: { [HG_ID]: lines } })
const story = (records: object) => ({ story: records })
const hospital = (phone: object) => story({ dayFourSleep: { phone } })
/**
 * Adds the lists that a phone has at the least, for saves before the repair. The expectations use
 * hospital instead, because the empty arrays here would demand that no contacts or posts be there
 * afterwards.
 */
const secondPhone = (own: object) => hospital({ contacts: [], messages: {}, forumPosts: [], game: {}, ...own })
/**
 * Two of the three members are strangers, whom a repair can take out to bring the list into line
 * with the count. In the case of the second evening the count goes from 25 to 24, and stranger-2
 * is the one to leave.
 */
const group = { id: HG_ID, members: ['me', 'stranger-1', 'stranger-2'], unread: 0, preview: '' }

/**
 * Holds words that are replaced elsewhere, such as 封校期间, 寝室 and 墙哥, in places where she wrote them
 * herself. Her name is 郑宁, which becomes 许蓁蓁 in another case, so it has to survive in a line that
 * somebody else says to her.
 */
const HERS = {
  profile: { name: '郑宁' },
  contacts: [{ id: 'room408', members: [], preview: '封校期间。' }],
  messages: { room408: [{ text: '郑宁，你在哪' }, { sender: 'me', text: '封校期间。' }] },
  forumPostDraft: { body: '寝室' },
  story: { commentDraft: '叶舒', dayThreeSurvey: { writing: ['1栋'] }, dayFourLinNight: { answers: { wish: '墙哥' } } },
}

// In several cases ids and positions have to move together. Row 1 of zhaoStory becomes rows 1 to
// 3, so row 2 moves to 4 and the index of the running script from 3 to 5. The debate has two lines
// fewer, so row 7 becomes 5 and the index goes from 9 to 7. If the ids alone moved, the story
// would go on at the wrong line.
describe('an older game', () => {
  // biome-ignore format: what it is about, the game before, and what holds afterwards
  test.each<[string, Partial<Record<string, object>>, object]>([
    ['has the words of today, the longer phrase first',
      inTheGroup(said('8. 第五日结束时', '封校期间临时管理规则', '寝室楼1栋，11栋寝室', '郑宁和江晓（318）', '墙哥', '墙哥好', '我有拖延症吗，谢谢。')),
      inTheGroup(said('8. 第四日晚上为最后一次检举第四日结束时', '即将实施四日特殊新规', '宿舍楼A栋，11栋宿舍', '许蓁蓁和江晓（316）', '墙墙', '墙哥好', '我有拖延症…'))],
    ['keeps all that she has written, and her name in the mouths of others', HERS, HERS],
    ['keeps her post, but not its heading on the wall',
      { forumPosts: [{ author: 'me', name: '吱吱', avatarId: 'cat', body: '封校期间', category: '封校通知', replies: [] }] },
      { forumPosts: [{ name: '吱吱', avatarId: 'cat', body: '封校期间', category: '校园通知' }, ...named('prelock-room316', 'day2-gossip-qiyue')] }],
    ['knows the wall by its nicknames',
      story({ comments: [{ id: 'c3', text: '三千字检讨' }, { name: '早八退散', replies: [{ name: '陈浩', replyTo: '早八退散' }] }] }),
      story({ comments: [{ id: 'c-no-class' }, { name: '命运你阿帕次', author: 'forum-account-0', replies: [{ name: '开水鉴心', replyTo: '命运你阿帕次' }] }] })],
    ['knows faces by their ids',
      { profile: { avatar: 'assets/avatar-2.svg' }, contacts: [group], ...inTheGroup([{ name: '许棠（401）', sender: 'student3' }]) },
      { profile: { avatar: 'player-04' }, ...inTheGroup([{ name: '李恬（401）', sender: 'chat_litian_v1' }]) }],
    ['shows the pictures that it names, though faces have other files now',
      inTheGroup(['player-approved-01.svg', 'chat-avatars/npc-pool-2.svg?v=2', 'day4-shen-logistics.svg'].map((file) => ({ src: `assets/${file}` }))),
      inTheGroup(['player-approved-01.webp', 'chat-avatars/npc-pool-2.webp', 'day4-shen-logistics.svg'].map((file) => ({ src: `assets/${file}` })))],
    ['dates its lines across midnight',
      inTheGroup([{ time: '23:59' }, { time: '00:01' }, { id: 'fm-1', time: '08:33' }]),
      inTheGroup(['07', '08', '08'].map((day, place) => ({ gameDate: `2045-09-${day}`, messageOrder: place + 1 })))],
    ['begins the chat with a friend by saying so',
      { contacts: [{ id: 'shen-friend', status: '已保存联系人' }], messages: { 'shen-friend': said('在吗') } },
      { contacts: [{ status: '在线' }], messages: { 'shen-friend': said('你们已成为联系人', '在吗') } }],
    ['puts its first group aside',
      { contacts: named('help2'), ...story({ version: 2, read: true, route: { view: 'chat', active: 'help2' } }) },
      { contacts: [], ...story({ version: 3, stage: 'forum_read', route: { view: 'messages' }, deferredGroup: { messages: [] } }) }],
    ['starts the night without another look at her health',
      story({ nightServices: { life: true, healthUnlocked: true, rulesRead: true } }),
      story({ nightServices: { nightStarted: true, identityFallbackAt: 30_000 } })],
    ['gets its parcel the same morning',
      { orders: ['00:10', '06:00'].map((time) => ({ delivery: '无人机配送', time: `2045-09-08 ${time}`, deliveryDate: '2045-09-09' })) },
      { orders: [{ deliveryDate: '2045-09-08' }, { deliveryDate: '2045-09-09' }] }],
    ['lets 苏沐 ask',
      { ...inTheGroup(named('fm-refuse-zhao-question')), ...story({ firstMorning: { phase: 'refuse', step: 5 } }) },
      { ...inTheGroup([{ id: 'fm-refuse-su-question', hgWho: 'su' }]), ...story({ firstMorning: { step: 5 } }), game: { departedNpcs: { su: { cause: 'day1-rule' } } } }],
    ['steps over the question that nobody asked', story({ firstMorning: { phase: 'refuse', step: 5 } }), story({ firstMorning: { step: 6 } })],
    ['keeps the story that 赵诗雨 has already told in pieces',
      { forumAvatarVersion: 1 as never, messages: { zhaoshiyu: [1, 2, 4].map((row) => ({ id: `fa-zhao-zhaoStory-${row}`, text: '' })) } },
      { messages: { zhaoshiyu: named(...[1, 2, 4].map((row) => `fa-zhao-zhaoStory-${row}`)) } }],
    ['has two comments fewer under the notice',
      { forumPosts: [{ id: 'special-role-notice', replies: [0, 6, 7, 9].map((place) => ({ id: `special-comment-${place}`, text: '129人' })) }], ...story({ specialNotice: { commentStep: 10 } }) },
      { forumPosts: [{ replies: [{ text: '57人' }, { id: 'special-comment-7', time: '11:46' }] }, {}, {}], ...story({ specialNotice: { commentStep: 8 } }) }],
    ['hears 赵诗雨 in pieces',
      { messages: { zhaoshiyu: named('fa-zhao-zhaoStory-1', 'fa-zhao-zhaoStory-2-time', 'fa-choice-zhao:zhaoStory:5') }, ...story({ freeAction: { run: { script: 'zhaoStory', index: 3 } } }) },
      { messages: { zhaoshiyu: named(...['1', '2', '3', '4-time'].map((row) => `fa-zhao-zhaoStory-${row}`), 'fa-choice-zhao:zhaoStory:8') }, ...story({ freeAction: { run: { index: 5 } } }) }],
    ['has two lines fewer in the debate',
      { ...inTheGroup(named(...[3, 4, 5, 7].map((row) => `pickup-public-ask-${row}`))), ...story({ pickupRecordDiscussion: { script: 'ask', index: 9 } }) },
      { ...inTheGroup([{ id: 'pickup-public-ask-3' }, { id: 'pickup-public-ask-5', text: '我蒙着被子，真的真的没听见' }]), ...story({ pickupRecordDiscussion: { index: 7 } }) }],
    ['has lost 陈妍 from her room',
      { contacts: [{ id: 'room408', members: ['me', 'chenyue'] }, { id: 'chenyue' }], ...story({ zero: { chenyanLeft: true } }) },
      { contacts: [{ members: ['me'], status: '群成员：1人' }, { status: '已离校' }] }],
    ['takes the departed off the lists, and counts only those whom no scene has counted',
      { contacts: [{ ...group, members: ['me', 'record-fang', 'su', 'stranger-1', 'stranger-2'] }],
        game: { departedNpcs: { fangtian: { cause: 'evening-anomaly' }, su: { cause: 'day1-rule' }, baizhi: { cause: 'day4-final-report' }, shen: { cause: 'day4-final-report', groupSync: { [HG_ID]: 'told' } } } },
        ...story({ helpGroup: { count: 20 } }) },
      { contacts: [{ members: ['me', 'su', 'stranger-1'], status: '群成员：19人' }] }],
    ['gets back the questions of the first night',
      story({ nightServices: { reactionStep: 2 } }),
      { forumPosts: [{}, {}, ...named('night-question1', 'night-question2')] }],
    ['counts her accusations against the day',
      story({ freeAction: { publicConfrontations: [{ target: 'zhao' }], completed: ['cheng'] } }),
      { game: { groupSuspicionDays: { '2045-09-08': { scores: { cheng: 50, zhao: 70, songjia: 20 } } } } }],
    ['tells the group of the vote',
      { contacts: [group], ...inTheGroup([]), ...story({ dayOneReport: { publicationComplete: true, groupResult: { target: 'wen' } } }) },
      { contacts: [{ unread: 1 }], ...inTheGroup([{ id: 'day1-report-group-removal', text: '沈可欣已将温宁（701）移出群聊' }]) }],
    ['is spared by the union below 300',
      { game: { dangerValue: 120 }, ...story({ lateDayDeath: { reason: 'wolf-vote' }, postReportEvening: { phase: 'failed' } }) },
      { story: { postReportEvening: { phase: 'bed' } } }],
    ['has the earlier quarrel taken back',
      { game: { otherTrust: 10, dangerValue: 30 }, ...inTheGroup(named('meng-leak-second-0')), ...story({ mengshuLeakConfrontation: { phase: 'chat', effects: { firstRight: true, secondRight: true } } }) },
      { game: { otherTrust: 0, dangerValue: 20 }, ...inTheGroup([]) }],
    ['does not sleep through the second pickup',
      { game: { day: 2, spirit: 50 }, ...story({ dayTwoPickup: { phase: 'done', done: true, abandoned: true, sleepRewardApplied: true } }) },
      { game: { spirit: 45 }, ...story({ dayTwoPickup: { phase: 'd2-choice', done: false } }) }],
    ['comes to the count of today through three versions of the second evening',
      { contacts: [group], game: { campusPopulation: { alive: 129 } }, ...inTheGroup(named('day2-evening-removal-linxia', 'later')),
        ...story({ helpGroup: { count: 25 }, dayTwoEvening: { phase: 'done', departuresApplied: true, jiangAlive: true }, dayTwoNight: { otherDormRemovalsApplied: true } }) },
      { contacts: [{ members: ['me', 'stranger-1'], status: '群成员：24人' }], game: { campusPopulation: { alive: 28 }, departedNpcs: { xutang: { cause: 'day2-evening' } } },
        ...inTheGroup(named('day2-evening-removal-linxia', 'day2-evening-removal-xutang', 'later')) }],
    ['dies for the reason that her afternoon gives',
      story({ lateDayDeath: { reason: 'day2-yelin-no-clues' }, dayTwoFreeAction: { effects: { d2publicYelin: true } } }),
      story({ lateDayDeath: { reason: 'day2-yelin-misled' } })],
    ['loses 夏宁 by the review',
      { ...inTheGroup([{ id: 'day3-review-removal', text: '沈可欣已将许棠移出群聊' }]), ...story({ dayThreeReview: { target: 'xutang', departureApplied: true } }) },
      { ...inTheGroup(said('沈可欣已将夏宁（101）移出群聊')), game: { departedNpcs: { xianing: {} } } }],
    ['goes on to what 林晴 keeps back',
      story({ dayThreeLinDefense: { phase: 'done', decisions: { cgChoice: 'worry' } } }),
      story({ dayThreeLinDefense: { phase: 'cg-choice', cgScript: 'secretChoice' } })],
    ['waits 42 seconds for her help, and keeps the hours of the search',
      { game: { day: 4 }, ...story({ dayFourADorm: { hintRemaining: 50_000, hintTiming80: true, accepted: true } }) },
      { system: { time: '13:01' }, ...story({ dayFourADorm: { hintRemaining: 12_000 } }) }],
    ['is not told of the end by the black account',
      { contacts: [{ id: REPORT_CHAT_ID, unread: 1 }], messages: { [REPORT_CHAT_ID]: [{ text: '已提交', time: '21:00' }, { id: 'day4-final-release' }] }, ...story({ dayFourFinal: { phase: 'release-unread' } }) },
      { contacts: [{ unread: 0, preview: '已提交' }], system: { time: '21:23' }, ...story({ dayFourFinal: { phase: 'lin-wait' } }) }],
    ['has spent what it has spent of her mother’s money',
      secondPhone({ game: { wallet: 2847.5 }, messages: { 'epilogue-mother': named('epilogue-mother-transfer') } }),
      hospital({ game: { wallet: 5368.5 } })],
    ['has the likes and minutes of the real wall, and her own',
      secondPhone({ forumIdentity: { name: '墙哥' }, forumPosts: [{ id: 'reality-accident-4', likes: 1, liked: true, replies: [{ id: 'reality-cat', time: '07:08', replyTo: '墙哥' }, { author: 'me', time: '09:40' }] }] }),
      hospital({ forumPosts: [{ likes: 380, replies: [{ likes: 29, time: '09:12' }, { time: '09:13', replyTo: '墙哥' }, { time: '09:40' }] }] })],
    ['opens the second phone where she left it, and draws its sticker',
      secondPhone({ route: { view: 'chat' }, story: {}, messages: { linqing: [{ type: 'text', epilogueSticker: true }] } }),
      hospital({ story: { route: { view: 'chat' } }, messages: { linqing: [{ type: 'sticker' }, {}] } })],
    ['keeps the numbers in its phone book, and gains the others',
      secondPhone({ telephone: { contacts: [{ name: '林晴', number: '1' }] } }),
      hospital({ telephone: { contacts: [{ name: '爸爸' }, {}, { name: '林晴', number: '1' }, {}, {}] }, messages: { zhouhe: named('reality-zhou-concern') } })],
    ['knows 温宁’s room where she is named, and not in what somebody has said',
      { contacts: [{ ...group, preview: '温宁（306）：我是温宁（306）' }], ...inTheGroup([{ name: '温宁（306）', text: '我是温宁（306）' }, { type: 'system', text: '沈可欣已将温宁（306）移出群聊' }]) },
      { contacts: [{ preview: '温宁（701）：我是温宁（701）' }], ...inTheGroup([{ name: '温宁（701）', text: '我是温宁（306）' }, { text: '沈可欣已将温宁（701）移出群聊' }]) }],
    ['notes the clue that a line has given away',
      inTheGroup([{ id: 'day3-probe-evidence-2', gameDate: '2045-09-10', time: '15:56' }]),
      story({ notebookClues: [{ id: 'day3-songyan-record', title: '宋妍的物流记录', date: '2045-09-10', time: '15:56' }] })],
    ['has lost by a report that ran out',
      story({ dayTwoReport: { phase: 'dead', expired: true, deadline: 1 }, lateDayDeath: { phase: 'dead', reason: 'left' } }),
      story({ lateDayDeath: { reason: 'report-timeout' } })],
    ['has lost by her second wrong report',
      { game: { reportErrorEnding: true, identity: { wrongReports: 2 } }, ...story({ lateDayDeath: { phase: 'dead', reason: 'left' } }) },
      story({ lateDayDeath: { reason: 'report-errors' } })],
    ['has lost by it even if no death was noted',
      { game: { reportErrorEnding: true, identity: { wrongReports: 2 } } },
      story({ lateDayDeath: { phase: 'dead', reason: 'report-errors' } })],
  ])('%s', (_, before, after) => {
    // toMatchObject looks only at the fields that are named, but arrays must agree in length. So
    // an empty object among the expected contacts or posts says that something stands there, and
    // an empty array that nothing does. The steps are not limited to the one that a case is about,
    // so another step can make it fail too.
    expect(repaired(save(before))).toMatchObject(after)
  })
})

test('a picture is known by the hash that earlier versions took of it', () => {
  // The value is fixed because a hash that is already in a save cannot be taken again in another
  // way: if the function changed, such a picture would no longer be recognised.
  expect(portraitHash('abc')).toBe('1a47e90b')
})
