/** The drawn part of a tab. A moment that she has lived is a lit window; an answer is in her own colour. */
import { classes } from '../../phone/pieces/classes'
import { Icon } from '../../phone/pieces/icon'
import { ENDINGS } from '../../story/endings/table.script'
import { treeConnectors } from './connectors'
import { BUBBLE, CARD, endingOf, isCard, type Section, type VisibleGraph, type WorldlineNode } from './graph'
import { titleOf } from './titles'

interface Props {
  graph: VisibleGraph
  /** What a tap on a card does, if anything. */
  actionOf(node: WorldlineNode): (() => void) | undefined
}

/**
 * The values are class names, shared by the card of an ending and the line that leads into it. An
 * ending without a category counts as a departure.
 */
const ENDING_TONES = { survival: 'green', hidden: 'rose', departure: 'cold' }

/**
 * The kind must be tested first: endingOf only strips a prefix, so the id of another node could
 * find no row in ENDINGS, and reading its category would throw.
 */
const endingTone = (node: WorldlineNode) =>
  node.kind === 'death' ? ENDING_TONES[ENDINGS[endingOf(node)].category ?? 'departure'] : undefined

export function Canvas({ graph, actionOf }: Props) {
  // Sections come before nodes in the list and the sort is stable, so a heading at the same x as a
  // card still precedes it.
  const { width, height, sections, nodes, label } = graph
  // A screen reader meets each heading where its stretch begins.
  const leftToRight = [...sections, ...nodes].sort((a, b) => a.x - b.x)
  return (
    <div class="canvas" style={{ width: `${width}px`, height: `${height}px` }}>
      <svg width={width} height={height} aria-hidden="true">
        {treeConnectors(graph).map(({ from, to, d }) => (
          <path key={`${from.id} ${to.id}`} class={to.kind === 'hidden' ? 'dashed' : endingTone(to)} d={d} />
        ))}
      </svg>
      {leftToRight.map((one) => {
        // A section has no `kind`, and that alone tells it from a node.
        if (!('kind' in one)) return <Heading key={one.label} section={one} />
        if (!isCard(one)) return <Marker key={one.id} node={one} />
        return <Card key={one.id} node={one} day={label} action={actionOf(one)} />
      })}
    </div>
  )
}

const Heading = ({ section }: { section: Section }) => <h2 style={{ left: `${section.x}px` }}>{section.label}</h2>

/**
 * A node's y is its middle line, while CSS wants the top: at y 200 a card of height 88 gets 156
 * and a bubble of height 36 gets 182.
 */
const placeOf = ({ x, y }: WorldlineNode, { height }: typeof CARD) => ({ left: `${x}px`, top: `${y - height / 2}px` })

function Card({ node, day, action }: { node: WorldlineNode; day: string; action?(): void }) {
  const [ending, title] = [endingTone(node), titleOf(node)]
  return (
    <button
      type="button"
      class={classes('node', ending ?? node.tone)}
      style={placeOf(node, CARD)}
      data-node={node.id}
      data-decides
      aria-label={ending ? `${title}，查看结局详情` : title}
      disabled={!action}
      onClick={action}
    >
      <small data-words={ending ? 'END · 查看结局' : (node.label ?? day)}>
        <i class={ending === ENDING_TONES.hidden ? 'heart' : 'here'} />
      </small>
      <strong>{title}</strong>
    </button>
  )
}

/**
 * A locked step gives no `data-node`, so map.tsx can neither focus it by its id nor note it as the
 * card in use.
 */
function Marker({ node }: { node: WorldlineNode }) {
  const [locked, title] = [node.kind === 'hidden', titleOf(node)]
  return (
    <span
      class={classes('option', locked && 'locked')}
      style={placeOf(node, BUBBLE)}
      role="img"
      data-node={locked ? undefined : node.id}
      // biome-ignore lint/a11y/noNoninteractiveTabindex: with the focus it shows all of its words
      tabIndex={0}
      aria-label={title}
    >
      <Icon name={locked ? 'lock' : 'chat'} />
      <b>{title}</b>
    </span>
  )
}
