// Avatars of those who have no face: the group chats, the taxi's voice and the account that takes reports.
import { drawing } from '../../drawings/drawing.ts'
import { createClay } from '../../kit/clay.ts'
import { glow, paint } from '../../kit/materials.ts'
import { avatar } from '../../kit/picture.ts'
import { place } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { studio } from '../../sets/studio.ts'

/** The windows of the house from the top floor down. In three of them somebody is awake. */
const WINDOWS = ['.*..', '...*', '*...']

function houseAtDusk(stage: Stage) {
  // The openings are cut into the same clay as the wall, so the mesh is taken only after the loop
  // has made them all.
  const wall = createClay(0.003)
  wall.slab([0, 0.06, -0.09], [0.17, 0.06, 0.24], 0.014)
  for (const [floor, row] of WINDOWS.entries()) {
    for (const [room, window] of [...row].entries()) {
      // Subtracting 1.5 centres four rooms on the house. The star in the top row is room 1, which
      // gives x = -0.038 and z = 0.085.
      const [x, z] = [(room - 1.5) * 0.076, 0.085 - floor * 0.09]
      wall.cut.slab([x, 0, z], [0.026, 0.016, 0.03], 0.007, 0.004)
      stage.box([x, 0.012, z - 0.03], [0.054, 0.004, 0.06], window === '*' ? glow('#ffa848', 1.5) : paint('#2c3a62'))
      stage.box([x, -0.004, z - 0.038], [0.06, 0.016, 0.008], paint('#e6e0d4'))
      if (window === '*') stage.point([x, -0.014, z], '#ffb566', 0.035, 0.01)
    }
  }
  stage.mesh(wall.mesh(), paint('#b9b6c2'))
  stage.box([0, 0.055, 0.146], [0.38, 0.16, 0.03], paint('#a8654f'), 0.012)
  stage.box([0.09, 0.06, 0.17], [0.05, 0.05, 0.036], paint('#b9b6c2'), 0.008)
  stage.box([0, -0.002, -0.25], [0.085, 0.012, 0.085], paint('#4f7f88'))
}

function soundWave(stage: Stage) {
  const bars = createClay(0.003)
  // Each number is half a bar, since the limb runs from -height to height. The middle one is thus
  // 0.26 long before its round ends. Index 2 falls on x = 0.
  for (const [index, height] of [0.025, 0.08, 0.13, 0.065, 0.035].entries()) {
    const x = (index - 2) * 0.072
    bars.limb([x, 0, -height], [x, 0, height], 0.022, 0.022)
  }
  stage.mesh(bars.mesh(), { color: '#3f8fa8', emit: 0.9, emitColor: '#7fdcec' })
}

export default [
  avatar('chat-avatars/chat_help_group_v1.jpg', (stage) => {
    studio(stage, 'navy')
    stage.at(place([0, 0, 0], 10), () => houseAtDusk(stage))
    // Dims only the area lamps already on the stage, so it has to follow `studio`. The point lamps
    // in the lit windows keep their strength and stand out against the darker wall.
    for (const lamp of stage.lamps) if (lamp.type === 'AREA') lamp.power *= 0.5
    stage.world = { color: '#7f96dc', power: 0.55 }
    stage.grade.glow = 0.3
  }),
  avatar('chat-avatars/taxi-autonomous-voice.jpg', (stage) => {
    studio(stage, 'navy')
    soundWave(stage)
    stage.grade.glow = 0.6
  }),
  drawing('chat-avatars/chat_report_black_v1.svg', 256, 256, '<rect width="256" height="256"/>'),
]
