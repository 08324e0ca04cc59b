/** The frame of a deduction: its steps, the step at hand, what is wrong with her answer, and the way on. */
import type { ComponentChildren } from 'preact'
import { NextPage } from '../../phone/pieces/button'
import { classes } from '../../phone/pieces/classes'
import { Icon } from '../../phone/pieces/icon'
import { Head, Scroll } from '../../phone/pieces/page'
import { DrawerHandle, openDrawer } from './drawer'
import type { ReasoningClue } from './puzzle'
import './board.css'

interface Props {
  title: string
  class?: string
  /** The day's number, in two digits. */
  day: string
  steps: readonly { name: string }[]
  step: number
  /** A new stage begins at the top of the page. */
  stage: string
  clues(): ReasoningClue[]
  /** Further buttons in the head. */
  tools?: ComponentChildren
  feedback: string
  /** The one lit button. Some stages have none, and in some it says the same thing in several turns. */
  next?: { label: string; turn?: number; go(): void }
  children: ComponentChildren
}

export const BoardPage = ({
  title,
  day,
  steps,
  step,
  stage,
  clues,
  tools,
  feedback,
  next,
  children,
  ...rest
}: Props) => (
  <section class={classes('page reason-page', rest.class)}>
    <p class="band" aria-hidden="true">
      REASONING
      <i />
      {day}
    </p>
    <Head>
      <h1>{title}</h1>
      <button type="button" class="reason-tool" onClick={() => openDrawer(clues)}>
        线索
        <Icon name="note" />
      </button>
      {tools}
    </Head>
    <Progress label="阶段进度" steps={steps} step={step} />
    <Scroll key={stage} class="reason-main">
      {children}
      <p class="reason-feedback sand" role="status">
        {feedback || undefined}
      </p>
    </Scroll>
    <footer class="reason-foot">
      <DrawerHandle key={stage} clues={clues} />
      {next && (
        <NextPage page={[stage, next.label, next.turn].join()} confirms onClick={next.go}>
          {next.label}
        </NextPage>
      )}
    </footer>
  </section>
)

export const Progress = ({ label, steps, step }: Pick<Props, 'steps' | 'step'> & { label: string }) => (
  <ol class="reason-steps" aria-label={label}>
    {steps.map(({ name }, index) => (
      <li key={name} class={classes(index < step && 'done')} aria-current={index === step ? 'step' : undefined}>
        <b>{index < step ? '✓' : index + 1}</b>
        {name}
      </li>
    ))}
  </ol>
)
