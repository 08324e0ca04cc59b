/** The student union comes for her in the night. If 周茉 is still there, a letter comes instead. */
import { PEOPLE } from '../../cast/people'
import { befriend } from '../../dorm/friends'
import { KeepSleeping } from '../../dorm/night/midnight'
import { announce, append, contactOf, type MessageRecord } from '../../phone/chats/records'
import { hasDeparted } from '../../phone/departed'
import { turnTo } from '../../phone/navigation'
import { withPlayerName } from '../../phone/owner'
import { Avatar } from '../../phone/pieces/avatar'
import { BLACK } from '../../phone/pieces/black'
import { Head, Scroll } from '../../phone/pieces/page'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { chatNotice } from '../../story/chat/chat-notice'
import { runsOut } from '../../story/cursor'
import { beginLateDeath } from '../../story/endings/late-death'
import { amend, segment } from '../../story/segment'
import { setClock } from '../../story/time'
import { LETTER_ID, type LetterRecord, SALUTATION, ZHOUMOS_LETTER } from './letter.script'
import './letter.css'

const ARRIVES_AT = '01:03'

const { chat, name, avatar } = PEOPLE.zhoumo

/**
 * The phases run from `black` to `notice`, `reading` and `done`, with `failed` as the other way
 * out of `black`. Only the first is timed, for 1000 ms; after that the record waits for her tap on
 * the banner and then on the sleep button.
 */
export const lastLetter = segment('dayThreeLastLetter', {
  starts: () => state.story.dayThreeNight?.phase === 'finished',
  defaults: { phase: 'black', remaining: 1000 },
  begin() {
    // The night segment stops at `finished`, which starts this one, but counts as over only at
    // `done`. This line closes it.
    if (state.story.dayThreeNight) state.story.dayThreeNight.phase = 'done'
    turnTo(at('home'))
  },
  over: ({ phase }) => phase === 'done' || phase === 'failed',
  locked: () => true,
  beat(letter, elapsed) {
    if (letter.phase === 'black' && runsOut(letter, elapsed)) arrive(letter)
  },
  // The screen stays black behind the banner too, since every phase but `reading` falls to the
  // first return.
  scene(letter) {
    if (letter.phase !== 'reading') return BLACK
    return { key: 'day3-letter', view: <Letter sleep={() => amend(letter, { phase: 'done' })} /> }
  },
  notice(letter) {
    if (letter.phase !== 'notice') return
    return chatNotice(chat, { id: 'day3-letter-notice', time: ARRIVES_AT, insists: true, tap: () => read(letter) })
  },
})

/**
 * Decides between death and letter once the black second has run out. The departure is looked up
 * here, not when the segment begins.
 */
function arrive(letter: LetterRecord) {
  if (hasDeparted('zhoumo')) {
    // `failed` makes the segment over, so its beat can't come back to this branch. The return
    // below keeps the letter from being delivered as well.
    amend(letter, { phase: 'failed' })
    beginLateDeath('day3-unprotected')
    return
  }
  setClock(ARRIVES_AT)
  befriend('zhoumo')
  // The name is put in before the message is built, so the chat holds the finished text and not
  // the placeholder.
  const text = withPlayerName(ZHOUMOS_LETTER)
  const message: MessageRecord = { id: LETTER_ID, type: 'text', sender: avatar, name, text, time: ARRIVES_AT }
  // The stored copy gets two more fields, while `announce` is handed the plain message. The spread
  // leaves `message` itself unchanged.
  append(chat, { ...message, preservePunctuation: true, status: 'read' })
  announce(chat, message, withPlayerName(SALUTATION))
  amend(letter, { phase: 'notice' })
}

/**
 * Reached from the banner. It clears the chat's unread count, if there is a contact, because the
 * letter opens on its own page and not in the chat.
 */
function read(letter: LetterRecord) {
  const contact = contactOf(chat)
  if (contact) contact.unread = 0
  amend(letter, { phase: 'reading' })
}

const Letter = ({ sleep }: { sleep(): void }) => (
  <section class="page messenger letter">
    <Head>
      <Avatar id="zhoumo" />
      <h1>{name}</h1>
    </Head>
    <Scroll class="messages">
      <ol>
        <li class="moment">{ARRIVES_AT}</li>
        <li class="message starts-run">
          <Avatar id="zhoumo" />
          <div>
            <p class="bubble paper">
              <strong>{withPlayerName(SALUTATION)}</strong>
              {withPlayerName(ZHOUMOS_LETTER.slice(SALUTATION.length))}
            </p>
          </div>
        </li>
      </ol>
    </Scroll>
    <KeepSleeping onClick={sleep} />
  </section>
)
