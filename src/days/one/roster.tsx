/** The help group by floors, as she writes it down. In her notebook the list keeps up with who has gone. */
import { Fragment } from 'preact'
import type { Speaker } from '../../cast/people'
import { groupCount } from '../../dorm/help-group'
import { FLOORS, roomOf } from '../../dorm/roster'
import { hasDeparted } from '../../phone/departed'
import type { NotebookClue } from '../../phone/notebook/clues'
import { nameOf } from '../../phone/owner'
import './roster.css'

declare module '../../phone/notebook/clues' {
  interface NotebookClue {
    /** Whom an earlier version has struck from the list, whether or not its ledger knew of them. */
    removedMembers?: string[]
  }
}

export const Roster = ({ struck = [] }: { struck?: string[] }) => (
  <span class="roster">
    {`当前成员：${groupCount()}人\n以下宿舍号为成员自行填写，不代表系统认证。\n`}
    {FLOORS.map((members, below) => (
      <Fragment key={below}>
        {`\n${below + 1}楼：`}
        {members.map((who, place) => (
          <Fragment key={who}>
            {place > 0 && '、'}
            <wbr />
            <Member who={who} isGone={hasDeparted(who) || struck.includes(who)} />
          </Fragment>
        ))}
      </Fragment>
    ))}
  </span>
)

function Member({ who, isGone }: { who: Speaker; isGone: boolean }) {
  const Entry = isGone ? 's' : 'span'
  return (
    <>
      <Entry>
        {nameOf(who)}
        {roomOf(who)}
      </Entry>
      {isGone && <span>（已离校）</span>}
    </>
  )
}

export const RosterClue = ({ text, removedMembers }: NotebookClue) => (
  <>
    {`${text.replace(/目前\d+名/, `目前${groupCount()}名`)}\n\n`}
    <Roster struck={removedMembers} />
  </>
)
