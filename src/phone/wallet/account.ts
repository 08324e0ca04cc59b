/** The kind of money that a phone holds: yuan, until the story opens another account on it. */
import { CAMPUS_PHONE, type Device } from '../device'
import { device } from '../session'

export interface Account {
  title: string
  unit: string
  /** Stands before a price, which then needs no unit. */
  sign?: string
  /** At the foot of the card. */
  name: string
  smallPrint: string[]
}

const EVERYDAY: Account = {
  title: '钱包',
  unit: '元',
  sign: '¥',
  name: '我的日常小金库',
  smallPrint: ['每一笔花费，都有迹可循。'],
}

const others = new Map<Device, () => Account | undefined>()

export function addAccount(inForce: () => Account | undefined, on: Device = CAMPUS_PHONE) {
  others.set(on, inForce)
}

export const account = (): Account => others.get(device)?.() ?? EVERYDAY
