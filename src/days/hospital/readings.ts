/** What the people she has woken to make of the words that she types. */
import { gloomIn } from '../../dorm/gloom'
import { hasLostLinqing } from './record'

const DREAMT = '经历|遇到|碰到|梦到|梦见|记得|记起|做(?:过|了)?.{0,8}梦'
const DREAM = `(?:${DREAMT}|印象)`
/** She has asked whether somebody else remembers the two. */
const THE_TWO = '普通生|学生会'
const NOT = '(?:没|未|不曾|从未|没有|不)(?:有|曾|也|再|怎么|太|还|真的|亲身|过|能|敢)*'

const anyOf = (...patterns: string[]) => new RegExp(patterns.join('|'), 'u')

const NOT_FORGOTTEN = new RegExp(`${NOT}会?忘[记了]?`, 'gu')
const DENIES = anyOf(
  `${NOT}(?:${DREAM}|记住|听[说过懂]|[看听]懂|${THE_TWO})`,
  '(?:不是|不算).{0,4}(?:我也|经历过)',
  `(?:什么|啥).{0,4}(?:${THE_TWO})|(?:${THE_TWO})(?:[^，。！？]{0,4}(?:什么|啥|谁)|[？?])`,
  '忘了|忘记',
)
const AFFIRMS = anyOf(
  `(?:我|咱|俺也).{0,10}${DREAM}`,
  `(?:也|同样).{0,5}(?:${DREAMT})`,
  THE_TWO,
  '(?:不是|并非|不只是|不止是|不算是)梦',
  '这.{0,3}(?:真的发生过|是真实的)',
  '^也?(?:经历过|遇到过|碰到过|梦到过|梦见过|也记得)[了的啊呀呢哦诶。！!…~～]*$',
  '我也(?:是|在|有(?!点)|一样)|^(?:有|一样|同样)的?(?:$|[啊呀。，！!…~～])|(?:不只|不止|不是只)有?你',
)

/** Who has not forgotten remembers. */
export function sharedDreamIntent(typed: string): boolean {
  const text = typed.replace(/\s/g, '').replace(NOT_FORGOTTEN, '记得')
  return !DENIES.test(text) && AFFIRMS.test(text)
}

/** 周茉 has died. It is nothing dark to look for her, or to visit her grave. */
const ZHOUMO = /陪周茉|[跟和]周茉一起走|周茉那[边里]/
/** Only where 林晴 has died too: a living friend she may go and see. */
const LINQING = /[去来想][找陪](?:林晴|你|她)|[跟和](?:林晴|你|她)一起走/

export const wantsToDie = (text: string) =>
  gloomIn(text) === 'despair' || ZHOUMO.test(text) || (hasLostLinqing() && LINQING.test(text))
