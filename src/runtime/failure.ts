/** Why the browser's store failed, as far as it matters to the player. */

export type Failure = 'quota' | 'security' | 'data'

export type Notify = (text: string) => void

export function failureOf(error: unknown): Failure {
  const { name, code } = Object(error)
  if (name === 'QuotaExceededError' || code === 22 || code === 1014) return 'quota'
  return name === 'SecurityError' ? 'security' : 'data'
}
