/** "再一次抉择": the story as far as she has seen it, a day to a tab. A card takes her back to its moment. */
import { useLayoutEffect, useMemo, useRef, useState } from 'preact/hooks'
import { Button } from '../../phone/pieces/button'
import { Tabs } from '../../phone/pieces/tabs'
import { redraw, state } from '../../phone/session'
import { loadStoryNode } from '../../story/run'
import { showOutside, showTitleMenu } from '../../story/title/outside'
import { openDetail } from '../endings/gallery'
import { Canvas } from './canvas'
import { lookBack, reachedSoFar, rememberBranches } from './discovery'
import {
  endingOf,
  isCard,
  type Section,
  type VisibleGraph,
  visibleGraph,
  type WorldlineGraph,
  type WorldlineNode,
} from './graph'
import { type Steering, steer, type Transform, ZOOM } from './steering'
import { TABS } from './tabs'
import './map.css'

let selected: WorldlineGraph = TABS[0]
/** Where she has left each tab. */
const positions = new Map<WorldlineGraph, Transform>()

export function openMap() {
  lookBack()
  rememberBranches(state)
  showMap()
}

/** `focus` is the card of the ending from whose page she returns. */
const showMap = (focus?: string) =>
  showOutside(() => ({ key: 'nodes', manner: 'cut', view: <MapPage focus={focus} />, back: showTitleMenu }))

function select(tab = selected) {
  selected = tab
  redraw()
}

function turnThePage() {
  select(TABS[TABS.indexOf(selected) + 1])
  positions.delete(selected)
}

const MapPage = ({ focus }: { focus?: string }) => (
  <section class="page outside branch-map">
    <header class="head">
      <h1>
        再一次抉择<small>从左向右，重走曾经抵达的故事。</small>
      </h1>
    </header>
    <Tabs
      label="按天切换剧情导图"
      names={TABS.map(({ label }) => label)}
      current={selected.label}
      onPick={(name) => select(TABS.find(({ label }) => label === name))}
    />
    <Day key={selected.label} tab={selected} focus={focus} />
    <footer>
      <Button quiet onClick={showTitleMenu}>
        返回主页
      </Button>
    </footer>
  </section>
)

function Day({ tab, focus }: { tab: WorldlineGraph; focus?: string }) {
  const { graph, canvas } = useMemo(() => draw(tab), [tab])
  const [current, setCurrent] = useState(0)
  const viewport = useRef<HTMLDivElement>(null)
  const steering = useRef<Steering>(null)
  const reset = () => steering.current?.show({ x: 0, y: graph.focusY }, { left: 18, scale: 0.82 })

  useLayoutEffect(() => {
    if (!viewport.current) return
    const left = positions.get(tab)
    steering.current = steer(viewport.current, (transform) => {
      positions.set(tab, transform)
      setCurrent(sectionAtTheEdge(graph, transform))
    })
    if (left) steering.current.apply(left)
    else reset()
    viewport.current.querySelector<HTMLElement>(`[data-node="${focus}"]`)?.focus({ preventScroll: true })
  }, [])

  const places = [
    ...graph.sections.map((section) => ({ label: section.label, place: startOf(section, graph) })),
    ...(graph.landmarks ?? []).map(({ label, node }) => ({ label, place: graph.nodes.find(({ id }) => id === node) })),
  ]
  return (
    <>
      <nav class="sections" aria-label="剧情分段定位">
        {places.map(({ label, place }, index) => (
          <button
            key={label}
            type="button"
            aria-current={index === current || undefined}
            disabled={!place}
            onClick={() => place && steering.current?.show(place)}
          >
            <b>{String(index + 1).padStart(2, '0')}</b>
            {label}
          </button>
        ))}
      </nav>
      <div class="map">
        {/* biome-ignore lint/a11y/noNoninteractiveTabindex: the arrow keys move the map */}
        <div class="viewport" ref={viewport} tabIndex={0}>
          {canvas}
        </div>
        <div class="tools">
          <button type="button" aria-label="放大" onClick={() => steering.current?.zoom(ZOOM.in)}>
            ＋
          </button>
          <button type="button" aria-label="缩小" onClick={() => steering.current?.zoom(ZOOM.out)}>
            －
          </button>
          <button type="button" onClick={reset}>
            回到起点
          </button>
        </div>
        <Legend />
      </div>
    </>
  )
}

/** Once for each opening of a tab: nothing that she does on the map changes what she has reached. */
function draw(tab: WorldlineGraph) {
  const { unlocked, isLoadable } = reachedSoFar()
  const graph = visibleGraph(tab, unlocked)
  function actionOf(node: WorldlineNode) {
    if (node.turnsThePage) return turnThePage
    if (node.kind === 'death') return () => openDetail(endingOf(node), () => showMap(node.id))
    if (isLoadable(node)) return () => loadStoryNode(node.id) && showTitleMenu()
  }
  return { graph, canvas: <Canvas graph={graph} actionOf={actionOf} /> }
}

/** At the height of the section's first column of cards. */
function startOf({ x, y }: Section, { nodes, focusY }: VisibleGraph) {
  const cards = nodes.filter((node) => isCard(node) && node.x >= x)
  const first = Math.min(...cards.map((card) => card.x))
  const column = cards.filter((card) => card.x === first)
  return { x, y: y ?? (column.length > 0 ? column.reduce((sum, card) => sum + card.y, 0) / column.length : focusY) }
}

function sectionAtTheEdge({ sections }: VisibleGraph, { x, scale }: Transform): number {
  const edge = (24 - x) / scale + 2
  return Math.max(0, sections.filter((section) => section.x <= edge).length - 1)
}

const Legend = () => (
  <div class="legend">
    <p>
      <span>已抵达</span>
      <span class="locked">未解锁</span>
      <span class="last">结局终点</span>
    </p>
    <p>
      拖动查看 · 双指缩放<span>时间向右 →</span>
    </p>
  </div>
)
