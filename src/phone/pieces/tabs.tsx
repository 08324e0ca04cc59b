/** A row of names, one of them current. */
import { NewsDot } from './tile'
import './tabs.css'

interface Props<Name extends string> {
  label?: string
  names: readonly Name[]
  current: string
  /** How much lies behind a name. */
  count?(name: Name): number
  /** The one behind which the story waits for her. */
  marked?: Name
  onPick(name: Name): void
}

export const Tabs = <Name extends string>({ label, names, current, count, marked, onPick }: Props<Name>) => (
  <nav class="tabs" aria-label={label}>
    {names.map((name) => (
      <button key={name} type="button" aria-current={name === current || undefined} onClick={() => onPick(name)}>
        {name}
        {count && ` ${count(name)}`}
        {name === marked && <NewsDot />}
      </button>
    ))}
  </nav>
)
