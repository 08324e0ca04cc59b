/** A count of votes, drawn one by one. */
import { classes } from '../../../phone/pieces/classes'
import { Icon } from '../../../phone/pieces/icon'
import './tickets.css'

export const upTo = (count: number) => Array.from({ length: Math.max(0, count) }, (_, index) => index)

export const Tickets = ({ count, fixed = 0, locked }: { count: number; fixed?: number; locked?: boolean }) => (
  <span class="tickets" aria-hidden="true">
    {upTo(count).map((ticket) => (
      <i key={ticket} class={classes(ticket < fixed && 'fixed')}>
        {locked && ticket < fixed && <Icon name="lock" />}
      </i>
    ))}
  </span>
)
