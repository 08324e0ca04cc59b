/** Her bed, and what wakes her in it: at midnight the school publishes a chapter, and she reads it before she sleeps on. */
import { addDays } from '../../phone/dates'
import { type Answer, BY_THE_CLOCK, type Cover, type Notice } from '../../phone/director'
import { turnTo } from '../../phone/navigation'
import { BLACK } from '../../phone/pieces/black'
import { Button } from '../../phone/pieces/button'
import { at } from '../../phone/routes'
import { persist, state } from '../../phone/session'
import { postOf } from '../../phone/wall/records'
import { type Checkpoint, captureStoryNode } from '../../story/checkpoints'
import type { FieldNames } from '../../story/cursor'
import { SceneView } from '../../story/scene/scene-view'
import type { Answers } from '../../story/segment'
import { putUp } from '../official-posts'
import { REPORT_AVATAR, reportContact, tell } from '../report/account'
import { willNotSeeTheMorning } from '../supplies/vitals'
import { clockIn, type NightRecord } from './last-minute'
import { BEDROOM } from './night.script'

export const ASLEEP_MS = 1500
const MIDNIGHT = '00:00'
const FORWARDED = '校园墙 · 转发帖子'

export type MidnightPhase = 'bed' | 'failed' | 'midnight-wait' | 'midnight-notice' | 'midnight-reading'

export interface Chapter {
  id: string
  title: string
  body: string
  /** How the black account tells of it: "第三章规则已发布". */
  news: string
}

export interface MidnightTable<Kept> {
  waits?: FieldNames<Kept>
  /** Stored while she stands before her bed. */
  bed?: Checkpoint
  /** She lies down. True when she will not wake again, and her death has begun. */
  dies?(record: Kept): boolean
  chapter: Chapter
  /** The clock has been set to midnight. Whether the date turns now or in the morning is the night's own matter. */
  strikes?(record: Kept, tomorrow: string): void
  /** She has read the chapter. This has to leave the night's phases. */
  sleepsOn(record: Kept): void
}

/** The one way on from what she reads in the night. */
export const KeepSleeping = ({ onClick }: { onClick(): void }) => (
  <footer class="sleep">
    <Button quiet data-decides onClick={onClick}>
      继续睡觉
    </Button>
  </footer>
)

export function bedScene(lieDown: () => void): Cover {
  const moment = { waitsFor: 'choice', picture: BEDROOM } as const
  const answers: Answer[] = [{ label: '上床睡觉', silent: true, choose: lieDown }]
  const view = (
    <SceneView moment={moment} place="bed" page={0} answers={answers} ahead={[]} onRead={lieDown}>
      {null}
    </SceneView>
  )
  return { key: 'bed', view }
}

/** The post goes up at the hour on the clock, and the black account forwards it. */
export function forward({ news, ...post }: Chapter, date: string) {
  putUp({ ...post, tag: '校园新规', date, time: state.system.time })
  tell({ id: post.id, text: `${FORWARDED}：${news}`, preview: news, gameDate: date })
}

/** The only way out of the dark. It leads to the post. */
export function wakingNotice({ id, news }: Chapter, onRead: () => void): Notice {
  function tap() {
    reportContact().unread = 0
    onRead()
    turnTo(at('post', id))
  }
  const words = { avatar: REPORT_AVATAR, time: BY_THE_CLOCK, title: FORWARDED, text: news }
  return { id, kind: 'message', cold: true, ...words, insists: true, tap }
}

const isInBed = ({ phase }: NightRecord) => phase === 'bed' || phase.startsWith('midnight-')

/** It runs from the phase "bed" on. */
export function midnight<Kept extends NightRecord>(table: MidnightTable<Kept>): Answers<Kept> {
  const { waits, bed, chapter } = table

  function enter(record: Kept, phase: MidnightPhase) {
    record.phase = phase
    persist()
  }

  function lieDown(record: Kept) {
    if (record.phase !== 'bed') return
    // She may be quicker than the beat that would have stored it.
    if (bed) captureStoryNode(bed.id)
    enter(record, table.dies?.(record) ? 'failed' : 'midnight-wait')
    clockIn(record, waits).wait(ASLEEP_MS)
  }

  function publish(record: Kept) {
    const tomorrow = addDays(record.date ?? state.system.date, 1)
    state.system.time = MIDNIGHT
    table.strikes?.(record, tomorrow)
    forward(chapter, tomorrow)
    enter(record, 'midnight-notice')
  }

  function sleepOn(record: Kept) {
    table.sleepsOn(record)
    persist()
  }

  function scene(record: Kept) {
    if (record.phase === 'bed') return bedScene(() => lieDown(record))
    if (record.phase === 'midnight-wait' || record.phase === 'midnight-notice') return BLACK
  }

  return {
    checkpoints: bed && [bed],
    checkpoint: ({ phase }) => (phase === 'bed' ? bed : undefined),
    beat(record, elapsed) {
      if (record.phase === 'midnight-wait' && clockIn(record, waits).runDown(elapsed)) publish(record)
    },
    resumed(record) {
      if (record.phase === 'midnight-wait') clockIn(record, waits).waitAtMost(ASLEEP_MS)
      else if (record.phase.startsWith('midnight-') && !postOf(chapter.id)) publish(record)
    },
    scene,
    locked: isInBed,
    doomed: (record) => isInBed(record) && willNotSeeTheMorning(state.game),
    notice(record) {
      if (record.phase === 'midnight-notice') return wakingNotice(chapter, () => enter(record, 'midnight-reading'))
    },
    wayOn: (record) =>
      record.phase === 'midnight-reading' ? <KeepSleeping onClick={() => sleepOn(record)} /> : undefined,
  }
}
