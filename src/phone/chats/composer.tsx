/** The foot of a chat: what she may answer, above a bar in which she can never write. */
import { useLayoutEffect, useRef, useState } from 'preact/hooks'
import { isDecision } from '../deciding'
import type { Answer, Composer } from '../director'
import { open } from '../navigation'
import { Button, Touch } from '../pieces/button'
import { Field, Form } from '../pieces/field'
import { isFocusLost, useDeadline } from '../pieces/hooks'
import { playInteractionSound } from '../sounds'
import { wordsIn } from '../typed'
import { cleanChatText } from './records'
import { skin } from './skin'
import './composer.css'

interface Props {
  composer?: Composer
  onAnswer(): void
  onResize(): void
}

export function ComposerBar({ composer = {}, onAnswer, onResize }: Props) {
  const { answers, answersAt = 0, guide, typed, placeholder = '发送讯息…' } = composer
  const ready = useDeadline(answersAt)
  useLayoutEffect(() => onResize(), [ready])
  // Two fields, one above the other, would leave her guessing where to write.
  if (typed && ready) return <OwnWords {...typed} onAnswer={onAnswer} />
  return (
    <>
      <div class="next-words" aria-live="polite">
        {answers && ready && <Answers answers={answers} onAnswer={onAnswer} />}
      </div>
      {guide && (
        <button type="button" class="guide" onClick={() => open(guide.target)}>
          {guide.text}
          <b>前往 ›</b>
        </button>
      )}
      <div id="composer" class="composer">
        <Touch label="语音消息" icon={skin() === 'paid' ? 'heart' : 'mic'} disabled />
        <textarea rows={1} readOnly disabled placeholder={placeholder} aria-label="消息输入栏，暂不可输入" />
        <Touch label="表情" icon="smile" disabled />
        <Touch label="附件" icon="attach" disabled />
        <Touch label="发送" icon="send" disabled />
      </div>
    </>
  )
}

function Answers({ answers, onAnswer }: { answers: Answer[]; onAnswer(): void }) {
  const group = useRef<HTMLFieldSetElement>(null)
  // Every face in the chat is a stop for the keyboard. Unless she is busy with one, it starts at her answers.
  useLayoutEffect(() => {
    if (isFocusLost() || document.activeElement?.id === 'phone') group.current?.focus({ preventScroll: true })
  }, [])

  function give(answer: Answer) {
    playInteractionSound('button')
    onAnswer()
    answer.choose?.()
  }

  return (
    <fieldset
      class="choices"
      aria-label="剧情回复"
      data-decides={isDecision(answers) || undefined}
      ref={group}
      tabIndex={-1}
    >
      {answers.map((answer, index) => (
        <button key={index} type="button" disabled={!answer.choose} onClick={() => give(answer)}>
          {cleanChatText(answer.label)}
          {answer.note && <small>{answer.note}</small>}
        </button>
      ))}
    </fieldset>
  )
}

type Question = Required<Composer>['typed'] & { onAnswer(): void }

function OwnWords({ label, placeholder = label, maxLength, draft, keep, send, onAnswer }: Question) {
  const [text, setText] = useState(draft)
  function type(words: string) {
    setText(words)
    keep(words)
  }
  function submit() {
    if (!wordsIn(text)) return
    onAnswer()
    send(wordsIn(text))
  }
  return (
    <Form class="write own-words" onSubmit={submit}>
      {placeholder !== label && <small aria-hidden="true">{label}</small>}
      <Field label={label} placeholder={placeholder} maxLength={maxLength} value={text} onInput={type} />
      <Button type="submit" data-decides disabled={!wordsIn(text)}>
        发送
      </Button>
    </Form>
  )
}
