/** The black pages of the application: questions, two prompts, and the page of her file that comes of them. */
import { useState } from 'preact/hooks'
import { Question, SurveyPage, Typed } from '../../../dorm/survey/pages'
import { TapAnywhere } from '../../../phone/pieces/black'
import { Button } from '../../../phone/pieces/button'
import { Form } from '../../../phone/pieces/field'
import { useFocus } from '../../../phone/pieces/hooks'
import { isComposing, wordsIn } from '../../../phone/typed'
import { now } from '../../../runtime/clock'
import { Heading, OfficialPage } from '../official-page'
import { DISCLAIMER, KINDS, PROMPTS, QUESTIONS, type SurveyAssessment } from './application.script'
import './application.css'

const LONGEST_ANSWER = 1000

/** Without `answer` it has been answered, and fades. */
export function NumberedQuestion({ number, answer }: { number: number; answer?(option: number): void }) {
  const { text = '', choices = [] } = QUESTIONS[number] ?? {}
  return (
    <SurveyPage class="low" progress={`${number + 1} / ${QUESTIONS.length}`}>
      <Question text={text} options={choices.map(([label]) => label)} answer={answer} leaving={!answer} />
    </SurveyPage>
  )
}

/** `typedFor` is how long it had been typing when it came on the screen, which is not nought after a reload. */
export function TypedPrompt({ text, typedFor }: { text: string; typedFor: number }) {
  const [since] = useState(now() - typedFor)
  return (
    <OfficialPage>
      <Heading class={text === PROMPTS[1] ? 'prompt short' : 'prompt'}>
        <Typed text={text} since={since} />
      </Heading>
    </OfficialPage>
  )
}

interface AnswerProps {
  prompt: string
  draft: string
  write(draft: string): void
  send(): void
}

export function WrittenAnswer({ prompt, draft, write, send }: AnswerProps) {
  const field = useFocus<HTMLTextAreaElement>()
  function sendOnEnter(event: KeyboardEvent) {
    if (event.key !== 'Enter' || isComposing(event)) return
    event.preventDefault()
    field.current?.form?.querySelector<HTMLElement>('[type="submit"]')?.click()
  }
  return (
    <OfficialPage>
      <h1 class="prompt">{prompt}</h1>
      <Form class="declare" onSubmit={send}>
        <textarea
          ref={field}
          rows={3}
          maxLength={LONGEST_ANSWER}
          autocomplete="off"
          enterkeyhint="send"
          placeholder="请输入你的回答"
          aria-label={prompt}
          value={draft}
          onInput={(event) => write(event.currentTarget.value)}
          onKeyDown={sendOnEnter}
        />
        <Button type="submit" data-decides disabled={!wordsIn(draft)}>
          提交回答
        </Button>
      </Form>
    </OfficialPage>
  )
}

export const UnansweredPrompt = ({ text, goOn }: { text: string; goOn?(): void }) => (
  <OfficialPage>
    <h1 class="prompt short">{text}</h1>
    {goOn && (
      <TapAnywhere label="点击继续" from={0} onTap={goOn}>
        点击继续
      </TapAnywhere>
    )}
  </OfficialPage>
)

export function Submitted({ look, leave }: { look(): void; leave(): void }) {
  const ways = (
    <>
      <Button onClick={look}>查看行为倾向评估</Button>
      <Button quiet data-decides onClick={leave}>
        返回主页
      </Button>
    </>
  )
  return (
    <OfficialPage footer={ways}>
      <Heading class="prompt">问卷提交成功。</Heading>
    </OfficialPage>
  )
}

export function Assessment({ type, axes, leave }: SurveyAssessment & { leave(): void }) {
  const { name, description, adaptation, hint } = KINDS[type]
  return (
    <OfficialPage
      class="assessment"
      footer={
        <Button data-decides onClick={leave}>
          返回主页
        </Button>
      }
    >
      <header>
        <small>校园通 · 留校资格申请</small>
        <Heading>行为倾向评估完成</Heading>
      </header>
      <section class="kind">
        <small>综合类型</small>
        <h2>{name}</h2>
        <p>{description.join('\n')}</p>
      </section>
      <fieldset class="axes" aria-label="四项行为倾向">
        {axes.map(({ key, ...axis }) => (
          <Axis key={key} {...axis} />
        ))}
      </fieldset>
      <section class="verdict">
        <div>
          <small>留校适应性</small>
          <b>{adaptation}</b>
        </div>
        <small>系统提示</small>
        <p>{hint}</p>
      </section>
      <small>{DISCLAIMER}</small>
    </OfficialPage>
  )
}

const Axis = ({ title, label, percent, left, right, rightPercent }: Omit<SurveyAssessment['axes'][number], 'key'>) => (
  <div class="axis">
    <small>{title}</small>
    <p>
      {label}
      <strong>
        {percent}
        <small>%</small>
      </strong>
    </p>
    <div
      role="img"
      aria-label={`${left} ${100 - rightPercent}%，${right} ${rightPercent}%`}
      style={{ '--at': `${rightPercent}%` }}
    />
    <p>
      <small>{left}</small>
      <small>{right}</small>
    </p>
  </div>
)
