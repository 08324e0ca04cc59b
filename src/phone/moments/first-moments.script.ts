/** What her classmates posted while the term was still an ordinary one. */
import type { ProfileKey } from '../contacts/directory.script'
import type { MomentPost, Song } from './records'

/**
 * A post carries the whole song and not an id, so title and artist reach the music card without a
 * lookup.
 */
export const LINQINGS_SONG: Song = { title: '数到第九盏', artist: '晚班车' }

/**
 * The keys are those of the profiles, so `lin` and not `linqing`. `satisfies` rejects an unknown
 * key, yet the type still knows which classmates have posts here. Where somebody has several, the
 * newest stands first. Dates are printed just as written, so they are already in the form that she
 * reads, unlike the "2045-09-07" of the records. Names in `replies` are plain display text, not
 * keys: a changed name in the cast does not reach them.
 */
export const FIRST_MOMENTS = {
  // On the first evening this should read like a hard week, and nothing more.
  lin: [
    { id: 'sleep-well-2045-08-28', date: '2045年8月28日 04:33', text: '今晚终于可以睡个好觉了' },
    {
      id: 'night-shift',
      date: '2045年8月23日 01:47',
      text: '下班\n报废的饭团归我了',
      image: 'assets/linqing-night-shift.png',
      imageAlt: '打烊后的便利店柜台，灯关了一半，台面上放着一个贴了“报废”标签的饭团',
      replies: [
        { name: '周禾', text: '怎么还在上夜班' },
        { name: '林晴', replyTo: '周禾', text: '白天两份家教，只剩晚上了' },
        { name: '陈妍', text: '你这样早晚要累趴的' },
        { name: '林晴', replyTo: '陈妍', text: '不会，铁打的' },
      ],
    },
    { id: 'rain', date: '2045年2月7日 02:14', text: '脸上不知道是眼泪还是雨\n咸的' },
    { id: 'music', date: '2044年9月21日 17:42', text: '恨也白恨，爱也白爱', music: LINQINGS_SONG },
  ],
  shen: [
    {
      id: 'shen-birthday',
      date: '2045年1月7日 21:34',
      text: '全班的生日都是我记的，所以自己的蛋糕也自己买\n新的一岁，想试试不让每个人都满意',
      image: 'assets/shen-cream-cake.png',
      imageAlt: '桌上的普通奶油蛋糕',
    },
  ],
  hean: [
    {
      date: '2045年7月30日 20:20',
      text: '说实话，这锅鸡翅太香了，找手机的工夫就少了两个',
      image: 'assets/hean-chicken-wings.jpg',
      imageAlt: '一锅鸡翅',
    },
  ],
  huangyiyi: [
    {
      date: '2045年9月4日 21:01',
      text: '救命，我妈说她上学那会儿没有无人机柜，外卖就摆在楼下桌上，她一碗麻辣烫被人偷了，记到今天哈哈哈哈哈',
    },
  ],
  zhoumo: [
    {
      date: '2045年8月25日 00:02',
      text: '要和晓晓当一辈子最好的朋友\n真的真的是一辈子，少一天都不算',
      replies: [{ name: '江晓', text: '好，一天都不少。先去睡觉' }],
    },
  ],
  yelin: [{ date: '2045年7月21日 23:23', text: '人格测试说我温柔体贴、回避冲突？测了三遍都是这个，谁动我手机了' }],
} satisfies Partial<Record<ProfileKey, MomentPost[]>>
