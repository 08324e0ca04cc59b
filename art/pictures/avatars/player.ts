// The faces that the player can choose for herself. Whichever she picks wears the jumper of the scenes.
import { type Card, DYE } from '../../cast/colors.ts'
import { look, PLAYER_JUMPER } from '../../cast/people.ts'
import { FEELINGS, type Feeling, withFace } from '../../kit/doll/feelings.ts'
import type { Look } from '../../kit/doll/look.ts'
import { knit } from '../../kit/materials.ts'
import { portrait } from '../../sets/studio.ts'

/**
 * Lists the portraits on offer, each made from a look, a backdrop card and a feeling. `player`
 * adds the one thing they share, the knitted jumper, and hands the rest to `portrait`. Faces start
 * from the common set of feelings, and a single entry adjusts its feeling with a stronger blush.
 */
const { calm, friendly, laughing, proud, shy, sleepy } = FEELINGS

/**
 * The jumper is fixed here and is no parameter, so an entry cannot drift away from the colour in
 * `PLAYER_JUMPER`. Change it there and these portraits follow.
 */
const player = (path: string, look: Look, card: Card, feeling: Feeling) =>
  portrait(path, { look, top: knit(PLAYER_JUMPER) }, card, feeling)

/**
 * Each path is written out and not derived from the position in the list, so entries can be moved
 * without renaming a picture. The optional last argument of `look` holds only what departs from
 * the plain hairstyle, such as ribbons, glasses or a shorter length.
 */
export default [
  player('player-approved-01.webp', look('twin', 'coffee', 'full', { flick: 1, length: 0.8 }), 'petrol', friendly),
  player('player-approved-03.webp', look('pinnedCurls', 'chestnut', 'side'), 'navy', friendly),
  player('player-approved-04.webp', look('hime', 'ink', 'straight'), 'cocoa', calm),
  player('player-approved-06.webp', look('layered', 'coffee', 'parted'), 'moss', friendly),
  player(
    'player-approved-07.webp',
    look('twin', 'ink', 'full', { ribbons: DYE.black }),
    'wine',
    withFace(sleepy, { blush: 0.8 }),
  ),
  player('player-approved-09.webp', look('braid', 'brown', 'side'), 'mint', shy),
  player('player-approved-10.webp', look('long', 'chestnut', 'side'), 'ice', friendly),
  player('player-approved-11.webp', look('shoulder', 'brown', 'parted', { flick: 1 }), 'cream', laughing),
  player('player-approved-12.webp', look('twin', 'amber', 'parted', { curl: 1 }), 'lilac', laughing),
  player('player-new-01.png', look('short', 'coffee', 'side', { clip: DYE.red }), 'brick', friendly),
  player('player-new-02.png', look('bob', 'ink', 'full', { glasses: DYE.gold }), 'wine', friendly),
  player('player-new-03.png', look('fluffy', 'chestnut', 'full'), 'navy', laughing),
  player('player-new-04.png', look('short', 'ink', 'straight'), 'petrol', calm),
  player('player-new-05.png', look('crop', 'ink', 'side'), 'cocoa', calm),
  player('player-new-06.png', look('curly', 'amber', 'side', { clip: DYE.white, length: 0.6 }), 'straw', friendly),
  player('reward-1.webp', look('curly', 'gold', 'side'), 'mint', friendly),
  player('reward-2.webp', look('long', 'ink', 'full', { bow: DYE.red }), 'rose', friendly),
  player('reward-3.webp', look('ringlets', 'violet', 'full'), 'coral', shy),
  player('reward-4.webp', look('curly', 'red', 'parted'), 'cocoa', proud),
]
