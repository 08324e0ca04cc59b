/** The file that tells her what she is. It lies behind her campus card, and only she may see it. */
import { CampusServices } from '../../phone/campus/campus'
import { addPages, leadsOn, open } from '../../phone/navigation'
import { playerName } from '../../phone/owner'
import { Button } from '../../phone/pieces/button'
import { Icon } from '../../phone/pieces/icon'
import { OwnerLine } from '../../phone/pieces/owner-line'
import { Page } from '../../phone/pieces/page'
import { Row } from '../../phone/pieces/panel'
import { NewsDot } from '../../phone/pieces/tile'
import { at } from '../../phone/routes'
import { persist, state } from '../../phone/session'
import { OverTheScreen } from '../../phone/shell/phone'
import { inMs } from '../../story/time'
import { payReward, Reward } from './reward'
import './identity.css'

/**
 * Keeps a sealed page behind a row of the campus services and opens it for good once she confirms.
 * Two flags of `nightServices` steer it: `identityReady` lets the row appear, and
 * `identityConfirmed` exchanges the gate for the file. Confirming also writes the identity into
 * the game, sets when the shop's product is due and pays the reward.
 */
export interface IdentityRecord {
  faction: '普通生'
  role: '普通生'
  ability: null
  /** The second one has her sent away. */
  wrongReports: number
}

/**
 * Optional, because a game has no identity until she confirms; readers need a fallback, as `File`
 * has.
 */
declare module '../../phone/records' {
  interface Game {
    identity?: IdentityRecord
  }
}

/**
 * A starting value to be copied. `confirmIdentity` spreads it, so a change to one game's
 * `wrongReports` leaves this object at 0.
 */
export const ORDINARY_STUDENT: IdentityRecord = { faction: '普通生', role: '普通生', ability: null, wrongReports: 0 }

const FILE = at('ns-identity')
const SHOP_RESTOCKS_MS = 2800

export function setUpIdentityFile() {
  addPages({
    'ns-identity': { Page: IdentityPage, parent: () => at('campus'), backLabel: '返回校园通', resumesAt: 'home' },
  })
  CampusServices.fill(FileRow)
  OverTheScreen.fill(Reward)
}

/**
 * Works once. Without the check of `identityConfirmed`, another call would pay the coins again and
 * put `wrongReports` back to 0. `persist` stands last, after flags, identity and reward have all
 * changed.
 */
function confirmIdentity() {
  const night = state.story.nightServices
  if (!night?.identityReady || night.identityConfirmed) return
  night.identityConfirmed = true
  night.productDue = inMs(SHOP_RESTOCKS_MS)
  state.game.identity = { ...ORDINARY_STUDENT }
  payReward()
  persist()
}

/**
 * The dot shows only while `leadsOn` points to the file, and its ref scrolls the row into view
 * when the dot is mounted. The ref is one constant function, so a mere redraw doesn't scroll
 * again; on unmounting it gets null, hence its `?.`.
 */
function FileRow() {
  if (!state.story.nightServices?.identityReady) return null
  return (
    <Row icon="file" value="查看 ›" onClick={() => open(FILE)}>
      身份档案
      {leadsOn(FILE) && (
        <span class="file-news" ref={bringIntoSight}>
          <NewsDot />
        </span>
      )}
    </Row>
  )
}

/** On a small screen the row lies below the fold. */
const bringIntoSight = (mark: HTMLElement | null) => void mark?.scrollIntoView({ block: 'center' })

const IdentityPage = () => (
  <Page title="身份档案" class="identity">
    <OwnerLine above="校园通 · 私人档案" tag="仅本人可见">
      {playerName()}
    </OwnerLine>
    {state.story.nightServices?.identityConfirmed ? <File /> : <Gate />}
  </Page>
)

const Gate = () => (
  <section class="dossier sealed cold">
    <Icon name="lock" />
    <h2>你的身份，属于你自己</h2>
    <p>
      身份档案仅限本人查看。
      <br />
      禁止向其他学生展示当前页面。
    </p>
    <Button confirms onClick={confirmIdentity}>
      确认并查看
    </Button>
  </section>
)

/**
 * The count is shown against the one error allowed, so a second wrong report would read 2/1.
 */
function File() {
  const wrongReports = state.game.identity?.wrongReports ?? 0
  return (
    <article class="dossier cold">
      <section>
        <h2>我的身份</h2>
        <p class="role">
          <strong>普通生</strong>
          <span class="tag">普通生阵营</span>
        </p>
        <Row value="无">特殊能力</Row>
        <small>你没有特殊能力。</small>
      </section>
      <section>
        <h2>每晚的任务</h2>
        <p>你需要在每晚规定时间内检举一名学生会成员。第四日晚上为最后一次检举。每晚被检举次数最多的人将被请离学校。</p>
        <Row value={`${wrongReports}/1`}>错误检举次数</Row>
        <small>{verdictAfter(wrongReports)}</small>
      </section>
      <section>
        <h2>生存条件</h2>
        <p>第四日结束时，普通生人数多于学生会人数。</p>
      </section>
    </article>
  )
}

/**
 * The count is the index: 0 gives the first line, 1 the warning, and from 2 on the lookup is
 * undefined and the last line stands.
 */
const verdictAfter = (wrongReports: number) =>
  ['安全：仅有一次检举错误机会。', '警告：再次检举错误将被请离。'][wrongReports] ?? '第二次检举错误，已被请离。'
