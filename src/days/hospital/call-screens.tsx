/** The call as she sees and hears it, and the card that names her ending. */
import { useLayoutEffect } from 'preact/hooks'
import { playerName } from '../../phone/owner'
import { Button } from '../../phone/pieces/button'
import { classes } from '../../phone/pieces/classes'
import { Dialog } from '../../phone/pieces/dialog'
import { Icon } from '../../phone/pieces/icon'
import { mobileSounds } from '../../phone/preferences'
import { redraw } from '../../phone/session'
import { callRingtone } from '../../phone/sounds'
import { after, pauseMedia, playMedia } from '../../runtime/clock'
import { ENDINGS, WHERE_TO_FIND_HELP } from '../../story/endings/table.script'
import { CHARACTER_MS } from '../../story/scene/dialogue'
import { amend } from '../../story/segment'
import { motherLines } from './call.script'
import { MOTHERS_NUMBER } from './people.script'
import { hospitalEndingId, type MotherCall } from './record'
import './call.css'

const Caller = ({ state }: { state: string }) => (
  <>
    <span class="call-mark">
      <Icon name="phone" />
    </span>
    <h1>妈妈</h1>
    <p>{state}</p>
    <small>{MOTHERS_NUMBER}</small>
  </>
)

/** She can press "拒绝" as often as she likes. Her mother does not give up. */
export function Ringing({ onAnswer }: { onAnswer(): void }) {
  useLayoutEffect(ring, [])
  return (
    <Dialog label="妈妈来电" class="call">
      <Caller state="正在呼叫……" />
      <div class="call-keys">
        <button type="button">
          <span>
            <Icon name="phone" />
          </span>
          拒绝
        </button>
        <button type="button" class="answer" data-decides data-first-focus onClick={onAnswer}>
          <span>
            <Icon name="phone" />
          </span>
          接听
        </button>
      </div>
    </Dialog>
  )
}

/** Rings for as long as the page is in sight, until it is told to stop. A ringtone that is refused is not missed. */
function ring() {
  const audio = callRingtone()
  function follow() {
    if (document.hidden || mobileSounds.silent) pauseMedia(audio)
    else playMedia(audio).catch(() => {})
  }
  follow()
  document.addEventListener('visibilitychange', follow)
  return () => {
    document.removeEventListener('visibilitychange', follow)
    pauseMedia(audio)
  }
}

export function Talking({ call, onEnd }: { call: MotherCall; onEnd(): void }) {
  const lines = motherLines(playerName())
  const { text = '', aside } = lines[Math.min(call.line, lines.length - 1)] ?? {}
  const characters = [...text]
  const complete = call.typed >= characters.length
  const showAll = () => amend(call, { typed: characters.length })

  useLayoutEffect(() => {
    if (complete) return
    return after(CHARACTER_MS, () => {
      if (call.typed + 1 >= characters.length) return showAll()
      call.typed += 1
      redraw()
    })
  }, [call.line, call.typed])

  function tap() {
    if (!complete) showAll()
    else if (call.line < lines.length - 1) amend(call, { line: call.line + 1, typed: 0 })
    else onEnd()
  }

  return (
    <Dialog label="妈妈来电" class="call talking">
      <Caller state="通话中" />
      <div class="unseen" aria-live="polite">
        {text}
      </div>
      <div class="call-line">
        <span class={classes(aside && 'aside')} aria-hidden="true">
          {characters.slice(0, call.typed).join('')}
          <i class="unheard">{characters.slice(call.typed).join('')}</i>
        </span>
        <small>{complete ? '点击继续' : '点击显示完整句子'}</small>
      </div>
      <button type="button" class="call-next" aria-label="继续通话" onClick={tap} />
    </Dialog>
  )
}

export function EndingCard({ onConfirm }: { onConfirm(): void }) {
  const id = hospitalEndingId()
  const { name, description, category, heavy } = ENDINGS[id]
  return (
    <div class="overlay centred">
      <Dialog label={`结局${id}`} class={classes('keepsake', category === 'hidden' && 'hidden-ending')}>
        <small>{`结局${id}`}</small>
        <span class="keepsake-window">
          <Icon name="file" />
        </span>
        <h2 class="full-stop">{name}</h2>
        <p>{description}</p>
        <Button confirms data-decides onClick={onConfirm}>
          确认
        </Button>
        {heavy && <p class="help-line">{WHERE_TO_FIND_HELP}</p>}
      </Dialog>
    </div>
  )
}
