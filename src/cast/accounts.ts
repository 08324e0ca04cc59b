/** The nicknames under which students write on the campus wall. An account's place in the list is its number. */

export type Gender = 'female' | 'male'

const FORUM_ACCOUNTS = {
  命运你阿帕次: 'female',
  忧郁ID: 'female',
  茉莉雨: 'female',
  momo: 'female',
  小咪脆角: 'female',
  呆呆猫: 'female',
  一只栗: 'female',
  心似我冷冰冰: 'female',
  爱是一场小雨: 'female',
  doki: 'female',
  肯德基蛋挞唯一真神: 'female',
  我的世界皓宸: 'male',
  开水鉴心: 'male',
  地球不好混: 'male',
  冰美式: 'male',
  绘梨衣: 'male',
  moke_7ov: 'male',
  想袅袅: 'male',
  看一千次海: 'male',
} satisfies Record<string, Gender>

export type Nickname = keyof typeof FORUM_ACCOUNTS

const NICKNAMES = Object.keys(FORUM_ACCOUNTS) as Nickname[]

/** The fields by which a post or a comment names its writer. */
export const signedBy = (name: Nickname) => ({ author: `forum-account-${NICKNAMES.indexOf(name)}`, name })

/** How the writer of a post signs under it. */
export const THE_POSTER = '楼主'

export function genderOf(name: string): Gender | undefined {
  const known = NICKNAMES.find((nickname) => nickname === name)
  return known && (FORUM_ACCOUNTS[known] as Gender)
}
