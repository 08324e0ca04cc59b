/** A form that starts to want something. */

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
