/** The morning of 9 September. Nobody here is clever: people are tired, clumsy and kind. */
import { speaks } from '../../../story/scene/steps'
import type { DreamEndingRecord as Dream, DreamKey } from './record'
import { answer, asked, type DreamScenes, deed, me, type Rows, told } from './steps'

const ward = (src: string) => ({ picture: { src, alt: '医院病房' } })

/**
 * Also drawn without words by the 'recall-shake' phase, between the scenes 'linqing' and 'recall',
 * which both use it.
 */
export const VISITOR = ward('assets/day4-hospital-zhouhe.png')
const CEILING = ward('assets/day4-hospital-ceiling.jpg')
const NURSE = ward('assets/day4-hospital-nurse.png')
const WHEELCHAIR = ward('assets/day5-hospital-wheelchair.png')
const DOOR = ward('assets/day5-hospital-1207.png')
const LINQINGS_BED = ward('assets/day5-hospital-lin.png')
const HANDS = ward('assets/day5-hospital-hands.jpg')

const nurse = (text: string) => speaks('nurse', text)
const zhou = (text: string) => speaks('zhouhe', text)

/**
 * settle in dream.tsx compares the page with this text to start the monitor, so it has to remain a
 * row of its own in 'light'; joined to another sentence it would not match.
 */
export const BEEPING = '嘀——嘀——嘀——'

const cameTogether = ({ endingId }: Dream) => endingId === '023'
const hasLostLinqing = ({ endingId }: Dream) => endingId === '022'

/** Who has been to the gate asks after nobody else. */
const wasAtTheGate = ({ endingId }: Dream) => endingId === '021' || endingId === '023'

/**
 * Reached from the news of 周茉 and 叶琳, which are offered to those who were not at the gate. With
 * 022 she has then not yet heard about 林晴, so 周禾 brings it up herself; otherwise the morning ends
 * here.
 */
const afterTheNews = (dream: Dream): DreamKey => (hasLostLinqing(dream) ? 'sleep-low-followup' : 'end-black')

/**
 * Opens with the question itself. That is why the options leading to 'ask-lin' are deeds: an
 * answer would be repeated as the scene's first line, and she would ask twice.
 */
const NO_SUCH_PATIENT: Rows = [
  me('林晴在哪里'),
  nurse('谁？哪个晴'),
  '她把夹子上的纸翻过去，又翻回来。',
  me('晴天的晴，我室友，408的'),
  nurse('你们学校这回送来的，没有叫这个名字的'),
]

/**
 * Shared by the two roads of 022. Asking about 林晴 tells it in 'linqing' and goes straight to
 * 'end-black'; asking about someone else tells it in 'sleep-low-followup'. Either way it is heard
 * once.
 */
const LINQINGS_DEATH: Rows = [
  zhou('今天凌晨突然不好了，医生都来了，能做的都做了'),
  zhou('没救回来，一点二十八分'),
  '周禾从袋子里拿出一条毛巾。毛巾是叠好的，她又叠了一遍。',
  zhou('我就走了两天，我还跟她说，回来给她……'),
  me('周姐'),
  '睡醒了，一切就都正常了。她没有说她自己。',
]

/**
 * The order of the first three rows matters, since 'recall' cuts the list after them for 023: the
 * memory, the message, and that she was found in time. With 021 the whole list is told with the
 * same opening. The other wording serves 019, because 022 does not lead to 'recall'.
 */
const remembered = (dream: Dream): Rows => [
  wasAtTheGate(dream) ? '一瞬间，你全都想起来了。' : '你的头一阵一阵地疼。',
  '开学前的一个凌晨，林晴给你发了一条消息。你看到了，马上去找她。',
  wasAtTheGate(dream)
    ? '找到她的时候还来得及。她的情况稳定了，只是一直没有醒。'
    : '后来的事，只剩下医院走廊里很白的灯。',
  '陈妍在朋友圈发了募捐。你把评论一条一条看完了。',
  '有个叫江晓的人说，已经捐了，祝她早点醒。',
  '316宿舍。那时候你还不认识她。',
  '你想，等开学了要去跟她说声谢谢。',
  '然后是九月六日的晚上。宿舍里有一点很淡的焦味。',
  '再往后，什么都没有了。',
]

/**
 * The roads differ by ending but meet at 'door'. With 023 the nurse is followed by 'door' at once.
 * With 021 there is one question, and 'ask-lin' leads on to 'door'. With 019 and 022 she can ask
 * about 林晴 or about the cause, and the first leads into the second. A new road must pass through
 * 'door' as well, since arrive stops the monitor there.
 */
const WAKING: DreamScenes = {
  light: told({ look: 'light' }, ['很白。风声越来越细，断成一下，一下。', BEEPING], 'wake'),
  wake: told(
    CEILING,
    (dream) =>
      cameTogether(dream)
        ? ['你睁开眼。右手还握着，里面是空的。', '输液管，绿色的帘子。是医院。']
        : [
            '天花板上有一块水渍。408没有这块水渍。',
            '一根管子从上面垂下来，通到你的手背。',
            '绿色的帘子，消毒水。是医院。',
          ],
    'nurse',
  ),
  nurse: told(
    NURSE,
    [nurse('哎，醒了？别起来别起来，手上有针'), nurse('刘医生，十六床醒了！'), '你张了张嘴。试到第三次，才有声音。'],
    (dream) => (cameTogether(dream) ? 'door' : 'nurse-question'),
  ),
  'nurse-question': asked(NURSE, (dream) =>
    wasAtTheGate(dream)
      ? [deed('林晴在哪里？', 'ask-lin')]
      : [deed('林晴在哪里', 'ask-lin'), answer('我为什么在这里', 'cause')],
  ),
  'ask-lin': told(
    NURSE,
    (dream) =>
      wasAtTheGate(dream)
        ? NO_SUCH_PATIENT
        : [
            ...NO_SUCH_PATIENT,
            me('不可能，她就睡我脚那头'),
            nurse('记录上写着呢，408两个人，你，还有一个陈妍'),
            nurse('那姑娘倒在门边上，差一点就把门打开了'),
            me('门边上……她叫我帮她开门的'),
          ],
    (dream) => (wasAtTheGate(dream) ? 'door' : 'cause'),
  ),
  cause: told(
    NURSE,
    [
      nurse('你们学校地底下走电缆的那条道，半夜烧起来了'),
      nurse('火没上来，烟有毒，顺着新风进了你们B栋'),
      nurse('你睡了两天多了，今天九号'),
      me('才九号……楼里的人呢，都在这儿吗'),
      nurse('几十个呢，一家哪住得下，分了好几个医院'),
      nurse('楼梯里全是烟，电梯也不能坐，消防是从楼顶下去的'),
      nurse('一间一间敲，三点半才找到你们'),
      me('那些先不见了的人呢'),
      nurse('什么不见了，别的学生当晚就疏散了，都好好的'),
      nurse('行了，少说话，躺平'),
      nurse('你妈妈那边，我们这就通知'),
    ],
    'door',
  ),
  door: told(
    NURSE,
    [{ text: '门被人用胳膊肘顶开了。', sfx: 'doorOpen' }, '是周禾。一手一个袋子，外套的扣子扣错了一颗。'],
    'visit',
  ),
  visit: told(
    VISITOR,
    (dream) => [
      zhou('【玩家名字】……睡够了？'),
      ...(cameTogether(dream) ? [] : [zhou('我回趟家，就两天，你们给我弄成这样')]),
      '她两只手同时松开。一个橘子滚到了床底下。',
      zhou('满楼的烟，陈妍都爬到门口了，她醒得早，爸妈接走了'),
      zhou('就我那晚不在……别这么看我，我没哭'),
    ],
    'zhou-question',
  ),
}

/**
 * Who was at the gate is offered one question, which leads through 'linqing' and the 550 ms of
 * 'recall-shake' to 'recall' and on to the visit. With 019 there are three, and asking about 林晴
 * also leads to 'recall', but that ends in 'end-black'.
 */
const NEWS: DreamScenes = {
  'zhou-question': asked(VISITOR, (dream) =>
    wasAtTheGate(dream)
      ? [answer('林晴呢？', 'linqing')]
      : [answer('周茉呢？', 'zhoumo'), answer('林晴呢？', 'linqing'), answer('叶琳呢？', 'yelin')],
  ),
  zhoumo: told(
    VISITOR,
    [
      zhou('316那个？……她没挺过来'),
      me('你再看看，是不是重名'),
      zhou('看过了，她室友昨天醒的，就在楼上'),
      zhou('见人就问周茉在几床，还没人敢说'),
      zhou('我都不知道你认识她们'),
      '你是不认识。可她那封信的最后一句，你背得出来。',
      '陈妍被请离了，周茉也被请离了。请离，到底是什么？',
    ],
    afterTheNews,
  ),
  yelin: told(
    VISITOR,
    [
      zhou('叶琳是谁'),
      zhou('哪个宿舍的'),
      me('108的，说话特别冲'),
      zhou('等着，别动'),
      '她去走廊打了三个电话。你听见她说了好几遍麻烦您。',
      zhou('在另一家医院，今天早上刚醒'),
      zhou('人没事'),
      zhou('睁眼第一句，谁把灯开这么亮'),
      me('是她，就是她'),
      zhou('笑成这样，你朋友？'),
    ],
    afterTheNews,
  ),
  linqing: told(
    VISITOR,
    (dream) => [
      zhou('……你不记得了？'),
      zhou('开学前那天以后，她就一直没醒'),
      ...(hasLostLinqing(dream) ? LINQINGS_DEATH : [zhou('没事，医生说会有点糊涂，你慢慢想'), '那天。哪一天？']),
    ],
    (dream) => (hasLostLinqing(dream) ? 'end-black' : 'recall-shake'),
  ),
  'sleep-low-followup': told(
    VISITOR,
    [zhou('还有件事，是林晴'), zhou('开学前那天以后，她一直没醒，你知道的'), ...LINQINGS_DEATH],
    'end-black',
  ),
  recall: told(
    VISITOR,
    (dream) => (cameTogether(dream) ? remembered(dream).slice(0, 3) : remembered(dream)),
    (dream) => (wasAtTheGate(dream) ? 'reunion-location' : 'end-black'),
  ),
}

/**
 * Entered from 'recall' with 021 or 023 and no other ending, so testing for 023 is enough to tell
 * the two apart. They share the way to the bed and part at 'reunion-bed-choice': 021 goes to
 * 'reunion-touch', 023 to 'together-hand'. The first option is a deed because 'reunion-rise'
 * speaks the question in its own rows. Both roads close with 'end-black', whose 1500 ms lead to
 * 'done'.
 */
const VISITING: DreamScenes = {
  'reunion-location': asked(VISITOR, [deed('那林晴现在在哪？', 'reunion-rise')]),
  'reunion-rise': told(
    VISITOR,
    [
      me('那林晴现在在哪？'),
      zhou('就在这个医院，3号楼，神经内科，1207'),
      '你掀开被子，脚踩到了地上。',
      { text: '你站起来了，地板没有。', look: 'blurred' },
      '一只手从胳膊底下把你架住。',
      zhou('干什么，给我躺回去'),
    ],
    'reunion-visit-choice',
  ),
  'reunion-visit-choice': asked(VISITOR, (dream) =>
    cameTogether(dream)
      ? [answer('你带我去见她，我感觉她马上就会醒了', 'reunion-nurse')]
      : [answer('我就是想去看看她', 'reunion-nurse'), answer('你让我去见见林晴', 'reunion-nurse')],
  ),
  'reunion-nurse': told(
    VISITOR,
    [zhou('少来，你自己醒了有十分钟没有'), zhou('……行了，松手，我去问护士')],
    'reunion-wheelchair',
  ),
  'reunion-wheelchair': told(
    WHEELCHAIR,
    ['她推回来一辆轮椅，有个轮子吱吱响。', zhou('十分钟，我押了学生证的'), me('周姐，你推快点')],
    'reunion-door',
  ),
  'reunion-door': told(
    DOOR,
    [zhou('到了，她瘦了点，你别吓着'), { text: '周禾敲了两下才推门。她每次来都敲。', sfx: 'doorOpen' }],
    'reunion-bed',
  ),
  'reunion-bed': told(
    LINQINGS_BED,
    (dream) =>
      cameTogether(dream)
        ? ['她躺在那里，眉头皱着一点，像是还在赶路。']
        : ['她在。', '比昨天瘦。你想了一下，才想起没有昨天。', '枕头边放着一条紫色的围巾，只织了一半。'],
    'reunion-bed-choice',
  ),
  'reunion-bed-choice': asked(LINQINGS_BED, (dream) =>
    cameTogether(dream)
      ? [answer('林晴，快醒醒', 'together-hand')]
      : [
          answer('不管发生什么，大家都会陪你一起面对的', 'reunion-touch'),
          answer('快醒来吧，你说好要陪我逛街的', 'reunion-touch'),
        ],
  ),
  'reunion-touch': told(
    LINQINGS_BED,
    [
      '有东西掉在手背的胶布上。你才知道自己在哭。',
      '周禾一直看着走廊。十分钟早就过了。',
      '轮椅掉了个头，吱吱地往门口去。',
      '在你们身后，被子上，一根指尖动了一下。',
    ],
    'end-black',
  ),

  'together-hand': told(
    HANDS,
    ['没有动静。你握住她的手，还是刚才那一只。', '很凉。你忽然不敢肯定，过门的时候她松没松手。'],
    'together-call-choice',
  ),
  'together-call-choice': asked(HANDS, [
    answer('你是不是骗了我', 'together-awake'),
    answer('陪我去逛街吧', 'together-awake'),
  ]),
  'together-awake': told(
    HANDS,
    [
      '手心里，一根手指动了一下。',
      '又一根。',
      '她的睫毛抖了很久，眼睛睁开一条缝。',
      '天花板，帘子，周禾。都看过了，她还在找，直到找到你。',
      zhou('医生……医生！1207！'),
      { text: '周禾撞翻了凳子，一路跑出去。', sfx: 'runningSteps' },
      '林晴的嘴唇在动，还没有声音。你看懂了，她问你吃了没有。',
      '你们都回来了。',
    ],
    'end-black',
  ),
}

/**
 * dream.tsx takes these keys twice, as steps and as the list of scenes that carry the Monitor
 * veil, so a scene added here can be heard with the monitor without further wiring. Merged after
 * AT_THE_GATE, a repeated key would win over the scene there.
 */
export const IN_HOSPITAL: DreamScenes = { ...WAKING, ...NEWS, ...VISITING }
