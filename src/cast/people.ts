/** The people of the story, each under one id. */

interface Person {
  name: string
  room: number
  /** What her messages store as their `sender`. */
  avatar: string
  portrait: string
}

export const PEOPLE = {
  linqing: { name: '林晴', room: 408, avatar: 'linqing', portrait: 'assets/chat-avatars/linqing.jpg' },
  chenyue: { name: '陈妍', room: 408, avatar: 'chenyue', portrait: 'assets/npc-pool-1.svg' },
  zhouhe: { name: '周禾', room: 408, avatar: 'zhouhe', portrait: 'assets/chat-avatars/chat_zhouhe_v1.png' },
  shen: { name: '沈可欣', room: 512, avatar: 'shen', portrait: 'assets/npc-shen.svg' },
  zhao: { name: '赵诗雨', room: 214, avatar: 'npc-zhaoshiyu', portrait: 'assets/npc-zhaoshiyu.svg' },
  su: { name: '苏沐', room: 214, avatar: 'npc-sumu', portrait: 'assets/npc-sumu.svg' },
  qin: { name: '秦琦', room: 417, avatar: 'npc-qinqi', portrait: 'assets/npc-qinqi.svg' },
  xu: { name: '许知夏', room: 417, avatar: 'student5', portrait: 'assets/chat-avatars/npc_pool_2_v1.png' },
} as const satisfies Record<string, Person>

export type PersonId = keyof typeof PEOPLE

/** Whoever can say a line: the player is "me". */
export type Speaker = PersonId | 'me'

const IDS = Object.keys(PEOPLE) as PersonId[]

export const isPerson = (id: unknown): id is PersonId => IDS.includes(id as PersonId)

/** How she signs in a group of the whole building. */
export const nameWithRoom = (who: PersonId) => `${PEOPLE[who].name}（${PEOPLE[who].room}）`

export const withoutBrackets = (name: string) => name.replace(/（.*?）|\(.*?\)/g, '').trim()

/** Finds a person by her name, with or without her room. */
export function personNamed(name: string): PersonId | undefined {
  const plain = withoutBrackets(name)
  return IDS.find((id) => PEOPLE[id].name === plain)
}
