// The floor plan of room 408. Its origin lies in the middle of the aisle, level with the seam where the feet of the
// beds meet. Seen from the door (-y), our bed is near right and 林晴's far right.
import { place, type V3 } from '../../kit/space.ts'

export const DOOR_WALL = -3.9
export const BALCONY_WALL = 2.5
export const SIDE_WALL = 1.65
export const CEILING = 2.95

/** The edge of the aisle. */
export const BED_FRONT = 0.78
export const BED_LENGTH = 2
export const BED_UNDERSIDE = 1.54
export const MATTRESS = 1.7

export const DESK_FRONT = 0.85
export const DESK_LENGTH = 1.4
export const DESK_TOP = 0.75

/** The middle of our desk as we sit at it: x to our right, y towards the wall, the top at height 0. */
export const OUR_DESK = place([1.2, -0.5, DESK_TOP], -90)

/** A point on the desks of the right wall, or `above` them. */
export const onDesk = (x: number, y: number, above = 0): V3 => [x, y, DESK_TOP + above]
