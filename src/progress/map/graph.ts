/** What a tab of the branch map is made of, and how much of it she may see. All measures are pixels of the canvas. */
import type { EndingId } from '../../story/endings/table.script'

export const CARD = { width: 196, height: 88 }
export const BUBBLE = { width: 48, height: 36 }

/**
 * A `story` card loads the checkpoint of its id, and a `milestone` only shows that she was there. A `bubble` is an answer
 * or a circumstance, and a `death` any of the endings. `hidden` is what she sees of the first step that she has not taken.
 */
export type NodeKind = 'story' | 'milestone' | 'bubble' | 'death' | 'hidden'

interface Extras {
  /** Where the story has no words for it: what `titles.ts` finds there is not said again. */
  title?: string
  /** An ending that two days share is lit here only if she has also come by this node. */
  routeRecord?: string
  /** The small line of a card, when it is not the name of the tab. */
  label?: string
  tone?: 'blue' | 'sand' | 'jade' | 'slate' | 'gray'
  /** A tap leads on to the next tab. */
  turnsThePage?: true
}

export interface WorldlineNode extends Extras {
  kind: NodeKind
  id: string
  /** Its left edge and its middle line. */
  x: number
  y: number
  leadsTo: readonly string[]
}

export interface Section {
  label: string
  x: number
}

export interface WorldlineGraph {
  label: string
  nodes: readonly WorldlineNode[]
  sections: readonly Section[]
  /** Places that the directory lists after the sections, and opens once she can see them. */
  landmarks?: readonly { label: string; node: string }[]
  height: number
  focusY: number
  /** Lines into one node run apart until just before it. */
  independentMerges?: true
}

interface RowExtras extends Extras {
  /** The section that begins here, or so many pixels before. */
  section?: string
  sectionLead?: number
}

/** `ahead` is how far it lies to the right of the row before it: 0 for what stands above each other. */
export type Row = [kind: NodeKind, id: string, ahead: number, y: number, leadsTo: string[], extras?: RowExtras]

export function layOut(rows: readonly Row[]): Pick<WorldlineGraph, 'nodes' | 'sections'> {
  const [nodes, sections]: [WorldlineNode[], Section[]] = [[], []]
  let x = 0
  for (const [kind, id, ahead, y, leadsTo, { section, sectionLead = 0, ...extras } = {}] of rows) {
    x += ahead
    nodes.push({ kind, id, x, y, leadsTo, ...extras })
    if (section) sections.push({ label: section, x: x - sectionLead })
  }
  return { nodes, sections }
}

export const isCard = ({ kind }: WorldlineNode) => kind !== 'bubble' && kind !== 'hidden'

export const endingOf = ({ id }: WorldlineNode) => id.replace('death-', '') as EndingId

export interface VisibleGraph extends WorldlineGraph {
  width: number
}

/** What she has reached, and exactly one locked step beyond it. */
export function visibleGraph(graph: WorldlineGraph, unlocked: (node: WorldlineNode) => boolean): VisibleGraph {
  const known = graph.nodes.filter(unlocked)
  const targetsOf = (nodes: readonly WorldlineNode[]) => new Set(nodes.flatMap(({ leadsTo }) => leadsTo))
  const [followers, next] = [targetsOf(graph.nodes), targetsOf(known)]
  const nodes = graph.nodes.flatMap((node): WorldlineNode[] => {
    if (known.includes(node)) return [node]
    const { id, x, y } = node
    return next.has(id) || !followers.has(id) ? [{ kind: 'hidden', id, title: '尚未解锁', x, y, leadsTo: [] }] : []
  })
  const width = Math.max(1000, ...nodes.map(({ x }) => x + CARD.width + 100))
  const sections = graph.sections.filter((section) => nodes.some(({ x }) => x >= section.x))
  return { ...graph, nodes, width, sections }
}
