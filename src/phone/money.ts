/** Money is calculated in whole hundredths; only the wallet is stored in yuan or coins. */
import { signal } from '../runtime/signal'
import { phone } from './session'

export const balance = () => Math.round(phone.game.wallet * 100)

/** Told when she herself has paid away all that she had. */
export const spentTheLastCoin = signal()

export function changeBalance(hundredths: number) {
  phone.game.wallet = (balance() + hundredths) / 100
  if (hundredths < 0 && balance() === 0) spentTheLastCoin.tell()
}

export const money = (hundredths: number) => (hundredths / 100).toFixed(2)
