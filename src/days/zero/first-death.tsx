/**
 * At 21:00 she is still in the queue. Her card is revoked, 林晴 asks where she is, and nothing more can be said.
 * A pickup that goes wrong on a later day ends in the same way.
 */
import { DepartedCampusPage } from '../../phone/campus/campus'
import type { Cover, Notice } from '../../phone/director'
import { withPlayerName } from '../../phone/owner'
import { Avatar } from '../../phone/pieces/avatar'
import { TapAnywhere } from '../../phone/pieces/black'
import { state } from '../../phone/session'
import { writeLine } from '../../story/chat/lines'
import { deathPage } from '../../story/endings/death-page'
import { amend, segment } from '../../story/segment'
import { inMs, reached, setClock } from '../../story/time'
import type { DayZeroRecord } from './evening.script'
import { raiseWallNotice, WallNoticePage, wallBanner } from './wall-notices'

const WHERE = '【玩家名字】，你在哪？'
const WAIT = { lastMinute: 2500, question: 1000, beforeTheTap: 3000 }

export const readTheLastNotice = (zero: DayZeroRecord) =>
  enter(zero, { phase: 'minute', banner: null, due: inMs(WAIT.lastMinute) })

export const firstDeath = segment('zero', {
  ending: ({ playerLeft }) => playerLeft,
  locked: (zero) => zero.playerLeft || coverOf(zero) !== undefined,
  settle(zero) {
    if (!state.story.pickupCodeDeath || zero.playerLeft) return
    enter(zero, { phase: 'pickup-code-death', playerLeft: true })
    raiseWallNotice(zero, 'campus')
  },
  scene: coverOf,
  beat(zero) {
    if (!reached(zero.due)) return
    if (zero.phase === 'minute') strikeNine(zero)
    else if (zero.phase === 'profile') firstDeathPrompt(zero)
  },
  notice(zero) {
    return zero.banner === 'campus' ? { ...wallBanner(zero, 'campus'), tap: () => lookAtTheCard(zero) } : undefined
  },
})

/** The same notice, over a scene that has nothing else left to tap. `ends` closes the scene as she follows it. */
export function lastSummons(ends: () => void): Notice | undefined {
  const { zero } = state.story
  if (!zero) return
  const tap = () => {
    ends()
    lookAtTheCard(zero)
  }
  return { ...wallBanner(zero, 'campus'), insists: true, tap }
}

const lookAtTheCard = (zero: DayZeroRecord) =>
  enter(zero, { phase: 'profile', playerLeft: true, banner: null, due: inMs(WAIT.question) })

function enter(zero: DayZeroRecord, change: Partial<DayZeroRecord>) {
  amend(zero, { due: null, ...change })
}

function strikeNine(zero: DayZeroRecord) {
  enter(zero, { playerLeft: true })
  setClock('21:00')
  raiseWallNotice(zero, 'campus')
}

/** The question bears the current time: on later days it comes in the afternoon. */
function firstDeathPrompt(zero: DayZeroRecord) {
  // 林晴 stood beside her at the wrong door, and has nothing to ask.
  if (state.story.dayTwoWrongDormDeath) return die(zero)
  writeLine('linqing', { id: 'zero-where-0', who: 'linqing', text: WHERE })
  enter(zero, { phase: 'departing', firstDeathReadyAt: inMs(WAIT.beforeTheTap) })
}

function die(zero: DayZeroRecord) {
  state.game.deaths += 1
  enter(zero, { phase: 'dead', firstDeathClicked: true })
}

function coverOf(zero: DayZeroRecord): Cover | undefined {
  switch (zero.phase) {
    case 'minute':
      return { key: 'last-notice', manner: 'cut', view: <WallNoticePage kind="minute" /> }
    case 'profile':
    case 'departing':
      return { key: 'revoked', manner: 'cut', view: <Revoked zero={zero} /> }
    case 'pickup-code-death':
      return { key: 'summons', manner: 'glass', view: undefined }
    case 'dead':
      return deathPage()
  }
}

const Revoked = ({ zero }: { zero: DayZeroRecord }) => (
  <>
    <DepartedCampusPage />
    {zero.phase === 'departing' && (
      <>
        <div class="last-words" role="alert">
          <Avatar id="linqing" />
          <p>
            <small>讯息 · 林晴</small>
            {withPlayerName(WHERE)}
          </p>
        </div>
        <TapAnywhere label="继续" from={zero.firstDeathReadyAt ?? 0} onTap={() => die(zero)} />
      </>
    )}
  </>
)
