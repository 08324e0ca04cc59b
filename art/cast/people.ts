// Everybody's hair and clothes. Portraits and scenes build a person from the same row.

import type { Figure } from '../kit/doll/figure.ts'
import type { Fringe, HairStyle, Look } from '../kit/doll/look.ts'
import type { Neckwear } from '../kit/doll/neckwear.ts'
import { cloth, knit } from '../kit/materials.ts'
import { DYE, HAIR } from './colors.ts'

/** Spread it into a figure. */
export type Person = Pick<Figure, 'look' | 'top'> & Neckwear

/**
 * Turns the hair's name into its colour, so look('long', 'coffee', 'side', { seed: 5 }) gives
 * style 'long', hair '#3a2b2a', fringe 'side' and seed 5. `more` is spread last and therefore wins
 * over the three arguments before it if it names the same field. Only the hair goes by name:
 * colours inside `more`, such as `clip`, `bow` or `skin`, are passed on as they are and must
 * already be colour values, from DYE or written out.
 */
export const look = (style: HairStyle, hair: keyof typeof HAIR, fringe: Fringe, more: Partial<Look> = {}): Look => ({
  style,
  hair: HAIR[hair],
  fringe,
  ...more,
})

/**
 * `satisfies` checks each row against Person but keeps the row names, so a misspelt CAST.linqing
 * does not compile, which a plain Record annotation would let through. The materials are made
 * once, when the module loads, and spreading a row copies only its top level. Every figure built
 * from a row therefore shares its `look` and `top` objects, and changing one in place would change
 * them all. Some rows have the same style, hair and fringe, such as jiangning and linxia, and
 * differ by seed and jumper.
 */
export const CAST = {
  linqing: { look: look('long', 'coffee', 'side', { seed: 5, clip: '#f0d9a0' }), top: knit(DYE.cream) },
  zhouhe: { look: look('bob', 'ink', 'full', { glasses: DYE.black }), top: knit(DYE.ochre) },
  chenyan: { look: look('tucked', 'chestnut', 'parted'), top: knit(DYE.brick) },
  shenkexin: { look: look('long', 'ink', 'straight'), top: cloth(DYE.white), collar: cloth(DYE.white) },
  jiangxiao: { look: look('short', 'chestnut', 'side'), top: knit(DYE.blue) },
  zhoumo: { look: look('bob', 'coffee', 'full', { flick: 1 }), top: knit(DYE.mint), shirt: cloth(DYE.white) },
  mengshu: { look: look('lowBun', 'ink', 'parted'), top: knit(DYE.grey), rollneck: knit(DYE.grey) },
  yelin: { look: look('pony', 'ink', 'none'), top: cloth(DYE.red) },
  zhaoshiyu: { look: look('curly', 'amber', 'parted'), top: knit(DYE.yellow) },
  wenning: { look: look('twoBraids', 'brown', 'full'), top: knit(DYE.sage) },
  chengxin: { look: look('long', 'sand', 'parted'), top: cloth(DYE.black) },
  xuzhenzhen: { look: look('long', 'silver', 'full'), top: cloth(DYE.black) },
  jiangning: { look: look('bob', 'ink', 'full', { seed: 8 }), top: knit(DYE.lemon) },
  jiangxiaoxue: { look: look('long', 'amber', 'side', { bow: DYE.white }), top: knit(DYE.white) },
  hean: { look: look('shoulder', 'copper', 'parted', { clip: DYE.orange }), top: knit(DYE.orange) },
  huangyiyi: { look: look('curly', 'coffee', 'side', { bow: DYE.red }), top: cloth(DYE.white) },
  gunian: { look: look('long', 'plum', 'full', { beret: DYE.red }), top: knit(DYE.sand) },
  heyu: { look: look('short', 'copper', 'side'), top: cloth(DYE.petrol) },
  yuwei: { look: look('bun', 'coffee', 'side', { glasses: DYE.red }), top: knit(DYE.plum) },
  baizhi: { look: look('curly', 'gold', 'side'), top: cloth(DYE.white) },
  ningke: { look: look('short', 'coffee', 'full'), top: knit(DYE.orange) },
  songjia: { look: look('pony', 'coffee', 'parted', { glasses: DYE.gold }), top: cloth(DYE.white) },
  songyan: { look: look('pony', 'amber', 'side', { band: DYE.green }), top: knit(DYE.green) },
  hanlu: { look: look('bob', 'chestnut', 'parted'), top: knit(DYE.navy) },
  qiaoan: { look: look('braid', 'sand', 'side'), top: knit(DYE.cream) },
  luyao: { look: look('short', 'brown', 'parted'), top: cloth(DYE.grey), hood: cloth(DYE.grey) },
  xianing: {
    look: look('short', 'ink', 'side', { glasses: DYE.grey }),
    top: cloth(DYE.white),
    collar: cloth(DYE.white),
  },
  liangyin: { look: look('bob', 'copper', 'side', { headphones: DYE.white }), top: cloth(DYE.black) },
  guyao: { look: look('shortCurls', 'ink', 'none'), top: knit(DYE.navy) },
  xuzhixia: { look: look('shoulder', 'ink', 'parted'), top: knit(DYE.mint) },
  fangtian: { look: look('curly', 'gold', 'parted'), top: knit(DYE.peach) },
  litian: { look: look('twoBraids', 'ink', 'full'), top: knit(DYE.grey) },
  linxia: { look: look('bob', 'ink', 'full', { seed: 11 }), top: knit(DYE.green) },
  qiyue: { look: look('lowPony', 'sand', 'side'), top: knit(DYE.wine) },
  sumu: { look: look('twoBuns', 'amber', 'parted'), top: knit(DYE.rust) },
  qinqi: { look: look('twin', 'ink', 'full', { ties: DYE.red }), top: knit(DYE.plum) },

  stranger: { look: look('short', 'ink', 'full'), top: cloth(DYE.grey) },
  maleStudent: { look: look('crop', 'brown', 'side'), top: cloth(DYE.slate) },
  teacher: {
    look: look('crop', 'grey', 'side', { glasses: DYE.black }),
    top: cloth(DYE.brown),
    shirt: cloth(DYE.white),
    collar: cloth(DYE.white),
  },
  mother: {
    look: look('shortCurls', 'brown', 'none', { skin: '#e2b292' }),
    top: knit(DYE.wine),
    shirt: cloth(DYE.beige),
    collar: cloth(DYE.beige),
  },
  father: {
    look: look('crop', 'ash', 'none', { glasses: DYE.brown, skin: '#d9a884' }),
    top: cloth(DYE.slate),
    collar: cloth(DYE.slate),
  },
  nurse: { look: look('lowBun', 'coffee', 'none'), top: cloth(DYE.mint), shirt: cloth(DYE.white) },
  comfortDriver: {
    look: look('crop', 'grey', 'side'),
    top: cloth(DYE.beige),
    shirt: cloth(DYE.slate),
    collar: cloth(DYE.beige),
  },
  businessDriver: {
    look: look('crop', 'ink', 'side'),
    top: cloth(DYE.navy),
    shirt: cloth(DYE.white),
    collar: cloth(DYE.white),
    tie: cloth(DYE.wine),
  },
  teaClerk: {
    look: look('short', 'chestnut', 'full', { cap: DYE.lime }),
    top: cloth(DYE.white),
    apron: cloth(DYE.lime),
  },
  receptionist: { look: look('bun', 'ink', 'none'), top: cloth(DYE.bottle) },
} satisfies Record<string, Person>

/**
 * Shared by four sets of clothes, so a new colour here reaches them all. `day` is this very
 * object, `outdoors` and `sand` spread it, and `evening` takes only the material and leaves out
 * `skirt`, which gives the same cloth without the skirt's shape flag. `rust` has a bottom of its
 * own. In linqingIn the clothes are spread after her row in CAST, so a field set here or in
 * WARDROBE replaces hers: `sand` swaps the cream jumper for a white one, while the others keep the
 * cream.
 */
const LONG_SKIRT = { bottom: cloth('#6d7da0'), skirt: true }

/** 林晴's clothes: in the dream by day, in the evening and outdoors, then the two outfits for the day in town. */
export const WARDROBE = {
  day: LONG_SKIRT,
  evening: { bottom: LONG_SKIRT.bottom },
  outdoors: {
    ...LONG_SKIRT,
    coat: { material: cloth('#566a8c'), length: 0.2, duffel: true },
    shoes: { material: cloth(DYE.brown) },
  },
  rust: {
    bottom: cloth('#35323c'),
    coat: { material: cloth('#9a5640'), length: 0.33 },
    scarf: knit(DYE.cream),
    shoes: { material: { color: '#6b4329', rough: 0.45 }, shaft: 0.5 },
  },
  sand: {
    ...LONG_SKIRT,
    top: knit(DYE.white),
    coat: { material: cloth('#cdb088'), length: 0.1 },
    shoes: { material: { color: '#4a2e20', rough: 0.3 } },
  },
} satisfies Record<string, Partial<Figure>>

/** The jumper whose sleeves we see in every scene of the dream. */
export const PLAYER_JUMPER = '#c98f9a'

/** Spread it into a figure. */
export const linqingIn = (clothes: keyof typeof WARDROBE): Figure => ({ ...CAST.linqing, ...WARDROBE[clothes] })

/** In the order of the shop's offer. */
export const OUTFITS = ['rust', 'sand'] as const
/**
 * Either 'rust' or 'sand', read off the list, so that a new entry in OUTFITS widens the type by
 * itself. This relies on `as const`; without it the type would be plain string. Each name must
 * also be a key of WARDROBE, or linqingIn will not accept an Outfit.
 */
export type Outfit = (typeof OUTFITS)[number]
