/** The lines between the nodes. */
import { clamp } from '../../runtime/numbers'
import { BUBBLE, CARD, isCard, type WorldlineGraph, type WorldlineNode } from './graph'

const LONG_WAY = 292

const rightEdge = (node: WorldlineNode) => node.x + (isCard(node) ? CARD : BUBBLE).width

/**
 * With independentMerges the nearest source sets one span for them all. If it ends at 296 and the
 * target stands at 400, room is 88: each line runs level to 312, then curves.
 */
export function treeConnectors({ nodes, independentMerges }: WorldlineGraph) {
  return nodes.flatMap((to) => {
    const sources = nodes.filter(({ leadsTo }) => leadsTo.includes(to.id))
    const merges = independentMerges && sources.length > 1
    const room = to.x - Math.max(...sources.map(rightEdge)) - 16
    return sources.map((from) => ({ from, to, d: merges ? merging(from, to, clamp(room, 32, 240)) : path(from, to) }))
  })
}

function merging(from: WorldlineNode, { x, y }: WorldlineNode, span: number): string {
  const middle = x - span / 2
  return `M${rightEdge(from)} ${from.y}H${x - span}C${middle} ${from.y} ${middle} ${y} ${x} ${y}`
}

function path(from: WorldlineNode, { x, y }: WorldlineNode): string {
  const start = rightEdge(from)
  if (x - start > LONG_WAY) return `M${start} ${from.y}H${x - 130}C${x - 60} ${from.y} ${x - 90} ${y} ${x} ${y}`
  // A gap of 100 bends by 45; one of 50 would give 22.5 and is raised to 32, and one of 280 would
  // give 126 and is cut to 110.
  const bend = clamp((x - start) * 0.45, 32, 110)
  return `M${start} ${from.y}C${start + bend} ${from.y} ${x - bend} ${y} ${x} ${y}`
}
