/** The one player of all scripted chats: rows at the pace she has set, then a choice, another script or an end. */
import type { ChatId } from '../../cast/chats'
import { contactOf } from '../../phone/chats/records'
import { type Composer, director } from '../../phone/director'
import { withPlayerName } from '../../phone/owner'
import { messageSendDelay } from '../../phone/preferences'
import { at } from '../../phone/routes'
import { persist } from '../../phone/session'
import { sheet } from '../../phone/sheets'
import { checkpointsIn, type Option, offer } from '../choices'
import { cursorIn, type FieldNames } from '../cursor'
import type { Answers } from '../segment'
import { setClock } from '../time'
import { writeLine } from './lines'
import { asking, isReading, lastLineReadAt } from './reading'
import { confirmStoryReply, pendingReply, storyReplyGate } from './replies'
import type { Row, Script, Scripts } from './rows'

interface Options<Record, Phase extends string, Cue extends string> {
  /** With script and row it makes the id of a line: "zero-invitation-3". */
  prefix: string
  chat: ChatId
  scripts: Scripts<Record, Phase, Cue>
  on: { [Name in Cue]: (record: Record) => void }
  fields?: FieldNames<Record>
  /** For a record without a phase: the script that runs now. */
  running?(record: Record): Phase | undefined
  /** A line has come, and the script waits until she opens the chat. */
  calls?(record: Record): void
  /** What she has answered in her own words. */
  typed?(record: Record, text: string): void
}

export interface NextLine {
  chat: ChatId
  id: string
  text: string
}

export interface PacedChat<Record, Phase> extends Answers<Record> {
  start(record: Record, script: Phase): void
  /** The line that comes next in the running script, without writing it. */
  nextLine(record: Record): NextLine | undefined
}

export function pacedChat<Record extends object, Phase extends string, Cue extends string = never>(
  options: Options<Record, Phase, Cue>,
): PacedChat<Record, Phase> {
  const { prefix, scripts, on } = options

  /** Where the record stands, if one of the scripts runs. */
  function placeOf(record: Record, ahead = 0) {
    const cursor = cursorIn<Record, Phase>(record, options.fields)
    const name = options.running ? options.running(record) : cursor.phase()
    const script: Script<Record, Phase, Cue> | undefined = name && scripts[name]
    if (!name || !script) return
    const rows = typeof script.rows === 'function' ? script.rows(record) : (script.rows ?? [])
    const index = cursor.step() + ahead
    if (index > rows.length) return
    const row: Row<Phase, Cue> | undefined = rows[index]
    const chat = rows.slice(0, index + 1).reduce((last, { chat }) => chat ?? last, script.chat ?? options.chat)
    const [id, token] = [row?.id ?? `${prefix}-${name}-${index}`, `${prefix}:${name}:${index}`]
    return { record, cursor, script, rows, index, row, chat, id, token }
  }

  type Place = NonNullable<ReturnType<typeof placeOf>>

  /** `lead` is the wait before the first row, unless the script names its own. */
  function start(record: Record, name: Phase, lead = messageSendDelay()) {
    if (!options.running) cursorIn<Record, Phase>(record, options.fields).enter(name)
    persist()
    const place = placeOf(record)
    if (!place) return
    const { cursor, script, chat } = place
    if (script.arrives === 'once-opened') cursor.setRead(isReading(chat))
    cursor.wait(script.lead ?? lead)
    goOn(record)
  }

  function goOn(record: Record, elapsed = 0) {
    const place = placeOf(record)
    if (!place || isAsking(place)) return
    const { cursor, script, row } = place
    if (waitsForHer(place)) cursor.holdBack((row ? script.resumesAfter : script.untilRead) ?? paceOf(script))
    else if (cursor.runDown(elapsed)) row ? play(place, row) : end(place)
  }

  function waitsForHer({ cursor, script, index, row, chat }: Place): boolean {
    if (!row && script.untilRead !== undefined) return !isReading(chat)
    if (script.arrives === 'once-opened') return index > 0 && !cursor.isRead()
    if (script.arrives === 'undisturbed' && sheet) return true
    return (script.arrives === 'in-chat' || script.arrives === 'undisturbed') && !isReading(chat)
  }

  function play(place: Place, row: Row<Phase, Cue>) {
    const { record, cursor, script, rows, index, chat, token } = place
    const { who, content } = row
    if (who === 'me' && content && storyReplyGate(chat, { text: content.text, token }, row)) return
    if (row.branch?.when()) return follow(record, row.branch.to)
    const skipped = isSkipped(place)
    const untilRead = index === rows.length - 1 ? script.untilRead : undefined
    cursor.setStep(index + 1)
    cursor.wait(skipped && !script.departed ? 0 : (row.wait ?? untilRead ?? paceOf(script)))
    if (!skipped) perform(place, row)
    persist()
    goOn(record)
  }

  function perform({ record, cursor, script, index, chat, id }: Place, row: Row<Phase, Cue>) {
    const time = row.at ?? (typeof script.clock === 'function' ? script.clock(index) : script.clock)
    if (time) setClock(time)
    if (row.cue) on[row.cue](record)
    const contact = contactOf(chat)
    if (contact && (row.typing || contact.typing)) contact.typing = row.typing ?? false
    if (contact && row.removes) contact.members = contact.members?.filter((member) => member !== row.removes)
    if (!row.content) return
    writeLine(chat, { id, who: row.who, ...row.content })
    if (script.arrives === 'once-opened' && !cursor.isRead()) options.calls?.(record)
  }

  /** One step past the last row marks a script that has ended, so that its cue is given once. */
  function end({ record, cursor, script, index }: Place) {
    cursor.setStep(index + 1)
    if (script.cue) on[script.cue](record)
    if (script.next) follow(record, script.next)
    persist()
  }

  /** The wait before a script that follows another has passed with the other's last row. */
  const follow = (record: Record, name: Phase) => start(record, name, 0)

  /** Her words are the first row of the script they lead to, or else a line of their own. */
  function answer(
    { record, cursor, script, index, chat, id }: Place,
    { label, next, cue, silent }: Option<Phase, Cue>,
  ) {
    cursor.setStep(index + 1)
    if (cue) on[cue](record)
    const rows = next && scripts[next]?.rows
    const opensWithHerLine = (typeof rows === 'function' ? rows(record) : rows)?.[0]?.who === 'me'
    if (next && opensWithHerLine && !silent) {
      confirmStoryReply(chat, `${prefix}:${next}:0`)
      return follow(record, next)
    }
    if (!silent) writeLine(chat, { id: script.answerId ?? id, who: 'me', text: label })
    if (next) start(record, next)
  }

  function composerAt(place: Place): Composer | undefined {
    const { record, script, row, chat, token } = place
    const reply = pendingReply(chat)
    if (reply?.token === token) {
      const choose = () => {
        confirmStoryReply(chat, token)
        if (row) play(place, row)
      }
      return asking(chat, [{ label: withPlayerName(reply.text), choose }])
    }
    if (row) return
    const answersAt = script.asksAtOnce ? 0 : lastLineReadAt(chat)
    if (script.choice)
      return {
        ...asking(
          chat,
          offer(script.choice, (option) => answer(place, option)),
        ),
        answersAt,
      }
    if (!script.typed) return
    const send = (text: string) => {
      options.typed?.(record, text)
      answer(place, { label: text, next: script.next, cue: script.cue })
    }
    return { typed: { ...script.typed, send }, answersAt }
  }

  function nextLine(record: Record, ahead = 0): NextLine | undefined {
    const place = placeOf(record, ahead)
    if (!place?.row || place.row.branch?.when()) return
    const { content } = place.row
    if (!content || isSkipped(place)) return nextLine(record, ahead + 1)
    return { chat: place.chat, id: place.id, text: withPlayerName(content.text) }
  }

  const isAsking = ({ row, script }: Place) => !row && !!(script.choice ?? script.typed)

  const isSkipped = ({ row, script }: Place) =>
    script.departed !== 'still-write' && director.departed().some((who) => who === row?.who)

  const paceOf = (script: Script<Record, Phase, Cue>) => script.pace ?? messageSendDelay()

  return {
    checkpoints: checkpointsIn(Object.values(scripts)),
    start,
    nextLine,
    beat: goOn,
    settle(record) {
      const place = placeOf(record)
      if (place?.script.arrives === 'once-opened' && isReading(place.chat)) place.cursor.setRead(true)
    },
    composer(record, chat) {
      const place = placeOf(record)
      return place?.chat === chat ? composerAt(place) : undefined
    },
    awaits(record) {
      const place = placeOf(record)
      const waits = place && (isAsking(place) || waitsForHer(place) || pendingReply(place.chat)?.token === place.token)
      return waits ? at('chat', place.chat) : undefined
    },
    checkpoint(record) {
      const place = placeOf(record)
      return place && isAsking(place) && isReading(place.chat) ? place.script.choice?.checkpoint : undefined
    },
    /** She may have set a quicker pace since; pauses that the script asks for stay as they are. */
    restored(record) {
      const place = placeOf(record)
      if (place?.row?.content && place.rows[place.index - 1]?.wait === undefined)
        place.cursor.waitAtMost(paceOf(place.script))
    },
  }
}
