/** What she types herself. */

const VISIBLE = /[^\s\p{Default_Ignorable_Code_Point}\p{M}\u2800]/u

/** Her words without the blanks around them: none when nothing of them could be seen. */
export const wordsIn = (typed = '') => (VISIBLE.test(typed) ? typed.trim() : '')
