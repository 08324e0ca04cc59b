/** The little that 林晴 has told of herself. On the first evening it should read like a hard week, and nothing more. */
import type { ContactProfile, Song } from './records'

export const LINQINGS_SONG: Song = { title: '数到第九盏', artist: '晚班车' }

export const linqingProfile: ContactProfile = {
  name: '林晴',
  signature: '涙太轻 心太重',
  moments: [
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
}
