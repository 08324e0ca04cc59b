/*
 * Covers the third morning from the title card to the end of the quarrel, with its friend request,
 * application, review of two sheets and talk with 林晴. One test plays it through and compares both
 * the transcript and the state; the others stop on the way to reload, wait, go home or choose
 * differently. They share the walks of the morning and vary them with other scores or with parts
 * of a walk. Where numbers are compared with an earlier state, that state is read before the walk
 * begins.
 */
import { expect, test } from 'vitest'
import { continueWith, goHome, reloadAndContinue, stateOf } from '../../her-game'
import { morningOf } from '../../main-road'
import type { Player } from '../../player'
import { after, type Step, transcriptOf, upTo, walk } from '../../walk'
import {
  APPLICATION,
  DEFENCE,
  rating,
  THIRD_MORNING,
  TO_THE_APPLICATION,
  TO_THE_PROMPT,
  TO_THE_QUARREL,
  TO_THE_REVIEW,
  TO_THE_SHEETS,
} from './morning-to-quarrel'

const HER_REQUEST: Step[] = ['周茉申请添加你为好友', '同意']

/**
 * Gives the names of the buttons on the screen in their order, so a test can prove that nothing
 * else is offered.
 */
const canTap = async (she: Player) => (await she.buttons()).map(({ name }) => name)

test('with 江晓 until this morning, 周茉 thanks her, and she knows what to ask 林晴', async () => {
  const she = await morningOf(3)
  const { game, story } = await stateOf(she)
  const transcript = await transcriptOf(she, [
    ...HER_REQUEST,
    ...TO_THE_REVIEW,
    ...rating(4, 2),
    ...TO_THE_QUARREL,
    '不是都说了弄错了吗',
    '你怎么不证明一下自己不是学生会？',
    '要眼睁睁地看着她们颠倒黑白吗',
    '为什么你的身份是矛盾的',
    ...after(DEFENCE, '你是不是有什么事瞒着我'),
  ])
  await expect(transcript).toMatchFileSnapshot('../transcripts/day-three-with-jiang.txt')
  // Trust and the group's size are measured against the state read at the start: 20 more trust,
  // counted from 30 if none was stored, and two members fewer.
  expect(await stateOf(she)).toMatchObject({
    game: {
      campusPopulation: { alive: 26 },
      trust: { linqing: (game.trust.linqing ?? 30) + 20 },
      departedNpcs: { jiang: { cause: 'day3-morning' }, xianing: { cause: 'day3-anonymous-review' } },
    },
    story: {
      helpGroup: { count: Number(story.helpGroup?.count) - 2 },
      dayThreeZhou: { phase: 'done' },
      dayThreeApplication: { writing: ['我不知道，我只是想回家'], peerScores: { A: 4, B: 2 } },
      dayThreeLinDefense: { decisions: { opening: 'mistake', secretChoice: 'identity', reassure: 'wait' } },
    },
  })
})

test('周茉’s request calls her once, and not again whenever she continues', async () => {
  const she = await morningOf(3)
  await she.waitFor('周茉申请添加你为好友')
  await she.wait(4000)
  await reloadAndContinue(she)
  // The banner stays away after the reload, but the request itself is still waiting among her
  // messages, as the next steps show.
  expect(await she.text()).not.toContain('周茉申请添加你为好友')
  await walk(she, [/^讯息，/, '新的好友申请', '同意'])
})

test('her parcel is announced before the group speaks, and she can read and like on the wall, but not write', async () => {
  const she = await morningOf(3)
  // The notice goes back to one reply and five likes, with the comment step to match, so the
  // remaining replies have to arrive while she is there.
  await continueWith(she, ({ story, forumPosts }) => {
    const notice = forumPosts.find(({ id }) => id === 'special-role-notice')
    Object.assign(notice ?? {}, { likes: 5, replies: notice?.replies.slice(0, 1) })
    Object.assign(story.specialNotice ?? {}, { commentStep: 1 })
  })
  await she.waitFor('你的订单已送达', 5000)
  await she.wait(2000)
  await walk(she, ['关闭通知', /^校园墙$/, '身份说明·特殊身份', '点赞帖子'])
  // The second attempt starts from the page where the first one failed, so the order of the two is
  // fixed.
  for (const attempt of [
    [{ field: '评论内容', text: '有人吗' }, /^发布$/],
    ['返回校园墙', '＋ 发帖'],
  ]) {
    // Her like makes 5 into 6. Since this is checked before both attempts, the second round also
    // proves that the refused comment was not added to the eight.
    expect(await she.text()).toMatch(/♥ 6\n8 条评论.*档案不能给人看/s)
    await walk(she, attempt)
    expect(await she.text()).toContain('错误：无法连接')
    await she.wait(5000)
  }
})

test('the application holds her, keeps her draft, and can be skipped the second time', async () => {
  const she = await morningOf(3)
  await walk(she, TO_THE_APPLICATION)
  // Taken before the first answer, because it is written back below to make her face the
  // application again.
  const before = await stateOf(she)
  await walk(she, [...TO_THE_PROMPT, { field: '更值得留下', text: '  ' }, goHome])
  // With only blanks in the field there is nothing to tap, and trying to go home has not led her
  // out.
  expect(await canTap(she)).toEqual([])
  await she.type('更值得留下', '<b>【玩家名字】</b>')
  await reloadAndContinue(she)
  await walk(she, ['提交回答', '点击继续', '返回主页'])
  expect((await stateOf(she)).story.dayThreeApplication?.writing).toEqual(['<b>【玩家名字】</b>'])

  await continueWith(she, (game) => Object.assign(game, before))
  await walk(she, ['重新作答', '点击查看', reloadAndContinue, '跳过问卷', ...TO_THE_SHEETS])
  const { story } = await stateOf(she)
  // Skipping marks the survey as complete but leaves no application behind, unlike answering it.
  expect([story.dayThreeSurveyComplete, story.dayThreeApplication]).toEqual([true, undefined])
})

test('two sheets never get one score, and rating 周茉 out ends her thanks in the middle', async () => {
  const she = await morningOf(3)
  await walk(she, HER_REQUEST)
  await she.waitFor('你有一份必须完成的问卷')
  await walk(she, [...APPLICATION, ...TO_THE_SHEETS, ...upTo(rating(2, 5), '进行评分，问卷B'), goHome])
  // Sheet A has already been given 2, so that score is missing for sheet B and the other four
  // remain.
  expect((await canTap(she)).filter((name) => /分$/.test(name))).toEqual([1, 3, 4, 5].map((n) => `问卷B，${n}分`))
  await walk(she, ['问卷B，5分', '提交评分', { until: '沈可欣已将周茉（316）移出群聊' }])
  const { story } = await stateOf(she)
  // Her thanks are closed although they were never finished, and no reply may stay pending, or she
  // would be asked to answer someone who has gone.
  expect([story.dayThreeZhou?.phase, story.pendingPlayerReply]).toEqual(['done', {}])

  await walk(she, [
    ...TO_THE_QUARREL,
    '返回聊天列表',
    '问卷已收集完毕',
    '查看已提交的评分',
    '查看内容，问卷A',
    '返回问卷列表',
  ])
  // Once the scores are in, the sheets can be read again but not rated; the exact list rules out
  // any leftover score button.
  expect(await canTap(she)).toEqual(['查看内容，问卷A', '查看内容，问卷B', '返回手机主页'])
})

test('a request whose writer is sent away while it is open does not pass for accepted', async () => {
  const she = await morningOf(3)
  // A gets 2 and B gets 4, so 周茉 has to leave, and her request is on the screen at that moment.
  await walk(she, [...TO_THE_REVIEW, ...rating(2, 4), /^讯息/, '新的好友申请', { until: '移出群聊' }])
  expect(await she.text()).toMatch(/验证消息：谢谢你\s*已离校/)
})

// Each row pairs a checkpoint with words that must appear soon after she has gone back to it.
test.each([
  ['第三日开始', '新规实施剩余1日'],
  ['留校资格申请', '检测到已完成的问卷记录'],
  ['匿名答卷评审', '阅前须知'],
  ['回应对林晴的怀疑', '保持沉默'],
  ['回应林晴的隐瞒', '我们是好朋友，对吧？'],
])('she can go back to %s', async (checkpoint, seen) => {
  const she = await morningOf(3)
  await walk(she, THIRD_MORNING)
  // The list of checkpoints is opened afresh after a reload, so it has to come from what was
  // stored.
  await she.reload()
  await walk(she, ['再一次抉择', '第三日', checkpoint])
  await she.waitFor(seen, 2000)
})
