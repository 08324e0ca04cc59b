/** The pictures of the evening. Those that show 林晴 come in both outfits. */
import type { Picture } from '../../../story/scene/steps'
import { hospitalPhone } from '../record'

const epilogueMallImages = {
  meeting: ['assets/epilogue-meeting-outfit-1.jpg', 'assets/epilogue-meeting-outfit-2.jpg'],
  greeting: ['assets/epilogue-greeting-outfit-1.jpg', 'assets/epilogue-greeting-outfit-2.jpg'],
  p1: ['assets/epilogue-mall-hall.png'],
  p2: ['assets/epilogue-jewelry-shop.png'],
  hairclips: ['assets/epilogue-hairclips.png'],
  p3: ['assets/epilogue-island-shop.png'],
  p4: ['assets/epilogue-tea-shop.png'],
  birds: ['assets/epilogue-bird-charms.png'],
  escalator: ['assets/epilogue-escalator.png'],
  restaurant: ['assets/epilogue-restaurant.png'],
  dinner: ['assets/epilogue-dinner.png'],
  dinnerLin: ['assets/epilogue-dinner-linqing-outfit1.jpg', 'assets/epilogue-dinner-linqing-outfit2-v2.jpg'],
  checkout: ['assets/epilogue-dinner-paid.jpg'],
  parkArrival: ['assets/epilogue-park-arrival.png'],
  riverBreeze: ['assets/epilogue-river-breeze-outfit1.jpg', 'assets/epilogue-river-breeze-outfit2.jpg'],
  riverSteps: ['assets/epilogue-river-steps.jpg'],
  hairTouch: ['assets/epilogue-hair-touch-outfit1.jpg', 'assets/epilogue-hair-touch-outfit2.jpg'],
  subwayGoodbye: ['assets/epilogue-subway-goodbye.png'],
  fingerTouch: ['assets/epilogue-finger-touch-outfit1.jpg', 'assets/epilogue-finger-touch-outfit2.jpg'],
  holdingHands: ['assets/epilogue-holding-hands-outfit1.jpg', 'assets/epilogue-holding-hands-outfit2.jpg'],
  future: ['assets/day2-midday-desk.jpg'],
} satisfies Record<string, [string, string?]>

export type PictureKey = keyof typeof epilogueMallImages

export function pictureOf(key: PictureKey, alt = '东川中心'): Picture {
  const [first, second = first]: [string, string?] = epilogueMallImages[key]
  return { src: hospitalPhone().epilogueOutfit === '2' ? second : first, alt }
}
