/** A form that starts to want something. */
import { state } from '../../phone/session'
import type { Checkpoint } from '../../story/checkpoints'
import { type Steps, speaks } from '../../story/scene/steps'

type Opening = 'waiting' | 'notice' | 'blank' | 'confirming' | 'identity'
type Asking = 'question' | 'recorded' | 'fade' | 'verify-wait' | 'mismatch' | 'terminated'
type Checking = 'name-error' | 'name-restored' | 'verified' | 'submitted'
type Pleading = 'extra' | 'typing' | 'input' | 'erasing' | 'exiting' | 'stay' | 'trapped' | 'off'
export type SurveyPhase = Opening | Asking | Checking | Pleading | 'wake' | 'done' | 'dead'

export interface QuestionnaireRecord {
  phase: SurveyPhase
  question: number
  /** By question. */
  answers: Partial<Record<number, number>>
  due: number | null
  /** What types or erases itself counts from here. */
  enteredAt: number
  cgIndex: number
  nextQuestion?: number
  /** Which of its last lines it is at. */
  stayStep?: number
  /** What she has sent, for as long as it is being taken back, and how long each character takes. */
  eraseText?: string[]
  eraseStep?: number
  failed?: boolean
}

declare module '../../phone/records' {
  interface Story {
    questionnaire?: QuestionnaireRecord
    questionnaireComplete?: boolean
  }
}

export const BEFORE_THE_NOTICE: Checkpoint = { id: 'day1-questionnaire-before-notice', title: '？？？问卷' }

interface SurveyQuestion {
  text: string
  options: string[]
  /** Without it, any answer will do. */
  right?: number
  /** What follows an answer that passes. */
  passed: SurveyPhase
  /** What she is shown before a wrong one takes effect. */
  refused?: SurveyPhase
}

export const surveyQuestions = (): SurveyQuestion[] => [
  { text: '你现在感到安全吗？', options: ['是', '否', '无法判断'], passed: 'recorded' },
  { text: '现在是几点？', options: ['21:00', '无法确认'], right: 1, passed: 'fade' },
  { text: '408宿舍现在有几个人？', options: ['1人', '2人', '3人', '无法确认'], right: 1, passed: 'verify-wait' },
  {
    text: '在剩余的三日里，你是否愿意继续配合新规的观察？',
    options: ['愿意', '不愿意', '拒绝回答'],
    right: 0,
    passed: 'fade',
    refused: 'terminated',
  },
  {
    text: state.story.noodleEvening?.route === 'no-water' ? '今天是谁分给你食物？' : '请确认今晚与你用餐的人。',
    options: ['陈妍', '周禾', '林晴'],
    right: 2,
    passed: 'name-error',
  },
]

/** What it says between the questions, line by line. */
export const STATEMENTS: Partial<Record<SurveyPhase, string[]>> = {
  confirming: ['正在确认当前用户……'],
  identity: ['用户：【玩家名字】', '宿舍：女生B栋408', '当前状态：在线'],
  recorded: ['感受已记录。'],
  terminated: ['已记录用户主动终止观察。'],
  verified: ['核验完成'],
  submitted: ['问卷提交成功。', '本问卷已经结束。', '请勿继续回答问题。'],
  exiting: ['正在退出问卷……'],
}

/** What stands in the place of 林晴's name, for half a second. */
export const UNREGISTERED = '错误 未登记人员'

export const EXTRA_QUESTION = {
  text: '如果问卷已经结束，\n你为什么还能看到这道题？',
  options: ['问卷还没有结束', '这是系统错误', '我不知道'],
}

export const WHERE_SHE_IS = '你知道你现在在哪吗？'

export const PLEAS = ['想让你留下来。', '留下来…留下来不就是安全的吗']

export const WAY_OUT = { offered: '返回主页', taken: '继续填写' }

export const WAKING: Steps<SurveyPhase, 'is-awake'> = {
  wake: {
    picture: { src: 'assets/questionnaire/dorm-night-v1.png', alt: '夜晚的408宿舍' },
    rows: [speaks('linqing', '【玩家名字】，怎么了？你忽然就睡过去了'), speaks('me', '……太累了吧，一不小心就睡着了')],
    cue: 'is-awake',
    next: 'done',
  },
}
