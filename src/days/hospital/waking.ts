/** The night is over, and there is another phone in her hand. Nothing of the dream is on it but her name. */
import { PEOPLE } from '../../cast/people'
import { FIRST_CONTACTS, FIRST_MESSAGES } from '../../phone/chats/first-chats.script'
import type { ContactRecord, MessageRecord } from '../../phone/chats/records'
import { CAMPUS_CONFIG } from '../../phone/config'
import { CONTACT_IDENTIFIERS } from '../../phone/contacts/directory.script'
import { fullDate } from '../../phone/dates'
import { FIRST_MOMENTS } from '../../phone/moments/first-moments.script'
import type { ContactProfile } from '../../phone/moments/records'
import { stopLookingAside } from '../../phone/navigation'
import type { GameState } from '../../phone/records'
import { at } from '../../phone/routes'
import { addDevice, state } from '../../phone/session'
import { closeSheet } from '../../phone/sheets'
import { silence } from '../../phone/sounds'
import { hideToast } from '../../phone/toast'
import { FIRST_POSTS } from '../../phone/wall/first-posts.script'
import { copy } from '../../runtime/json'
import { SaveSchema } from '../../story/schema'
import { amend, segment, within } from '../../story/segment'
import {
  AFTER_A_DEATH,
  IN_CHENYANS_WORDS,
  LINQINGS_LAST_MESSAGE,
  MOTHERS_NUMBER,
  MOTHERS_SIGNATURE,
  REALITY_PROFILES,
  ZHOUHES_FRIGHT,
} from './people.script'
import {
  APPS,
  HOSPITAL_PHONE,
  type HospitalPhoneRecord,
  hasLostLinqing,
  hospitalEndingId,
  type PhoneNumber,
  WAKING,
} from './record'

type Known = 'linqing' | 'zhouhe' | 'chenyue' | 'epilogue-mother' | 'epilogue-father'

const IN_THE_PHONE_BOOK: Known[] = ['epilogue-father', 'epilogue-mother', 'linqing', 'chenyue', 'zhouhe']

const UNTOUCHED: HospitalPhoneRecord = {
  hospitalPhoneData: true,
  version: 2,
  profile: null,
  system: { ...CAMPUS_CONFIG.system, ...WAKING },
  game: { ...CAMPUS_CONFIG.initialState, unlockedApps: APPS, period: '上午' },
  story: { route: at('home') },
  contacts: [],
  messages: {},
  contactProfiles: {},
  telephone: { contacts: [], records: [] },
  forumPosts: FIRST_POSTS,
  cart: {},
  orders: [],
  note: '',
  delivery: '到店自取',
  expanded: [],
  calendarMonth: '2045-09',
  calendarSelected: WAKING.date,
  forumCategory: '全部',
  shopCategory: '全部',
  shopQuery: '',
}

const shelf = within((game: GameState) => game.story.dayFourSleep, 'phone')

export const waking = segment(shelf, {
  setUp() {
    addDevice(HOSPITAL_PHONE)
    SaveSchema.nestedPhone('dayFourSleep.phone')
  },
  starts: () => state.story.dayFourSleep?.phase === 'done',
  defaults: UNTOUCHED,
  begin(record) {
    stopLookingAside()
    closeSheet()
    hideToast()
    silence()
    amend(record, {
      profile: copy(state.profile),
      // Her switch still decides whether it rings, so the status bar has to show it.
      system: { ...record.system, silent: state.system.silent },
      ...whatIsOnThePhone(state),
    })
  },
})

/** `known` are numbers that have been drawn before. */
export function whatIsOnThePhone(game: GameState, known: PhoneNumber[] = []) {
  const messages = realMessages()
  const book = phoneBook().map((entry) => known.find(({ name }) => name === entry.name) ?? entry)
  return {
    messages,
    contacts: realContacts(game).map((contact) => withPreview(contact, messages[contact.id])),
    contactProfiles: Object.fromEntries(realProfiles(book, game).map((profile) => [profile.contact, profile])),
    telephone: { contacts: book, records: [] },
  }
}

function realContacts(game: GameState): ContactRecord[] {
  const person = (id: Known) => ({
    id,
    name: PEOPLE[id].name,
    avatar: PEOPLE[id].avatar,
    preview: '',
    time: '',
    unread: 0,
  })
  const [online, offline] = [
    { online: true, status: '在线' },
    { online: false, status: '离线' },
  ]
  return [
    { ...person('linqing'), ...(hospitalEndingId(game) === '023' ? online : offline) },
    { ...person('zhouhe'), ...online, unread: 1 },
    { ...person('chenyue'), ...offline },
    ...copy(FIRST_CONTACTS.filter(({ id }) => id === 'room408')),
    { ...person('epilogue-mother'), online: false, status: '' },
    { ...person('epilogue-father'), online: false, status: '', directoryOnly: true },
  ]
}

function withPreview(contact: ContactRecord, messages: MessageRecord[] = []): ContactRecord {
  const last = messages[messages.length - 1]
  return last ? { ...contact, preview: last.text, time: last.time } : contact
}

export const THAT_NIGHT = { gameDate: '2045-08-28', time: '04:31', timeLabel: `${fullDate('2045-08-28')} 04:31` }

function realMessages(): HospitalPhoneRecord['messages'] {
  const from = (who: Known) => ({ type: 'text', sender: who, name: PEOPLE[who].name }) as const
  return {
    linqing: [{ id: 'reality-lin-friend', ...from('linqing'), text: LINQINGS_LAST_MESSAGE, ...THAT_NIGHT }],
    zhouhe: [
      { id: 'reality-zhou-concern', ...from('zhouhe'), text: ZHOUHES_FRIGHT, gameDate: '2045-09-07', time: '07:31' },
    ],
    chenyue: [],
    room408: (FIRST_MESSAGES.room408 ?? []).map((row) => {
      const text = IN_CHENYANS_WORDS[row.text]
      return text ? { ...row, ...from('chenyue'), text } : { ...row }
    }),
    'epilogue-mother': [],
  }
}

const sixDigits = () => String(100_000 + Math.floor(Math.random() * 900_000))

function phoneBook(): PhoneNumber[] {
  const taken = new Set([MOTHERS_NUMBER])
  function unused(): string {
    const number = sixDigits()
    if (taken.has(number)) return unused()
    taken.add(number)
    return number
  }
  return IN_THE_PHONE_BOOK.map((id) => ({
    name: PEOPLE[id].name,
    number: id === 'epilogue-mother' ? MOTHERS_NUMBER : unused(),
  }))
}

/** Her parents go by their telephone numbers. */
function realProfiles(book: PhoneNumber[], game: GameState): ContactProfile[] {
  function card(id: Known) {
    const { name, avatar } = PEOPLE[id]
    const handle = book.find((entry) => entry.name === name)?.number ?? ''
    return { key: id, contact: id, name, avatar, handle, signature: '', moments: [] }
  }
  const { zhouhe, chenyue } = REALITY_PROFILES
  const zhousMoments = hasLostLinqing(game)
    ? zhouhe.moments.map((moment) => (moment.id === AFTER_A_DEATH.id ? AFTER_A_DEATH : moment))
    : zhouhe.moments
  return copy([
    ...CONTACT_IDENTIFIERS.filter(({ key }) => key === 'lin').map((lin) => ({ ...lin, moments: FIRST_MOMENTS.lin })),
    { ...card('zhouhe'), handle: `zhouhe_${sixDigits()}`, ...zhouhe, moments: zhousMoments },
    { ...card('chenyue'), handle: `chenyan_${sixDigits()}`, ...chenyue },
    { ...card('epilogue-mother'), signature: MOTHERS_SIGNATURE },
    card('epilogue-father'),
  ])
}
