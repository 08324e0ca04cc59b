/** The main road through the fourth day. */
import type { Step } from '../../walk'
import { TESTIMONY_BOARD } from './board-solutions'
import { FROM_THE_DEBATE } from './debate-to-night'
import { following, LAST_NIGHT, TOGETHER, waking } from './night-to-endings'

export const TO_THE_LEDGER: Step[] = [/^讯息.*宋妍/, '前往查看', '申请成为委托人']

export const TO_THE_BOARD: Step[] = [...TO_THE_LEDGER, '请求添加你为好友', '同意', '你也不相信她？', /^我知道了/]

export const TO_THE_REPROACH: Step[] = [...TO_THE_BOARD, '整理证词', ...TESTIMONY_BOARD, { until: '光你知道' }]

export const TO_THE_TASK: Step[] = [
  ...[...TO_THE_REPROACH, /^讯息.*挨个怀疑/, '我这些天怀疑的人有错吗？'],
  ...[/^讯息.*赖不掉/, '你为什么有这么多士力架', { until: '当前任务' }, '确定'],
]

export const WITH_HER_HELP: Step[] = ['要不要向林晴求助', '我不知道该怎么做', '去校园墙尝试', /^申请加入.*有新内容/]

export const toHuangsVotes = (suspicion = '所以我现在怀疑她'): Step[] => [
  ...['请求添加你为好友', '同意', suspicion, { until: '黄依依已退出委托人' }],
]

export const FOURTH_MORNING: Step[] = [...TO_THE_TASK, ...WITH_HER_HELP, ...toHuangsVotes()]

export const TO_THE_LAST_NIGHT: Step[] = [...FOURTH_MORNING, ...FROM_THE_DEBATE]

/** It ends on the second phone, with 林晴 awake. */
export const DAY_FOUR: Step[] = [...TO_THE_LAST_NIGHT, ...LAST_NIGHT, ...following('我担心你'), ...TOGETHER, waking]
