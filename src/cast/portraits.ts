/** The faces: those the player may choose, and the picture behind every id that a record may hold. */
import { PEOPLE } from './people'

export interface AvatarEntry {
  id: string
  name: string
  src: string
}

export const PLAYER_AVATARS: readonly [AvatarEntry, ...AvatarEntry[]] = [
  { id: 'player-01', name: '卷尾双马尾', src: 'assets/player-approved-01.webp' },
  { id: 'player-03', name: '侧盘卷发', src: 'assets/player-approved-03.webp' },
  { id: 'player-04', name: '长直姬发', src: 'assets/player-approved-04.webp' },
  { id: 'player-06', name: '层次大卷', src: 'assets/player-approved-06.webp' },
  { id: 'player-07', name: '地雷系双马尾', src: 'assets/player-approved-07.webp' },
  { id: 'player-09', name: '侧编发', src: 'assets/player-approved-09.webp' },
  { id: 'player-10', name: '偏分长直发', src: 'assets/player-approved-10.webp' },
  { id: 'player-11', name: '外翘披肩发', src: 'assets/player-approved-11.webp' },
  { id: 'player-12', name: '波浪双马尾', src: 'assets/player-approved-12.webp' },
  { id: 'player-new-01', name: '发卡短发', src: 'assets/player-new-01.png' },
  { id: 'player-new-02', name: '圆框眼镜', src: 'assets/player-new-02.png' },
  { id: 'player-new-03', name: '蓬松短发', src: 'assets/player-new-03.png' },
  { id: 'player-new-04', name: '齐刘海短发', src: 'assets/player-new-04.png' },
  { id: 'player-new-05', name: '男生短发', src: 'assets/player-new-05.png' },
  { id: 'player-new-06', name: '卷发发卡', src: 'assets/player-new-06.png' },
  { id: 'reward-1', name: '金色长卷发', src: 'assets/reward-1.webp' },
  { id: 'reward-2', name: '黑发蝴蝶结', src: 'assets/reward-2.webp' },
  { id: 'reward-3', name: '浅紫罗马卷', src: 'assets/reward-3.webp' },
  { id: 'reward-4', name: '红色长卷发', src: 'assets/reward-4.webp' },
]

/** A member of a group without a portrait, seen from behind. */
export const STRANGER = 'student0'

const PORTRAITS = new Map<string, string>([
  ...Object.entries(PEOPLE).flatMap(([id, { avatar, portrait }]): [string, string][] => [
    [id, portrait],
    [avatar, portrait],
  ]),
  ...PLAYER_AVATARS.map(({ id, src }): [string, string] => [id, src]),
  [STRANGER, 'assets/npc-pool-4.webp'],
  ['student1', 'assets/npc-pool-0.webp'],
  ['student2', 'assets/npc-pool-5.webp'],
  ['student3', 'assets/npc-pool-7.webp'],
  ['student4', 'assets/npc-teacher.webp'],
  ['student5', 'assets/npc-pool-2.webp'],
  ['student6', 'assets/npc-pool-6.webp'],
  ['student7', 'assets/npc-pool-1.webp'],
  ['chat_help_group', 'assets/chat-avatars/chat_help_group_v1.jpg'],
  ['chat_report_black', 'assets/chat-avatars/chat_report_black_v1.svg'],
])

/** Takes the id of a person or of an avatar. */
export const portraitOf = (id: string): string | undefined => PORTRAITS.get(id)

/** Falls back on the first, so that the player always has a face. */
export const playerAvatar = (id: string | undefined): AvatarEntry =>
  PLAYER_AVATARS.find((entry) => entry.id === id) ?? PLAYER_AVATARS[0]
