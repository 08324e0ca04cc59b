/** The way back. Floors and doors are where they were; only their numbers have been shuffled. */
import { LOCKERS } from '../../dorm/pickup/way.script'
import { say } from '../../story/choices'
import { type Steps, speaks } from '../../story/scene/steps'
import { onTheWay, type SecondPickup, type SecondPickupPhase } from './pickup.script'

/** What the first door, the second door … now read, and likewise the floors. */
export const DOORS = [...'175839246']
/**
 * Cutting the buttons from the same string keeps the floors and the doors shuffled alike. From the
 * ground up they read 1, 7, 5, 8, 3, 9, 2, so the fourth floor is now 8 and no button reads 4 or
 * 6. The opening rows spell this order out by hand and must change with it.
 */
export const BUTTONS = DOORS.slice(0, 7)

/** The fourth floor's eighth door. */
export const HER_ROOM = '804'

export const PANEL = onTheWay('assets/day2-elevator-panel.png')
const LOBBY = onTheWay('assets/day2-elevator-lobby.png')
const CORRIDOR = onTheWay('assets/day2-elevator-corridor.png')
const HER_DOOR = onTheWay('assets/day2-door-237.png')
const ANOTHER_DOOR = onTheWay('assets/day2-wrong-room-door.jpg')
const ANOTHER_ROOM = onTheWay('assets/day2-wrong-dorm.png')
const ROOM_408 = onTheWay('assets/day2-return-dorm.png')

const linqing = (text: string) => speaks('linqing', text)

/**
 * For a player who has pressed nothing but 2 so far. The seventh button up reads 2, which is why
 * this door opens on the lockers again.
 */
const ROOF_AT_ONCE = [
  '电梯没有动。门在“2”楼又开了。',
  linqing('这不是刚才取件的地方吗'),
  linqing('原来的七楼，现在是2'),
  linqing('记着这个，换一层试试'),
]

const ROOF_AGAIN = [
  '“2”楼到了，门一开就有风灌进来。',
  '取货柜还在那儿，你们刚开过的那一格还亮着灯。',
  '这里正是刚才的七楼。',
  linqing('七楼变成2了'),
  linqing('风大，换一层吧'),
]

export type LiftCue = 'faces-the-buttons' | 'is-home'

/**
 * Spread into the steps that lead back to the panel. Without the const assertion both values would
 * widen to string and no longer fit the phase and cue types.
 */
const TO_THE_BUTTONS = { next: 'd2-floor', cue: 'faces-the-buttons' } as const

export const THE_WAY_BACK: Steps<SecondPickupPhase, LiftCue, SecondPickup> = {
  'd2-return': {
    picture: PANEL,
    rows: [
      '取完件，你们回到电梯里。',
      '你伸手去按四楼，手指停在半路。没有4。',
      linqing('这是怎么回事'),
      '电梯的按钮数字被打乱了。楼层数字从下到上依次是1758392。\n该去几楼？',
    ],
    ...TO_THE_BUTTONS,
  },
  'd2-floor': { picture: PANEL, waitsForPanel: true },
  'd2-notebook': { picture: PANEL, waitsForPanel: true },

  'd2-lobby': {
    picture: LOBBY,
    rows: ['门开了，是一楼。', '大厅里没有人，宿管桌上的台灯还亮着。', linqing('别出去，换一层')],
    ...TO_THE_BUTTONS,
  },
  'd2-platform': {
    picture: LOCKERS,
    // The flag was worked out while the button was pressed. Pressing 8 and then 2 gives the second
    // text; pressing 2 first, or 2 twice running, gives the first.
    rows: ({ hadOtherFloors }) => (hadOtherFloors ? ROOF_AGAIN : ROOF_AT_ONCE),
    ...TO_THE_BUTTONS,
  },
  'd2-corridor': {
    picture: CORRIDOR,
    // A function, because the number is known only once pressTheButton has stored it.
    rows: ({ floorSelected }) => [
      `你和林晴来到了${floorSelected}楼。`,
      '电梯口这一段有九间宿舍，门都关着。',
      '你挨个看过去，门牌号也是乱的。',
    ],
    next: 'd2-corridor-choice',
  },
  'd2-corridor-choice': {
    picture: CORRIDOR,
    prompt: '你准备怎么做？',
    choice: {
      options: [
        say('进入一间宿舍', { id: 'd2-enter-room', next: 'd2-room' }),
        say('再去其他楼层看看', { id: 'd2-other-floor', next: 'd2-other-floor' }),
      ],
    },
  },
  'd2-other-floor': { picture: CORRIDOR, rows: [linqing('再看看，门别乱开')], ...TO_THE_BUTTONS },

  'd2-room': { picture: CORRIDOR, waitsForPanel: true },
  'd2-room-door': {
    // The whole number is compared, so the floor counts as much as the door. Door 4 on floor 8
    // makes 804 and is hers, while door 4 on floor 7 makes 704 and is not.
    picture: ({ roomSelected }) => (roomSelected === HER_ROOM ? HER_DOOR : ANOTHER_DOOR),
    rows: ({ roomSelected }) => [`你在${roomSelected}门前站住，握住了门把手。`, '门锁发出一声轻响后打开了。'],
    // Must use the same test as the picture above, or the door shown would not match the room
    // behind it.
    next: ({ roomSelected }) => (roomSelected === HER_ROOM ? 'd2-own-room' : 'd2-wrong-room'),
  },
  'd2-wrong-room': { picture: ANOTHER_ROOM, rows: ['四把椅子都朝着门。这不是你的宿舍。'], next: 'd2-room-death' },
  'd2-room-death': { picture: ANOTHER_ROOM, waitsForPanel: true },
  'd2-own-room': {
    picture: ROOM_408,
    rows: [
      '你们回来了。',
      '被子还掀着一角，什么都和出门时一样。',
      '可这里明明是408。',
      '为什么门外的宿舍号会变成804？',
    ],
    cue: 'is-home',
  },
}
