/** The first afternoon: whom she can question, what they say, and what she notes of it. */
import type { FreeActionState } from '../../dorm/free-action/records'

export interface FirstAfternoon extends FreeActionState {
  /** She has looked up the handle from the wall, and found 程昕. */
  chengConfirmed: boolean
  /** 温宁 has accused 赵诗雨 in front of everybody. */
  yellowConfrontation?: boolean
}

declare module '../../phone/records' {
  interface Story {
    freeAction?: FirstAfternoon
  }
  interface Game {
    suspectLabels?: Record<string, string>
  }
}
