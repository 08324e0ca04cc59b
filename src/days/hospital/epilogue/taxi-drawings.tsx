/** The taxi's maps and its three cars. */
import { GLYPHS } from '../../../phone/pieces/glyphs'
import { type TaxiCar, TRIP } from './ride'
import './street-map.css'

/**
 * In the units of the street map's own 360 by 330 view box, not in pixels of the screen.
 */
type Point = [x: number, y: number]

const START: Point = [55, 95]
/**
 * The corners in driving order. Each differs from the one before in a single coordinate, so the
 * legs run along the roads drawn at x 115 and 230 and y 95, 205 and 270.
 */
const TURNS: Point[] = [
  [115, 95],
  [115, 205],
  [230, 205],
  [230, 270],
  [285, 270],
]
/**
 * Joining turns each pair into 'x,y', giving 'M55,95L115,95L115,205' and so on.
 */
const WAY = `M${[START, ...TURNS].join('L')}`
/**
 * The sum of the legs, 60 + 110 + 115 + 65 + 55. It has to be changed along with `TURNS`, or the
 * marker and the driven part of the line no longer fit the road.
 */
const WAY_LENGTH = 405

/**
 * Walks the legs and uses up the distance driven. Halfway, 202.5 is to be covered: the first two
 * legs take 170, and the remaining 32.5 lead along the third to (147.5, 205).
 */
function taxiPosition(progress: number): Point {
  // `x` and `y` hold the last corner passed, `left` the distance still to go from there.
  let [[x, y], left] = [START, progress * WAY_LENGTH]
  for (const [toX, toY] of TURNS) {
    const length = Math.hypot(toX - x, toY - y)
    // The rest falls within this leg, so the point lies that share of the way along it. No leg has
    // length 0, so the division holds; progress 0 gives the start itself.
    if (left <= length) return [x + ((toX - x) * left) / length, y + ((toY - y) * left) / length]
    ;[x, y, left] = [toX, toY, left - length]
  }
  // Reached if the progress is more than the whole way; the taxi then stays at the last corner.
  return [x, y]
}

/**
 * Each tree is a stroke of almost no length. Its round caps and width of 16 turn it into a dot.
 */
const TREES =
  'M148 126h.01M164 124h.01M198 175h.01M182 177h.01M-30 160h.01M-10 170h.01M8 162h.01M150 60h.01M170 52h.01M192 62h.01M290 50h.01M310 60h.01M150 238h.01M172 240h.01'

/**
 * Draws the route twice: whole, and again as a dash as long as the part already driven. At half
 * the way the dash pattern is '202.5 406'; the gap is longer than the route, so no second dash
 * shows up. `progress` runs from 0 to 1.
 */
export function StreetMap({ progress }: { progress: number }) {
  const [x, y] = taxiPosition(progress)
  return (
    <figure class="street-map">
      <svg viewBox="0 0 360 330" role="img" aria-label={`${TRIP.from}至${TRIP.to}的示意路线`}>
        <path d="M470-20C360 30 440 120 420 190s10 110 60 170" fill="none" stroke="#b5d8ec" stroke-width="44" />
        <rect x="-56" y="12" width="153" height="65" rx="14" fill="#f8cdb4" />
        <rect x="133" y="113" width="79" height="74" rx="14" fill="#c4dfa6" />
        <rect x="248" y="113" width="124" height="74" rx="14" fill="#ead3b4" />
        <rect x="248" y="220" width="124" height="35" rx="12" fill="#f7c3c8" />
        <path d={TREES} stroke="#a3cb84" stroke-width="16" stroke-linecap="round" />
        <path class="road" d="M-300 95H660M-300 205H660M-300 270H660M115 0V330M230 0V330" />
        <Label at={[20, 51]} text="东川大学" />
        <Label at={[172, 157]} text="中心公园" />
        <Label at={[312, 245]} text="东川中心" />
        <path class="way" d={WAY} />
        <path class="way behind" d={WAY} stroke-dasharray={`${progress * WAY_LENGTH} ${WAY_LENGTH + 1}`} />
        <circle class="start" cx="55" cy="95" r="9" />
        <circle class="end" cx="285" cy="270" r="12" />
        <Label at={[36, 142]} text={TRIP.from} class="halt" />
        <Label at={[289, 310]} text="北区A口" class="halt" />
        <g class="marker" style={{ transform: `translate(${x}px, ${y}px)` }}>
          <circle r="23" />
          <path transform="translate(-15 -15) scale(1.25)" d={GLYPHS.car} />
        </g>
      </svg>
      <small>路线示意</small>
    </figure>
  )
}

/**
 * Takes its place as a pair, like the corners; anything else, such as `class`, goes straight to
 * the text element.
 */
const Label = ({ at: [x, y], text, ...rest }: { at: Point; text: string; class?: string }) => (
  <text x={x} y={y} {...rest}>
    {text}
  </text>
)

/**
 * A fixed sketch with its own view box and way, independent of `TURNS` and of how far the taxi is.
 * It is hidden from screen readers, so the words around it must carry the meaning.
 */
export const SmallMap = () => (
  <span class="street-map">
    <svg viewBox="0 0 520 172" aria-hidden="true">
      <rect x="200" y="-20" width="110" height="84" rx="14" fill="#c4dfa6" />
      <rect x="350" y="24" width="140" height="82" rx="14" fill="#f7c3c8" />
      <path class="road" d="M-99 44H180M-99 128H620M180 0V172M330 0V172M180 86H330" />
      <path class="way" d="M70 44H180V86H330V128H440" />
      <circle class="start" cx="70" cy="44" r="9" />
      <circle class="end" cx="440" cy="128" r="12" />
    </svg>
  </span>
)

/**
 * The keys are the ids of `taxiCars`, as `CarDrawing` looks the shapes up by id; a new car needs
 * an entry here. The paths are drawn for a view box of 80 by 42.
 */
const CARS = {
  express: {
    body: 'M5 30v-6q0-4 5-5l6-1 7-8q2-2 6-2h15q4 0 7 3l7 7 11 2q6 1 6 6v4q0 3-3 3H8q-3 0-3-3z',
    windows: 'M22 18l5-6h9v6zM39 12h7l7 6H39z',
  },
  comfort: {
    body: 'M8 30v-5C8 14 18 8 32 8h14c14 0 26 8 26 18v4q0 3-3 3H11q-3 0-3-3zM35 8V4h9v4',
    windows: 'M17 19q4-7 14-7h7v7zM41 12h5q10 0 16 7H41z',
  },
  business: {
    body: 'M3 30V11q0-6 6-6h41q5 0 8 4l8 9 6 2q5 1 5 6v4q0 3-3 3H6q-3 0-3-3z',
    windows: 'M8 9h14v9H8zM25 9h15v9H25zM43 9h9l8 9H43z',
  },
}

/**
 * Later shapes cover earlier ones, so the order counts: shadow, body, windows, then the wheels. A
 * wheel is two dots on the same spot, a dark one 13 wide and a light one 5 wide on top. All cars
 * share the wheel positions, so a new body has to fit them.
 */
export const CarDrawing = ({ car }: { car: TaxiCar['id'] }) => (
  <svg class="car-drawing" viewBox="0 0 80 42" aria-hidden="true" stroke-linecap="round" stroke-linejoin="round">
    <ellipse cx="40" cy="39" rx="36" ry="2.5" fill="#96542c" opacity=".16" />
    <path d={CARS[car].body} fill="#fff" stroke="#7a6055" stroke-width="1.2" vector-effect="non-scaling-stroke" />
    <path d={CARS[car].windows} fill="#9cc6e4" />
    <path d="M67 24h3" stroke="#ffb347" stroke-width="3" />
    <path d="M21 33h.01M59 33h.01" stroke="#3b2820" stroke-width="13" />
    <path d="M21 33h.01M59 33h.01" stroke="#f9e7d6" stroke-width="5" />
  </svg>
)
