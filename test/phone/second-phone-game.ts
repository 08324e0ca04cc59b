/** The game with a second, made-up phone, which is in her hand for as long as the story holds its record. */
import '../../src/main'
import { CAMPUS_PHONE, type Device } from '../../src/phone/device'
import { addDevice, persist, phone, state } from '../../src/phone/session'
import { addSegments, rule } from '../../src/story/segment'

declare module '../../src/phone/records' {
  interface PhoneRecord {
    note?: string
  }
  interface Story {
    sparePhone?: PhoneRecord
  }
}

const SPARE_PHONE: Device = {
  id: 'spare',
  recordIn: ({ story }) => story.sparePhone,
  apps: CAMPUS_PHONE.apps.filter(({ id }) => id !== 'settings'),
  homeLayout: ['messages', 'notes', 'calendar'],
  dock: [],
  notebook: {
    read: () => phone.note ?? '',
    write(text) {
      phone.note = text
      persist()
    },
  },
}

function putItDown() {
  delete state.story.sparePhone
  persist()
}

addDevice(SPARE_PHONE)
addSegments(rule({ on: SPARE_PHONE, composer: () => ({ answers: [{ label: '放下', choose: putItDown }] }) }))
