/** 22 September: one shop, dinner, and the river. */
import { leadsNowhere } from '../../../dorm/gloom'
import { money } from '../../../phone/money'
import { type CgDialogueRow, speaks } from '../../../story/scene/steps'
import { wantsToDie } from '../readings'
import type { PictureKey } from './outing-pictures'
import { affection } from './records'

export type Finish = 'blush' | 'friends' | 'wind' | 'travel'
export type Closeness = 'high' | 'mid' | 'low'
type Jewellery = keyof typeof JEWELLERY_PRICES

/** In yuan. */
export interface Purchase {
  amount: number
  item: string
  quantity?: number
}

export interface OutingRecord {
  /** After the river it names what closes the evening. */
  node: string
  phase: 'rows' | 'choice' | 'camera' | 'social' | 'post-wait' | 'years' | 'ending-phone' | 'ending' | 'done'
  index: number
  remaining: number
  decisions: Partial<Record<string, number>>
  receipts: Partial<Record<string, Purchase & { balance: number }>>
  item?: Jewellery
  drink?: number
  cameraUnlocked?: true
  photoTaken?: true
  dinnerPosted?: true
  riversideAffection?: number
  affectionBranch?: Closeness
  destination?: string
  destinationDraft?: string
  travelNoteWritten?: true
  finish?: Finish
  riverMusicStarted?: true
}

declare module '../record' {
  interface HospitalPhoneRecord {
    epilogueMall?: OutingRecord
  }
}

/** `cg` changes the picture from this row on. */
export type OutingRow = CgDialogueRow & { cg?: PictureKey }
type Either<Thing> = Thing | ((outing: OutingRecord) => Thing)
type Option = [label: string, next: string, affection?: number, value?: Jewellery | number]

export interface OutingNode {
  cg: Either<PictureKey>
  /** Unless they open with her own line, the words of the choice that led here are put before them. */
  rows?: Either<(string | OutingRow)[]>
  choices?: Option[]
  next?: Either<string>
  /** Taken as the node begins. */
  payment?(outing: OutingRecord): Purchase
}

/** These choices are things she does; all others are things she says. */
export const ACTIONS = ['和她解释', '装委屈', '假装难过', '答应她', '收回手', '不动', '说说想去的地方']

/** What 周禾 wants to know when the two are still out. */
export const CURFEW = '你俩还知不知道宿舍几点关门？'

export const ORDER_NUMBER = '1026'
export const THE_SEA = '海边'

const JEWELLERY_PRICES = { earrings: 68, hairclip: 39, both: 107 }

const mallDrinks = [
  { name: '杨枝甘露', price: 22 },
  { name: '手打柠檬茶', price: 18 },
  { name: '四季奶青', price: 16 },
] as const

const drinkOf = ({ drink = 0 }: OutingRecord) => mallDrinks[drink] ?? mallDrinks[0]

export function closeness(score = affection()): Closeness {
  if (score > 100) return 'high'
  return score > 80 ? 'mid' : 'low'
}

/** What she has said with the option she took at a node. */
export function saidAt(node: string, outing: OutingRecord): string {
  const [label = ''] = mallSceneScript[node]?.choices?.[outing.decisions[node] ?? 0] ?? []
  if (node === 'intro') return `我们去逛逛${label}，怎么样？`
  return node === 'tea-menu' ? `${drinkOf(outing).name}吧` : label
}

const lin = (text: string) => speaks('linqing', text)
const me = (text: string) => speaks('me', text)
const waitress = (text: string) => speaks('restaurant-reception', text)
const seeing = (cg: PictureKey, row: string | OutingRow): OutingRow =>
  typeof row === 'string' ? { text: row, cg } : { ...row, cg }

const tray = ({ decisions }: OutingRecord): PictureKey => (decisions.jewelry === 1 ? 'hairclips' : 'p2')
const shopJustLeft = (outing: OutingRecord) =>
  ([tray(outing), 'birds', 'p4'] as const)[outing.decisions.intro ?? 0] ?? 'p1'
const them = ({ item }: OutingRecord) => (item === 'both' ? '它们' : '它')

function figures({ receipts }: OutingRecord, node: string) {
  const { amount = 0, balance = 0 } = receipts[node] ?? {}
  return { amount: money(Math.round(amount * 100)), balance: money(Math.round(balance * 100)) }
}

const receipt = (node: string) => (outing: OutingRecord) => {
  const { amount, balance } = figures(outing, node)
  return [`已支付${amount}元，小金库还剩余额${balance}元。`]
}

export const mallSceneScript: Record<string, OutingNode> = {
  intro: {
    cg: 'p1',
    rows: [
      '门一开，灯光和烤面包的味道一起扑过来。',
      '到处都是人。一个小孩举着气球，从你们中间钻了过去。',
      '林晴仰头看了一圈，往你这边靠了半步。',
      '离得最近的有三家店：银栖饰集，小岛杂货，一川茶饮。',
    ],
    choices: [
      ['银栖饰集', 'jewelry'],
      ['小岛杂货', 'island'],
      ['一川茶饮', 'tea', 5],
    ],
  },

  jewelry: {
    cg: 'p1',
    rows: [
      me('我们去逛逛银栖饰集，怎么样？'),
      lin('好，我就看看'),
      seeing('p2', '店不大，每样东西都有自己的一盏小灯。'),
      '林晴背着手，走得很慢。',
      '每样东西，她都先看价签。',
      '走到一对银杏叶耳坠跟前，她没看价签，只是站着。',
      '然后走开了。绕了一圈，又从那儿经过一次。',
      '你把耳坠拿起来，追上她。',
      '她刚要回头，你已经比到了她耳朵边上。',
      me('别动，看镜子'),
      '她本来只想看一眼的。',
    ],
    choices: [
      ['就买这个了！这太适合你了', 'hesitate', 0, 'earrings'],
      ['还不错，我再给你看看这个发卡', 'hairclip'],
    ],
  },
  hairclip: {
    cg: 'hairclips',
    rows: ['你挑了一枚，别在她那枚旧的旁边。她顶着两个发卡，一动不敢动。'],
    choices: [
      ['就买这个了！这太适合你了', 'hesitate', 0, 'hairclip'],
      ['都好好看啊，都买了吧', 'hesitate', 0, 'both'],
    ],
  },
  hesitate: {
    cg: tray,
    rows: [lin('不行，我从头到脚都是你买的了')],
    choices: [
      ['和她解释', 'explain', 5],
      ['装委屈', 'plead', 15],
    ],
  },
  explain: {
    cg: tray,
    rows: (outing) => [
      me('晴，你是不是又在心里记账'),
      me('这个不用记，礼物又不是借给你的'),
      me('我看见好看的，想到你，就想买'),
      me('买完我能高兴一晚上，算起来还是我赚'),
      lin('哪有这么算账的'),
      lin(`……那我收下了，我会好好戴${them(outing)}的`),
    ],
    next: 'jewelry-paid',
  },
  plead: {
    cg: tray,
    rows: (outing) => [
      me('好吧，是我眼光不好'),
      me('挑了半天，人家不要，我去门口哭一会儿'),
      lin('我没说不好看'),
      me('你别管我，眼泪已经在路上了'),
      lin('你都笑出来了'),
      lin(`好了，我要，我很喜欢${them(outing)}`),
    ],
    next: 'jewelry-paid',
  },
  'jewelry-paid': {
    cg: tray,
    payment: ({ item = 'earrings' }) => ({ amount: JEWELLERY_PRICES[item], item }),
    rows: receipt('jewelry-paid'),
    next: 'dinner-invite',
  },

  island: {
    cg: 'p3',
    rows: [
      '货架一直顶到天花板，上面全是用不着的东西。',
      '林晴顺手把一排歪掉的杯子摆正了，标签朝外。',
      seeing('birds', '你在篮子里翻到两只小鸟，是一对包挂。'),
      '放得近一点，它们就啪的一声，嘴对嘴吸在一起。',
      '林晴把它们掰开，松手。又掰开，又松手。',
    ],
    choices: [['我们买一对这个包挂吧', 'charm', 5]],
  },
  charm: {
    cg: 'birds',
    rows: [me('我们买一对这个包挂吧'), lin('好，这个让我来付')],
    choices: [
      ['假装难过', 'charm-me'],
      ['答应她', 'charm-lin', 10],
    ],
  },
  'charm-me': {
    cg: 'birds',
    rows: [
      me('明明是我先看见的'),
      me('连只鸟都不让我送，好难过'),
      lin('你别这样，店员在看'),
      me('那你让不让嘛'),
      lin('让，让'),
      lin('胖的那只归你'),
    ],
    next: 'charm-paid',
  },
  'charm-lin': {
    cg: 'birds',
    rows: [
      me('好啊，那我要胖的那只'),
      lin('你答应了？不许反悔'),
      me('让你花钱，你怎么高兴成这样'),
      lin('就是高兴，包拿来，我给你挂上'),
    ],
    next: 'dinner-invite',
  },
  'charm-paid': {
    cg: 'birds',
    payment: () => ({ amount: 58, item: 'bird-charms' }),
    rows: receipt('charm-paid'),
    next: 'dinner-invite',
  },

  tea: {
    cg: 'p4',
    rows: ['队不长。林晴仰着头，把菜单从第一行读到了最后一行。'],
    choices: [['你想喝什么？', 'tea-menu']],
  },
  'tea-menu': {
    cg: 'p4',
    rows: [me('你想喝什么？'), lin('字我都认识'), lin('你帮我选吧，我没怎么喝过'), '前面的人走了，轮到你们。'],
    choices: mallDrinks.map(({ name, price }, drink) => [`${name} ${price}元`, 'tea-paid', 0, drink]),
  },
  'tea-paid': {
    cg: 'p4',
    payment: (outing) => ({ amount: drinkOf(outing).price * 2, item: drinkOf(outing).name, quantity: 2 }),
    rows(outing) {
      const { amount, balance } = figures(outing, 'tea-paid')
      return [`已下单${drinkOf(outing).name}两杯，小金库扣款${amount}元，还剩余额${balance}元。`]
    },
    next: 'tea-wait',
  },
  'tea-wait': { cg: 'p4', next: 'tea-ready' },
  'tea-ready': {
    cg: 'p4',
    rows: [speaks('mall-clerk', `${ORDER_NUMBER}号，两杯好了！打包还是帮您打开？`)],
    choices: [['打开吧', 'tea-drink']],
  },
  'tea-drink': {
    cg: 'p4',
    rows: [
      me('打开吧'),
      '林晴两只手接过去，吸了一小口。',
      '她停了一下，看看自己的杯子，又看看你的。',
      lin('两杯一样的'),
      lin('【玩家名字】，这是你最喜欢喝的？'),
    ],
    choices: [
      ['是的', 'tea-end'],
      ['不完全是，就是觉得你应该也会喜欢', 'tea-end', 5],
    ],
  },
  'tea-end': {
    cg: 'p4',
    rows: (outing) => [
      me(saidAt('tea-drink', outing)),
      lin('你挺会挑的'),
      lin('我记住了，下次我也点这个'),
      '你那杯早就见底了，她还剩大半杯。',
      '逛完整整一层，她的吸管才呼噜响了一声。',
    ],
    next: 'dinner-invite',
  },

  'dinner-invite': {
    cg: shopJustLeft,
    rows: [
      lin('六点多了，你饿不饿'),
      lin('接下来归我管，你跟着走就行'),
      seeing('escalator', '她领着你上了扶梯，一次指示牌都没看。'),
      '越往上，饭菜的味道越浓。她没有绕开，还凑过去闻了闻。',
      seeing('restaurant', lin('就是这家')),
      '门口坐了两排等位的人。你正要去取号，被她拉住了。',
      lin('你好，我订了位子'),
      waitress('晚上好，请问您贵姓？'),
      lin('姓林，两个人'),
      waitress('林女士，前天晚上订的对吧，里面请'),
      '前天晚上。你转头看她，她在认真地看地板。',
      seeing('dinner', lin('坐吧，菜我也点好了')),
    ],
    next: 'dinner-seat',
  },
  'dinner-seat': {
    cg: 'dinner',
    rows: [
      '菜一道接一道地上，一共五道。',
      '有三道，是你在宿舍里随口念叨过的。',
      '林晴把盘子挨个转了转，好看的那一面都朝着你。',
      lin('你要不要先拍照？'),
    ],
    choices: [
      ['不仅要拍，我还要发朋友圈', 'dinner-camera-confirm', 5],
      ['不拍了，我快被馋死了', 'dinner-no-photo'],
    ],
  },
  'dinner-camera-confirm': { cg: 'dinner', rows: [me('不仅要拍，我还要发朋友圈')], next: 'dinner-camera' },
  'dinner-camera': { cg: 'dinner', next: 'camera' },
  'dinner-photo-done': { cg: 'dinner', rows: [lin('我看见了，手机放下，先吃一口')], next: 'dinner-eat' },
  'dinner-no-photo': { cg: 'dinner', rows: [lin('那快吃，筷子给你烫过了')], next: 'dinner-eat' },
  'dinner-eat': {
    cg: 'dinner',
    rows: [
      '她给你夹了一块红烧肉。想了想，给自己也夹了一块。',
      lin('【玩家名字】'),
      seeing('dinnerLin', '你抬起头。她把筷子放下了。'),
      '一张纸巾在她手里对折，又对折。',
    ],
    choices: [['怎么了', 'dinner-care']],
  },
  'dinner-care': {
    cg: 'dinnerLin',
    rows: [
      me('怎么了'),
      lin('你对我太好了'),
      lin('再这样下去，我会习惯的，什么都想靠你'),
      lin('你也刚出院，别光顾着我，先把自己顾好'),
    ],
    choices: [
      ['依赖我不好吗', 'dinner-depend', 10],
      ['好，我听你的', 'dinner-listen', 20],
    ],
  },
  'dinner-depend': {
    cg: 'dinnerLin',
    rows: [me('依赖我不好吗'), lin('好'), lin('可我也想让你靠一靠，我们轮着来')],
    next: 'dinner-confide',
  },
  'dinner-listen': {
    cg: 'dinnerLin',
    rows: [me('好，我听你的'), lin('答应得这么快，我后面还准备了好几句')],
    next: 'dinner-confide',
  },
  'dinner-confide': {
    cg: 'dinnerLin',
    rows: [
      '有件事，我想当面跟你说',
      '我身上那些钱，不是我借的',
      '是我爸拿我的身份证借的，十一笔',
      '我以前觉得丢人，谁都没告诉',
      '就自己还，还了快两年',
      '开学前他们说，再不还就打给我室友',
      '我那几天没怎么睡',
      '脑子里只剩一个念头，不能再麻烦你们了',
      '现在回头看，那不是想明白了，是太累了',
      '人太累的时候，看不见旁边还有人',
      '学校帮我找了律师，一个说话很快的阿姨',
      '她说有七笔本来就不该我还',
      '我在她办公室哭了半天，她给我点了份盖饭',
      '我才知道，早点开口就好了',
      '还有那么多人帮我，我连名字都不知道',
      '这顿饭我早就想请你了',
      '要是那天没醒过来，就请不成了',
    ].map(lin),
    choices: [
      ['呸呸呸，说什么不吉利的话呢', 'dinner-lucky'],
      ['以后你可不能什么事都瞒着我们了', 'dinner-promise'],
    ],
  },
  'dinner-lucky': {
    cg: 'dinnerLin',
    rows: [me('呸呸呸，说什么不吉利的话呢'), lin('呸呸呸，不说了，以后还要请你好多顿')],
    next: 'dinner-happy',
  },
  'dinner-promise': {
    cg: 'dinnerLin',
    rows: [me('以后你可不能什么事都瞒着我们了'), lin('嗯，不瞒了，先说第一件：我还想再要一碗饭')],
    next: 'dinner-happy',
  },
  'dinner-happy': {
    cg: 'dinnerLin',
    rows: [
      '那天晚上，林晴吃了两碗饭。',
      '你给她学周禾在病房里跟护士吵架。',
      '她嘴里塞得满满的，笑得直拍桌子，半天咽不下去。',
      '甜品只有一份。她没说不饿，拿起了另一把勺子。',
    ],
    next: 'dinner-checkout',
  },
  'dinner-checkout': {
    cg: 'checkout',
    rows: [
      '你抢先一步走到收银台。小票上压着两颗薄荷糖。',
      lin('付过了'),
      '是你去洗手的那两分钟。她分给你一颗糖，很得意。',
      '出了商场，天已经黑了，风是软的。',
      '谁都没提回学校。你问她，要不要去江边走走。',
    ],
    choices: [['走吧', 'riverside']],
  },

  riverside: {
    cg: 'parkArrival',
    rows: ['穿过中心公园就是江边。路灯一路亮过去，遛狗的，跑步的，都出来了。'],
    next: 'river-breeze',
  },
  'river-breeze': {
    cg: 'riverBreeze',
    rows: [
      '你给迎面来的每一条狗配音。配到第三条，它冲你叫了一声。',
      '林晴笑得走不动路，头发被风吹了一脸。',
      lin('【玩家名字】，有没有人说过，你很有意思'),
    ],
    choices: [
      ['没有呢，你是第一个这么说的哦', 'river-first', 20],
      ['是你笑点太低了吧！', 'river-laugh'],
    ],
  },
  'river-first': {
    cg: 'riverBreeze',
    rows: [me('没有呢，你是第一个这么说的哦'), '她不笑了，低头踢开一颗小石子。', lin('那你记着，是我先说的')],
    next: 'river-steps',
  },
  'river-laugh': {
    cg: 'riverBreeze',
    rows: [me('是你笑点太低了吧！'), lin('可能吧，攒了两年没用')],
    next: 'river-steps',
  },
  'river-steps': {
    cg: 'parkArrival',
    rows: [
      '路的尽头是一大片石阶，坐满了乘凉的人。',
      seeing('riverSteps', '你们在高处找了个空位。旁边一家三口在分一袋栗子。'),
      '风有点凉。你抬手去拢围巾，脖子上什么也没有。',
      '你问她，这一路有几盏路灯。她愣了一下，说没数。',
      lin('今天是很好的一天'),
      lin('还没过完呢，我已经很开心了'),
    ],
    choices: [
      ['那就好好享受当下这一刻吧', 'river-pause'],
      ['你以后会有比现在更开心的时候的', 'river-pause'],
      ['我也是，我也很开心', 'river-pause'],
    ],
  },
  'river-pause': {
    cg: 'riverSteps',
    rows: (outing) => [me(saidAt('river-steps', outing)), lin('嗯，那再坐一会儿')],
    next: () => `river-${closeness()}`,
  },

  'river-high': {
    cg: 'riverSteps',
    rows: [
      lin('你坐过来一点，那边是风口'),
      '你还没动，她自己先挪了过来。',
      '肩膀挨着肩膀。新衣服上有一点洗衣液的味道。',
      seeing('hairTouch', '她忽然侧过身，朝你伸出手。'),
      '你有一缕头发被风吹到了嘴角。她替你拨开，别到耳后。',
      '头发已经别好了。',
      '她的手还停在那里。指尖是暖的。',
      '旁边的小孩在喊，栗子没有了。',
      '你们谁都没有回头。',
      lin('你今天……很好看'),
    ],
    choices: [['你也是', 'river-blush']],
  },
  'river-blush': {
    cg: 'hairTouch',
    rows: [
      me('你也是'),
      '她一下把手收了回去，耳朵慢慢红了。',
      seeing('riverSteps', lin('对面那个楼，挺亮的')),
      lin('……旁边那个也挺亮的'),
      '你说是啊。你的脸也在发烫。',
      '两个人一起，把对岸的楼看了很久。',
      seeing('subwayGoodbye', '快十点，你们才走到地铁口。周末你回家，她回408，不同路。'),
      lin('到家给我发消息'),
      '她走出几步，又转过身来。',
      lin('算了，我先给你发'),
      '她站在灯底下挥手，挡了别人的路，说了声对不起，接着挥。',
    ],
    next: 'ending-phone',
  },

  'river-mid': {
    cg: 'riverSteps',
    rows: [lin('原来逛街是这样的，脚好酸'), lin('下次还出来，好不好')],
    choices: [
      ['好', 'river-touch'],
      ['我还想和你去更多的地方', 'river-places'],
    ],
  },
  'river-places': {
    cg: 'riverSteps',
    rows: [me('我还想和你去更多的地方'), lin('我也想'), lin('那你得等等我，我要先挣钱')],
    choices: [
      ['我养你啊！', 'river-support'],
      ['那我就当你最坚实的后盾', 'river-backup'],
    ],
  },
  'river-support': {
    cg: 'riverSteps',
    rows: [me('我养你啊！'), lin('你小点声'), lin('拿什么养，阿姨给的生活费？'), lin('我现在一顿吃两碗')],
    choices: [
      ['我认真的', 'river-serious'],
      ['好吧，看来你不想让我养你', 'river-no-support'],
    ],
  },
  'river-serious': {
    cg: 'riverSteps',
    rows: [me('我认真的'), lin('我知道，所以才不能答应'), lin('我想自己买票，坐你旁边')],
    choices: [['好吧', 'river-touch']],
  },
  'river-no-support': {
    cg: 'riverSteps',
    rows: [me('好吧，看来你不想让我养你'), lin('又来，这招今天不管用了'), lin('不用你养，你在就行')],
    next: 'river-touch',
  },
  'river-backup': {
    cg: 'riverSteps',
    rows: [me('那我就当你最坚实的后盾'), lin('后盾连瓶盖都拧不开'), lin('不过，好，我累了会往后靠的')],
    next: 'river-touch',
  },
  'river-touch': {
    cg: 'riverSteps',
    rows: [
      '坐得久了，你换了个姿势，把手撑在石阶上。',
      seeing('fingerTouch', '指尖碰到了什么。是她的手。'),
      '她看着前面，没有挪开。',
    ],
    choices: [
      ['收回手', 'river-withdraw'],
      ['不动', 'river-still'],
    ],
  },
  'river-withdraw': {
    cg: 'riverSteps',
    rows: [
      '你收回手，在口袋里摸了摸。',
      '那颗薄荷糖还在。你剥开，磕成两半。',
      '林晴看了看，挑走了大的那一半。',
      lin('能和你做朋友，我很开心，这次是当面说的'),
      me('我也是，以后都当面说'),
      '她点点头，把糖咬得咯嘣响。',
      `周禾发来消息：${CURFEW}`,
      '林晴先站起来，拍拍衣服，伸手把你也拉了起来。',
      '回去的路上，你们一直在商量明天早饭吃什么。',
    ],
    next: 'ending',
  },
  'river-still': {
    cg: 'fingerTouch',
    rows: [
      '你没有动。',
      '石阶晒了一天，还留着一点温度。',
      '她的手指挪过来一点。停了停，又挪过来一点。',
      seeing('holdingHands', lin('今晚的风，是不是有点大')),
    ],
    choices: [
      ['有点', 'river-wind'],
      ['好像是', 'river-wind'],
    ],
  },
  'river-wind': {
    cg: 'holdingHands',
    rows: (outing) => [me(saidAt('river-still', outing)), '她嗯了一声，把你的手握紧了些。', '风早就停了。'],
    next: 'ending',
  },

  'river-low': {
    cg: 'riverSteps',
    rows: [lin('【玩家名字】，你现在是我最好的朋友')],
    choices: [
      ['那周姐呢？', 'river-zhou'],
      ['以后就不是了？', 'river-forever'],
    ],
  },
  'river-zhou': {
    cg: 'riverSteps',
    rows: [me('那周姐呢？'), lin('周姐算家长'), lin('朋友里面，你排第一')],
    choices: [
      ['不错不错', 'trip-plan'],
      ['你就不怕我告诉周姐？', 'river-tell-zhou'],
    ],
  },
  'river-tell-zhou': {
    cg: 'riverSteps',
    rows: [me('你就不怕我告诉周姐？'), lin('你去说'), lin('她那盆多肉是谁浇坏的，我也知道')],
    next: 'trip-plan',
  },
  'river-forever': {
    cg: 'riverSteps',
    rows: [me('以后就不是了？'), lin('你怎么还挑字眼'), lin('现在是，以后也是，这样对了吗')],
    choices: [
      ['对咯', 'trip-plan'],
      ['答对了，奖励你一个爱的拥抱', 'river-hug'],
    ],
  },
  'river-hug': {
    cg: 'riverSteps',
    rows: [
      me('答对了，奖励你一个爱的拥抱'),
      '你扑过去。她晃了一下，两只手举在半空。',
      '过了一会儿，那两只手落在你背上，拍了拍。',
      '你松开的时候，她还没松。',
    ],
    next: 'trip-plan',
  },
  'trip-plan': {
    cg: 'riverSteps',
    rows: [lin('等我把事情都办完，我们去旅行吧，可能要等很久'), lin('你有想去的地方吗')],
    choices: [
      ['说说想去的地方', 'trip-input'],
      ['我还没有想好，你有想去的地方吗？', 'trip-seaside'],
    ],
  },
  'trip-input': {
    cg: 'riverSteps',
    next: ({ destination = '' }) =>
      leadsNowhere(destination) || wantsToDie(destination) ? 'trip-refused' : 'trip-custom',
  },
  'trip-refused': {
    cg: 'riverSteps',
    rows: ({ destination = '' }) => [
      speaks('me', destination, { literal: true }),
      lin('不行'),
      lin('要买得到回程票的'),
      lin('重新说一个，我等你想'),
    ],
    next: 'trip-input',
  },
  'trip-custom': {
    cg: 'riverSteps',
    rows: ({ destination = THE_SEA }) => [
      speaks('me', destination, { literal: true }),
      speaks('linqing', `“${destination}”`, { literal: true }),
      lin('先说好，去了就得一起回来'),
      lin('回程票我来买，早买便宜'),
      lin('你记下来，到时候不许赖'),
    ],
    next: 'trip-photography',
  },
  'trip-seaside': {
    cg: 'riverSteps',
    rows: [
      me('我还没有想好，你有想去的地方吗？'),
      lin('海边，我还没见过海'),
      lin('冬天去，没什么人，整片沙滩都是我们的'),
      lin('而且淡季便宜'),
    ],
    next: 'trip-photography',
  },
  'trip-photography': {
    cg: 'riverSteps',
    rows: ['她说到时候她负责拍照，还当场给你拍了一张。糊的。'],
    next: 'trip-future',
  },
  'trip-future': {
    cg: 'future',
    rows: [
      '过完那个周末，林晴办了休学，找到一份白天的工作。',
      '发第一笔工资那天，她拎回408一整只烤鸭。',
      '不上夜班的头一个星期，她半夜总要醒一回。后来能睡到闹钟响。',
      '法院的信一封一封地来。她都当着你们的面拆。',
      '你也忙了起来。考试，论文，改了八遍的简历。',
      '有时候累得不想说话，就换她给你打电话。',
      '桌上的台历换了一本，又一本，又一本。',
      '手机清过好几次内存。备忘录里那几行字，你一直没删。',
    ],
    next: 'years',
  },
}
