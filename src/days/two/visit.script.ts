/** She and 林晴 carry food to room 316. */

export interface VisitRecord {
  scene: 'door408' | 'lin' | 'down' | 'door318' | 'jiang' | 'zhou' | 'tears' | 'back' | 'done'
  index: number
  jiangAlive: boolean
  done: boolean
  completedAt?: number
  reportReadyAt?: number
}

declare module '../../phone/records' {
  interface Story {
    dayTwoVisit?: VisitRecord
  }
}
