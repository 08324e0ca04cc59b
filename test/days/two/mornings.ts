/** The second morning that lies off the main road, reached by another first night. */
import { openGame, type Store } from '../../player'
import { walk } from '../../walk'
import { atNine } from '../one/at-nine'
import { firstNight, TELLING_OF_THE_WARNING } from '../one/walks'

let kept: Store | undefined

/** She has told 孟舒 of the warning. The night is walked once for a file. */
export async function withoutJiang() {
  if (!kept) {
    const first = await atNine()
    await walk(first, firstNight(TELLING_OF_THE_WARNING))
    await first.reload()
    kept = first.store
  }
  const she = await openGame({ store: new Map(kept) })
  await she.tap('继续上次游戏')
  return she
}
