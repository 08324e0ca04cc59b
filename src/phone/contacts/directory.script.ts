/** The classmates who can be found by a handle, with what each has written under her name. */
import type { ContactProfile } from '../moments/records'

const BLANK = '这个人什么也没写。'

export const CONTACT_IDENTIFIERS = [
  {
    key: 'hean',
    name: '何安',
    handle: 'annnn0426',
    avatar: 'chat_hean_v1',
    contact: 'day4-hean',
    signature: '无法与食物分手的女人',
  },
  {
    key: 'huangyiyi',
    name: '黄依依',
    handle: 'sunnyyiyi213',
    avatar: 'chat_huangyiyi_v1',
    contact: 'day4-huang',
    signature: '点开我资料干啥，暗恋我？',
  },
  {
    key: 'zhoumo',
    name: '周茉',
    handle: 'weekend1023',
    avatar: 'chat_zhoumo_v2',
    contact: 'zhoumo',
    signature: '小幸运',
  },
  { key: 'yelin', name: '叶琳', handle: 'yeeeee', avatar: 'npc-yelin-v1', contact: 'yelin', signature: '最烦装X的人' },
  {
    key: 'meng',
    name: '孟舒',
    handle: 'shushu00',
    avatar: 'chat_mengshu',
    contact: 'mengshu-friend',
    signature: '下雨天',
  },
  {
    key: 'lin',
    name: '林晴',
    handle: 'linqing_1217',
    avatar: 'linqing',
    contact: 'linqing',
    signature: '涙太轻 心太重',
  },
  {
    key: 'shen',
    name: '沈可欣',
    handle: 'happykx',
    avatar: 'shen',
    contact: 'shen-friend',
    signature: '天气是时光机。',
    privacy: 'open',
  },
  {
    key: 'jiang',
    name: '江晓',
    handle: 'JXiao_1103',
    avatar: 'npc-jiangxiao',
    contact: 'jiangxiao-friend',
    signature: '',
  },
  {
    key: 'wen',
    name: '温宁',
    handle: 'wenningovo',
    avatar: 'npc-wenning',
    contact: 'wenning',
    signature: '我学着不再为太遥远的事担心',
  },
  { key: 'zhao', name: '赵诗雨', handle: 'kikiiou22', avatar: 'npc-zhaoshiyu', contact: 'zhaoshiyu', signature: BLANK },
  {
    key: 'cheng',
    name: '程昕',
    handle: 'celine07',
    avatar: 'npc-chengxin',
    contact: 'chengxin',
    signature: '',
    privacy: 'closed',
  },
] as const satisfies readonly ContactProfile[]

export type ProfileKey = (typeof CONTACT_IDENTIFIERS)[number]['key']
