// What 林晴 tells over the meal, page by page. Each has one warm light, and her face is never quite seen.
import { DYE } from '../../cast/colors.ts'
import { passerBy } from '../../cast/passers-by.ts'
import { CAST, linqingIn, look, PLAYER_JUMPER } from '../../cast/people.ts'
import { card } from '../../kit/card.ts'
import { bust, figure } from '../../kit/doll/figure.ts'
import { LEFT, RIGHT } from '../../kit/doll/hand.ts'
import { playerArm } from '../../kit/doll/player.ts'
import { type Arm, sitting, walking } from '../../kit/doll/skeleton.ts'
import { cloth, glow, knit, paint, skin, wood } from '../../kit/materials.ts'
import { cardMesh } from '../../kit/meshes.ts'
import { scene } from '../../kit/picture.ts'
import { along, place, pose, SIDES, type Side, scaled, TURN, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { chocolateBar, phone } from '../../props/belongings.ts'
import { egg } from '../../props/dishes.ts'
import { bowl, CHINA, chopsticks, glazed, steam } from '../../props/table.ts'
import { ballOfWool, onTheNeedles, yarn } from '../../props/wool.ts'
import { corridor, doorOf } from '../../sets/building/corridor.ts'
import { lightUnderDoor } from '../../sets/building/doorstep.ts'
import { doorFrame, TUBE_LIGHT } from '../../sets/building/fittings.ts'
import { buildingB, road } from '../../sets/outdoors/campus.ts'
import { paving, SKIES, sky } from '../../sets/outdoors/landscape.ts'
import { LILAC } from '../../sets/room408/beds.ts'
import { cushion } from '../../sets/room408/fabric.ts'
import { cookedNoodles } from '../../sets/room408/noodles.ts'
import { MATTRESS, onDesk } from '../../sets/room408/plan.ts'
import { LAMPLIGHT, room408 } from '../../sets/room408/room.ts'
import { HER_BLUE } from '../../sets/room408/roommates.ts'
import { chair, openBook } from '../../sets/room408/things.ts'
import { shelf } from '../../sets/shop/goods.ts'
import { COUNTER_TOP, pendantLamp, SHOP_LIGHT, till } from '../../sets/shop/till.ts'

/**
 * Wraps a build function in a scene with the shared faded, warm-tinted grade. Only the exposure
 * differs from page to page, and a page that passes none gets 1.3.
 */
const page = (number: number, build: (stage: Stage) => void, exposure = 1.3) =>
  scene(`day4-lin-memory-${number}.png`, (stage) => {
    // The build runs before the grade is set, so a grade assigned inside a build function would be
    // replaced here. Builds set world, camera and lights only.
    build(stage)
    stage.grade = {
      exposure,
      shadows: '#4a3b34',
      lights: '#f3e2c4',
      tint: 0.38,
      saturation: 0.78,
      vignette: 0.6,
      grain: 0.045,
      glow: 0.25,
    }
  })

/**
 * The same grey cloth goes to the piece on the needles, the loops round the small hands and the
 * strand between them, so all three read as one wool.
 */
function grandmothersLap(stage: Stage) {
  const grey = cloth('#9a9a9e')
  stage.box([0, 0, -0.1], [4, 4, 0.1], wood('#6b4d3a'), 0)
  stage.box([0, 0.6, 0], [4, 0.05, 2.4], paint('#a89478'), 0)
  chair(stage)
  // Mirrors one arm for both sides. With side 1 the wrist sits at x 0.13 and the fingers point
  // towards -0.7, so both hands turn in to the needles.
  const knits = (side: Side): Arm => ({
    wrist: [side * 0.13, -0.19, 0.78],
    dir: [-side * 0.7, -1, 0.45],
    palm: [-side * 0.5, 0.1, -1],
    curl: 0.6,
    thumb: 0.6,
  })
  // The two arms come after the sitting() spread so that they win over any arms in it.
  figure(stage, {
    look: look('lowBun', 'silver', 'none', { skin: '#cfa284' }),
    top: knit('#6b5548'),
    bottom: cloth('#4a4e5c'),
    skirt: true,
    ...sitting(),
    left: knits(-1),
    right: knits(1),
  })
  stage.at(place([0, -0.26, 0.81]), () => onTheNeedles(stage, 0.14, grey))
  stage.at(place([0.17, -0.19, 0.62]), () => ballOfWool(stage, 0.048))
  // The height 0.572 is the ball of wool's 0.62 less its size of 0.048, so the ball rests on this
  // top. Change one and the other has to follow.
  stage.box([0.3, -0.1, 0], [0.34, 0.34, 0.572], wood('#8a6242'), 0.012)
  // The move is outside the scale, so it stays in room measure while all that is inside shrinks to
  // 0.72. A wrist at 0.085 ends up about 0.061 from the middle.
  stage.at(place([-0.02, -0.44, 0.66]), () =>
    stage.at(scaled(0.72), () => {
      for (const side of SIDES)
        playerArm(
          stage,
          [side * 0.22, -0.45, -0.08],
          {
            wrist: [side * 0.085, -0.05, -0.01],
            dir: [0, 1, 0.35],
            palm: [-side, 0, 0],
            curl: 0.12,
            thumb: 0,
            side: side > 0 ? RIGHT : LEFT,
          },
          cloth('#c9826f'),
        )
      // Each loop is an ellipse reaching 0.103 to either side, just outside the wrists at 0.085.
      // The wobble runs through 19 radians, close to three full turns, so the ends of a loop
      // nearly meet, and y * 400 shifts the wobble so neighbouring loops do not run parallel.
      for (const y of along(7, (share) => 0.03 * share))
        stage.tube(
          along(
            30,
            (share): V3 => [
              0.103 * Math.cos(share * TURN),
              y + 0.003 * Math.sin(share * 19 + y * 400),
              0.012 + 0.04 * Math.sin(share * TURN),
            ],
          ),
          0.003,
          grey,
          6,
        )
    }),
  )
  // These points are in room measure, not in the scaled frame of the hands. The strand starts by
  // the loops and ends beside the needles, so moving either means moving an end here.
  yarn(
    stage,
    [
      [0, -0.43, 0.7],
      [0.03, -0.36, 0.7],
      [0.04, -0.27, 0.8],
    ],
    grey,
  )
  stage.spot([0.6, -0.7, 1.4], [0.03, -0.27, 0.7], LAMPLIGHT, 50, { angle: 48, soft: 0.1, blend: 1 })
  stage.world = { color: '#8a7a78', power: 0.5 }
  // The camera stands at y -0.98, behind and above the small hands at -0.44, so those arms come
  // into the picture from the viewer's own side.
  stage.camera = { at: [0.08, -0.98, 1.1], to: [0.05, -0.26, 0.73], lens: 33, fstop: 3.5, shift: -0.22 }
}

/**
 * The tabletop is at height 0 and its far edge at y 0.5. The man sits beyond that edge, and his
 * hand with the phone reaches in over the table.
 */
function fathersVisit(stage: Stage) {
  stage.box(
    [0, 0, -0.03],
    [1.2, 1, 0.03],
    { ...paint('#b9bfa4'), brick: { w: 0.07, h: 0.07, gap: 0.006, mortar: '#6f8b78' } },
    0.01,
  )
  stage.box([0, 1.3, -1], [4, 0.05, 3], paint('#c9b697'), 0)
  stage.camera = { at: [0.02, -0.66, 0.46], to: [0.02, 0, 0.08], lens: 36, fstop: 4.5, shift: -0.08 }
  stage.at(place([-0.04, -0.06, 0]), () => {
    bowl(stage, 0.095, 0.065, CHINA, glazed('#6f8fc0'))
    // The drop of 0.095 is applied outside the scale, so it is not enlarged by 1.5 along with the
    // noodles.
    stage.at(place([0, 0, -0.095]), () => stage.at(scaled(1.5), () => cookedNoodles(stage)))
    for (const side of SIDES)
      stage.at(place([side * 0.032, side * 0.012, 0.073]), () => egg(stage, [0.032, 0.028, 0.006], 0.014))
    chopsticks(stage, [0.125, 0.06, 0.003], [0.14, -0.15, 0.004])
  })
  steam(stage, [-0.05, -0.02, 0.07], [0.2, 0.22], 0.25)
  // The card floats 0.001 above the table so the two surfaces do not coincide. Its 0.1 by 0.064
  // has the same proportions as the 200 by 128 drawing, which keeps the print from stretching.
  stage.at(place([0.1, 0.1, 0.001], -14), () =>
    stage.picture(
      [-0.05, -0.032, 0],
      [0.1, 0, 0],
      [0, 0.064, 0],
      card(
        200,
        128,
        '<rect width="200" height="128" rx="10" fill="#dfe8ee"/><path d="M18 30h70M18 54h90M18 78h60M18 108h160" stroke="#56657c" stroke-width="8"/><rect x="130" y="16" width="52" height="70" fill="#9fb4d6"/><circle cx="156" cy="44" r="16" fill="#3a2b2a"/><path d="M134 86a22 22 0 0 1 44 0z" fill="#3a2b2a"/>',
      ),
    ),
  )
  // Phone and hand share this tilted frame, so they lean together. The hand's own numbers are
  // multiplied by 1.15, which puts the thumb's 0.038 at about 0.044 on the phone.
  stage.at(pose([0.04, 0.22, 0.2], 0, 80, -4), () => {
    phone(
      stage,
      '<rect width="100" height="210" fill="#8fa2c0"/><circle cx="50" cy="88" r="34" fill="#56657c" stroke="#3f9a78" stroke-width="5"/><circle cx="50" cy="82" r="13" fill="#d5e2f4"/><path d="M30 114a20 16 0 0 1 40 0zM28 146h44v6H28z" fill="#aebdd6"/>',
    )
    stage.at(scaled(1.15), () =>
      playerArm(
        stage,
        [0.2, -0.12, -0.36],
        {
          wrist: [0.058, -0.07, -0.032],
          dir: [-0.8, 0.8, 0.05],
          palm: [0, 0, 1],
          curl: 0.1,
          thumbOn: [0.038, 0, 0.012],
          side: RIGHT,
        },
        cloth('#5a5f58'),
        { cut: 'coat', complexion: skin('#c99a78') },
      ),
    )
  })
  // The bust is enlarged first and then sunk by the full 1.12, so a point 1 high in it comes out
  // 0.18 above the table. Its coat has the same colour as the sleeve at the phone, which ties the
  // two together.
  stage.at(place([0.1, 0.66, -1.12]), () =>
    stage.at(scaled(1.3), () => bust(stage, { look: look('crop', 'ink', 'side'), top: cloth('#5a5f58') })),
  )
  stage.spot([-1, -0.5, 1.1], [0, 0, 0], '#ffd9a0', 90, { angle: 42, soft: 0.05, blend: 0.6 })
  // A weaker lamp in the same colour as the main one, aimed close to the phone and the hand, which
  // stand above the spot the first light is aimed at.
  stage.spot([-0.3, -0.6, 0.6], [0.1, 0.25, 0.17], '#ffd9a0', 12, { angle: 30, blend: 1 })
  stage.world = { color: '#a89a88', power: 0.35 }
}

function callInTheCorridor(stage: Stage) {
  corridor(stage, 4)
  stage.at(doorOf(408), () => lightUnderDoor(stage))
  // Figure and phone are placed in one turned frame, so she can be moved along the corridor
  // without the phone leaving her hand.
  stage.at(place([0.76, 12.45, 0], 96), () => {
    figure(stage, {
      ...linqingIn('evening'),
      neck: [0, -0.04, 1.2],
      turn: [14, 20, 0],
      left: { wrist: [-0.17, -0.09, 1.2], dir: [0.1, 0.1, 1], palm: [1, 0, 0], curl: 0.25, bend: [-0.3, -1, -1] },
    })
    // The phone sits 0.11 above the left wrist, where the upward fingers end. A change to that
    // wrist needs the same change here.
    stage.at(pose([-0.158, -0.08, 1.31], 90, 90), () => phone(stage))
  })
  stage.area([0, 10.6, 2.6], [0.8, 11.8, 1.2], [0.9, 0.2], TUBE_LIGHT, 10)
  stage.camera = { at: [-0.55, 9.5, 1.45], to: [0.95, 11.8, 1.2], lens: 24, shift: -0.14 }
}

function nightShift(stage: Stage) {
  stage.box([0, 2, -0.1], [9, 12, 0.1], { ...paint('#b8b09c'), rough: 0.3 }, 0)
  stage.box([0, 1.75, 0], [9, 0.1, 3], paint('#c9cdc9'), 0)
  stage.box([0, -1, 2.9], [9, 9, 0.1], paint('#8d8a86'), 0)
  till(stage)
  for (const x of [-1, 0, 1]) stage.at(place([x, 1.3, 0]), () => shelf(stage, 3 + x, { soldOut: 0 }))
  // Two rows of shelves turned to face each other across an aisle. The -0.1 centres the aisle on x
  // -0.1, the line of the camera, and both rows stand between the camera and the counter.
  for (const side of SIDES)
    for (const y of [-1.3, -2.3])
      stage.at(place([side * 0.55 - 0.1, y, 0], -side * 90), () => shelf(stage, 9 + side, { soldOut: 0 }))
  stage.at(place([-0.15, 0.5, 0.04]), () => {
    figure(stage, {
      ...linqingIn('evening'),
      apron: cloth(DYE.white),
      chest: [0, -0.04, 1.06],
      neck: [0, -0.08, 1.19],
      face: { eyes: 'down' },
      turn: [0, 42, 0],
      left: { wrist: [-0.14, -0.3, 0.91], palm: [0, 0, -1] },
      right: { wrist: [0.14, -0.3, 0.91], palm: [0, 0, -1] },
    })
    // Laid against the chest by hand-set numbers in her frame. It follows her when she is moved,
    // but not when her chest or neck is bent differently.
    stage.box([0, -0.125, 0.95], [0.13, 0.01, 0.045], cloth('#c63a32'))
  })
  stage.at(pose([-0.15, 0.05, COUNTER_TOP + 0.02], 0, 10), () => openBook(stage))
  // Lamp, book and figure share x -0.15, so the light hangs straight over the page she looks down
  // at.
  stage.at(place([-0.15, 0.15, 2.65]), () => pendantLamp(stage, 26))
  stage.spot([-0.1, -1.2, 1.7], [-0.15, 0.4, 1], SHOP_LIGHT, 22, { angle: 50, blend: 1 })
  stage.world = { color: '#4a5a88', power: 0.9 }
  stage.camera = { at: [-0.1, -3.6, 1.5], to: [-0.1, 0.4, 1.5], lens: 38, shift: -0.17, fstop: 1.8 }
}

function pastTheCanteen(stage: Stage) {
  stage.box([0, 0, -0.1], [30, 30, 0.1], paving('#8d8a92'), 0)
  // The whole building front is built in a frame turned by -18, with its doorway at the origin.
  // People and lights inside are measured from that doorway.
  stage.at(place([0.5, 6, 0], -18), () => {
    // Two walls 8 wide, centred at 4.85, begin 0.85 from the middle. That leaves an opening of
    // 1.7, the width given to the door frame.
    for (const side of SIDES) stage.box([side * 4.85, 0, 0], [8, 0.25, 2.3], paint('#8a8078'), 0)
    // This upper wall is 0.01 deeper than the ones below, so their faces do not lie in the same
    // plane.
    stage.box([0, 0, 2.3], [18, 0.26, 5], paint('#8a8078'), 0)
    doorFrame(stage, 1.7, wood())
    stage.box([0, -0.5, 2.32], [2.6, 1, 0.12], paint('#a8654f'), 0.03)
    stage.box([0, 4.2, 0], [9, 0.1, 3], glow('#ffb060', 0.6), 0)
    for (const [index, [x, y]] of [
      [-0.3, 1.3],
      [0.5, 1.8],
      [0.1, 3],
      [1, 3.2],
    ].entries())
      stage.at(place([x, y, 0], 150 + index * 50), () => passerBy(stage, index))
    stage.point([0, 1, 2.1], LAMPLIGHT, 45, 0.2)
    // Shines from just inside the door down to the ground 2.4 in front of it, so the warm light
    // spills out towards where she walks.
    stage.spot([0, 0.6, 2.1], [0, -2.4, 0], LAMPLIGHT, 420, { angle: 70, soft: 0.1 })
  })
  stage.at(place([-0.36, 3.2, 0], 196), () => figure(stage, { ...linqingIn('day'), ...walking(), turn: [14, 16, 0] }))
  stage.world = { color: '#5a6aa8', power: 1.3 }
  // The camera aims at the door, about 6 away, but she is at y 3.2. With the aperture this wide
  // she needs her own focus point to stay sharp.
  stage.camera = { at: [-0.1, 0, 1.5], to: [0.15, 6, 1.5], lens: 25, shift: -0.17, fstop: 1.8, focus: [0, 3.2, 1.3] }
  steam(stage, [0.6, 5.2, 1.2], [1.8, 2.2], 0.4)
}

function twoBars(stage: Stage) {
  room408(stage, 'night', { lampAt: onDesk(1.33, 0.42) })
  // Side -1 gives a bar at 1.092, 0.592 turned by -1, side 1 one at 1.108, 0.648 turned by 17, so
  // the pair lies slightly askew.
  for (const side of SIDES)
    stage.at(place(onDesk(1.1 + side * 0.008, 0.62 + side * 0.028), 8 + side * 9), () => chocolateBar(stage))
  stage.at(place([0.68, -0.42, 0], 90), () => {
    chair(stage)
    const playing = (side: Side): Arm => ({ wrist: [side * 0.07, -0.33, 0.83], palm: [-side, 0, 0.5] })
    figure(stage, {
      look: look('bob', 'ink', 'full'),
      top: knit(PLAYER_JUMPER),
      bottom: HER_BLUE,
      ...sitting(0.47, 0.08),
      turn: [-35, 24, 0],
      left: playing(-1),
      right: playing(1),
    })
  })
  // A faint cool light just beyond the player's hands. Turned by 90, hands at 0.33 forward reach x
  // 1.01, and this light is at 1.05.
  stage.point([1.05, -0.42, 0.92], '#9fbcff', 0.8)
  stage.spot([1.3, 0.85, 1.25], onDesk(1.1, 0.62), '#ffd6a8', 12, { angle: 50, blend: 1 })
  stage.point([0.7, 0.2, 1], LAMPLIGHT, 2)
  stage.camera = { at: [1.19, 0.95, 0.92], to: onDesk(1.085, 0.62, 0.02), lens: 31, fstop: 3.5, shift: -0.07 }
}

function underThePillow(stage: Stage) {
  room408(stage, 'night', { lampIs: 'off' })
  // Everything from here on is measured from a point above the mattress, and the top of the sheet
  // is height 0.
  stage.at(place([1.2, 0.9, MATTRESS + 0.1]), () => {
    stage.box([0, 0.1, -0.05], [0.8, 0.9, 0.05], cloth('#ece4d6'), 0.02)
    stage.at(pose([-0.08, 0.17, 0.012], -14, -16, -5), () => cushion(stage, [0.56, 0.36, 0.13], cloth(LILAC)))
    // The offsets come from sine and cosine of the index, not from chance, so the row looks
    // hand-laid yet is the same on every run. Bar 0 is turned by 94, bar 1 by about 86.
    for (const bar of [0, 1, 2, 3, 4])
      stage.at(place([-0.1 + bar * 0.041, 0.005 * Math.sin(bar * 4), 0], 90 + 4 * Math.cos(bar * 3)), () =>
        chocolateBar(stage),
      )
    // The row's last bar is at x 0.064 and the step is 0.041, so this sixth one, still tilted
    // beneath the hand, is about to take the next place.
    stage.at(pose([0.108, -0.03, 0.008], 98, 0, 8), () => chocolateBar(stage))
    playerArm(
      stage,
      [0.28, -0.46, 0.14],
      { wrist: [0.135, -0.16, 0.055], dir: [-0.25, 1, 0], palm: [0, 0, -1], curl: 0.26, thumb: 0.5, side: RIGHT },
      CAST.linqing.top,
    )
    stage.spot([-0.35, -0.55, 0.45], [0, 0, 0], LAMPLIGHT, 24, { angle: 50, blend: 1 })
    // The camera takes room coordinates, while this block works in the frame of the bed. locate
    // converts the points and has to be called in here, where that frame applies.
    stage.camera = {
      at: stage.locate([0.02, -0.55, 0.44]),
      to: stage.locate([0.02, 0, 0]),
      lens: 33,
      fstop: 3.5,
      shift: -0.13,
    }
  })
}

function nineLamps(stage: Stage) {
  // Lamps numbered 4 or lower get 0 and stay dark, the later ones get 260. The second value grows
  // with the square of the number: 3 gives 1.6 and 6 gives 4.6.
  road(stage, { spacing: 3, lamp: (number) => [number > 4 ? 260 : 0, 0.6 + number ** 2 / 9] })
  // The camera looks from y 33.5 back towards 0, so building and sky are turned by 180 to face it.
  stage.at(place([0, -3, 0], 180), () => buildingB(stage))
  stage.at(place([0, 0, 0], 180), () => sky(stage, SKIES.night, 40))
  // Three upright sheets of haze. At alpha 0.25 each, about 0.42 of the building's own light comes
  // through all three, while the figure at y 21.6 stands in front of them and stays clear. They
  // cast no shadow, or they would darken the road.
  for (const y of [4.5, 10.5, 16.5])
    stage.mesh(
      cardMesh([-20, y, 0], [40, 0, 0], [0, 0, 30]),
      { ...glow('#56648c', 0.7), alpha: 0.25, specular: 0, metal: 1 },
      { shadow: false },
    )
  stage.at(place([0.55, 21.6, 0]), () => figure(stage, { ...linqingIn('outdoors'), ...walking(), turn: [0, 14, 0] }))
  stage.camera = { at: [-0.2, 33.5, 1.5], to: [3.1, 0, 1.5], lens: 48, shift: -0.12 }
}

/**
 * The number goes into the file name, so moving an entry in the list changes nothing but
 * renumbering it renames its picture.
 */
export default [
  page(1, grandmothersLap, 2.4),
  page(2, fathersVisit, 1.1),
  page(3, callInTheCorridor, 1.5),
  page(4, nightShift, 1.9),
  page(5, pastTheCanteen, 1.5),
  page(6, twoBars),
  page(7, underThePillow),
  page(8, nineLamps, 1.6),
]
