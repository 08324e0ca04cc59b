/** They carry a bag down to 316. In a building full of closed doors, one opens. */
import { type Steps, speaks } from '../../story/scene/steps'
import { hasLetJiangDown, hasStoodByJiang } from './free-action.script'

/**
 * Holds the visit as data: its record and, for each step, a picture, the rows of text and the step
 * that follows. The path runs from door408 through lin and down to door318, where it splits on
 * jiangAlive. The branches 'jiang' and 'zhou' with 'tears' meet again at 'back', whose cue
 * 'is-home' lets the scene's owner close the visit. 'done' has no entry in VISIT, since it only
 * marks the end.
 */
export type VisitStep = 'door408' | 'lin' | 'down' | 'door318' | 'jiang' | 'zhou' | 'tears' | 'back' | 'done'

export interface VisitRecord {
  /**
   * The scene in visit.tsx refers to this field and to index by name, as its phase and its step,
   * so renaming either means changing the mapping there.
   */
  scene: VisitStep
  index: number
  jiangAlive: boolean
  done: boolean
  /** From then on the night's report may begin. */
  reportReadyAt?: number
}

/**
 * Merged into the shared Story type. The field is optional because there is no visit at first, so
 * readers must allow for undefined.
 */
declare module '../../phone/records' {
  interface Story {
    dayTwoVisit?: VisitRecord
  }
}

export const GOING_DOWN = '正在前往3楼'

/**
 * Having let her down is tested first and wins if both tests hold; if neither does, the last line
 * is spoken.
 */
function jiangsThanks(): string {
  if (hasLetJiangDown()) return '【玩家名字】，下午你没说话……现在你来了，我先记后面这一件'
  return hasStoodByJiang() ? '【玩家名字】，你能来……你肯信我，谢谢' : '【玩家名字】，你能来……我没想到'
}

export const VISIT: Steps<VisitStep, 'is-home', VisitRecord> = {
  door408: {
    picture: { src: 'assets/day2-visit-408.png', alt: '408的门，门缝下透着灯光' },
    rows: [
      '林晴蹲在桌子底下，把饼干和水一样一样装进袋子。',
      '你先出了门，回头看了一眼。门牌又是408了。',
      '下午它明明不是这个数。是谁在换，又换给谁看？',
    ],
    next: 'lin',
  },
  lin: {
    picture: { src: 'assets/day2-visit-lin.jpg', alt: '林晴提着袋子站在门口' },
    rows: ['林晴提着袋子出来，提手绷得很直。', speaks('linqing', '走吧，跟紧我')],
    next: 'down',
  },
  down: {
    picture: { src: 'assets/day2-visit-down.png', alt: '下行的电梯里，林晴面朝着门' },
    rows: ['只下一层，电梯却走了很久。三楼到了。'],
    next: 'door318',
  },
  door318: {
    picture: { src: 'assets/day2-visit-318.png', alt: '316的门，门口摆着两双拖鞋' },
    rows: [
      { text: '你把门牌看了两遍，是316，才抬手敲门。', sfx: 'knock' },
      '过了一会儿，脚步声慢慢挪到门后，停住了。',
      { text: '门开了。', sfx: 'doorOpen' },
    ],
    // With jiangAlive true the steps are door318, jiang, back; with false they are door318, zhou,
    // tears, back.
    next: ({ jiangAlive }) => (jiangAlive ? 'jiang' : 'zhou'),
  },

  jiang: {
    picture: { src: 'assets/day2-visit-jiang-updated.png', alt: '江晓在门口接过袋子' },
    // A function, unlike the other rows, because jiangsThanks depends on what she did earlier. A
    // plain array would fix the answer when the module loads.
    rows: () => [
      '江晓看看你，又看见了你身边的林晴，站着没动。',
      speaks('jiang', '你们……两个都来了'),
      speaks('linqing', '拿着，水在底下'),
      '她两只手接过去，袋子往下一沉。',
      speaks('jiang', '我昨天还……'),
      speaks('jiang', '谢谢，这些我先记着，以后再还'),
      '她低头去数袋子里的东西，数着数着，眼圈红了。',
      speaks('me', '别数啦，先让周茉吃'),
      '屋里的床板响了一声。江晓回头应了一句，又转回来。',
      speaks('jiang', jiangsThanks()),
    ],
    next: 'back',
  },

  zhou: {
    picture: { src: 'assets/day2-visit-zhou-updated.png', alt: '周茉扶着门框，看着递过来的袋子' },
    rows: [
      '周茉扶着门框，嘴唇干得起了皮。屋里只亮着一盏小台灯。',
      speaks('zhoumo', '你们怎么……下来了'),
      '她看见了林晴手里的袋子。',
      '她张了张嘴，还没出声，眼泪先掉了下来。',
    ],
    next: 'tears',
  },
  tears: {
    picture: { src: 'assets/day2-visit-tears-updated.png', alt: '周茉抱着袋子哭' },
    rows: [
      '她拿袖子去擦，越擦越多。',
      speaks('zhoumo', '你一直没回我'),
      speaks('zhoumo', '我以为你也没有了'),
      speaks('zhoumo', '我以为我要一个人死在这屋里了'),
      '林晴把袋子放进她怀里，等她抱稳了才松手。',
      speaks('linqing', '先喝水，小口喝'),
      '周茉点着头，哭得更凶了。袋子被她搂得哗哗响。',
      speaks('zhoumo', '谢谢，谢谢你们'),
      speaks('zhoumo', '真的真的谢谢'),
    ],
    next: 'back',
  },

  back: {
    picture: { src: 'assets/day2-visit-back.jpg', alt: '走廊里，林晴走在前面' },
    rows: [
      '回去的路上，林晴走在前面。这种时候还把吃的往外送，是不是太天真了？',
      '你想了一路，不知道。',
      '要是再来一次，你大概还是会去敲那扇门。',
    ],
    cue: 'is-home',
    next: 'done',
  },
}
