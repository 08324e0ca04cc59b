/** One player goes every way, one after the other. */
import { storeAtTheEnd, unhurried } from '../main-road'
import { openGame, type Player, type Store } from '../player'
import { walk } from '../walk'
import { WAYS, type Way } from './ways-to-endings'

export const THE_LAST_PAGE = /解锁结局|^结局\d+$|^番外 完$/m

/** Goes the way from the title menu and back to it, and tells what its last page has said. */
export async function go(she: Player, { from, steps }: Way): Promise<string> {
  await walk(she, ['再一次抉择', ...from, ...steps, { until: THE_LAST_PAGE }], unhurried(she))
  const lastPage = await she.text()
  await walk(she, [/^(返回主页|确认|珍藏这一刻)/, she.reload], unhurried(she))
  return lastPage
}

/** The store of a player who has all endings, finishes and achievements. It takes a minute to walk. */
export async function storeWithEverything(): Promise<Store> {
  const she = await openGame({ store: await storeAtTheEnd() })
  for (const way of WAYS) await go(she, way)
  await she.close()
  return she.store
}
