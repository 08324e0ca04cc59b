/** "再一次抉择": the story as far as she has seen it, a day to a tab. A card takes her back to its moment. */
import { useLayoutEffect, useMemo, useRef, useState } from 'preact/hooks'
import { Button } from '../../phone/pieces/button'
import { openPrompt } from '../../phone/pieces/prompt'
import { Tabs } from '../../phone/pieces/tabs'
import { state } from '../../phone/session'
import { ChoiceNodeStorage } from '../../runtime/archive'
import { isAtCheckpoint } from '../../story/checkpoints'
import { loadStoryNode } from '../../story/run'
import { continuableGame } from '../../story/saving'
import { isSameSave } from '../../story/timeline'
import { showOutside, showTitleMenu } from '../../story/title/outside'
import { openDetail } from '../endings/gallery'
import { Canvas } from './canvas'
import { Directory, stretchAtTheEdge, stretchesOf } from './directory'
import { lastCardReached, lookBack, reachedSoFar, rememberBranches } from './discovery'
import { BUBBLE, endingOf, type VisibleGraph, visibleGraph, type WorldlineGraph, type WorldlineNode } from './graph'
import { offerInstead, standInsOn } from './older-records'
import { type Steering, steer, type Transform, ZOOM } from './steering'
import { TABS } from './tabs'
import './map.css'

const USUAL_SCALE = 0.82

/**
 * The state from here on belongs to the module, not to the page, so it survives the closing of the
 * map; a reload starts it afresh.
 */
let selected: WorldlineGraph = TABS[0]
/** Where she has left each tab. */
const positions = new Map<WorldlineGraph, Transform>()
let keepsHerPlace = false
/** The last card on which the keyboard stood. */
let cardInUse: string | undefined

/**
 * The marks are brought up to date before showMap, because a tab reads them once as it is drawn.
 * The argument of showMap is worked out while keepsHerPlace still has its old value: at the first
 * opening, or after a death, her last card is looked up.
 */
export function openMap() {
  ChoiceNodeStorage.lookAgain()
  lookBack()
  rememberBranches(state)
  showMap(keepsHerPlace ? cardInUse : turnToHerLastCard())
  keepsHerPlace = true
}

/** After a death she wants to try again. */
export function forgetHerPlace() {
  keepsHerPlace = false
}

/**
 * Her stored position on that tab is dropped, or Day would prefer it to the card. With no story
 * card reached, the selected tab stays and there is no card to focus.
 */
function turnToHerLastCard(): string | undefined {
  const last = lastCardReached()
  if (!last) return
  selected = last.tab
  positions.delete(selected)
  return last.id
}

/** `focus` is a card: her last, or that of the ending from whose page she returns. */
const showMap = (focus?: string) =>
  showOutside(() => ({ key: 'nodes', manner: 'cut', view: <MapPage focus={focus} />, back: showTitleMenu }))

/**
 * Focus on something without a `data-node`, such as the viewport itself, leaves the earlier card
 * noted.
 */
function noteCardInUse({ target }: FocusEvent) {
  if (target instanceof HTMLElement) cardInUse = target.dataset.node ?? cardInUse
}

/**
 * An undefined tab falls back on the selected one, so a label that isn't found, or a step past the
 * last tab, just shows the same tab again.
 */
function select(tab = selected) {
  selected = tab
  showMap()
}

/**
 * select has changed `selected` by the time of the delete, so it is the new tab whose old place is
 * forgotten, not the one she leaves.
 */
function turnThePage() {
  select(TABS[TABS.indexOf(selected) + 1])
  positions.delete(selected)
}

/**
 * The key on Day makes a new one for each tab. Its effect runs only on mounting, so without the
 * key the steering would stay with the former tab.
 */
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
  const { graph, stretches, canvas } = useMemo(() => draw(tab), [tab])
  const [current, setCurrent] = useState(0)
  const viewport = useRef<HTMLElement>(null)
  const steering = useRef<Steering>(null)
  const reset = () => steering.current?.show({ x: 0, y: graph.focusY }, { left: 18, scale: USUAL_SCALE })

  // The stored place is read before steer gets the callback that overwrites it. It is used if it
  // shows any node; otherwise the focused card is shown, and failing that the start of the tab.
  useLayoutEffect(() => {
    if (!viewport.current) return
    const left = positions.get(tab)
    steering.current = steer(viewport.current, (transform) => {
      positions.set(tab, transform)
      setCurrent(stretchAtTheEdge(stretches, transform))
    })
    viewport.current.querySelector<HTMLElement>(`[data-node="${focus}"]`)?.focus({ preventScroll: true })
    const card = graph.nodes.find(({ id }) => id === focus)
    if (left && showsAnything(graph, left, viewport.current)) steering.current.apply(left)
    else if (card) steering.current.show(card, { scale: USUAL_SCALE })
    else reset()
  }, [])

  return (
    <>
      <Directory stretches={stretches} current={current} show={(place) => steering.current?.show(place)} />
      <div class="map">
        {/* biome-ignore lint/a11y/noNoninteractiveTabindex: the arrow keys move the map */}
        <section class="viewport" aria-label={tab.label} ref={viewport} tabIndex={0} onFocusIn={noteCardInUse}>
          {canvas}
        </section>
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

/** The map can be dragged to where there is nothing. It doesn't open there again. */
const showsAnything = ({ nodes }: VisibleGraph, { x, y, scale }: Transform, { clientWidth, clientHeight }: Element) =>
  nodes.some((node) => {
    // From canvas to viewport: with x -400 and scale 0.5, a node at 900 stands at 50. Cards are
    // measured by a bubble's width too, so one whose left 48 canvas pixels are out of view doesn't
    // count.
    const [left, middle] = [x + node.x * scale, y + node.y * scale]
    return left + BUBBLE.width * scale > 0 && left < clientWidth && middle > 0 && middle < clientHeight
  })

/** Once for each opening of a tab: nothing that she does on the map changes what she has reached. */
function draw(tab: WorldlineGraph) {
  const { unlocked, isLoadable } = reachedSoFar()
  const standIns = standInsOn(tab, unlocked)
  const nodes = tab.nodes.map((node) => ({ ...node, label: standIns.get(node.id)?.label ?? node.label }))
  const graph = visibleGraph({ ...tab, nodes }, (node) => unlocked(node) || standIns.has(node.id))
  // The order decides: a card that turns the page does so even if it could be loaded. A card that
  // passes all the tests gets undefined, which Canvas renders as a disabled button.
  function actionOf(node: WorldlineNode) {
    if (node.turnsThePage) return turnThePage
    if (node.kind === 'death') return () => openDetail(endingOf(node), () => showMap(node.id))
    if (isLoadable(node)) return () => leaveFor(node)
    const { source } = standIns.get(node.id) ?? {}
    if (source) return () => offerInstead(source, () => jumpTo(source))
  }
  return { graph, stretches: stretchesOf(graph), canvas: <Canvas graph={graph} actionOf={actionOf} /> }
}

/**
 * She stays on the map if loadStoryNode returns nothing truthy.
 */
const jumpTo = ({ id }: WorldlineNode) => loadStoryNode(id) && showTitleMenu()

/** Unless her game waits at a choice to which the map leads back, going elsewhere costs her what she has done since. */
function leaveFor(node: WorldlineNode) {
  // No question is asked if nothing is stored. A stored save that differs from `state` does raise
  // it, even at a checkpoint.
  const stored = continuableGame()
  if (!stored || (isSameSave(stored, state) && isAtCheckpoint())) return jumpTo(node)
  openPrompt({
    title: '回到这一刻？',
    lines: ['当前剧情进度将会丢失，已到达的抉择节点会保留。'],
    lit: ['确认返回', () => jumpTo(node)],
    confirms: true,
    decides: true,
    quiet: ['取消'],
  })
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
