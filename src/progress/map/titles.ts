/** The map says nothing twice: a card bears the title of its checkpoint, and an answer the words of its option. */
import { checkpointOf } from '../../story/checkpoints'
import type { WorldlineNode } from './graph'

export function titleOf({ id, title }: WorldlineNode): string {
  if (title) return title
  const [, asked = id, answer] = /^(.+)-option-(.+)$/.exec(id) ?? []
  const checkpoint = checkpointOf(asked)
  const said = checkpoint?.answers?.find((one) => String(one.id) === answer)
  return (answer ? said?.label : checkpoint?.title) ?? ''
}
