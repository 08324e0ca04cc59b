// The paint box of the cast.

export const HAIR = {
  ink: '#1f1c24',
  coffee: '#3a2b2a',
  brown: '#51392f',
  chestnut: '#6b4330',
  copper: '#a05a3c',
  amber: '#a8744a',
  sand: '#c29a68',
  gold: '#e2b866',
  silver: '#d9cdbd',
  ash: '#55525a',
  grey: '#8d8a8c',
  plum: '#6a4a6e',
  violet: '#b7a0cc',
  red: '#a83a38',
}

/** For clothes, and for what is worn in the hair. */
export const DYE = {
  white: '#f1eee8',
  cream: '#efe3cf',
  beige: '#c9b697',
  sand: '#d8c3a5',
  peach: '#eeb399',
  lemon: '#ecdc6a',
  yellow: '#e3b53f',
  gold: '#c99a3e',
  ochre: '#c8923c',
  orange: '#e0853f',
  rust: '#a8654f',
  brick: '#a8503c',
  red: '#bb3438',
  wine: '#7c3a4a',
  pink: '#d98f9d',
  plum: '#6f4a70',
  navy: '#303c5c',
  blue: '#5f7fb0',
  slate: '#56657c',
  petrol: '#3f737c',
  mint: '#9ccbb2',
  lime: '#a9c252',
  sage: '#93a884',
  green: '#4f8a5b',
  bottle: '#2f5a47',
  brown: '#6b4d3a',
  grey: '#74777e',
  black: '#26252c',
}

/** The plain cards that portraits are taken against. */
export const CARDS = {
  sky: '#9fb4d6',
  ice: '#dbe7ec',
  fog: '#aeb4b8',
  grey: '#8e9296',
  navy: '#46536f',
  petrol: '#5f8f98',
  mint: '#a9c9b0',
  lime: '#c3cc86',
  moss: '#7f9468',
  straw: '#e6d39f',
  ochre: '#d6a659',
  cream: '#ece3d2',
  coral: '#dc9a86',
  brick: '#b8664c',
  rose: '#d9afb8',
  wine: '#8a5560',
  lilac: '#c0abd4',
  cocoa: '#7d6656',
}

/**
 * The union of the keys of CARDS, so a colour added or removed there changes this type with it.
 * CARDS has no type annotation for that reason: as a Record<string, string> it would let any
 * string through here. Look a Card up in CARDS alone, since the tables share names but not values:
 * `navy` is '#46536f' here and '#303c5c' in DYE, and `sky` is in neither of the other two.
 */
export type Card = keyof typeof CARDS
