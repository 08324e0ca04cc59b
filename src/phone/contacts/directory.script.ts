/** The classmates who can be found by a handle, with what each has written under the name. */
import { type Friend, PEOPLE } from '../../cast/people'
import type { ContactProfile } from '../moments/records'

/**
 * Only `key`, handle and signature are written by hand; name, avatar and the chat id, kept as
 * `contact`, come from PEOPLE. `key` may differ from the person's id, as with `lin` for `linqing`.
 * The generic keeps each key a literal type.
 */
function card<Key extends string>(key: Key, who: Friend, handle: string, signature = '') {
  const { name, avatar, chat } = PEOPLE[who]
  return { key, name, avatar, contact: chat, handle, signature }
}

/**
 * Handles are joined unescaped into a pattern between word boundaries, so letters, digits and
 * underscores are fit for them. Lookup ignores case and takes the first match, so no two may
 * differ in case alone.
 */
export const CONTACT_IDENTIFIERS = [
  card('hean', 'hean', 'annnn0426', '无法与食物分手的女人'),
  card('huangyiyi', 'huang', 'sunnyyiyi213', '点开我资料干啥，暗恋我？'),
  card('zhoumo', 'zhoumo', 'weekend1023', '小幸运'),
  card('yelin', 'yelin', 'yeeeee', '最烦装X的人'),
  card('meng', 'mengshu', 'shushu00', '下雨天'),
  card('lin', 'linqing', 'linqing_1217', '涙太轻 心太重'),
  { ...card('shen', 'shen', 'happykx', '天气是时光机。'), privacy: 'open' },
  card('jiang', 'jiang', 'JXiao_1103'),
  card('wen', 'wen', 'wenningovo', '我学着不再为太遥远的事担心'),
  card('zhao', 'zhao', 'kikiiou22', '这个人什么也没写。'),
  { ...card('cheng', 'cheng', 'celine07'), privacy: 'closed' },
] as const satisfies readonly ContactProfile[]

export type ProfileKey = (typeof CONTACT_IDENTIFIERS)[number]['key']
