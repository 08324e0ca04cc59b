/** 21:06: the group has removed one of its own. Nobody did it, and everybody did. */
import { HG_ID } from '../../cast/chats'
import type { PersonId } from '../../cast/people'
import { state } from '../../phone/session'
import { line, type Scripts, system } from '../../story/chat/rows'
import { choice, say } from '../../story/choices'

/**
 * 'song' stands alone. 'intro' leads either to 'right' and then 'final', or to 'wrong'. 'done' has
 * no entry in DEBATE.
 */
export type Stage = 'song' | 'intro' | 'right' | 'wrong' | 'final' | 'done'

/**
 * The phase tells whether the chat plays, waits for a choice or is over, while the place in the
 * argument is in script. That field is optional, so a reader has to allow for a record without a
 * stage.
 */
export interface WrongReportRecord {
  phase: 'chat' | 'choice' | 'done' | 'skipped'
  reason?: 'target-or-condition'
  route?: 'songjia' | 'zhao'
  script?: Stage
  index: number
  due: number | null
  /** She has yet to answer 温宁. */
  opening?: boolean
  /** She has reported 温宁, and so knows what 温宁 is. */
  personalWenSuccess?: boolean
  /**
   * Both hold the number of the option taken and are missing until she has chosen. For open, 0
   * must remain the option that leads to 'right': hasWenClaimedFailure compares with 0, and it is
   * in 'right' that wen says her own report failed.
   */
  decisions: { open?: number; final?: number }
  finishedAt?: number
}

declare module '../../phone/records' {
  interface Story {
    mengErrorBranch?: WrongReportRecord
  }
  interface Game {
    /**
     * A person without an entry gives undefined and not 0, so a count has to begin from a default.
     */
    npcReportFailures?: Partial<Record<PersonId, number>>
  }
}

/**
 * qiaoan, yuwei and luyao, who say in DEBATE that their reports failed, are all listed. wen says
 * the same of hers in 'right' but is not here.
 */
export const MISTAKEN: PersonId[] = ['xianing', 'yuwei', 'yelin', 'qiaoan', 'luyao', 'ningke', 'baizhi']

export const NEWS = '有人开始讨论刚才的错误检举'

export const WENS_RESULT = {
  id: 'wen-report-result',
  title: '温宁的检举结果',
  text: '你检举温宁，结果是正确，除了你没有人看过。温宁没有看清黄色外套的正脸，却把赵诗雨的嫌疑带进了群聊。',
}

/** 温宁 has claimed before everybody that her report had failed. */
export const hasWenClaimedFailure = () => state.story.mengErrorBranch?.decisions.open === 0

/**
 * Shared by 'song' and 'right', so a change of wording shows in both.
 */
const SILENCE = '群里安静了几秒'

/**
 * The scripts 'song', 'final' and 'wrong' finish with the cue 'ends' and name no next stage, so
 * closing the record is left to whoever handles that cue. The other two cues come from the options
 * in 'intro' and tell which way she answered wen. The id given to choice belongs to that answer
 * alone; the single option in 'right' has only a decision name.
 */
export const DEBATE: Scripts<WrongReportRecord, Stage, 'exposes-wen' | 'blames-wen' | 'ends'> = {
  song: {
    rows: [
      line('qiaoan', '不好意思，问一下，有人也显示错误吗'),
      line('qiaoan', '我填的是宋佳'),
      line('yuwei', '我也是…'),
      line('yelin', '一整天什么都没查出来，五分钟交个名字'),
      line('yelin', '不交就得走，看见哪个抄哪个，不然填谁？'),
      line('baizhi', '说到底，我们都是倒霉吧…'),
      line('qiaoan', '我连她长什么样都不知道'),
      system(SILENCE),
      line('shen', '大家先记住一件事，别因为有人提了一个名字，就跟着填'),
      line('shen', '这一次已经来不及了'),
    ],
    cue: 'ends',
  },

  intro: {
    rows: [
      line('yuwei', '我填了诗雨，显示错误'),
      line('yuwei', '我不是怪谁，可是我只剩一次机会了'),
      line('luyao', '同上'),
      line('luyao', '她不是学生会'),
      line('qiaoan', '不好意思，温宁你在吗'),
      line('qiaoan', '你不是说，看见她早上去取件了？'),
      line('wen', '我说的是黄色外套，我只看到背影'),
      line('wen', '是【玩家名字】私下来问我，有没有可能就是赵诗雨'),
      line('wen', '她问得那么肯定，所以我才往那边想的'),
    ],
    choice: {
      ...choice({ id: 'meng-error-wen-confrontation', chat: HG_ID }, [
        say('我刚才检举的是你，而且显示成功', {
          // The test is strict, so a missing personalWenSuccess withholds this option just as
          // false does. She is then left with the second one, which leads to 'wrong'.
          when: () => state.story.mengErrorBranch?.personalWenSuccess === true,
          next: 'right',
          cue: 'exposes-wen',
        }),
        say('是你先主动引导我的', { next: 'wrong', cue: 'blames-wen' }),
      ]),
      decision: 'open',
    },
  },

  right: {
    rows: [
      line('me', '我刚才检举的是你，而且显示成功'),
      line('me', '黄色外套是你先说的'),
      line('me', '她朋友圈里穿过，也是你告诉我的'),
      line('me', '你连脸都没看见，转头就去群里点她的名'),
      line('me', '温宁，你是学生会吧？'),
      system(SILENCE),
      line('qiaoan', '啊？那我们刚才……'),
      line('yuwei', '你们到底谁说的是真的，我们怎么办'),
      line('wen', '我填的也是诗雨，也显示错误，和大家一样'),
      line('wen', '检举结果不能截屏，所以你说什么都可以'),
      line('wen', '21:05那一页只有你看见，所以等于没有'),
      line('me', '我证明不了，话都在上面，大家自己翻吧'),
      line('jiang', '温宁，先不说她的结果'),
      line('jiang', '只看到背影，你为什么在群里说的是名字'),
      line('wen', '我问了诗雨一句有没有那件衣服，名字是你们自己填的'),
      line('wen', '该说的我都说过了，就到这里吧'),
      line('wen', '再解释，也只是多几句给人挑'),
      line('wen', '白天是诗雨，晚上是我，每次都是同一个人先开口'),
      line('wen', '所以明晚请大家填【玩家名字】，填一次就知道了'),
    ],
    choice: { decision: 'final', options: [say('……', { next: 'final' })] },
  },
  final: { rows: [line('me', '……')], cue: 'ends' },

  wrong: {
    rows: [
      line('me', '是你先主动引导我的'),
      line('me', '黄色外套是你说的，朋友圈也是你提的'),
      line('me', '话都递到那儿了，我才问了一句'),
      line('me', '去群里点她名的也是你吧？'),
      line('wen', '是你先来加我的，我没有主动找过你'),
      line('wen', '你问我看见了什么，我照实说了'),
      line('wen', '我说像，我没有说是'),
      line('wen', '“有没有可能就是她”，这句是你打的，不是我'),
      line('wen', '“故意骗那些忘记规则的人出门”，也是你打的'),
      line('wen', '聊天记录我还留着，一句都没有删'),
      line('wen', '我以为你查到了什么，所以才替你到群里问'),
      line('wen', '诗雨被问的时候，你一个字都没有说'),
      line('hanlu', '我想了一下，一个起的头，一个传的话，少了谁都不会这样'),
      line('wen', '是，怪我太信她了'),
      line('wen', '原来被人当枪使，自己是最后一个知道的'),
    ],
    cue: 'ends',
  },
}
