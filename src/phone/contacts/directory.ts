/** Who can be looked up on the phone in her hand, and how near each of them is to her. */
import { isPerson, ownerOfChat, PEOPLE, personNamed } from '../../cast/people'
import { type ContactRecord, contactOf } from '../chats/records'
import { departedPeople } from '../departed'
import type { ContactProfile } from '../moments/records'
import { phone } from '../session'
import { CONTACT_IDENTIFIERS } from './directory.script'

const GONE = /已离校|已注销|已请离|被请离|已清理/

/** A phone that brings profiles of its own knows nobody else. */
export const messageIdentifiers = (): readonly ContactProfile[] =>
  phone.contactProfiles ? Object.values(phone.contactProfiles) : CONTACT_IDENTIFIERS

export const profileOf = (key: unknown) => messageIdentifiers().find((profile) => profile.key === key)

export const profileOfContact = (id: string) => messageIdentifiers().find(({ contact }) => contact === id)

/** Only the whole handle finds somebody, in whatever case it is written. */
export const profileWithHandle = (typed: string) =>
  messageIdentifiers().find(({ handle }) => handle.toLowerCase() === typed.trim().toLowerCase())

export function isFriend(profile: ContactProfile): boolean {
  const contact = contactOf(profile.contact)
  return contact !== undefined && !contact.members
}

export const mayVisit = (profile: ContactProfile) =>
  profile.privacy === 'open' || (isFriend(profile) && !contactOf(profile.contact)?.directoryOnly)

/** The profile that a tap on a face opens. Takes the id of a person or of an avatar. */
export function profileBehind(face: string): ContactProfile | undefined {
  const avatar = isPerson(face) ? PEOPLE[face].avatar : face
  return messageIdentifiers().find((profile) => profile.avatar === avatar && mayVisit(profile))
}

export const friends = () => phone.contacts.filter(({ members, systemAccount }) => !members && !systemAccount)

export function messageContactDeparted({ id, name, status }: ContactRecord): boolean {
  const person = ownerOfChat(id) ?? personNamed(name)
  return GONE.test(status) || departedPeople().some((who) => who === person)
}
