/** The short notices by which the school announces that the rules take effect. */
import type { Notice } from '../../phone/director'
import { addPages } from '../../phone/navigation'
import { Head } from '../../phone/pieces/page'
import { at } from '../../phone/routes'
import { persist, phone, state } from '../../phone/session'
import type { DayZeroRecord } from './evening'

export type WallNoticeKind = keyof typeof NOTICES

declare module '../../phone/routes' {
  interface Views {
    'zero-notice': true
  }
}

/** The count rises while she watches the wall. */
const departures = () => 1327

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
      parent: () => at('wall'),
      backLabel: '返回校园墙',
      exists: (kind) => kind !== null && kind in NOTICES,
      resumesAt: 'home',
    },
  })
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
  clear: () => Object.assign(zero, { banner: null }),
})

export const WallNoticePage = ({ kind }: { kind: WallNoticeKind }) => (
  <section class="page">
    <Head>
      <h1>
        校园墙<small>{phone.system.time}</small>
      </h1>
    </Head>
    <div class="scroll">
      <article class="notice cold">
        <small>{NOTICES[kind].time}</small>
        <p class="words">{NOTICES[kind].text()}</p>
      </article>
    </div>
  </section>
)
