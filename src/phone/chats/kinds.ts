/** What a message can be. */
import type { ComponentChildren } from 'preact'
import { tellOnce } from '../../runtime/trouble'
import type { MessageRecord } from './records'

/** The story adds the names of its own cards here, with `declare module`. */
export interface MessageKinds {
  text: true
  image: true
  transfer: true
  location: true
  system: true
  recalled: true
  /** The time, which stored chats hold between their lines. */
  time: true
}

export type MessageKind = keyof MessageKinds

interface Manner {
  /** What stands in its bubble. */
  draw(message: MessageRecord): ComponentChildren
  /** What the list of chats says of it. */
  summary(message: MessageRecord): string
}

const manners = new Map<string, Manner>()

export function addMessageKinds(added: { [Kind in MessageKind]?: Manner }) {
  for (const [kind, manner] of Object.entries(added)) manners.set(kind, manner)
}

/** A stored message may be of a kind that no version knows. */
export function mannerOf({ type }: MessageRecord): Manner | undefined {
  const manner = manners.get(type)
  if (!manner) tellOnce('a chat', `no \`addMessageKinds\` has the kind of message "${type}"`)
  return manner
}

/** For a card whose text is what the list says. */
export const itsText = ({ text }: MessageRecord) => text
