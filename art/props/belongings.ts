// What passes from hand to hand in the story: the phone, bags, a chocolate bar, a paper cup. Each is built at the origin.
import { card } from '../kit/card.ts'
import { model } from '../kit/clay.ts'
import { cloth, type Material, paint } from '../kit/materials.ts'
import { printedSheet, sheetMesh, strapMesh } from '../kit/meshes.ts'
import { along, ease, pose, SIDES, type V3 } from '../kit/space.ts'
import type { Stage } from '../kit/stage.ts'
import { PAPER } from '../sets/room408/things.ts'
import { GOODS } from '../sets/shop/goods.ts'
import { lettering } from '../sets/signs.ts'
import { outline } from './table.ts'

const PHONE = { width: 0.076, length: 0.156, thickness: 0.009 }

/** It lies on its back, its top towards +y. `screen` is SVG on a grid of 100 by 210; without it the phone is dark. */
export function phone(stage: Stage, screen?: string) {
  const { width, length, thickness } = PHONE
  // The slab is far too tall, from -0.05 to 0.05, and the two cuts leave what lies between 0 and
  // `height`. That gives flat faces with rounded corners in plan. `inset` shrinks the corner
  // radius too, which keeps a border even.
  const rim = (inset: number, height: number, material: Material) =>
    model(stage, 0.001, material, (clay) => {
      clay.slab([0, 0, 0], [width / 2 - inset, length / 2 - inset, 0.05], 0.011 - inset, 0.0001)
      for (const z of [height + 0.05, -0.05]) clay.cut.slab([0, 0, z], [0.1, 0.1, 0.05], 0.001, 0.001)
    })
  rim(0, thickness, { color: '#3a4152', rough: 0.35 })
  const face = screen ?? '<rect width="100" height="210" fill="#0c1019"/><path d="M0 0h100v40L0 130z" fill="#1b2334"/>'
  // The image is the 100 by 210 grid times 4. The clip rounds the corners, and the dark pill is
  // drawn last, so it covers whatever the screen has there.
  const image = card(
    400,
    840,
    `<clipPath id="c"><rect width="100" height="210" rx="12"/></clipPath><g transform="scale(4)" clip-path="url(#c)">${face}<rect x="38" y="5" width="24" height="6" rx="3"/></g>`,
  )
  // A corner and two edge vectors place the image. It leaves a border of 0.003 on each side, and
  // the 0.0004 lifts it clear of the body's top face.
  stage.picture(
    [0.003 - width / 2, 0.003 - length / 2, thickness + 0.0004],
    [width - 0.006, 0, 0],
    [0, length - 0.006, 0],
    image,
    { emit: screen ? 0.55 : 0, rough: 0.25 },
  )
  // A lit screen also throws a faint bluish light upwards, onto what is held over it.
  if (screen) stage.area([0, 0, 0.02], [0, 0, 1], [0.06, 0.12], '#a9c8ff', 0.08)
}

/** A chat as plain blocks. Each bubble is its width: theirs above 0, ours below. */
export function chatScreen(bubbles: number[]): string {
  // Six bubbles fit: the sixth runs from 153 to 169, while a seventh would reach 192 and cover the
  // lower bar, which starts at 188. Theirs must be wider than 12, as the line of text inside is 12
  // narrower. Ours end at 93: -40 starts at 53.
  const rows = bubbles.map((width, row) => {
    const y = 38 + row * 23
    return width > 0
      ? `<circle cx="13" cy="${y + 8}" r="7" fill="#c0abd4"/><rect x="24" y="${y}" width="${width}" height="16" rx="6" fill="#fff"/><rect x="30" y="${y + 6}" width="${width - 12}" height="4" rx="2" fill="#6f7a90"/>`
      : `<rect x="${93 + width}" y="${y}" width="${-width}" height="16" rx="6" fill="#4f7fd0"/>`
  })
  return `<rect width="100" height="210" fill="#a9bad6"/><path d="M0 0h100v29H0zM0 188h100v22H0z" fill="#dbe5f4"/><rect x="34" y="18" width="32" height="5" rx="2" fill="#56657c"/>${rows.join('')}`
}

const SHOP_PRINT = `<rect width="400" height="400" fill="#f6f4ee"/><rect y="150" width="400" height="130" fill="#c63a32"/>${lettering('便利店', [200, 213], 92, '#fffaf0')}`

/** A full bag that stands on the origin, 0.2 high and with two handles above. */
function bag(stage: Stage, front: Material, handles: Material, crumple: number) {
  for (const side of SIDES) {
    // `u` and `v` run from -1 to 1. x is mirrored between the two walls, so each faces outwards
    // with its print the same way round.
    const wall = (u: number, v: number): V3 => {
      // `belly` is 0 at both sides and at the bottom, which is where the two walls meet, and 0.6
      // at the middle of the mouth, which stays open. The creases are multiplied by it too, so
      // they can't pull the seams apart.
      const belly = Math.sqrt(1 - u ** 4) * (1 - Math.abs(Math.min(0, v)) ** 8) ** 0.5 * (1 - 0.4 * ease(0, 1, v))
      const crease = crumple * (Math.sin(u * 11 + v * 4) * (0.4 + ease(0, 1, v)) + 0.6 * Math.sin(v * 9 - u * 6))
      return [
        -side * u * 0.11 * (1 - 0.08 * v * v - 0.05 * v),
        side * (0.055 + crease) * belly,
        0.1 * (v + 1) - 0.012 * ease(0.6, 1, v) * (1 - u * u),
      ]
    }
    stage.mesh(front.image ? printedSheet(wall, 50, 40) : sheetMesh(wall, 50, 40), front)
    // The ends sit at 0.033 from the middle, which is the mouth's 0.6 of 0.055, and slightly below
    // the rim. The top, at 0.275, leans in to 0.005, so the two handles nearly touch.
    const loop = along(
      16,
      (share): V3 => [
        0.055 * Math.cos(share * Math.PI),
        side * (0.033 - 0.028 * Math.sin(share * Math.PI)),
        0.175 + 0.1 * Math.sin(share * Math.PI) ** 0.8,
      ],
    )
    // The list of widths is made from the loop itself, so it has one entry for each point.
    stage.mesh(
      strapMesh(
        loop,
        loop.map(() => 0.009),
        0.25,
        () => [0, 1, 0],
      ),
      handles,
    )
  }
}

/** From the convenience store, its print towards -y. */
export function shopBag(stage: Stage) {
  const plastic: Material = { color: '#f6f4ee', rough: 0.35 }
  bag(stage, { ...plastic, image: card(400, 400, SHOP_PRINT) }, plastic, 0.003)
}

export const shoppingBag = (stage: Stage, color: string) => bag(stage, paint(color), paint(color), 0.002)

export function foldedShopBag(stage: Stage) {
  // The waves take off 0.0035 at most, so the sheet stays above the 0.003 thick slab under it.
  const flat = (u: number, v: number): V3 => [
    u * 0.085,
    v * 0.075,
    0.007 + 0.002 * Math.sin(u * 7 + v * 3) + 0.0015 * Math.sin(v * 9 - u * 4),
  ]
  stage.box([0.003, 0.002, 0], [0.168, 0.15, 0.003], paint('#e6e3da'), 0.001)
  stage.mesh(printedSheet(flat, 30, 30), { color: '#f6f4ee', rough: 0.35, image: card(400, 400, SHOP_PRINT) })
}

/** 林晴's plain bag, with snacks and a bottle of water looking out of it. */
export function clothBag(stage: Stage) {
  const canvas = cloth('#c9a56e')
  bag(stage, canvas, canvas, 0.004)
  stage.at(pose([-0.045, 0, 0.04], 0, 0, -6), () => GOODS.bottle.build(stage, '#8fc0d8'))
  // The pack is squeezed to 0.75 by 0.55 to fit between the walls, and leans: at z = 0.1 it has
  // moved 0.008 along x.
  stage.at(
    ([x, y, z]) => [0.035 + 0.75 * x + 0.08 * z, 0.55 * y, 0.035 + z],
    () => GOODS.bag.build(stage, '#d9653c'),
  )
}

/** In a plain brown wrapper, lying along x. */
export function chocolateBar(stage: Stage) {
  const wrapper: Material = {
    color: '#5a3018',
    rough: 0.28,
    specular: 0.6,
    bump: { type: 'noise', scale: 70, strength: 0.4, dist: 0.002 },
  }
  // A thick bar, a thin wider sheet for the flat ends, and small ribs across them that reach 0.004
  // past the sheet for a crimped edge.
  model(stage, 0.001, wrapper, (clay) => {
    clay.slab([0, 0, 0.009], [0.05, 0.016, 0.009], 0.006)
    clay.slab([0, 0, 0.008], [0.062, 0.017, 0.001], 0.001, 0.006)
    for (const side of SIDES)
      for (const y of along(7, (share) => 0.032 * (share - 0.5)))
        clay.limb([side * 0.057, y, 0.008], [side * 0.066, y, 0.008], 0.002, 0.0016, 0.0005)
  })
}

export function paperCup(stage: Stage) {
  stage.lathe([0, 0, 0], outline('0 0, 28 0, 38 100, 41 101, 41 110, 34 118, 0 118'), PAPER)
  // The band keeps 1 to 1.5 outside the cup's slanting wall, which is 31 wide at height 30 and
  // 35.5 at 75, so it isn't swallowed.
  stage.lathe([0, 0, 0], outline('32 30, 37 75'), paint('#c63a32'))
}
