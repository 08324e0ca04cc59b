/** The second afternoon, with and without 江晓: whom she can question, and what she notes of it. */
import { HG_ID } from '../../cast/chats'
import { changeDanger } from '../../dorm/danger'
import { type Action, FREE_REST_ACTION, type Outcome } from '../../dorm/free-action/afternoon'
import { DoorLog, unlockHousing } from '../../dorm/free-action/housing'
import { type FreeActionState, UNOPENED } from '../../dorm/free-action/records'
import { addGroupSuspicion, suspicion, suspicionDay } from '../../dorm/suspicion'
import { changeTrust } from '../../dorm/trust'
import { hasDeparted } from '../../phone/departed'
import { state } from '../../phone/session'
import { toast } from '../../phone/toast'
import { OUTCOMES as FIRST_OUTCOMES, hasInvestigated } from '../one/free-action.script'
import { BuildingsPage } from './buildings-page'
import type {} from './morning.script'

export interface SecondAfternoon extends FreeActionState {
  version: number
  /** The knitting, with which the day's record begins. */
  started: boolean
  /** Every outcome that she has come to. */
  effects: Partial<Record<string, true>>
}

export const SECOND_AFTERNOON: SecondAfternoon = { ...UNOPENED, version: 1, started: false, effects: {} }

declare module '../../phone/records' {
  interface Story {
    dayTwoFreeAction?: SecondAfternoon
    /** Whether she stood by 江晓 in the group, and whom that costs the night. */
    dayTwoPublicOutcome?: {
      date: string
      choice: 'd2publicHelp' | 'd2publicSilent'
      nightTarget: 'jiang' | 'me'
      applied: boolean
    }
  }
}

const completed = () => state.story.dayTwoFreeAction?.completed ?? []

export const hasDone = (action: string) => completed().includes(action)

/** In the morning 孟舒 has told her that 江晓 warned of 叶琳. */
export const knowsOfTheWarning = () => state.story.mengshuLeakConfrontation?.decisions.private === 0

/** Where 江晓 has faced 孟舒 before the whole group, she has given her word for 江晓, or kept silent. */
export const hasStoodByJiang = () => state.story.dayTwoPublicOutcome?.choice === 'd2publicHelp'
export const hasLetJiangDown = () => state.story.dayTwoPublicOutcome?.choice === 'd2publicSilent'

const isJiangGone = () => hasDeparted('jiang')

const IN_THE_GROUP = { talk: HG_ID, face: { icon: 'chat', tone: 'jade' } } as const

/** A life hangs on it, so she goes however tired she is. */
const CONFRONTATION = { ...IN_THE_GROUP, atAnySpirit: true } as const

const WITHOUT_JIANG: Action[] = [
  { id: 'd2zhou', name: '私聊周茉', description: '江晓的室友，或许她知道点什么', talk: 'zhoumo' },
  { id: 'd2yelin', name: '私聊叶琳', description: '询问她与周茉的事', talk: 'yelin' },
  { id: 'd2lin', name: '私聊林晴', description: '询问江晓的怀疑', talk: 'linqing' },
  {
    id: 'd2publicZhou',
    name: '公开周茉的私聊信息',
    description: '在互助群讨论江晓的身份',
    requires: () => hasDone('d2zhou'),
    ...CONFRONTATION,
  },
  {
    id: 'd2publicYelin',
    name: '公开孟舒、叶琳的信息',
    description: '在互助群讨论叶琳的事',
    requires: () => knowsOfTheWarning() && state.story.dayTwoFreeAction?.effects.d2yelinJiang === true,
    ...IN_THE_GROUP,
  },
]

/** An archivist may ask from 14:00 on, when two actions are over. */
const BEFORE_THE_QUERY = 2

function standingOfTheQuery() {
  if (completed().length > BEFORE_THE_QUERY) return '已错过可用时段'
  if (completed().length < BEFORE_THE_QUERY) return '第3次行动开放'
  return hasDone('d2jiang') ? '限时可调查' : '需先与江晓私聊'
}

const WITH_JIANG: Action[] = [
  { id: 'd2jiang', name: '私聊江晓', description: '询问她与戚悦的事', talk: 'jiang' },
  { id: 'd2aliveLin', name: '私聊林晴', description: '询问她和江晓的关系', talk: 'linqing' },
  {
    id: 'd2check',
    name: '决定今天查谁',
    description: '仅第3次行动限时可用 · 需先与江晓私聊',
    requires: () => hasDone('d2jiang') && completed().length === BEFORE_THE_QUERY,
    lacking: '仅第3次行动可用，且需先与江晓私聊',
    limited: { tag: '仅第3次行动', standing: standingOfTheQuery },
    talk: 'jiang',
  },
  {
    id: 'd2publicJiang',
    name: '公开江晓和孟舒的信息',
    description: '进入互助群的对质',
    requires: () => hasDone('d2check'),
    ...CONFRONTATION,
  },
]

export const ACTIONS: Action[] = [
  ...WITHOUT_JIANG.map((action) => ({ ...action, when: isJiangGone })),
  ...WITH_JIANG.map((action) => ({ ...action, when: () => !isJiangGone() })),
  {
    id: 'd2population',
    name: '查看各宿舍楼人数',
    description: '了解其他宿舍楼的情况',
    face: { icon: 'user', tone: 'blue' },
    Page: BuildingsPage,
  },
  {
    id: 'd2door',
    name: '查看408门锁记录',
    description: '查看宿舍门锁信息',
    face: { icon: 'lock', tone: 'slate' },
    doneBefore: () => (hasInvestigated('door') ? '第一日已调查' : undefined),
    Page: DoorLog,
    begins: unlockHousing,
  },
  FREE_REST_ACTION,
]

/** Whatever the morning has stirred up, 孟舒 now leads. */
function exposeMengshu() {
  const { scores } = suspicionDay()
  const rivals = (['jiang', 'yelin', 'me'] as const).filter((who) => !hasDeparted(who)).map((who) => scores[who] ?? 0)
  addGroupSuspicion('day2-midday-help', { mengshu: Math.max(100, Math.max(...rivals) + 1 - (scores.mengshu ?? 0)) })
}

function takeSides(choice: 'd2publicHelp' | 'd2publicSilent', nightTarget: 'jiang' | 'me') {
  state.story.dayTwoPublicOutcome = { date: state.system.date, choice, nightTarget, applied: false }
}

const LINS_DENIAL = '林晴称不认识江晓，也不知道江晓为什么怀疑她。她否认自己是学生会成员。'

export const OUTCOMES = {
  d2zhouWhy: { text: '周茉称，江晓昨晚向她坦白自己是档案员。江晓担心自己把一名学生会成员错当成了普通生。' },
  d2zhouLin: { text: '周茉称，江晓曾告诉她林晴是学生会成员。她检举林晴却显示失败，江晓也不知道原因。' },
  d2yelin: { text: '叶琳承认一直看不惯周茉，但称从没盼过她出事。' },
  d2yelinJiang: { text: '叶琳称与江晓几乎不认识，并否认自己是学生会成员。' },
  d2lin: { text: LINS_DENIAL },
  d2linTrust: {
    text: LINS_DENIAL,
    does() {
      changeTrust('linqing', 5)
      toast('林晴对你的好感发生了变化')
    },
  },
  d2publicZhou: {
    text: '周茉在群里证实江晓是档案员。你推测江晓错把孟舒当成了普通生，孟舒称自己并不知道，目前没有证据。',
    does: suspicion('day2-midday-zhou', { mengshu: 40, me: -30 }),
  },
  d2publicYelin: {
    text: '孟舒称江晓曾提醒她小心叶琳，叶琳否认与江晓有过来往。江晓已经离校，没有人能够证实。',
    does() {
      addGroupSuspicion('day2-midday-yelin', { yelin: 80 })
      changeDanger(-20)
    },
  },

  d2jiang: { text: '江晓称，旧帖里的人是她的前男友，戚悦同样受了他的骗。' },
  d2aliveLin: { text: '林晴称不认识江晓，进群以后才知道这个名字。' },
  d2check: { text: '江晓称查询了你与孟舒，结果为“不同”。她决定在群里与孟舒对质。' },
  d2publicHelp: {
    text: '你公开了孟舒私下的说法，江晓否认报复过戚悦。被问到档案员每天几点开始查询时，孟舒拒绝回答。',
    does() {
      exposeMengshu()
      takeSides('d2publicHelp', 'jiang')
    },
  },
  d2publicSilent: { does: () => takeSides('d2publicSilent', 'me') },

  d2population: { text: '女生A栋12人，女生B栋27人，男生A栋4人，男生B栋5人。女生B栋的人数明显最多。' },
  d2door: { text: FIRST_OUTCOMES.door.text },
} satisfies Record<string, Outcome>
