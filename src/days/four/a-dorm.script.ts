/** 11:59 to 13:39: she knocks at building A, where somebody has been knocking for three days. */
import { line, pause, picture, type Scripts } from '../../story/chat/rows'
import { choice, say } from '../../story/choices'
import { REFUSALS, retort } from './common'

/**
 * The scripts that follow one another without a fork. The last of them, `shen`, ends in the choice
 * between `suspect` and `deceive`.
 */
type Opening = 'intro' | 'contact' | 'admission' | 'lie' | 'shen'
export type HuangScript = Opening | 'suspect' | 'deceive' | 'merge' | 'image' | 'transfer'

/**
 * How far one private talk has come. The help from 林晴 and the talk with 黄依依 both use this shape
 * and differ only in their scripts, so one helper can create either.
 */
export interface Talk<Script> {
  /**
   * A talk starts in `chat`, and `done` ends the segment that plays it.
   */
  phase: 'chat' | 'choice' | 'done'
  script: Script
  index: number
  remaining: number
  chat: string
  /**
   * Starts out empty for each talk.
   */
  decisions: Partial<Record<string, number>>
}

/**
 * The phases run in the order in which they are written, from the task to the votes handed over.
 * `search`, `friend` and `talk` wait for the player, the others for a countdown.
 */
export interface ADormRecord {
  phase: 'reward' | 'search' | 'joining' | 'request-wait' | 'friend' | 'talk' | 'done'
  /**
   * Milliseconds left of the current wait. It is set anew on entering `joining` and
   * `request-wait`, and does not run during `search`, which has its own countdown below.
   */
  remaining: number
  /** Until 林晴 offers her help. */
  hintRemaining: number
  /**
   * Turns true when that countdown reaches zero. From then on 林晴's chat offers its answers.
   */
  hintShown: boolean
  /**
   * Until this is set, the post on the wall has no button for joining the group.
   */
  taskShown: boolean
  /**
   * Set when the notice of help is cleared, so that it does not come back.
   */
  helpOffered?: boolean
  /**
   * Once she has put 林晴 off, the next offer leaves out the answer for putting her off.
   */
  helpDeferred?: boolean
  giftNoticeShown?: boolean
  /**
   * Set in the same step as `entered`.
   */
  joined: boolean
  entered: boolean
  accepted?: boolean
  transferred?: boolean
  /**
   * Missing until she asks for help. She may find the post alone, and then it stays missing.
   */
  help?: Talk<'help'>
  huang?: Talk<HuangScript>
}

/**
 * Merges the field into the shared `Story` type. It is optional, so readers must expect it to be
 * missing.
 */
declare module '../../phone/records' {
  interface Story {
    dayFourADorm?: ADormRecord
  }
}

declare module '../../phone/routes' {
  interface Views {
    'day4-huang-friend': true
  }
}

export const A_GROUP_NAME = '女生A栋临时互助群'

export const TASK = { title: '当前任务', goal: '找出能够扭转局面的办法', hint: '可以去校园墙看看' }

/**
 * `take` serves twice: as the label of the answer and as the line that she then sends.
 */
export const OFFER = {
  found: '你暂时还没有找到新的线索',
  question: '要不要向林晴求助？',
  take: '我不知道该怎么做，才能让大家相信我',
  defer: '再自己想想吧',
  guide: '去校园墙尝试找到其他宿舍楼的群聊。',
}

/**
 * Has no choice. When it is done, the chat shows `OFFER.guide` in place of answers.
 */
export const HELP: Scripts<Talk<'help'>, 'help' | 'done'> = {
  help: {
    rows: [
      line('linqing', '去校园墙，试试A栋那个群'),
      line('linqing', '我觉得她们现在会让进'),
      line('linqing', '最后一天了'),
    ],
    next: 'done',
  },
}

/**
 * The room is written out here and also stands in `PEOPLE.huang`; a change to one needs the other.
 */
export const REQUEST = { name: 'A栋 黄依依（213）', message: '你是B栋的人吗？' }

/**
 * Both answers in `shen` meet again in `merge`, so every path runs through `image` and `transfer`.
 * The cue in `transfer` is what moves the votes and closes the search, so a new branch has to lead
 * there too.
 */
export const HUANG: Scripts<Talk<HuangScript>, HuangScript | 'done', 'hands-over'> = {
  intro: {
    rows: [line('huang', '姐妹你真是B栋的？'), line('huang', '能看见我说话吗，能就吱一声')],
    choice: { options: [say('我是，能看见', { next: 'contact' })] },
  },
  contact: {
    rows: [line('huang', '救命，活的！终于让我逮着一个哈哈哈'), line('huang', '你们那个群我申请了好多回，回回被拒')],
    choice: { options: [say('可我们这边昨天也加不上你们的群聊', { next: 'admission' })] },
  },
  admission: {
    rows: [
      line('huang', '呃，那个是我干的，B栋的我们也一个没敢放'),
      line('huang', '别的楼都快空了，就你们还剩那么多人'),
      line('huang', '我们都猜学生会一大半在你们那儿'),
    ],
    choice: { options: [say('可群主说你们也没人联系我们', { next: 'lie' })] },
  },
  lie: {
    rows: [
      line('huang', '啊？她瞎说！'),
      line('huang', '我前天就开始申请了，今天早上牙没刷还点了一次'),
      line('huang', '我服了，你们群主到底谁啊'),
      picture('huang', REFUSALS),
    ],
    choice: { options: [say('群主是沈可欣', { next: 'shen' })] },
  },
  shen: {
    rows: [line('huang', '等下，沈可欣？'), line('huang', '排最上面那个，十二票的沈可欣？')],
    choice: choice({ id: 'day4-huang-shen-choice', title: '向黄依依说明怀疑' }, [
      say('是她，所以我现在怀疑她是学生会', { next: 'suspect' }),
      say('是她，所以她一直都在骗我们', { text: '是她。', next: 'deceive' }),
    ]),
  },
  suspect: {
    rows: [
      line('huang', '还怀疑什么，普通生巴不得多个人商量'),
      line('huang', '我都快被她拒疯了，附言改了七遍，还以为是我不够礼貌'),
      line('huang', '跟你说，我们这栋至少还有两个学生会'),
      line('huang', '群里一共就这几个人，谁都不敢打字'),
      line('huang', '我在宿舍拆包薯片都躲被子里'),
      line('huang', '你今天要是不来，我这几票九点前就全给她了，救命'),
    ],
    next: 'merge',
  },
  deceive: {
    rows: [
      line('me', '她骗了我们所有人，每天都在骗'),
      line('huang', '这边亲手点拒绝，那边跟你们说没人来找过'),
      line('huang', '这要不是学生会，我把手机吃了'),
    ],
    next: 'merge',
  },
  merge: {
    rows: [line('huang', '不是，你们B栋什么情况啊'), line('huang', '怎么一大早全把票给她了')],
    choice: { options: [retort('她从一开始就树立了很可靠的形象', 'image')] },
  },
  image: {
    rows: [
      line('me', '群是她建的，每条规则都是她一遍遍提醒的'),
      line('me', '大家都信她'),
      line('me', '她说A栋没人找过我们，就真的没人多问一句'),
    ],
    next: 'transfer',
  },
  transfer: {
    rows: [
      pause(0),
      line('huang', '那难搞了，她有十二票，咱俩一人两票'),
      line('huang', '这样，委托人我不当了'),
      line('huang', '我手上两票你拿走，我自己那票也给你，别跟我客气'),
      line('huang', '离九点还早呢姐妹，一起想办法'),
    ],
    cue: 'hands-over',
    next: 'done',
  },
}
