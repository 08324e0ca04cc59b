/** She may give her bubbles any colour; what stands in them has to stay readable. */

/** Where white and black stand out equally, both a little better than 4.5 to 1. */
const TURNING_POINT = 0.179

export function inkOn(colour: string): '#000' | '#fff' {
  const [red = 0, green = 0, blue = 0] = (colour.match(/[\da-f]{2}/gi) ?? []).map(lightOf)
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue > TURNING_POINT ? '#000' : '#fff'
}

function lightOf(channel: string): number {
  const share = Number.parseInt(channel, 16) / 255
  return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4
}
