/** Who has once come through a questionnaire, in any game, is offered to skip it. */
import { browsing } from '../../phone/browsing'
import { Button } from '../../phone/pieces/button'
import type { GameState } from '../../phone/records'
import { redraw, state } from '../../phone/session'
import { ChoiceNodeStorage } from '../../runtime/archive'
import { readSettings, writeSetting } from '../../runtime/settings'
import { saveKey } from '../../runtime/storage'
import type { ChoiceNodeRecord } from '../../story/checkpoints'
import { continuableGame, savedGame } from '../../story/saving'
import '../../phone/pieces/summons.css'
import './survey.css'

/** `name` ends the key under which the store remembers it. */
export function secondTime(name: string, isPassedIn: (game: GameState) => boolean) {
  const key = () => `${saveKey()}-${name}`
  const visit = browsing(() => ({ declined: false }))
  /** Looking through every checkpoint takes a moment, so the store is asked once. */
  let passed: boolean | undefined

  function remember() {
    passed = true
    writeSetting(key(), JSON.stringify({ version: 1, completed: true }))
  }

  function wasPassed(): boolean {
    const kept = readSettings(key())
    if (kept.version === 1 && kept.completed === true) return true
    const shown = everyGame().some((read) => quietly(() => isPassedIn(read() as GameState)))
    if (shown) remember()
    return shown
  }

  function decline() {
    visit().declined = true
    redraw()
  }

  return {
    remember,
    /** Ask it only while she has answered nothing. Once declined, it is not offered until the game is next continued. */
    isOffered() {
      passed ??= wasPassed()
      return passed && !visit().declined
    },
    Offer: ({ skip }: { skip(): void }) => (
      <div class="summons">
        <section class="cold second-time" data-decides role="alertdialog" aria-modal="true" aria-label="问卷">
          <p>检测到已完成的问卷记录。</p>
          <Button onClick={skip}>跳过问卷</Button>
          <Button quiet onClick={decline}>
            重新作答
          </Button>
        </section>
      </div>
    ),
  }
}

/** Each is unpacked only when its turn comes. */
const everyGame = (): (() => unknown)[] => [
  () => state,
  savedGame,
  continuableGame,
  ...ChoiceNodeStorage.ids().map((id) => () => ChoiceNodeStorage.record<ChoiceNodeRecord>(id)?.checkpoint),
]

/** A game that can't be read only costs her the offer. */
function quietly<Result>(work: () => Result): Result | undefined {
  try {
    return work()
  } catch {}
}
