/** The story may cut the wall off: what stands there can still be read and liked, but nobody writes there any more. */
import { toast } from '../toast'

let trouble: (() => string | undefined) | undefined

/** Whatever she writes while this has an answer gets it as an error. */
export function cutOffWhile(reason: typeof trouble) {
  trouble = reason
}

export const isCutOff = () => trouble?.() !== undefined

/** True when nothing can be sent. She has then been told why. */
export function failsToSend(): boolean {
  const error = trouble?.()
  if (error) toast(error)
  return error !== undefined
}
