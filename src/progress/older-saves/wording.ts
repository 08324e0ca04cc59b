/** The story's words in a stored game become those of today. What she has written herself stays as it is. */
import { hospitalPhoneIn } from '../../days/hospital/record'
import { cleanChatText } from '../../phone/chats/records'
import type { GameState } from '../../phone/records'
import type { Fields } from '../../runtime/json'
import { allLines, lastLineOf, linesOf, reword } from './older'
import { HER_QUESTION, PHRASES, WEN, WHOLE_TEXTS } from './wording.script'

/** All that stands under these keys she has typed. */
const TYPED =
  /draft|^(note|profile|forumIdentity|hospitalMoments|customWish|writing|answers|eraseText|destination|confirmName)$|query$/i

/** What is hers in a message, a post or a comment that she has signed. */
const HER_WORDS = ['name', 'title', 'body', 'text']

/** Where somebody is named, and not spoken of. */
const NAMING = ['name', 'preview']

/** Nearly every text holds none of them, and one look tells. */
const ANY_PHRASE = new RegExp(PHRASES.map(([old]) => (typeof old === 'string' ? old : old.source)).join('|'))

const withCurrentPhrases = (text: string) =>
  PHRASES.reduce((words, [old, current]) => words.replaceAll(old, current), text)

export function currentWording(game: GameState) {
  const name = game.profile?.name ?? ''
  const nickname = hospitalPhoneIn(game)?.forumIdentity?.name
  const quotingHer = game.contacts.filter(({ id }) => lastLineOf(game, id)?.sender === 'me')

  function current(text: string): string {
    if (text === name || text === nickname) return text
    if (!ANY_PHRASE.test(text)) return WHOLE_TEXTS.get(text) ?? text
    // She may have taken a name that one of the others has given up.
    return ANY_PHRASE.test(name) ? text.split(name).map(withCurrentPhrases).join(name) : withCurrentPhrases(text)
  }

  function walk(record: Fields) {
    const isSigned = record.author === 'me' || record.sender === 'me'
    const isNote = record.type === 'system'
    for (const [key, value] of Object.entries(record)) {
      if (TYPED.test(key) || (isSigned && HER_WORDS.includes(key))) continue
      if (key === 'preview' && quotingHer.some((contact) => contact === (record as object))) continue
      if (typeof value === 'object' && value) walk(value as Fields)
      else if (typeof value === 'string') {
        const text = current(value)
        record[key] = isNote || NAMING.includes(key) ? text.replaceAll(WEN.old, WEN.current) : text
      }
    }
  }

  walk(game as object as Fields)
  for (const chat of Object.keys(game.messages)) {
    const asked = linesOf(game, chat).find(({ text }) => text === HER_QUESTION.old)
    reword(game, chat, asked, HER_QUESTION.current)
  }
}

export function noFullStops(game: GameState) {
  const keepsThem = (line?: { sender?: string; preservePunctuation?: true }) =>
    line?.sender === 'me' || line?.preservePunctuation
  for (const line of allLines(game)) if (line.text && !keepsThem(line)) line.text = cleanChatText(line.text)
  for (const contact of game.contacts) {
    if (contact.preview && !keepsThem(lastLineOf(game, contact.id))) contact.preview = cleanChatText(contact.preview)
  }
}
