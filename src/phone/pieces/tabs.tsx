/** A row of names, one of them current. */
import './tabs.css'

interface Props<Name extends string> {
  names: readonly Name[]
  current: string
  onPick(name: Name): void
}

export const Tabs = <Name extends string>({ names, current, onPick }: Props<Name>) => (
  <nav class="tabs">
    {names.map((name) => (
      <button key={name} type="button" aria-current={name === current || undefined} onClick={() => onPick(name)}>
        {name}
      </button>
    ))}
  </nav>
)
