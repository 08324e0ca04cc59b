/*
 * Checks the rules of the supplies on plain records, without opening a game: when a parcel comes
 * and lapses, what using a thing does, and what mornings and free actions do to her health and
 * spirit. `consume`, `moveAlong` and `settleMornings` change the record they are given, so each
 * case builds its own.
 */
import { expect, test } from 'vitest'
import { consume } from '../../src/dorm/supplies/items'
import { moveAlong, packParcel } from '../../src/dorm/supplies/parcels'
import { isTired, settleFreeActionSpirit, settleMornings } from '../../src/dorm/supplies/vitals'
import { untouchedPhone } from '../../src/phone/config'
import type { Game } from '../../src/phone/records'

const gameWith = (change: Partial<Game>): Game => ({ ...untouchedPhone().game, ...change })
/**
 * Cuts by position, so month, day and hour need their leading zeros: '09-08 05:59' becomes
 * 2045-09-08 and 05:59.
 */
const moment = (text: string) => ({ date: `2045-${text.slice(0, 5)}`, time: text.slice(6) })
const item = (name: string, quantity = 1) => ({ id: name, name, quantity })

// The order day turns at 06:00: a minute earlier still means delivery on the same date. The code
// goes with the day of delivery, so it changes at that minute too.
test.each([
  ['09-08 00:01', '2045-09-08', '6116'],
  ['09-08 05:59', '2045-09-08', '6116'],
  ['09-08 06:00', '2045-09-09', '1365'],
  ['09-09 22:00', '2045-09-10', '4132'],
  ['09-10 23:59', '2045-09-11', '8757'],
  ['09-30 12:00', '2045-10-01', '6116'],
])('what is ordered on %s comes on %s with the code %s', (ordered, deliveryDate, pickupCode) => {
  expect(packParcel('DR1', [], moment(ordered))).toMatchObject({ deliveryDate, pickupCode })
})

test.each([
  ['DR1', '68'],
  ['DR1000000000000', '36'],
  ['DR70', '08'],
])('parcel %s lies in locker %s', (id, locker) => {
  expect(packParcel(id, [], moment('09-08 00:01')).locker).toBe(locker)
})

// The clocks are applied in turn to one parcel. It arrives at 07:30 and lapses at 22:00, and the
// lapse is a mark beside the status: in the last row it lapses while still 待配送.
test.each([
  [['09-08 07:29'], '待配送', 'kept'],
  [['09-08 07:30'], '待领取', 'kept'],
  [['09-08 21:59'], '待领取', 'kept'],
  [['09-08 08:00', '09-08 22:00'], '待领取', 'expired'],
  [['09-09 17:00'], '待配送', 'expired'],
])('after %s a parcel of the first night is %s and %s', (clocks, status, fate) => {
  const parcel = packParcel('DR1', [], moment('09-08 00:01'))
  for (const clock of clocks) moveAlong(parcel, moment(clock))
  expect([parcel.status, parcel.expired ? 'expired' : 'kept']).toEqual([status, fate])
})

// The last column has the used thing first, then the others. Noodles without water stay untouched,
// while bread is used up even at full health. Of two pains the painkiller takes away one.
test.each([
  ['自嗨锅', [], { health: 98 }, { health: 100, spirit: 60 }, [0]],
  ['面包', [], { health: 100 }, { health: 100 }, [0]],
  ['即饮咖啡', [], { health: 40 }, { health: 40, spirit: 65 }, [0]],
  ['桶装泡面', [item('矿泉水', 0)], { health: 40 }, { health: 40 }, [1, 0]],
  ['桶装泡面', [item('矿泉水', 2)], { health: 40 }, { health: 45 }, [0, 1]],
  ['止痛药', [], {}, { spirit: 70, painProtection: 1 }, [0]],
  ['止痛药', [], { negativeEffects: [{ category: '疼痛' }, { type: 'pain' }] }, { negativeEffects: [{}] }, [0]],
  ['雨伞', [], { health: 40 }, { health: 40 }, [1]],
])('using %s, with %j and %j, gives %j', (name, others, before, after, left) => {
  const used = item(name)
  const game = gameWith({ ...before, inventory: [used, ...others] })
  consume(game, used)
  expect(game).toMatchObject(after)
  expect(game.inventory.map(({ quantity }) => quantity)).toEqual(left)
})

// Each morning from 06:00 takes 30 health, even below 0: four of them turn 100 into -20. Spirit
// loses nothing on the first and up to 10 on later ones, but stops at 0, so 15 goes down by 10, 5
// and 0.
test.each([
  ['09-08 05:59', 60, [100, 60], undefined],
  ['09-08 06:00', 60, [70, 60], [0]],
  ['09-09 00:30', 60, [70, 60], [0]],
  ['09-09 08:40', 60, [40, 50], [0, -10]],
  ['09-11 08:40', 15, [-20, 0], [0, -10, -5, 0]],
])('on %s, having begun with spirit %i, she has %j, however often it is settled', (clock, spirit, vitals, lost) => {
  const game = gameWith({ health: 100, spirit })
  settleMornings(game, moment(clock))
  settleMornings(game, moment(clock))
  expect([game.health, game.spirit]).toEqual(vitals)
  const receipts = game.dailyVitalChanges && Object.values(game.dailyVitalChanges)
  expect(receipts?.map((receipt) => receipt?.spirit.delta)).toEqual(lost)
})

test.each([
  [20, 'visit', false, -5],
  [19, 'visit', true, -5],
  [3, 'visit', true, -3],
  [0, 'd2sleep', true, 20],
  [90, 'd2sleep', false, 10],
])(
  'with spirit %i, before the free action %s: is tired %s, which changes it by %i',
  (spirit, action, tired, change) => {
    const game = gameWith({ spirit })
    // Tiredness begins below 20 and is read before the settling. The change keeps within 0 and
    // 100: 3 can lose just 3, and 90 can gain just 10.
    expect([isTired(game), settleFreeActionSpirit(game, action)]).toEqual([tired, change])
  },
)
