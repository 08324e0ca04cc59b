/*
 * Builds one picture of a seated figure in the room by day, with the camera about 1.3 away from
 * her.
 */
import { CAST } from '../cast/people.ts'
import { FEELINGS } from '../kit/doll/feelings.ts'
import { figure, sitting } from '../kit/doll/figure.ts'
import { cloth } from '../kit/materials.ts'
import { scene } from '../kit/picture.ts'
import { place } from '../kit/space.ts'
import { room408 } from '../sets/room408.ts'
export default [ scene('try.jpg', (stage) => {
    room408(stage, 'day')
    // `bottom` stands after the spreads, so it wins over one from them.
    stage.at(place([0.3, 4.62, 0], 0), () => figure(stage, { ...CAST.linqing, ...FEELINGS.friendly, ...sitting(), bottom: cloth('#6d7da0') }))
    stage.camera = { at: [0.1, 3.28, 1.26], to: [0.3, 4.56, 0.99], lens: 28, fstop: 1.8 }
  })]
