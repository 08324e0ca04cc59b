/**
 * Words by which people say how they are. A blank ends a phrase, `…` is a gap of a few characters, and the other signs
 * are those of patterns. No such list is complete, and none need be: what else her friends write reads well under anything.
 */

/** She may write in traditional characters, here each with the one by which the lists know it. */
export const TRADITIONAL = `
  殺杀 輕轻 盡尽 殘残 傷伤 遺遗 藥药 樓楼 橋桥 頂顶 沒没 著着 開开 離离 結结 脫脱 還还 遠远 輩辈 見见
  為为 麼么 誰谁 讓让 該该 來来 後后 對对 謝谢 夠够 難难 過过 撐撑 潰溃 單单 獨独 絕绝 鬱郁 鬆松`

/** She doesn't want to live. Her friends come running, with the number of a helpline. */
export const DESPAIR = {
  dying: `
    (想|怎么)死 想(去)?[嘎噶鲨] 死(了|掉|的|是|法|就|才|后|在|算|吧|啊|，|。|！|\\s|$) 亖 想(似|鼠|4)(了|一|$) 自杀 自尽 自残 轻生 一了百了 上吊 遗书 安眠药
    (吞|攒|囤|吃光)…药 药…(攒|囤|全|一次|都吃) (划|割|伤|伤害)了?自己 割…(腕|手臂|胳膊) 跳下去…(就|疼|痛|会) 从…(楼|窗|桥|顶|台|这)…跳
    (想|要|去)跳(楼(?!机)|江|河|海|桥|下|$) want.to.die kill.myself suicide`,
  'no wish to live': `
    (不|没|唔)太?(想|愿意?|配|该|打算)(再|继续|这样|好好)*(活(?!动|泼)|生?存|做人) 活(不下去|够了|腻了) 不想?要…命
    (?<!生|干)活(?!动|泼|该)…(累|苦|难(?!得)|错|浪费|折磨|煎熬|受罪|多余) 活着…(没|什么|干嘛|图)…(意思|意义|劲|用|$)
    (没必要|为什么|干嘛|何必|凭什么|宁[愿可]|谁[让叫]|恨|后悔|不应?该|别|不要|不用|没有?被)…((?<!生|复)活(?!动|泼|该)|救(?!护|命)|抬)…(我|着|来|去)
    (不|没|理由|勇气|动力)…(?<!生|复|还)活(着|的|下去) 活(着|下去)的(理由|意义|勇气|动力|必要) (没有?|不该|别)…(出生|生下来)
    不想再?(撑|熬|扛|坚持|继续)(下去|了)`,
  'never to wake': `
    (?<!还|都|她|晴|么)不(用|要|想|该|会)?再?(醒|睁) (宁[愿可]|希望)…没…(醒|存在|救) 没醒…好 (为什么|干嘛)…(要|让我)醒 睡过去…不 永远…(睡|闭) 长眠`,
  'an end': `
    (结束|了结)…(生命|一切|自己|痛苦|这辈子) 想结束(了|$) 到此为止 (想要?|求|是|让我)解脱 (想|让我)…消失 永别 去天堂 人间不值得
    (不想|离开|没有?…留恋)…(世界|世上|人世|人间) 世界…(没…留恋|不需要我) 我…不在了 (女儿|儿子|不孝)…先走 (下辈子|来世|来生)…(再见|报答)
    你们…好好活 (没有?|少了?)我…(更好|会好|也好|轻松|一样|没关系|没差)`,
}

/**
 * Dying of laughter, crying over food, or asking who has died: none of it is looked at. Whatever can come before 死了 is
 * only a way to say "very", but for a few small words and the ways to die.
 */
export const NOT_MEANT = `
  [^想去我己如点就让会能该只敢么样脆接天起还是也求望而一没得经人自早后撞淹毒烧捅掐，。！？\\s]死(?=$|了|我|你|她|他|谁|啦|个|人|死|宝|本|算|得|在|，|。|！|\\s)
  [^觉值感活过苦受疼痛累][得到]我?(都|快|要|想|直接|原地|当场)*(死|哭|去世|消失|不想活|自杀|跳楼)
  (早八|早起|高数|作业|论文|补?考|考试|体测|上课|上班|ddl)…(想死|不想活|想哭|崩溃|去死|让我死) 想死(你|她|他|我|大家|周|妈) 会死 (为|给)…(去|赴)死
  (?<!如果|要是|万一|等|希望)我死了(?=$|，|。|！|我|哈) (不想|不要|不能|不许|别|怕|差点就?|以为我?|(?<!怎么还?|什么我)没有?)死 死了(吗|么|？)
  (?<!我)是不是死了$ 生不如死`

/** She is sad. */
export const SAD = `
  难过 伤心 低落 迷茫 孤独 绝望 悲伤 沮丧 不开心 不快乐 想哭 好累 很累 撑不住 坚持不下去 没有方向 看不到希望 不知道.*(怎么办|何去何从|往哪|怎么走)
  难受 痛苦(?!面) 害怕 崩溃 抑郁 孤单 寂寞 内疚 撑不下去 受够了 我的错 (恨|讨厌)(我|自己) 没有?人…(在乎|在意|爱我|要我|需要我)`

/** She says that she isn't. */
export const NOT_SAD = '(不再|并不|没有|不)(难过|伤心|低落|迷茫|孤独|绝望|悲伤|沮丧|难受|痛苦|害怕)'

/** Dark, or nothing at all. One word is enough to put a joke off. */
export const COULD_BE_DARK = `
  死 亖 鼠 嘎 噶 鲨 没了 去世 拔 氧 火里 来世 恋 (?<!生|复)活 命 救 抬 杀 跳 楼顶 天台 窗 江(?!晓) 河 桥 药 刀 血 割 手腕 遗 墓 消失 结束 离开 解脱 再见 再也 永 最后 辈子 世界 天堂
  不在 出生 存在 (不|没|别)…醒 [不唔]想 不该 没有?[我人意] 算了 够了 走 撑 累 疼 痛 喘 哭 怕 恨 对不起 谢谢你 后悔 放弃 要是 如果 为什么 周茉`

/** Nobody comes back from there. */
export const BEYOND = '天堂 天国 地狱 阴间 地府 黄泉 (另|那)一?个世界 来世 下辈子 跳(楼|江|河|海) 死 消失'
