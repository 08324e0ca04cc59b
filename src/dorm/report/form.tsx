/** The black page on which she writes a name, and the question whether she means it. */
import type { ComponentChildren } from 'preact'
import { useState } from 'preact/hooks'
import { Button } from '../../phone/pieces/button'
import { Dialog } from '../../phone/pieces/dialog'
import { Form } from '../../phone/pieces/field'
import { keepDraft } from '../../phone/session'
import { reportNameError, reportStudent } from './names'
import type { Declaration, Roll } from './record'
import '../official-page.css'

const LONGEST_NAME = 40

interface FormProps {
  declaration: Declaration
  roll: Roll
  question: string
  /** She has written a name that the school takes. */
  propose(name: string): void
}

export function NameForm({ declaration, roll, question, propose }: FormProps) {
  const [error, setError] = useState('')
  const { draft } = declaration

  function write(text: string) {
    keepDraft(declaration, { draft: text })
    setError('')
  }

  function submit() {
    const candidate = reportStudent(draft, roll)
    if (candidate) propose(candidate.name)
    else setError(reportNameError(draft, roll))
  }

  return (
    <Form class="declare" onSubmit={submit}>
      <p>{question}</p>
      <input
        aria-label="输入真实姓名"
        placeholder="输入真实姓名"
        autocomplete="off"
        maxLength={LONGEST_NAME}
        value={draft}
        onInput={(event) => write(event.currentTarget.value)}
      />
      <p class="error" role="alert">
        {error}
      </p>
      <Button type="submit" disabled={!draft.trim()}>
        提交检举
      </Button>
    </Form>
  )
}

interface ConfirmationProps {
  declaration: Declaration
  submit(): void
  edit(): void
  children?: ComponentChildren
}

export function Confirmation({ declaration, submit, edit, children }: ConfirmationProps) {
  return (
    <div class="verifying cold">
      <Dialog class="verify" label="确认检举">
        {/* The key that sent the form must not also confirm it. */}
        <p tabIndex={-1} data-first-focus>
          你要检举的人是：<strong>{declaration.confirmName}</strong>
        </p>
        <p>检举提交后不可修改。</p>
        {children}
        <Button confirms data-decides onClick={submit}>
          确认提交
        </Button>
        <Button quiet onClick={edit}>
          重新输入
        </Button>
      </Dialog>
    </div>
  )
}
