/** Small arithmetic that every floor needs. */

export const clamp = (value: number, least: number, most: number) => Math.min(most, Math.max(least, value))

export const sum = (numbers: readonly number[]) => numbers.reduce((total, one) => total + one, 0)

export const twoDigits = (count: number) => String(Math.floor(count)).padStart(2, '0')

/** The same number for the same text, in every game. */
export const hashOf = (text: string) => [...text].reduce((hash, letter) => (hash * 31 + letter.charCodeAt(0)) >>> 0, 0)
