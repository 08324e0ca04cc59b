/** The second morning that lies off the main road, reached by another first night. */
import { endOf } from '../../main-road'
import { atNine } from '../one/at-nine'
import { firstNight, TELLING_OF_THE_WARNING } from '../one/day-one'

/** She has told 孟舒 of the warning. */
export const withoutJiang = endOf('without-jiang', atNine, firstNight(TELLING_OF_THE_WARNING))
