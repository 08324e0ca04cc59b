/** The commonest sheet: a few lines, the lit answer, and perhaps a quiet one. */
import { closeSheet, openSheet, type Sheet } from '../sheets'
import { Button } from './button'

/** Without a deed, an answer only closes the sheet. */
type Answer = [label: string, deed?: () => void]

interface Prompt extends Omit<Sheet, 'body'> {
  lines: readonly string[]
  lit: Answer
  /** The lit answer clicks like glass. */
  confirms?: true
  /** So does the quiet one. */
  quietConfirms?: boolean
  /** What an answer then does can't be taken back. */
  decides?: true
  quiet?: Answer
}

export function openPrompt({ lines, lit, confirms, quietConfirms, decides, quiet, ...sheet }: Prompt) {
  const body = () => (
    <>
      {lines.map((line) => (
        <p key={line}>{line}</p>
      ))}
      <Button confirms={confirms} data-decides={lit[1] && decides} onClick={lit[1] ?? closeSheet}>
        {lit[0]}
      </Button>
      {quiet && (
        <Button quiet confirms={quietConfirms} data-decides={quiet[1] && decides} onClick={quiet[1] ?? closeSheet}>
          {quiet[0]}
        </Button>
      )}
    </>
  )
  openSheet({ ...sheet, body })
}
