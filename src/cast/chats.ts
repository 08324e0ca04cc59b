/** The chats in which the story is told. */

/** The help group of women's building B. */
export const HG_ID = 'girls2-help'

export type ChatId = 'linqing' | 'room408' | 'shen-friend' | typeof HG_ID
