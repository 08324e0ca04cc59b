/** The strip of a tab's sections. It marks where she is, and takes her to any of them. */
import { useLayoutEffect, useRef } from 'preact/hooks'
import { sum } from '../../runtime/numbers'
import { isCard, type Section, type VisibleGraph } from './graph'
import type { Point, Transform } from './steering'

/** What may lie between the edge and a card that is still in sight. */
const LEAD = 100

/** From left to right. What she can't see yet has no place. */
type Stretch = { label: string; place?: Point }

interface Props {
  stretches: Stretch[]
  current: number
  show(place: Point): void
}

export function Directory({ stretches, current, show }: Props) {
  const strip = useRef<HTMLElement>(null)

  /** That also shows its neighbours, to which a mouse could not scroll. */
  function centre(index: number) {
    const button = strip.current?.querySelectorAll('button')[index]
    if (!strip.current || !button) return
    strip.current.scrollLeft = button.offsetLeft - (strip.current.clientWidth - button.offsetWidth) / 2
  }
  useLayoutEffect(() => centre(current), [current])

  return (
    <nav class="sections" aria-label="剧情分段定位" ref={strip}>
      {stretches.map(({ label, place }, index) => (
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

export const stretchesOf = (graph: VisibleGraph): Stretch[] => [
  ...graph.sections.map((section) => ({ label: section.label, place: startOf(section, graph) })),
  ...(graph.landmarks ?? []).map(({ label, node }) => ({ label, place: graph.nodes.find(({ id }) => id === node) })),
]

/** Where several cards stand above each other, the one nearest to their middle. */
function startOf(section: Section, { nodes }: VisibleGraph): Point {
  const within = nodes.filter(({ x }) => x >= section.x)
  const cards = within.some(isCard) ? within.filter(isCard) : within
  const first = Math.min(...cards.map(({ x }) => x))
  const column = cards.filter(({ x }) => x === first).map(({ y }) => y)
  const middle = sum(column) / column.length
  const [y = middle] = column.sort((a, b) => Math.abs(a - middle) - Math.abs(b - middle))
  return { x: Math.max(section.x, first - LEAD), y }
}

export function stretchAtTheEdge(stretches: Stretch[], { x, scale }: Transform): number {
  const edge = (24 - x) / scale + 2
  return Math.max(0, stretches.filter(({ place }) => place && place.x <= edge).length - 1)
}
