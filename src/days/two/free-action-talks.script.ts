/** What is said on the second afternoon. Every row bears the time at which its action began. */
import { ending, type Talks } from '../../dorm/free-action/talks'
import { added } from '../../dorm/help-group'
import { hasReported } from '../../dorm/report/record'
import { state } from '../../phone/session'
import { branch, line, typing } from '../../story/chat/rows'
import { say } from '../../story/choices'
import { hasDone, knowsOfTheWarning, type OUTCOMES } from './free-action.script'

const endsWith = ending<keyof typeof OUTCOMES>

/** She has chosen the card, and the first word is still hers to send. */
const opensWith = (text: string) => line('me', text, { forceTap: true })

const ME_TOO = {
  ...line('me', '我也填了她，它也说我错了', { when: () => hasReported('lin') }),
  id: 'fa-d2zhou-me-too',
}

/** She has told the group that 江晓 was an archivist, in passing, and nobody has taken it up. */
const hasMentionedIt = () => state.story.dayTwoFreeAction?.decisions['d2publicYelin:d2publicYelin:2'] === 0

const WITHOUT_JIANG: Talks<
  | `d2zhou${'' | 'Why' | 'Lin'}`
  | `d2yelin${'' | 'Zhou' | 'Jiang'}`
  | `d2lin${'' | 'Known' | 'Trust'}`
  | `d2public${'Zhou' | 'ZhouReason' | 'Yelin' | 'YelinAfter'}`
> = {
  d2zhou: {
    rows: [
      line('zhoumo', '对不起，早上是不是吵到你了'),
      line('me', '没有，我想问问江晓的事，不想说也没关系'),
      line('zhoumo', '想说的，我就想说晓晓'),
      line('zhoumo', '早上吵了那么久，没有人说想她'),
      line('me', '她昨晚有没有跟你说过什么？'),
      line('zhoumo', '都躺下了，她又爬到我床上来说的'),
      line('zhoumo', '晓晓说，她是档案员'),
    ],
    choice: {
      options: [say('她为什么告诉你', { next: 'd2zhouWhy' }), say('她有让你小心林晴吗', { next: 'd2zhouLin' })],
    },
  },
  d2zhouWhy: endsWith('d2zhouWhy', [
    line('zhoumo', '我们什么都说的'),
    line('zhoumo', '我跟她发过誓，我真的真的是普通生'),
    line('zhoumo', '她说不用发誓，我撒谎耳朵会红'),
    line('me', '这件事还有别人知道吗？'),
    line('zhoumo', '她说只告诉了我'),
    line('zhoumo', '可是她一直翻身，说白天可能找错人了'),
    line('zhoumo', '怕自己把学生会当成了普通生'),
    line('zhoumo', '我还叫她别想了快睡，我要是'),
    line('me', '不说了，周茉，去喝口水吧'),
  ]),
  d2zhouLin: {
    inserts: { 4: () => [ME_TOO] },
    ...endsWith('d2zhouLin', [
      line('zhoumo', '有'),
      line('zhoumo', '晓晓说林晴肯定是学生会，她从来不说肯定的'),
      line('zhoumo', '我昨晚就填了林晴，对不起'),
      line('zhoumo', '可是它说我错了'),
      line('zhoumo', '晓晓拿着我的手机看了好久，她也不知道为什么'),
      line('me', '我知道了，不怪你'),
    ]),
  },

  d2yelin: {
    rows: [line('yelin', '干嘛'), line('me', '有点事想问你，就几句'), line('yelin', '要是来教我做人的就免了，问')],
    choice: {
      options: [
        say('你和周茉是什么情况？', { next: 'd2yelinZhou' }),
        say('你和江晓关系怎么样？', { when: knowsOfTheWarning, next: 'd2yelinJiang' }),
      ],
    },
  },
  d2yelinZhou: endsWith('d2yelin', [
    line('yelin', '没情况，看不惯'),
    line('yelin', '军训那会儿就这样，丢个水杯全排陪她找'),
    line('yelin', '一哭，所有人都得围着她转'),
    line('me', '所以你早上才那么说她？'),
    line('yelin', '谁屋里没空床？我找谁哭去了'),
    line('me', '那要是今晚没的是她呢'),
    line('yelin', '你有病吧'),
    line('yelin', '烦她是一回事'),
    line('yelin', '我什么时候盼过她出事'),
    line('yelin', '她吃东西了没，算了，关我什么事'),
  ]),
  d2yelinJiang: endsWith('d2yelinJiang', [
    line('yelin', '有什么关系？她三楼我一楼'),
    line('yelin', '话都没说过两句'),
    line('me', '可我听说，她昨天提醒别人小心你'),
    line('yelin', '小心我？'),
    line('yelin', '她认识我吗她就小心我'),
    line('yelin', '背后给人扣帽子，扣完人没了'),
    line('yelin', '让我找谁对质去'),
    line('me', '那你是学生会的吗？'),
    line('yelin', '普通生，普通得不能再普通'),
    line('yelin', '我要是学生会，还在群里招人骂？'),
  ]),

  d2lin: {
    rows: [
      opensWith('晴，江晓之前一直怀疑你，你知道是为什么吗'),
      line('linqing', '不知道，我不认识她'),
      line('linqing', '【玩家名字】，我不是学生会'),
    ],
    choice: {
      options: [say('嗯，我知道了', { next: 'd2linKnown' }), say('我相信你，一直都会的', { next: 'd2linTrust' })],
    },
  },
  d2linKnown: endsWith('d2lin'),
  d2linTrust: endsWith('d2linTrust'),

  d2publicZhou: {
    rows: () => [
      opensWith(hasMentionedIt() ? '刚才有一句话没人接，我再说一遍' : '有件事，我觉得大家应该知道'),
      line('me', '江晓是档案员'),
      line('me', '她昨晚亲口告诉周茉的'),
      line('hanlu', '那就不是随便挑的人了，不过学生会是怎么知道的'),
      line('shen', '这件事很要紧，大家先别插话，周茉，是这样吗？'),
      line('zhoumo', '是'),
      line('zhoumo', '晓晓是档案员'),
      line('zhoumo', '她以为林晴是学生会，我就检举了林晴'),
      line('zhoumo', '失败了，林晴不是的，对不起'),
    ],
    choice: {
      options: [say('江晓找孟舒，是因为觉得孟舒是普通生吧', { text: '江晓找孟舒', next: 'd2publicZhouReason' })],
    },
  },
  d2publicZhouReason: endsWith('d2publicZhou', [
    line('me', '是因为她查完以后，把孟舒当成了普通生'),
    line('me', '可林晴那次她就判断错了，孟舒这次呢？'),
    line('me', '她白天找完孟舒，夜里人就没了'),
    line('me', '江晓是拿你当自己人才开口的，这一点你怎么从来不提？ @孟舒（312）'),
    line('mengshu', '她拿我当什么，我怎么会知道？'),
    line('mengshu', '照这么说，她也找过你，你又算什么？'),
    line('mengshu', '拿一个不能开口的人编故事，不觉得荒唐吗'),
    line('zhoumo', '别吵了好不好，吵赢了晓晓也不回来'),
  ]),

  d2publicYelin: {
    rows: () => [
      opensWith('孟舒早上跟我说了一件事'),
      line('me', '江晓昨天找过她，让她小心叶琳'),
      ...(hasDone('d2zhou') && !hasDone('d2publicZhou') ? [] : [branch(() => true, 'd2publicYelinAfter')]),
    ],
    choice: {
      options: [
        say('江晓还和周茉坦白了自己是档案员', { next: 'd2publicYelinAfter' }),
        say('暂不补充', { silent: true, next: 'd2publicYelinAfter' }),
      ],
    },
  },
  d2publicYelinAfter: {
    inserts: {
      5: () => added('day2-yelin', [line('wen', '说不清楚的人，被多问两句也是应该的吧')]),
    },
    ...endsWith('d2publicYelin', [
      line('yelin', '少来，私下没问够，又搬到群里问'),
      line('yelin', '再说一遍，我跟江晓不熟'),
      line('mengshu', '不熟的话，她为什么偏偏提你呢？'),
      line('yelin', '我哪知道'),
      line('yelin', '她说没说过，不就凭你一张嘴'),
      line('mengshu', '她怎么说，我就怎么转述，这也有错？'),
      line('mengshu', '我本来都没打算在群里讲，是谁搬出来的？'),
      line('mengshu', '编这个对我有什么好处，你觉得呢'),
      line('yeshu', '早上周茉哭成那样，叶琳好像一点都不意外呀'),
      line('yelin', '不陪着哭就是学生会？'),
      line('yelin', '少来，有话直说'),
      line('yeshu', '我就随口一说哈，你怎么这么大反应'),
      line('yelin', '行，都填我，填完看看明天还剩几个'),
    ]),
  },
}

/** So she has known since last night that 孟舒 lied. */
const HER_OWN_RESULT = added('day2-jiang-reported', [
  line('me', '可我昨晚填的就是江晓，显示错误', { when: () => hasReported('jiang') }),
])

/** An hour ago, while they spoke of 戚悦, 江晓 may have heard it already. */
const HEARS_OF_THE_CLAIM = {
  ...line('jiang', '她也说自己是？那正好，就查她', {
    when: () => state.story.dayTwoFreeAction?.decisions['d2jiang:d2jiang:6'] !== 1,
  }),
  id: 'fa-d2check-claim',
}

const WITH_JIANG: Talks<
  | `d2jiang${'' | 'Quiet' | 'Meng'}`
  | 'd2aliveLin'
  | `d2check${'' | 'Plan'}`
  | `d2public${'Jiang' | 'JiangChoice' | 'Help' | 'Silent'}`
> = {
  d2jiang: {
    rows: [
      opensWith('校园墙上那个说你和戚悦的旧帖，是真的吗？'),
      line('jiang', '一半是真的'),
      line('jiang', '那个人是我前男友，他同时也在跟戚悦谈'),
      line('jiang', '但他告诉戚悦自己是单身，她也是被骗的'),
      line('me', '那你怪过她吗？'),
      line('jiang', '怪过几天，弄清楚就不怪了，你为什么现在问这个'),
    ],
    choice: {
      options: [
        say('没什么，就是突然好奇', { next: 'd2jiangQuiet' }),
        say('孟舒和我说，昨天戚悦的死可能和你有关', { next: 'd2jiangMeng' }),
      ],
    },
  },
  d2jiangQuiet: endsWith('d2jiang', [line('jiang', '好，再听到什么，先来问我，再决定信不信')]),
  d2jiangMeng: endsWith('d2jiang', [
    line('jiang', '孟舒？'),
    line('jiang', '昨天以前我都不认识她，她还说了什么'),
    line('me', '她说她才是档案员，还查出来你是学生会'),
    line('jiang', '前半句我现在证明不了，后半句是假的'),
    line('jiang', '我没有报复戚悦，我还欠她一句对不起'),
    line('me', '嗯，我再捋一捋'),
  ]),

  d2aliveLin: endsWith('d2aliveLin', [
    opensWith('晴，你以前跟江晓打过交道吗？'),
    line('linqing', '没有'),
    line('linqing', '进了群才知道这个名字'),
    line('linqing', '她说我什么了'),
    line('me', '没什么啦，你接着织'),
  ]),

  d2check: {
    rows: [
      opensWith('今天的那一次，你打算查谁？'),
      line('jiang', '刚能查，还没定，我缺一个能确定身份的人'),
      line('me', '用我吧'),
      line('me', '我是普通生，档案上就这三个字'),
      line('me', '没法给你看，只能跟你保证'),
      line('me', '孟舒说她也是档案员，你拿我跟她比一下'),
      line('jiang', '先说好，你要是骗我，今天这一次就白问了'),
      line('jiang', '好，等我一下'),
      typing('jiang', 4000),
      line('jiang', '不同，只要你没骗我，孟舒就是学生会'),
    ],
    inserts: { 6: () => [HEARS_OF_THE_CLAIM] },
    choice: { options: [say('接下来你准备怎么做？', { next: 'd2checkPlan' })] },
  },
  d2checkPlan: endsWith('d2check', [
    line('jiang', '先在群里当面问她，再让大家自己判断，拖到晚上就来不及了'),
    line('me', '你问吧，我就在群里'),
  ]),

  d2publicJiang: {
    rows: [
      line('jiang', '占用大家几分钟，我是档案员'),
      line('jiang', '我刚查过，孟舒和一名普通生的阵营不同'),
      line('jiang', '孟舒，你为什么在私下冒充档案员？'),
      line('mengshu', '我冒充？你听谁说的？'),
      line('jiang', '先回答，有还是没有'),
      line('mengshu', '昨天主动来找我，说信得过我的，不也是你吗？'),
      line('jiang', '是我，我先把林晴错当成学生会，再把你错当成普通生'),
      line('mengshu', '原来你的查询还会出错，那今天这次呢？'),
      line('jiang', '今天这次，我能确定'),
    ],
    next: 'd2publicJiangChoice',
  },
  d2publicJiangChoice: {
    choice: {
      options: [
        say('帮助江晓，说昨晚和今早孟舒找自己的事', { next: 'd2publicHelp' }),
        say('什么也不说', { silent: true, next: 'd2publicSilent' }),
      ],
    },
  },
  d2publicHelp: {
    inserts: { 2: () => HER_OWN_RESULT },
    ...endsWith('d2publicHelp', [
      line('me', '孟舒，是我告诉她的'),
      line('me', '孟舒昨晚加我，说自己是档案员，查出江晓是学生会'),
      line('me', '她今天一早又来，话里话外都说戚悦是江晓害的'),
      line('me', '孟舒，这两段话，你要我一句一句贴出来吗？'),
      line('jiang', '我没有报复过任何人'),
      line('jiang', '既然你也是档案员，那你说，每天几点开始查？'),
      line('mengshu', '我凭什么要回答你？'),
      line('jiang', '一个数字而已，查过一次的人都知道'),
      line('jiang', '我问完了，今晚填谁，大家自己决定'),
    ]),
  },
  d2publicSilent: endsWith('d2publicSilent', [
    line('mengshu', '昨天的不算，今天的才算，谁定的？'),
    line('mengshu', '那明天是不是又该说，今天的也有问题？'),
    line('mengshu', '还有你那位普通生，怎么不出来说句话呢'),
    line('mengshu', '总不会根本没有这个人，对吧'),
    line('jiang', '……'),
  ]),
}

export const TALKS = { ...WITHOUT_JIANG, ...WITH_JIANG }
