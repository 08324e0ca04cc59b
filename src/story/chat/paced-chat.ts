/** The one player of all scripted chats: rows at the pace she has set, then a choice, another script or an end. */
import { contactOf } from '../../phone/chats/records'
import type { Composer, Notice } from '../../phone/director'
import { withPlayerName } from '../../phone/owner'
import { messageSendDelay } from '../../phone/preferences'
import { at } from '../../phone/routes'
import { persist } from '../../phone/session'
import type { Cues } from '../choices'
import { checkpointsIn, idOf, type Option, offer } from '../choices'
import { cursorIn } from '../cursor'
import type { Answers, NextLine } from '../segment'
import { setClock } from '../time'
import { chatNotice } from './chat-notice'
import { writeLine } from './lines'
import {
  isAsking,
  isHeldUp,
  isPassedOver,
  isPlainWait,
  type Layout,
  type Place,
  paceOf,
  placeAhead,
  placeAt,
  typistOf,
  untilReadOf,
  waitsForHer,
  waitsForHerTap,
} from './place'
import { asking, GLANCE_MS, glanceAtLastLine, isReading, lastLineReadAt } from './reading'
import { allowAReminder, dropAStaleReminder, mayRemindHer, reminderNotice } from './reminder'
import { confirmStoryReply, pendingReply, storyReplyGate } from './replies'
import { type Row, speakerOf } from './rows'

interface Options<Kept, Phase extends string, Cue extends string> extends Layout<Kept, Phase, Cue> {
  /** What stands in the composer while a script runs. */
  placeholder?: string
  /** In what the banner of a script that `announces` differs from the usual one of its chat. */
  banner?: Partial<Notice>
  /** A line has come, and the script waits until she opens the chat. */
  calls?(record: Kept): void
  /** For decisions that are kept in another record than this one. */
  decided?(key: string, option: number): void
  /** Shows her where to write, for an option that is `inHerWords`. */
  asksForWords?(record: Kept, send: (text: string) => void): void
  /** What she has answered in her own words. */
  typed?(record: Kept, text: string): void
}

export interface PacedChat<Kept, Phase> extends Answers<Kept> {
  /** `lead` is the wait before the first row, unless the script names its own. */
  start(record: Kept, script: Phase, lead?: number): void
}

export function pacedChat<Kept extends object, Phase extends string, Cue extends string = never>(
  options: Options<Kept, Phase, Cue> & Cues<Kept, Cue>,
): PacedChat<Kept, Phase> {
  type Here = Place<Kept, Phase, Cue>
  const { prefix, names, scripts, fields, on } = options

  function placeOf(record: Kept): Here | undefined {
    const cursor = cursorIn<Kept, Phase>(record, fields)
    return placeAt(options, record, options.running ? options.running(record) : cursor.script(), cursor.step())
  }

  function start(record: Kept, name: Phase, lead = messageSendDelay()) {
    const cursor = cursorIn<Kept, Phase>(record, fields)
    const place = placeAt(options, record, name, 0)
    const stepBefore = cursor.step()
    persist()
    if (options.running) {
      if (options.running(record) !== name) throw new Error(`The record does not let "${name}" run`)
      cursor.setStep(0)
    } else if (place) cursor.enter(name)
    else return cursor.leave(name)
    if (!place) return
    // A phase that only asks keeps the count of the rows that led to it, whose script stood one past its end.
    if (!fields?.script && isAsking(place) && place.script.choice?.options.every(({ next }) => next))
      cursor.setStep(Math.max(0, stepBefore - 1))
    if (place.script.arrives === 'once-opened') cursor.setRead(isReading(place.chat))
    cursor.setChat(place.chat)
    cursor.wait(place.script.lead ?? lead)
    goOn(record)
  }

  /** The wait before a script that follows another has passed with the other's last row. */
  const follow = (record: Kept, name: Phase) => start(record, name, 0)

  function goOn(record: Kept, elapsed = 0) {
    const place = placeOf(record)
    if (!place || isAsking(place)) return
    const { cursor, script, row } = place
    if (isHeldUp(place) && !mayRemindHer(place))
      cursor.holdBack((row ? script.resumesAfter : untilReadOf(place)) ?? paceOf(place))
    else if (cursor.runDown(elapsed)) row ? play(place, row) : end(place)
  }

  function play(place: Here, row: Row<Phase, Cue>) {
    const { record, cursor, script, rows, index, inserted, chat, token } = place
    const passedOver = isPassedOver(row, script)
    const herLine = !passedOver && row.who === 'me' && row.content
    if (herLine && storyReplyGate(chat, { text: herLine.text, token }, row)) return
    if (!passedOver && row.jump) return follow(record, row.jump)
    const isFree = passedOver && (row.when?.() === false || script.departed !== 'cost-a-wait')
    const untilRead = !inserted && index === rows.length - 1 ? untilReadOf(place) : undefined
    if (!inserted) cursor.setStep(index + 1)
    // Whoever has been given a say behind this line doesn't speak in the same instant.
    const isFollowedUp = !inserted && row.content && placeOf(record)?.inserted
    const wait = isFollowedUp && row.wait === 0 ? undefined : row.wait
    cursor.wait(isFree ? 0 : (wait ?? untilRead ?? paceOf(place)))
    if (!passedOver) perform(place, row)
    persist()
    goOn(record)
  }

  function perform(place: Here, row: Row<Phase, Cue>) {
    const { record, cursor, script, chat, id } = place
    keepTime(place, row.at)
    if (row.cue) on?.[row.cue](record)
    row.does?.(id)
    if (!row.content) return
    writeLine(chat, { id, who: speakerOf(row), ...row.content })
    if (script.arrives === 'once-opened' && !cursor.isRead()) options.calls?.(record)
  }

  function keepTime({ record, script: { clock }, index }: Here, own?: string) {
    const time = own ?? (typeof clock === 'function' ? clock(index, record) : clock)
    if (time) setClock(time)
  }

  /** One step past the last row marks a script that has ended, so that its cue is given once. */
  function end({ record, cursor, script, index }: Here) {
    cursor.setStep(index + 1)
    script.does?.()
    if (script.cue) on?.[script.cue](record, script.value)
    if (script.next) follow(record, script.next)
    persist()
  }

  /** Her words are the first row of the script they lead to, or else a line of their own. */
  function answer(place: Here, option: Option<Phase, Cue>, how?: { literal: true }) {
    const { record, cursor, name, script, index, chat, id } = place
    const { label, text = label, next, cue, value, silent } = option
    if (!next || fields?.script) cursor.setStep(index + 1)
    const opening = silent || how || option.text ? undefined : placeAt(options, record, next, 0)
    const isItsFirstRow = opening?.row?.who === 'me' && !opening.row.forceTap
    if (!silent && !isItsFirstRow) {
      keepTime(place)
      writeLine(chat, { id: script.answerId ?? names?.answer?.(name, index, record) ?? id, who: 'me', text, ...how })
    }
    option.does?.()
    if (cue) on?.[cue](record, value)
    if (isItsFirstRow) confirmStoryReply(opening.chat, opening.token)
    if (next) start(record, next, isItsFirstRow ? 0 : undefined)
  }

  function choose(place: Here, option: Option<Phase, Cue>, number: number, text?: string) {
    const { record, cursor, name, script, index } = place
    if (option.inHerWords && !text)
      return options.asksForWords?.(record, (words) => choose(place, option, number, words))
    const key = script.choice?.decision ?? names?.decision?.(name, index, record) ?? name
    cursor.noteDecision(key, idOf(option, number))
    options.decided?.(key, number)
    if (!text) return answer(place, option)
    options.typed?.(record, text)
    answer(place, { ...option, text }, { literal: true })
  }

  function composerAt(place: Here): Composer | undefined {
    const { record, cursor, script, row, chat, token } = place
    const reply = pendingReply(chat)
    if (reply?.token === token) {
      const say = () => {
        confirmStoryReply(chat, token)
        if (row) play(place, row)
      }
      return asking(chat, [{ label: withPlayerName(reply.text), choose: say }])
    }
    const answersAt = script.asksAtOnce ? 0 : lastLineReadAt(chat)
    if (!row && script.choice) {
      const answers = offer(script.choice, (option, number) => choose(place, option, number))
      return { ...asking(chat, answers), answersAt }
    }
    if (!row && script.typed) {
      const keep = (text: string) => {
        cursor.setDraft(text)
        persist()
      }
      const send = (text: string) => {
        keep('')
        options.typed?.(record, text)
        answer(place, { label: text, next: script.next, cue: script.cue, does: script.does }, { literal: true })
      }
      return { typed: { ...script.typed, draft: cursor.draft(), keep, send }, answersAt }
    }
    const [{ placeholder }, typing] = [options, typistOf(place)]
    if (placeholder || typing) return { placeholder, typing }
  }

  /** Whether the wait that is running leads to nothing but a question to her. */
  function isAboutToAsk(record: Kept): boolean {
    const place = placeAhead(options, placeOf(record))
    return !!place && (isAsking(place) || waitsForHerTap(place))
  }

  function nextLine(record: Kept): NextLine | undefined {
    const place = placeOf(record)
    const ahead = placeAhead(options, place)
    const { who, content } = ahead?.row ?? {}
    if (!place || !ahead || !who || !content) return
    const [{ chat, id }, text] = [ahead, withPlayerName(content.text)]
    return { chat, id, text, wait: place.cursor.left(), needsTap: waitsForHerTap(ahead) && !ahead.script.planned }
  }

  function hurry(record: Kept) {
    const ahead = nextLine(record) && placeAhead(options, placeOf(record))
    if (!ahead) return
    if (waitsForHerTap(ahead)) confirmStoryReply(ahead.chat, ahead.token)
    ahead.cursor.wait(0)
    goOn(record)
    glanceAtLastLine(ahead.chat)
    if (isAboutToAsk(record)) ahead.cursor.waitAtMost(GLANCE_MS)
  }

  const isWaiting = (place: Here) =>
    isAsking(place) || waitsForHer(place) || pendingReply(place.chat)?.token === place.token

  function isCalling(place: Here): boolean {
    const { cursor, script, chat, index } = place
    if (script.callsBack && isWaiting(place)) return true
    if (script.leadsHerThere && index === 1) return true
    // Who has come once is called again only when it is her turn.
    const hasCome = script.arrives === 'once-opened' && cursor.isRead() && !isAsking(place)
    return !!script.announces && !!contactOf(chat)?.unread && index > 0 && !hasCome
  }

  return {
    checkpoints: checkpointsIn(scripts, fields?.decisions),
    start,
    nextLine,
    hurry,
    beat: goOn,
    settle(record) {
      dropAStaleReminder(record)
      const place = placeOf(record)
      if (place?.script.arrives === 'once-opened' && isReading(place.chat)) place.cursor.setRead(true)
      if (!place || !isAsking(place)) return
      if (place.script.typed) place.cursor.markAsWriting()
      else place.cursor.markAsAsking()
    },
    composer(record, chat) {
      const place = placeOf(record)
      return place?.chat === chat ? composerAt(place) : undefined
    },
    notice(record) {
      const place = placeOf(record)
      const reminder = reminderNotice(record, options.banner)
      if (reminder || !place || !isCalling(place)) return reminder
      return chatNotice(place.chat, { id: `${prefix}:${place.name}`, ...options.banner })
    },
    awaits(record) {
      const place = placeOf(record)
      return place && isWaiting(place) ? at('chat', place.chat) : undefined
    },
    checkpoint(record) {
      const place = placeOf(record)
      const checkpoint = place && isAsking(place) && place.script.choice?.checkpoint
      return checkpoint ? { route: at('chat', place.chat), ...checkpoint } : undefined
    },
    /** She may have set a quicker pace since. */
    restored(record) {
      const place = placeOf(record)
      if (place?.row?.content && isPlainWait(place)) place.cursor.waitAtMost(paceOf(place))
    },
    resumed(record) {
      const place = placeOf(record)
      if (place?.script.remindsHer) allowAReminder(place)
    },
  }
}
