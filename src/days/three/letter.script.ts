/** 01:03: 周茉 has written ahead, not out of courage but out of gratitude. */

export interface LetterRecord {
  phase: 'black' | 'notice' | 'reading' | 'done' | 'failed'
  remaining: number
}

declare module '../../phone/records' {
  interface Story {
    dayThreeLastLetter?: LetterRecord
  }
}

export const LETTER_ID = 'day3-zhou-last-letter'

export const SALUTATION = '亲爱的【玩家名字】：'

/**
 * It must open with `SALUTATION`: the letter page cuts off that many characters to set the
 * greeting in bold, and a different opening would lose text or print it wrongly.
 */
export const ZHOUMOS_LETTER = `${SALUTATION}

你看到这封信的时候，我可能已经不在学校了。
躲在被子里打的，有错字别笑我。

昨天晚上，我被选成志愿校医了。
我连创可贴都贴不正，还以为是系统发错人了。

校医可以保护一个人，除了自己，选谁都行。
我填了你，对着群名单看了三遍。总算轮到我帮你了。

就是有点难过，早一点选上多好。
那样晓晓可能还在。她借我的发绳，我还没还。

我在想，请离会不会只是游戏输了。
大家都没事，在校门口喝奶茶呢。

今天好多人怀疑你，我说不过她们。
我就记得我最害怕的时候，是你拿着水来敲门。

谁对我好，我就相信谁。她们说我天真，这次我不想改。
饼干我吃完了，还不了你。能还你这个，我很高兴。

祝你平平安安。（【玩家名字】，看完别回我，好不好。）`
