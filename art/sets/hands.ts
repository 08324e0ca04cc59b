// Her hand and ours, as the story's last third keeps showing them.
import { LEFT, RIGHT } from '../kit/doll/hand.ts'
import { playerArm } from '../kit/doll/player.ts'
import { cloth, type Material, skin } from '../kit/materials.ts'
import type { Stage } from '../kit/stage.ts'

export const OUR_COAT = cloth('#4a6a9e')

/** They lie on the plane z = 0, round the origin: hers comes from the left, and ours closes over it from the right. */
export function heldHands(stage: Stage, { hers, ours }: Record<'hers' | 'ours', Material>) {
  playerArm(
    stage,
    [-0.3, 0.42, 0.16],
    {
      wrist: [-0.05, 0.055, 0.024],
      dir: [0.62, -1, -0.08],
      palm: [0, 0, -1],
      curl: 0.14,
      spread: 0.3,
      thumb: 0.05,
      side: LEFT,
    },
    hers,
    { cut: 'coat' },
  )
  playerArm(
    stage,
    [0.3, 0.42, 0.16],
    {
      wrist: [0.052, 0.05, 0.042],
      dir: [-1, -0.9, 0.08],
      palm: [0, 0, -1],
      curl: 0.4,
      spread: 0.1,
      thumb: 0.15,
      side: RIGHT,
    },
    ours,
    { complexion: skin('#e9b99c') },
  )
}
