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
  '^也?(?:经历过|遇到过|碰到过|梦到过|梦见过|也记得|我也是)[了的啊呀呢哦诶。！!…~～]*$',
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

/** People die of laughter and of missing each other, and nobody worries. */
const FIGURES_OF_SPEECH =
  /笑(?:死|哭|[疼痛])|[饿困热冷累烦急吵馋香美乐爽撑气愁]死|想死(?=你|她|他|我|妈|大家)|死(?:机|党|活|磕|心)/g
const DENIED_DEATH = /(?:不|没有?|别)(?:想|要|会|敢|能)*(?:去?死|自杀|轻生)/g
const TO_DIE = anyOf(
  '不想(?:再)?活|活不下去|活够了|活着.{0,4}(?:没意思|没意义|没什么意思|[好真太]累|痛苦)',
  '想去?死|想要死|去死|死了(?:算了|就好|多好)|不如死|自杀|轻生|寻死|自残',
  '(?:结束|了结)(?:自己|生命|我的|这条命|一切)|离开这个世界|想消失',
  '(?:再也|永远)都?不(?:想|要|用)?醒|没(?:有)?醒(?:过来|来)?(?:就|该)多?好',
  '陪周茉',
)

export const wantsToDie = (text: string) => TO_DIE.test(text.replace(FIGURES_OF_SPEECH, '').replace(DENIED_DEATH, ''))

/** Only of somebody who has died: any other friend she may go and see. */
export const wantsToFollow = (text: string) => /[去来想][找陪](?:林晴|你|她)|[跟和](?:林晴|你|她)一起走/.test(text)

const PAINS = '[疼痛]|难受|害怕|[好很真]怕|恐惧|哭|崩溃|内疚|自责|寂寞|孤单'
const DENIED_PAIN = new RegExp(`(?:不再|并不|没有|没那么|没|不)(?:${PAINS})`, 'g')
const HURT = anyOf(
  PAINS,
  '不舒服|喘不[过上]|受不了|熬不|睡不着|噩梦|不敢(?:睡|闭眼|关灯|一个人)',
  '死|去世|离世|葬礼|不在了|再也见不到|想念|想(?:她|周茉)|对不起(?:她|你|周茉|林晴)|都怪我|是我害',
)

/** Grief, pain or fear. */
export const isHurt = (text: string) => HURT.test(text.replace(FIGURES_OF_SPEECH, '').replace(DENIED_PAIN, ''))

const BEYOND =
  '天堂|天国|天上|地狱|阴间|黄泉|极乐世界|西天|来世|下辈子|坟墓|墓地|梦里|那边|(?:另|那)一?个世界|没有(?:痛苦|烦恼)的(?:地方|世界)'
const ONLY_BEYOND = new RegExp(`^(?:我?想)?(?:[去回到]+)?一?个?(?:${BEYOND})[吧啊呀了。！!…]*$`, 'u')

/** A place from which nobody comes back. 杭州 may call itself a heaven. */
export const leadsNowhere = (place: string) => wantsToDie(place) || ONLY_BEYOND.test(place.replace(/\s/g, ''))
