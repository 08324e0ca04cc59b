/** The fifteen achievements. The page never shows them; the host does. */
import type { GameState } from '../../phone/records'
import { ENDING_IDS, type EndingId } from '../../story/endings/table.script'
import type { EndingRecord } from '../endings/record'

interface Achievement {
  /**
   * The name of the achievement, as a label for readers of this table: evaluate returns only the
   * ids.
   */
  title: string
  /** Without it, the achievement is awarded at the moment of the deed. */
  holds?(progress: GameState, endings: EndingRecord): unknown
}

/**
 * Makes a test that looks at the record of endings alone and needs every id given, in whatever
 * game they were reached.
 */
const reached =
  (...ids: EndingId[]) =>
  (_: GameState, endings: EndingRecord) =>
    ids.every((id) => endings[id])

/**
 * Both decisions must be the same option. Without a debate the first comparison is already false,
 * so the second never reads a missing object.
 */
const answeredTheDebateWith =
  (option: number) =>
  ({ story: { dayFourDebate: debate } }: GameState) =>
    debate?.decisions.attack === option && debate.decisions.risk === option

function kindsInTheBackpack({ game }: GameState): number {
  const held = game.inventory.filter(({ quantity }) => quantity > 0)
  // 泡面 and 桶装泡面 count as one kind, and a nameless item counts by its id. Two 泡面, one 桶装泡面 and one
  // nameless item make two kinds.
  return new Set(held.map(({ id, name }) => (name === '泡面' ? '桶装泡面' : name || id))).size
}

/**
 * The entries without a test are awarded by index.ts when the deed happens. The keys are what the
 * ledger stores as earned, so a renamed key would no longer match what she has.
 */
const CATALOG = {
  achievement1: { title: '舌战群儒', holds: answeredTheDebateWith(1) },
  achievement2: { title: '越描越黑', holds: answeredTheDebateWith(0) },
  achievement3: { title: '新规遵守标兵', holds: ({ story, game }) => story.started && game.day >= 1 },
  achievement4: { title: '今天你吃了吗？' },
  achievement5: { title: '一滴不剩' },
  achievement6: { title: '视奸狂魔' },
  achievement7: { title: '电子仓鼠', holds: (progress) => kindsInTheBackpack(progress) >= 5 },
  achievement8: {
    title: '我就要回复',
    holds: ({ story }, endings) => story.lateDayDeath?.reason === 'departed-reply' || endings['018'],
  },
  achievement9: {
    title: '你是个好人',
    // Compared with false itself, since a final that hasn't been judged yet is undefined and must
    // not count.
    holds: ({ story }, endings) => story.dayFourFinal?.correct === false || endings['017'],
  },
  achievement10: { title: '明天也请留在这里', holds: reached('020') },
  achievement11: { title: '一起回来了', holds: reached('023') },
  achievement12: { title: '请离大师', holds: reached(...ENDING_IDS.slice(0, 18)) },
  achievement13: { title: '我还能肝', holds: reached(...ENDING_IDS.slice(0, 23)) },
  achievement14: { title: '这是女同事吗', holds: ({ game }) => (game.trust.linqing ?? 0) >= 160 },
  achievement15: { title: '每种未来都有你', holds: reached('020', '023') },
} satisfies Record<string, Achievement>

export type AchievementId = keyof typeof CATALOG

/**
 * The same table under a wider type, so that holds can be asked of any entry, while CATALOG keeps
 * its exact keys for AchievementId.
 */
const catalog: Record<AchievementId, Achievement> = CATALOG

/**
 * In the order of the table. The report to the host follows it too, and is compared as text with
 * the last one sent.
 */
export const ACHIEVEMENT_IDS = Object.keys(CATALOG) as AchievementId[]

/** Whose moments she must have looked at, all of them, to be a 视奸狂魔. */
export const WATCHED = ['沈可欣', '林晴', '江晓', '周茉', '孟舒']

export const evaluate = (progress: GameState, endings: EndingRecord) =>
  ACHIEVEMENT_IDS.filter((id) => catalog[id].holds?.(progress, endings))
