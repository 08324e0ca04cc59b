/** Draws a moment of a scene: the picture, the words, her answers. */
import type { ComponentChildren } from 'preact'
import { useMemo, useRef, useState } from 'preact/hooks'
import { isDecision } from '../../phone/deciding'
import { type Answer, director } from '../../phone/director'
import { classes } from '../../phone/pieces/classes'
import { useFocus } from '../../phone/pieces/hooks'
import { phone } from '../../phone/session'
import { playInteractionSound } from '../../phone/sounds'
import { Dialogue, Said } from './dialogue'
import type { Moment, Picture } from './steps'
import { WayOut } from './way-out'
import './scene.css'

interface Props {
  moment: Moment
  place: string
  page: number
  answers: Answer[]
  answersClick?: true
  /** The pictures that may come next. */
  ahead: string[]
  veil?: ComponentChildren
  card?: string
  showsClock?: true
  onRead(): void
  children: ComponentChildren
}

export function SceneView({
  moment,
  place,
  page: number,
  answers,
  answersClick,
  ahead,
  veil,
  card,
  showsClock,
  onRead,
  children,
}: Props) {
  const { picture, look, page, waitsFor, sfx } = moment
  usePicturesAhead(ahead)
  // Under an interlude the scene has not begun: its first words would be typed and sounded for nobody.
  if (director.interlude()) {
    return (
      <section class={classes('scene', look)}>
        <Pictures picture={picture} />
      </section>
    )
  }
  return (
    <section class={classes('scene', look, page && answers.length > 0 && 'asking')}>
      <Pictures picture={picture} />
      {veil}
      {showsClock && <time class="scene-clock">{phone.system.time}</time>}
      {page && waitsFor === 'tap' && <Dialogue page={page} place={place} number={number} sfx={sfx} onRead={onRead} />}
      {page && waitsFor !== 'tap' && <Said page={page} />}
      {answers.length > 0 && <Answers key={place} {...{ answers, answersClick }} />}
      {card && (
        <div class="scene-card" role="status">
          <h1>{card}</h1>
        </div>
      )}
      {children}
      <WayOut />
    </section>
  )
}

/** They are held for as long as they may come, so that the browser has them ready. */
const usePicturesAhead = (sources: string[]) =>
  useMemo(() => sources.map((src) => Object.assign(document.createElement('img'), { src })), [sources.join()])

/**
 * The old picture stays until the new one has loaded and faded in over it. Each turn has an element of its own: one
 * that came back from underneath would not load again.
 */
function Pictures({ picture }: { picture?: Picture }) {
  const seen = useRef<{ current?: Picture; previous?: Picture; turn: number }>({ current: picture, turn: 0 }).current
  const [arrived, setArrived] = useState(0)
  if (seen.current?.src !== picture?.src)
    Object.assign(seen, { previous: seen.current, current: picture, turn: seen.turn + 1 })
  const { previous, turn } = seen
  const arrive = () => setArrived(turn)
  return (
    <>
      {picture && previous && <img key={turn - 1} src={previous.src} alt="" />}
      {picture && (
        <img
          key={turn}
          class={classes(arrived !== turn && 'loading')}
          {...picture}
          alt={picture.alt}
          onLoad={arrive}
          onError={arrive}
        />
      )}
    </>
  )
}

function Answers({ answers, answersClick }: Pick<Props, 'answers' | 'answersClick'>) {
  // The group takes the focus, not its first button: the key that turned the last page must not also choose.
  const group = useFocus<HTMLFieldSetElement>()

  function give({ choose }: Answer) {
    if (answersClick) playInteractionSound('button')
    choose?.()
  }

  return (
    <fieldset
      class="answers"
      aria-label="剧情回复"
      {...(isDecision(answers) ? { 'data-decides': true } : { 'data-familiar': true })}
      ref={group}
      tabIndex={-1}
    >
      {answers.map((answer, index) => (
        <button key={index} type="button" disabled={!answer.choose} onClick={() => give(answer)}>
          {answer.label}
        </button>
      ))}
    </fieldset>
  )
}
