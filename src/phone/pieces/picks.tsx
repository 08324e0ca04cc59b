/** A grid of things to pick from: foods, faces, colours. */
import type { ComponentChildren } from 'preact'
import { PLAYER_AVATARS } from '../../cast/portraits'
import { Avatar } from './avatar'
import { classes } from './classes'
import './picks.css'

interface Props<Thing> {
  things: readonly Thing[]
  /**
   * Reaches the style sheet as the custom property --across on the grid.
   */
  across: number
  class?: string
  /**
   * Asked anew for every thing at each drawing, since the grid keeps no choice of its own. Whoever
   * uses it must store what onPick reports and have it drawn again.
   */
  isPicked(thing: Thing): boolean
  onPick(thing: Thing): void
  /** Needed where the button shows no words. */
  label?(thing: Thing): string
  children(thing: Thing): ComponentChildren
}

/**
 * Buttons are keyed by position, which suits lists whose order stays the same. The extra class is
 * read from the rest, because class can't be a variable's name.
 */
export const Picks = <Thing,>({ things, across, isPicked, onPick, label, children, ...rest }: Props<Thing>) => (
  <div class={classes('picks', rest.class)} style={{ '--across': across }}>
    {things.map((thing, index) => (
      <button
        key={index}
        type="button"
        aria-label={label?.(thing)}
        aria-pressed={isPicked(thing)}
        onClick={() => onPick(thing)}
      >
        {children(thing)}
      </button>
    ))}
  </div>
)

export const AvatarPicks = ({ picked, onPick }: { picked: string; onPick(id: string): void }) => (
  <Picks
    class="faces"
    things={PLAYER_AVATARS}
    across={3}
    label={({ name }) => `头像 ${name}`}
    isPicked={({ id }) => id === picked}
    onPick={({ id }) => onPick(id)}
  >
    {({ id }) => <Avatar id={id} />}
  </Picks>
)
