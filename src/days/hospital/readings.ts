/** What people make of the words that she types: whether she dreamed it too, and whether she is feeling low. */

const DREAMT = '经历|遇到|碰到|梦到|梦见|记得|记起|做(?:过|了)?.{0,8}梦'
const DREAM = `(?:${DREAMT}|印象)`
const NOT = '(?:没|未|不曾|从未|没有|不)(?:有|曾|也|再|怎么|太|还|真的|亲身|过|能|敢)*'

const anyOf = (...patterns: string[]) => new RegExp(patterns.join('|'), 'u')

const NOT_FORGOTTEN = new RegExp(`${NOT}会?忘[记了]?`, 'gu')
const DENIES = anyOf(`${NOT}(?:${DREAM}|记住)`, '(?:不是|不算).{0,4}(?:我也|经历过)', '忘了|忘记')
const AFFIRMS = anyOf(
  `(?:我|咱|俺也).{0,10}${DREAM}`,
  `(?:也|同样).{0,5}(?:${DREAMT})`,
  '(?:不是|并非|不只是|不止是|不算是)梦',
  '这.{0,3}(?:真的发生过|是真实的)',
  '^也?(?:经历过|遇到过|碰到过|梦到过|梦见过|也记得|我也是)[了的。！!…]*$',
)

/** Who has not forgotten remembers. */
export function sharedDreamIntent(typed: string): boolean {
  const text = typed.replace(/\s/g, '').replace(NOT_FORGOTTEN, '记得')
  return !DENIES.test(text) && AFFIRMS.test(text)
}

const MOODS = '难过|伤心|低落|迷茫|孤独|绝望|悲伤|沮丧'
const DENIED_MOOD = new RegExp(`(?:不再|并不|没有|不)(?:${MOODS})`, 'g')
const LOW = anyOf(
  MOODS,
  '不开心|不快乐|想哭|好累|很累|撑不住|坚持不下去|没有方向|看不到希望',
  '不知道.*(?:怎么办|何去何从|往哪|怎么走)',
)

export const isLow = (text: string) => LOW.test(text.replace(DENIED_MOOD, ''))
