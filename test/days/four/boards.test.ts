import { expect, test } from 'vitest'
import { TESTIMONY_STEPS, type TestimonyRecord } from '../../../src/days/four/testimony-board/testimony-board.script'
import { stateOf } from '../../her-game'
import { upTo, walk } from '../../walk'
import { VOTE_BOARD } from './board-solutions'
import { atTheVotes } from './starting-points'

test.each<[number, Partial<TestimonyRecord>, string]>([
  [0, { pair: ['hean', 'shen'] }, '选择了与韩露同行'],
  [1, { quote: '3' }, '反省疏忽'],
  [3, { evidence: 'alone', identity: 'same' }, '这条规则没有说明'],
  [3, { evidence: 'factions', identity: 'council' }, '还不能单独确定'],
  [4, { claim: 'identity', evidence: 'same' }, '再找找沈可欣承诺'],
  [5, { slots: ['韩露', '楼层混乱', '许蓁蓁', '学生会', '普通生'] }, '第四句'],
])('the testimony, step %i: %o is told "%s"', (step, answer, feedback) => {
  expect(TESTIMONY_STEPS[step]?.judge(answer as TestimonyRecord)).toContain(feedback)
})

test('at the votes she is told what is missing, and nobody supports a delegate who is not there', async () => {
  const she = await atTheVotes()
  await walk(she, [...upTo(VOTE_BOARD, '2号学生会成员'), '提交验证', { until: '还没划完' }])
  await walk(she, ['3号学生会成员', '4号学生会成员', '提交验证', { until: '是否漏作答' }])
  await walk(she, [
    '10人',
    '提交验证',
    '继续推理',
    '2号学生会成员',
    '5号学生会成员',
    '可以委托给她',
    { until: '先定下谁是委托人' },
  ])
  expect((await stateOf(she)).story.dayFourVoteReasoning).toMatchObject({ crossed: [0, 1, 2], support: [] })
  await walk(she, ['委托人', '可以委托给她', { until: '1 / 9 人' }])
  expect((await stateOf(she)).story.dayFourVoteReasoning).toMatchObject({ delegate: 4, support: [1] })
})
