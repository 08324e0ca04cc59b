/** Lines that somebody adds to a quarrel in the help group because of what has happened on the days before. */
import type { Row } from '../../story/chat/rows'

export const added = (key: string, rows: Row[]) =>
  rows.map((row, index) => ({ ...row, id: `group-addition-${key}-${index}` }))
