/** The help group by floors, as she writes it down. In her notebook the list keeps up with who has gone. */
import { Fragment } from 'preact'
import type { Speaker } from '../../cast/people'
import { groupCount } from '../../dorm/help-group'
import { FLOORS, roomOf } from '../../dorm/roster'
import { hasDeparted } from '../../phone/departed'
import type { NotebookClue } from '../../phone/notebook/clues'
import { nameOf } from '../../phone/owner'
import './roster.css'

export const Roster = () => (
  <span class="roster">
    {`当前成员：${groupCount()}人\n以下宿舍号为成员自行填写，不代表系统认证。\n`}
    {FLOORS.map((members, below) => (
      <Fragment key={below}>
        {`\n${below + 1}楼：`}
        {members.map((who, place) => (
          <Fragment key={who}>
            {place > 0 && '、'}
            <Member who={who} />
          </Fragment>
        ))}
      </Fragment>
    ))}
  </span>
)

function Member({ who }: { who: Speaker }) {
  const entry = `${nameOf(who)}${roomOf(who)}`
  if (!hasDeparted(who)) return <>{entry}</>
  return (
    <>
      <s>{entry}</s>（已离校）
    </>
  )
}

export const RosterClue = ({ text }: NotebookClue) => (
  <>
    {`${text.replace(/目前\d+名/, `目前${groupCount()}名`)}\n\n`}
    <Roster />
  </>
)
