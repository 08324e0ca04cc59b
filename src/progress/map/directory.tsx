/** The strip of a tab's sections. It marks where she is, and takes her to any of them. */
import { useLayoutEffect, useRef } from 'preact/hooks'
import { isCard, type Section, type VisibleGraph } from './graph'
import type { Point, Transform } from './steering'

interface Props {
  graph: VisibleGraph
  current: number
  show(place: Point): void
}

export function Directory({ graph, current, show }: Props) {
  const strip = useRef<HTMLElement>(null)
  const places = [
    ...graph.sections.map((section) => ({ label: section.label, place: startOf(section, graph) })),
    ...(graph.landmarks ?? []).map(({ label, node }) => ({ label, place: graph.nodes.find(({ id }) => id === node) })),
  ]

  /** That also shows its neighbours, to which a mouse could not scroll. */
  function centre(index: number) {
    const button = strip.current?.querySelectorAll('button')[index]
    if (!strip.current || !button) return
    strip.current.scrollLeft = button.offsetLeft - (strip.current.clientWidth - button.offsetWidth) / 2
  }
  useLayoutEffect(() => centre(current), [current])

  return (
    <nav class="sections" aria-label="剧情分段定位" ref={strip}>
      {places.map(({ label, place }, index) => (
        <button
          key={label}
          type="button"
          aria-current={index === current || undefined}
          disabled={!place}
          onClick={() => {
            if (place) show(place)
            centre(index)
          }}
        >
          <b>{String(index + 1).padStart(2, '0')}</b>
          {label}
        </button>
      ))}
    </nav>
  )
}

/** At the height of the section's first column of cards. */
function startOf({ x, y }: Section, { nodes, focusY }: VisibleGraph) {
  const cards = nodes.filter((node) => isCard(node) && node.x >= x)
  const first = Math.min(...cards.map((card) => card.x))
  const column = cards.filter((card) => card.x === first)
  return { x, y: y ?? (column.length > 0 ? column.reduce((sum, card) => sum + card.y, 0) / column.length : focusY) }
}

export function sectionAtTheEdge({ sections }: VisibleGraph, { x, scale }: Transform): number {
  const edge = (24 - x) / scale + 2
  return Math.max(0, sections.filter((section) => section.x <= edge).length - 1)
}
