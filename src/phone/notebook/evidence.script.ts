/** The lines of chats that she writes down as they come: who said it, and what it does not prove. */
import { type ChatId, HG_ID } from '../../cast/chats'

interface Evidence {
  chat: ChatId
  message: string
  clue: { id: string; title: string; text: string }
}

const from = (chat: ChatId, message: string, id: string, title: string, text: string): Evidence => ({
  chat,
  message,
  clue: { id, title, text },
})

export const NOTEBOOK_STORY_EVIDENCE = [
  from(
    HG_ID,
    'day3-lin-defense-answer-3',
    'day3-lin-statement',
    '林晴对质疑的回应',
    '林晴称不知道江晓为什么怀疑她，并否认自己是学生会。许蓁蓁要她拿出证据，她的身份仍未得到确认。',
  ),
  from(
    HG_ID,
    'day3-probe-evidence-2',
    'day3-songyan-record',
    '宋妍的物流记录',
    '宋妍的截图显示，她这两天没有下单，也没有待取的包裹。截图只能说明记录如此，不能证明她没有坐过电梯。',
  ),
  from(
    HG_ID,
    'day3-probe-evidence-4',
    'day3-jiangning-record',
    '江柠拒绝出示记录',
    '江柠称这两天没有取过任何东西。宋妍发出截图之后，她仍不肯出示自己的物流记录。',
  ),
  from(
    HG_ID,
    'day3-probe-zhou-alive-3',
    'day3-zhou-witness',
    '周茉的送水证词',
    '周茉称前一天自己一口水都没有了，是林晴和你送来了水和吃的，因此相信你们都是普通生。这是她的判断，不是身份查验的结果。',
  ),
  from(
    'day4-hean',
    'd4-hean-7',
    'day4-hean-testimony',
    '何安的取件证词',
    '何安称第二日沈可欣曾约她一起取物资，她没有答应，后来是和韩露去的。这是她私下的说法，尚未核实。',
  ),
  from(
    HG_ID,
    'day4-confront-8',
    'day4-shen-record',
    '沈可欣的解释与记录',
    '沈可欣称取件那天没有出过宿舍，楼层被打乱的事是梁音告诉她的。她的截图里没有订单，也没有待取的包裹，但单凭这一点不能证明她没坐过电梯。梁音已经无法作证。',
  ),
  from(
    'day4-huang',
    'd4-a-lie-3',
    'day4-huang-rejection',
    '黄依依的入群申请截图',
    '黄依依的截图显示，她多次申请加入B栋互助群，每次都被拒绝。沈可欣此前却说，别的楼没有人来找过她们，两者对不上。',
  ),
]
