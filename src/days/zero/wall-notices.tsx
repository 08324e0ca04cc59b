/** The short notices by which the school announces that the rules take effect. */
import type { Notice } from '../../phone/director'
import { addPages, isHeld, open } from '../../phone/navigation'
import { classes } from '../../phone/pieces/classes'
import { Head } from '../../phone/pieces/page'
import { at } from '../../phone/routes'
import { persist, phone, state } from '../../phone/session'
import { BEHIND_THE_WALL } from '../../phone/wall'
import { addToTheWall, type Entry } from '../../phone/wall/feed'
import { BySchool } from '../../phone/wall/official-card'
import { amend } from '../../story/segment'
import { FIRST_DEPARTURES } from './after-wall-heat'
import type { DayZeroRecord, WallNoticeKind } from './evening.script'
import './wall-notices.css'

declare module '../../phone/routes' {
  interface Views {
    'zero-notice': true
  }
}

/** The count rises while she watches the wall. */
const departures = () => state.story.afterWall?.departures ?? FIRST_DEPARTURES

const NOTICES = {
  minute: { title: '校园墙', time: '20:59', text: () => '《即将实施四日特殊新规》将在一分钟后生效。' },
  campus: { title: '校园通', time: '21:00', text: () => '信息更新成功。' },
  effective: { title: '校园墙', time: '21:00', text: () => '【临时管理规则现已生效】' },
  departure: { title: '校园墙', time: '21:03', text: () => `【离校公示】\n${departures()}位学生已完成离校手续。` },
}

export function setUpWallNotices() {
  addPages({
    'zero-notice': {
      Page: ({ active }) => <WallNoticePage kind={active as WallNoticeKind} />,
      ...BEHIND_THE_WALL,
      exists: (kind) => kind !== null && kind in NOTICES,
      resumesAt: 'home',
    },
  })
  addToTheWall(() => state.story.zero?.notices.filter((kind) => kind !== 'campus').map(entryOf) ?? [])
}

export function raiseWallNotice(zero: DayZeroRecord, kind: WallNoticeKind) {
  if (!zero.notices.includes(kind)) zero.notices.push(kind)
  zero.banner = kind
  if (kind === 'departure') zero.chenyanLeft = true
  if (kind === 'effective' || kind === 'campus') {
    zero.rulesActive = true
    state.story.campusAbnormal = true
  }
  persist()
}

export const wallBanner = (zero: DayZeroRecord, kind: WallNoticeKind): Notice => ({
  id: `zero-${kind}`,
  kind: kind === 'campus' ? 'system' : 'wall',
  cold: true,
  icon: kind === 'campus' ? 'user' : 'wall',
  title: NOTICES[kind].title,
  text: NOTICES[kind].text(),
  clear: () => amend(zero, { banner: null }),
})

export const WallNoticePage = ({ kind }: { kind: WallNoticeKind }) => (
  <section class={classes('page', isHeld() && 'cold')}>
    <Head>
      <h1>
        校园墙<small>{phone.system.time}</small>
      </h1>
    </Head>
    <div class="scroll">
      <article class="notice brief cold">
        <Words kind={kind} />
      </article>
    </div>
  </section>
)

function entryOf(kind: WallNoticeKind): Entry {
  const page = at('zero-notice', kind)
  const card = (
    <button type="button" class="notice brief cold" onClick={() => open(page)}>
      <Words kind={kind} />
    </button>
  )
  return { key: `zero-${kind}`, time: NOTICES[kind].time, page, card }
}

const Words = ({ kind }: { kind: WallNoticeKind }) => (
  <>
    <BySchool when={NOTICES[kind]} />
    <p>{NOTICES[kind].text()}</p>
  </>
)
