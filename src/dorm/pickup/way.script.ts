/** The part of the way that is the same on every day: up in the lift, through the glass door, to the counter. */
import type { Picture, Steps } from '../../story/scene/steps'
import type { SharedPhase } from './record'

const LIFT: Picture = { src: 'assets/pickup16-elevator.png', alt: '前往七楼的电梯' }
const HANDLE: Picture = { src: 'assets/pickup16-handle.png', alt: '玻璃门把手' }
export const COUNTER: Picture = { src: 'assets/pickup16-screen.png', alt: '取货柜台屏幕' }
export const LOCKERS: Picture = { src: 'assets/pickup16-cabinet.jpg', alt: '无人机取货柜' }

export const TO_THE_LOCKERS: Steps<SharedPhase> = {
  elevator: { picture: LIFT, waitsForPanel: true, next: 'door' },
  door: { picture: HANDLE, waitsForPanel: true, next: 'opening' },
  opening: { picture: HANDLE, lasts: 850, next: 'counter' },
  counter: { picture: COUNTER, waitsForPanel: true, next: 'input' },
  input: { picture: COUNTER, waitsForPanel: true, next: 'success' },
  order: { picture: COUNTER, waitsForPanel: true, next: 'counter' },
  success: { picture: LOCKERS, waitsForPanel: true },
}
