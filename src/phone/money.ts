/** Money is calculated in whole hundredths; only the wallet is stored in yuan or coins. */
import { phone } from './session'

export const balance = () => Math.round(phone.game.wallet * 100)

export function changeBalance(hundredths: number) {
  phone.game.wallet = (balance() + hundredths) / 100
}

export const money = (hundredths: number) => (hundredths / 100).toFixed(2)
