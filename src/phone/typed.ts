/** What she types herself. */

const VISIBLE = /[^\s\p{Default_Ignorable_Code_Point}\p{M}\u2800]/u

/** Then the key belongs to the keyboard with which she writes Chinese. Safari tells the last one only by its code. */
export const isComposing = ({ isComposing, keyCode }: KeyboardEvent) => isComposing || keyCode === 229

/** Her words without the blanks around them: none when nothing of them could be seen. */
export const wordsIn = (typed = '') => (VISIBLE.test(typed) ? typed.trim() : '')
