/** The screens that the main road does not pass, for somebody who has played it to its end. */
import { test } from 'vitest'
import { TO_ENDING_001, TO_THE_INVITATION } from '../days/day-zero'
import { goHome } from '../her-game'
import { storeAtTheEnd } from '../main-road'
import { after, type Step } from '../walk'
import { CREATION, expectNoBarriers } from './sightseeing'

const pressEscape: Step = (she) => she.press('Escape')
const TO_THE_TITLE: Step[] = [(she) => she.reload()]
/**
 * The reload brings her to the title from wherever the steps before it ended, so such a walk can
 * follow any other.
 */
const backTo = (day: string, card: string): Step[] => [...TO_THE_TITLE, '再一次抉择', day, card]
/**
 * Waits for the notice of the skip itself, so that the walk does not run on before that screen has
 * come up.
 */
const skipping = (button: string): Step[] => [button, { until: '正在跳过' }]

/**
 * Each key becomes the title of a test and the name that expectNoBarriers gives to its pictures.
 */
const WAYS: Record<string, Step[]> = {
  endings: [
    ...[
      ...backTo('第零日', '陈妍邀请前往超市'),
      ...after(TO_ENDING_001, '陈妍：要不要'),
      '返回主页',
      '查看结局',
      '返回图鉴',
    ],
    ...['隐藏结局', /已收录/, '返回游戏主页'],
  ],
  apps: [
    ...[
      ...backTo('第零日', '物资中心开启'),
      goHome,
      '日历',
      '下个月',
      goHome,
      '备忘录',
      { field: '笔记内容', text: '408' },
    ],
    ...[goHome, '校园通', goHome, '钱包', goHome, '校园墙', '发帖', pressEscape, goHome, '讯息', '朋友圈', goHome],
    ...['设置', '个人资料与头像', pressEscape, '气泡颜色', '冷蓝', pressEscape, '推荐歌单', pressEscape, '讯息皮肤'],
  ],
  replays: [
    ...[...backTo('第一日', '拿出泡面'), ...skipping('跳过')],
    ...[...backTo('第四日', '整理证词'), ...skipping('跳过推理'), { until: '推理完成' }, '上拉查看线索', pressEscape],
    ...[
      ...TO_THE_TITLE,
      '开始新游戏',
      '确认重新开始',
      ...CREATION,
      ...TO_THE_INVITATION,
      '已读加速',
      { until: '加速中' },
    ],
  ],
}

// Every way asks for a store of its own, so none of them depends on what another has played.
test.each(Object.entries(WAYS))('no barrier on the way through %s', async (name, steps) =>
  expectNoBarriers(name, await storeAtTheEnd(), steps),
)
