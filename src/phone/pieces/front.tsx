/**
 * The women's building across the yard, with a window for each student. By night the lamps of those who are still
 * there are on; by day the blinds of those who have left are down. Both are second pictures, shown through holes.
 */
import { useId, useMemo } from 'preact/hooks'
import './front.css'

export const WINDOWS = 60
const PER_FLOOR = 15

const PICTURES = {
  night: ['assets/wallpaper/front-night.webp', 'assets/wallpaper/front-lit.webp'],
  day: ['assets/wallpaper/front-day.webp', 'assets/wallpaper/front-shut.webp'],
}

/** The windows go dark in an order that looks like chance and is the same in every game. */
function windowsInOrder(): number[] {
  let seed = 408
  const lots = Array.from({ length: WINDOWS }, (_, window) => {
    seed = (seed * 16807) % 2147483647
    return { window, lot: seed }
  })
  return lots.sort((a, b) => a.lot - b.lot).map(({ window }) => window)
}

export function Front({ there, light }: { there: number; light: keyof typeof PICTURES }) {
  const id = useId()
  return useMemo(() => {
    const [wall, behind] = PICTURES[light]
    const holes = light === 'night' ? windowsInOrder().slice(0, there) : windowsInOrder().slice(there)
    return (
      <div class="front" aria-hidden="true">
        <svg viewBox="0 0 460 440" aria-hidden="true">
          <filter id={`${id}-soft`}>
            <feGaussianBlur stdDeviation="1.6" />
          </filter>
          <mask id={`${id}-holes`}>
            <path d={holes.map(outline).join('')} fill="#fff" filter={`url(#${id}-soft)`} />
          </mask>
          <image href={wall} width="460" height="440" />
          <image href={behind} width="460" height="440" mask={`url(#${id}-holes)`} />
        </svg>
      </div>
    )
  }, [id, there, light])
}

function outline(window: number): string {
  const x = 5.9 + (window % PER_FLOOR) * 30.16
  const y = 268.5 + Math.floor(window / PER_FLOOR) * 29
  return `M${x.toFixed(1)} ${y}h26v27h-26z`
}
