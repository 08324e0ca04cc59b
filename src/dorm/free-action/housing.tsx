/** 住宿服务, behind her campus card: the log of her own door. It stays open once an afternoon has led her there. */
import { housingService } from '../../phone/campus/campus'
import { addPages, open } from '../../phone/navigation'
import { Icon } from '../../phone/pieces/icon'
import { Panel, Row } from '../../phone/pieces/panel'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { afternoons, today } from './afternoon'
import { Findings } from './pages'

declare module '../../phone/routes' {
  interface Views {
    housing: true
    'door-lock': true
  }
}

const LOCK = '408智能门锁'

/**
 * Looks through the afternoons of all days and not just today's, so a flag set on one day still
 * counts on later ones. A day without a record counts as locked.
 */
const isUnlocked = () => afternoons.some(({ key }) => state.story[key]?.housingUnlocked)

export function unlockHousing() {
  // Before today's free hours have begun there is no record, and the call changes nothing.
  const record = today()?.record
  if (record) record.housingUnlocked = true
}

export function setUpHousing() {
  addPages({
    housing: { Page: Housing, dark: true, parent: () => at('campus'), backLabel: '返回校园通' },
    'door-lock': { Page: DoorLog, dark: true, parent: () => at('housing'), backLabel: '返回住宿服务' },
  })
  // Evaluated at each call, so the entry follows the flag without another set-up. The pages
  // themselves are registered whether or not it is set.
  housingService.offer = () => (isUnlocked() ? { name: LOCK, page: at('housing') } : undefined)
}

const Crumbs = () => <p class="crumbs">校园通 / 住宿服务</p>

const Housing = () => (
  <Findings title="住宿服务">
    <Crumbs />
    <Panel>
      <Row icon="lock" value="查看" onClick={() => open(at('door-lock'))}>
        {LOCK}
      </Row>
    </Panel>
  </Findings>
)

/**
 * `Findings` adds its closing button only in the view `free-detail` with an active action. Opened
 * as `door-lock`, the same log is therefore merely something to read.
 */
export const DoorLog = () => (
  <Findings title={LOCK}>
    <Crumbs />
    <header class="subject">
      <Icon name="lock" />
      <h2>{LOCK}</h2>
      <p>门锁记录</p>
    </header>
    <Panel>
      <Row value="宿舍门开启">
        <time>01:17</time>
      </Row>
      <Row value="宿舍门关闭">
        <time>01:22</time>
      </Row>
    </Panel>
  </Findings>
)
