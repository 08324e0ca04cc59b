/** The people of the story, each under one id. Four ids don't spell the name: chenyue, xutang, yeshu, zhengning. */

interface Person {
  /**
   * The name as shown, without a room. It need not be unique: both taxi drivers are called 司机, so
   * code that must tell people apart goes by the id.
   */
  name: string
  /**
   * Left out for people outside the campus. The number alone does not tell the building: 黄依依's 213
   * is in A, while 赵诗雨's 214 is in B.
   */
  room?: number
  /** What the messages of this person store as their `sender`. */
  avatar: string
  /**
   * The path of the picture that `portraitOf` finds under this person's id. People who share an
   * `avatar` key need the same picture, as the two with `student0` have, because that key can lead
   * to one path only.
   */
  portrait: string
  /** The private chat with this person, once there is one. */
  chat?: string
}

/**
 * The return type is the plain `Person`, in which `chat` may be missing. `Friend` relies on this:
 * an entry made by `row` alone is left out of it. `room` has to be passed even when there is none,
 * so somebody without a room is written with an explicit `undefined`.
 */
const row = (name: string, room: number | undefined, avatar: string, portrait: string): Person => ({
  name,
  room,
  avatar,
  portrait,
})

/**
 * Adds a private chat to a row. The `const` type parameter keeps the id as a literal, so
 * `'day4-hean'` stays that exact type instead of becoming `string`. `ChatId` is built from these
 * literals, and `Friend` picks out the entries whose `chat` is certain to be there.
 */
const chat = <const Id extends string>(id: Id, person: Person) => ({ ...person, chat: id })

// biome-ignore format: one person a line
export const PEOPLE = {
  linqing: chat('linqing', row('林晴', 408, 'linqing', 'assets/chat-avatars/linqing.jpg')),
  chenyue: chat('chenyue', row('陈妍', 408, 'chenyue', 'assets/npc-pool-1.webp')),
  zhouhe: chat('zhouhe', row('周禾', 408, 'zhouhe', 'assets/chat-avatars/chat_zhouhe_v1.png')),

  // The rest of building B, from the ground floor up
  xianing: row('夏宁', 101, 'record-xia', 'assets/npc-pool-6.webp'),
  yuwei: row('余薇', 106, 'chat_yuwei_v1', 'assets/chat-avatars/chat_yuwei_v1.webp'),
  yelin: chat('yelin', row('叶琳', 108, 'npc-yelin-v1', 'assets/chat-avatars/npc_yelin_v1.png')),
  songjia: row('宋佳', 112, 'chat_songjia_v1', 'assets/chat-avatars/chat_songjia_v1.webp'),
  linxia: row('林夏', 116, 'student1', 'assets/npc-pool-0.webp'),
  qiaoan: row('乔安', 205, 'npc-qiaoan-v1', 'assets/chat-avatars/npc_qiaoan_v1.png'),
  luyao: row('陆遥', 207, 'npc-luyao-v1', 'assets/chat-avatars/npc_luyao_v1.png'),
  ningke: row('宁可', 211, 'chat_ningke_v1', 'assets/chat-avatars/chat_ningke_v1.webp'),
  zhao: chat('zhaoshiyu', row('赵诗雨', 214, 'npc-zhaoshiyu', 'assets/npc-zhaoshiyu.webp')),
  su: row('苏沐', 214, 'npc-sumu', 'assets/npc-sumu.webp'),
  fangtian: row('方恬', 219, 'record-fang', 'assets/chat-avatars/npc_pool_3_v1.png'),
  baizhi: row('白栀', 223, 'chat_baizhi_v1', 'assets/chat-avatars/chat_baizhi_v1.webp'),
  gunian: row('顾念', 303, 'chat_gunian_v1', 'assets/chat-avatars/chat_gunian_v1.webp'),
  heyu: row('何雨', 305, 'chat_heyu_v1', 'assets/chat-avatars/chat_heyu_v1.webp'),
  mengshu: chat('mengshu-friend', row('孟舒', 312, 'chat_mengshu', 'assets/chat-avatars/chat_mengshu_v1.webp')),
  jiang: chat('jiangxiao-friend', row('江晓', 316, 'npc-jiangxiao', 'assets/npc-jiangxiao.webp')),
  zhoumo: chat('zhoumo', row('周茉', 316, 'chat_zhoumo_v2', 'assets/chat-avatars/chat_zhoumo_v2.webp')),
  xutang: row('李恬', 401, 'chat_litian_v1', 'assets/npc-pool-3.webp'),
  songyan: row('宋妍', 405, 'chat_songyan_v1', 'assets/chat-avatars/chat_songyan_v1.webp'),
  jiangning: row('江柠', 410, 'chat_jiangning', 'assets/chat-avatars/chat_jiangning_v1.webp'),
  qin: row('秦琦', 417, 'npc-qinqi', 'assets/npc-qinqi.webp'),
  xu: row('许知夏', 417, 'student5', 'assets/chat-avatars/npc_pool_2_v1.png'),
  hanlu: chat('hanlu', row('韩露', 506, 'chat_hanlu_v1', 'assets/chat-avatars/chat_hanlu_v1.webp')),
  qiyue: row('戚悦', 508, 'student3', 'assets/npc-pool-7.webp'),
  shen: chat('shen-friend', row('沈可欣', 512, 'shen', 'assets/npc-shen.webp')),
  zhengning: row('许蓁蓁', 517, 'chat_xuzhenzhen_v1', 'assets/chat-avatars/chat_xuzhenzhen_v1.webp'),
  hean: chat('day4-hean', row('何安', 519, 'chat_hean_v1', 'assets/npc-pool-2.webp')),
  cheng: chat('chengxin', row('程昕', 602, 'npc-chengxin', 'assets/npc-chengxin.webp')),
  liangyin: row('梁音', 603, 'chat_liangyin_v1', 'assets/chat-avatars/chat_liangyin_v1.webp'),
  guyao: row('顾遥', 606, 'record-gu', 'assets/chat-avatars/npc_pool_1_v1.png'),
  yeshu: chat('yeshu', row('蒋小雪', 611, 'npc-jiangxiaoxue-v1', 'assets/chat-avatars/npc-jiangxiaoxue-v1.webp')),
  wen: chat('wenning', row('温宁', 701, 'npc-wenning', 'assets/npc-wenning.webp')),

  // Building A
  huang: chat('day4-huang', row('黄依依', 213, 'chat_huangyiyi_v1', 'assets/chat-avatars/chat_huangyiyi_v2.jpg')),
  'a-zhangxin': row('张昕', 213, 'student0', 'assets/npc-pool-4.webp'),
  'a-lixiaoxiao': row('李潇潇', 518, 'student0', 'assets/npc-pool-4.webp'),

  // Outside the campus
  'epilogue-mother': chat('epilogue-mother', row('妈妈', undefined, 'chat_hospital_mother', 'assets/chat-avatars/hospital-mother.jpg')),
  'epilogue-father': chat('epilogue-father', row('爸爸', undefined, 'chat_hospital_father', 'assets/chat-avatars/hospital-father.jpg')),
  nurse: row('护士', undefined, 'hospital_nurse', 'assets/hospital-nurse-avatar.png'),
  taxi_comfort_driver: row('司机', undefined, 'taxi_comfort_driver', 'assets/chat-avatars/taxi-comfort-driver-v2.jpg'),
  taxi_autonomous_voice: row('智能语音', undefined, 'taxi_autonomous_voice', 'assets/chat-avatars/taxi-autonomous-voice.jpg'),
  taxi_business_driver: row('司机', undefined, 'taxi_business_driver', 'assets/chat-avatars/taxi-business-driver-v2.jpg'),
  'mall-clerk': row('店员', undefined, 'mall-clerk', 'assets/chat-avatars/epilogue-tea-clerk.jpg'),
  'restaurant-reception': row('前台服务员', undefined, 'restaurant-reception', 'assets/chat-avatars/epilogue-restaurant-reception.png'),
} satisfies Record<string, Person>

/**
 * A union of the literal keys. It stays that narrow because `PEOPLE` is checked with `satisfies`;
 * annotated as a `Record<string, Person>` it would accept any string.
 */
export type PersonId = keyof typeof PEOPLE

/** Somebody with whom there can be a private chat. */
export type Friend = { [Id in PersonId]: (typeof PEOPLE)[Id] extends { chat: string } ? Id : never }[PersonId]

/** Whoever can say a line: the player is "me". */
export type Speaker = PersonId | 'me'

/** Other keys under which records name the same people. */
const ALIASES: Record<string, PersonId> = {
  lin: 'linqing',
  jiangxiao: 'jiang',
  zhou: 'zhoumo',
  meng: 'mengshu',
  ye: 'yelin',
  chengxin: 'cheng',
  huangyiyi: 'huang',
  xia: 'xianing',
  fang: 'fangtian',
  liang: 'liangyin',
  gu: 'guyao',
}

/**
 * `Object.keys` gives plain strings, hence the cast. The ids come in the order in which `PEOPLE`
 * is written, and the lookups below depend on that order where two entries share a value.
 */
const IDS = Object.keys(PEOPLE) as PersonId[]
/**
 * Aliases go in first and ids second. A later entry of a `Map` replaces an earlier one with the
 * same key, so a real id would win over an alias spelled alike. Chat ids and avatars are not keys
 * here: `meng` gives `mengshu`, but `mengshu-friend` gives nothing.
 */
const BY_KEY = new Map<unknown, PersonId>([...Object.entries(ALIASES), ...IDS.map((id) => [id, id] as const)])
/**
 * Where a name occurs twice the later entry stays, so 司机 leads to `taxi_business_driver`.
 */
const BY_NAME = new Map(IDS.map((id) => [PEOPLE[id].name, id]))

/** The person behind a stored key, of whichever kind it is. */
export const personOf = (key: unknown): PersonId | undefined => BY_KEY.get(key)

/**
 * True for the id itself and not for an alias: `meng` resolves to `mengshu`, which differs from
 * what was asked. The test for `undefined` comes first because an unknown key also resolves to
 * `undefined`, and without it `undefined` would pass as a person.
 */
export const isPerson = (id: unknown): id is PersonId => id !== undefined && personOf(id) === id

/**
 * Compares the `chat` field, since a chat's id often differs from its owner's: `day4-hean` belongs
 * to `hean`, and `zhaoshiyu` to `zhao`. A group such as `room408` has no owner and gives
 * `undefined`.
 */
export const ownerOfChat = (chat: string): PersonId | undefined => IDS.find((id) => PEOPLE[id].chat === chat)

/** How somebody signs in a group of the whole building. */
export function nameWithRoom(who: PersonId): string {
  // Takes a real id. A stored key that may be an alias has to go through `personOf` first.
  const { name, room } = PEOPLE[who]
  // 秦琦 becomes 秦琦（417）, and the nurse stays 护士. The full-width brackets are among those that
  // `withoutBrackets` removes, so a signature made here can be turned back into the bare name.
  return room ? `${name}（${room}）` : name
}

/**
 * Removes every bracketed part, in full-width or ASCII brackets. The match is as short as
 * possible, so that text between two pairs survives: 甲（1）乙（2） becomes 甲乙. A bracket that is never
 * closed stays in the name.
 */
export const withoutBrackets = (name: string) => name.replace(/（.*?）|\(.*?\)/g, '').trim()

/** Finds a person by name, with or without the room. */
export const personNamed = (name: string): PersonId | undefined => BY_NAME.get(withoutBrackets(name))
