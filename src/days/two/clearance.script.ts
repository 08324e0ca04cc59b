/** 08:40: whom the student union has had cleared in the night. It follows from what she told 孟舒. */
import { nameWithRoom } from '../../cast/people'
import { state } from '../../phone/session'

export interface SecondNightResult {
  target: 'jiang' | 'qiyue'
  name: string
  room: string
  /** The school has told her; she has read it; the group has been told. */
  phase: 'notice' | 'group-wait' | 'done'
  date: string
  populationApplied: true
  groupApplied: boolean
  groupDue?: number
}

declare module '../../phone/records' {
  interface Story {
    secondNightResult?: SecondNightResult
  }
}

declare module '../one/jiangxiao.script' {
  interface JiangxiaosSecrets {
    nightDeathApplied?: true
  }
}

export const SECOND_DAY = '2045-09-09'

/** Those who are left in the morning. Two more have gone from other buildings. */
export const LEFT = { onCampus: 47, inTheGroup: 27 }

/** 戚悦 could have taken the lift on the second day: the night before had taken 江晓. */
export const wasQiyueStillThere = () => state.story.secondNightResult?.target === 'jiang'

export const cleared = ({ target }: SecondNightResult) =>
  `学生会夜间请离结果：你所在的宿舍楼中：${nameWithRoom(target)}已被清理`
