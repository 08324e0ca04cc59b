// Room 408 as a whole: walls, floor, both doors, the furniture and the light of the hour. The two chairs on the right,
// the kettle and whoever is at home are left to each picture.
import { card } from '../../kit/card.ts'
import { cloth, type Material, metal, paint } from '../../kit/materials.ts'
import { printedSheet } from '../../kit/meshes.ts'
import { add, along, place, SIDES, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { beds, shutBeds } from './beds.ts'
import { bareDesks, desks } from './desks.ts'
import { fold, hanging } from './fabric.ts'
import { BALCONY_WALL, CEILING, DOOR_WALL, onDesk, SIDE_WALL } from './plan.ts'
import { BULB, lamp } from './things.ts'

/** `cloth` is how the balcony curtains glow, `air` the faint light that every wall gives back. */
const HOURS = {
  night: { cloth: '#6f94e6', glow: 0.5, light: '#7ea2ff', power: 26, air: '#4468c0', haze: 0.1, exposure: 1.4 },
  dusk: { cloth: '#8c9bea', glow: 0.7, light: '#8f9fff', power: 30, air: '#5a6cc4', haze: 0.11, exposure: 1.2 },
  overcast: { cloth: '#d5dbe2', glow: 0.7, light: '#d6e2f2', power: 40, air: '#aab9d0', haze: 0.15, exposure: 1 },
  day: { cloth: '#f4f3ea', glow: 0.95, light: '#e6f0ff', power: 52, air: '#c4d6ee', haze: 0.16, exposure: 0.9 },
}

type Hour = keyof typeof HOURS

interface Arrangement {
  /** Where 林晴's lamp stands. It burns at dusk and at night, unless `lampIs` says otherwise. */
  lampAt?: V3
  /** Where our mug stands. */
  mugAt?: V3
  lampIs?: 'on' | 'off'
  /** How many metres our drawer is pulled out. */
  ourDrawer?: number
}

export const LAMPLIGHT = '#ffc184'
export const DUSK_BLUE = '#8ea6ff'
export const GOLD = '#ffd08a'

const LENGTH = BALCONY_WALL - DOOR_WALL
const CENTRE = (BALCONY_WALL + DOOR_WALL) / 2

function shell(stage: Stage, hour: Hour) {
  const { air, haze } = HOURS[hour]
  const plaster: Material = { ...paint('#dcd9cf'), emit: haze, emitColor: air }
  const tiles: Material = {
    color: '#b3a692',
    vary: 0.12,
    varyScale: 2,
    rough: 0.33,
    specular: 0.45,
    brick: { w: 0.5, h: 0.5, gap: 0.005, mortar: '#85796a' },
  }
  stage.box([0, CENTRE, -0.1], [2 * SIDE_WALL, LENGTH, 0.1], tiles, 0)
  stage.box([0, CENTRE, CEILING], [2 * SIDE_WALL, LENGTH, 0.1], plaster, 0)
  for (const side of SIDES) {
    stage.box([side * (SIDE_WALL + 0.05), CENTRE, 0], [0.1, LENGTH, CEILING], plaster, 0)
    stage.box([0, CENTRE + side * (LENGTH / 2 + 0.05), 0], [2 * SIDE_WALL, 0.1, CEILING], plaster, 0)
  }
  stage.box([0, 0.9, CEILING - 0.04], [1.2, 0.12, 0.04], plaster, 0.012)
  stage.rod([-0.55, 0.9, CEILING - 0.055], [0.55, 0.9, CEILING - 0.055], 0.018, paint('#f1f1ea'))
}

function doorFromInside(stage: Stage) {
  stage.box([0, 0, 0], [1.02, 0.04, 2.12], paint('#d8d5c6'))
  stage.box([0, 0.02, 0.008], [0.88, 0.04, 2.04], paint('#5f8f98'))
  stage.box([0.35, 0.05, 0.9], [0.07, 0.025, 0.3], paint('#2c3038'), 0.01)
  stage.rod([0.36, 0.085, 1], [0.22, 0.085, 1], 0.011, metal())
  stage.rod([0.35, 0.05, 1], [0.35, 0.09, 1], 0.013, metal())
}

/** The balcony door is never seen, only its panes shining through the cloth. That glow is painted on. */
function balconyCurtains(stage: Stage, hour: Hour) {
  const FOLDS = 15
  const { cloth: color, glow, light, power } = HOURS[hour]
  const panes = [95, 310].map(
    (x) =>
      `<rect x="${x}" y="60" width="195" height="300"/><rect x="${x}" y="374" width="195" height="200" opacity=".7"/>`,
  )
  const folds = along(299, (share) => {
    const depth = 0.2 - 0.2 * fold(share * 2 - 1, FOLDS)
    return `<rect x="${Math.round(share * 598)}" width="2" height="600" opacity="${depth.toFixed(2)}"/>`
  })
  const image = card(
    600,
    600,
    `<filter id="soft"><feGaussianBlur stdDeviation="7"/></filter>
    <rect width="600" height="600" fill="${color}"/><rect width="600" height="600" fill="#101830" opacity=".55"/>
    <g fill="${color}" filter="url(#soft)">${panes.join('')}</g><g fill="#1c2848">${folds.join('')}</g>`,
  )
  const y = BALCONY_WALL - 0.1
  stage.at(place([0, y, 0.03]), () =>
    stage.mesh(printedSheet(hanging(2.5, 2.6, FOLDS), 300, 10), { ...cloth(color), image, emit: glow }),
  )
  stage.rod([-1.35, y, 2.64], [1.35, y, 2.64], 0.02, paint('#e9e2d2'))
  stage.area([-0.1, y - 0.1, 1.45], [-0.1, 0, 1.1], [1.4, 2], light, power)
}

/** The room behind a wrong door: the same shell and beds, all grey, and every curtain shut. */
export function wrongRoom(stage: Stage) {
  shell(stage, 'overcast')
  balconyCurtains(stage, 'overcast')
  shutBeds(stage)
  bareDesks(stage)
}

export function room408(stage: Stage, hour: Hour, arrangement: Arrangement = {}) {
  const isDay = hour === 'day' || hour === 'overcast'
  const {
    lampAt = onDesk(1.3, 0.62),
    lampIs = isDay ? 'off' : 'on',
    mugAt = onDesk(1.5, -0.27),
    ourDrawer = 0,
  } = arrangement
  const lampGlow = lampIs === 'on' ? 1.15 : 0
  shell(stage, hour)
  stage.at(place([0, DOOR_WALL, 0]), () => doorFromInside(stage))
  balconyCurtains(stage, hour)
  beds(stage)
  desks(stage, { ourDrawer, mugAt, fairyGlow: lampGlow * 5 })
  stage.area([0, -1.2, CEILING - 0.1], [0, -1, 0], [1.2, 3], HOURS[hour].light, HOURS[hour].power * 0.3)
  stage.at(place(lampAt), () => lamp(stage, lampGlow))
  if (lampGlow > 0) stage.point(add(lampAt, [0, 0, BULB]), LAMPLIGHT, 4.2, 0.05)
  stage.grade = {
    exposure: HOURS[hour].exposure,
    tint: 0.2,
    ...(isDay && { shadows: '#4b5f80', lights: '#fff1da' }),
    ...(hour === 'overcast' && { saturation: 0.78, contrast: 1.05 }),
  }
}
