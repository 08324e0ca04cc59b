/** 校园通: her campus card. Those who have been sent away see it once more, with every right revoked. */
import { addPages, open } from '../navigation'
import { playerName } from '../owner'
import { Avatar } from '../pieces/avatar'
import { classes } from '../pieces/classes'
import { Icon } from '../pieces/icon'
import { Caption, Page } from '../pieces/page'
import { Panel, Row } from '../pieces/panel'
import type { Route } from '../routes'
import { phone } from '../session'
import { slot } from '../slot'
import '../pieces/card.css'
import './campus.css'

/** Further rows under "校园服务". */
export const CampusServices = slot()

/** What there is to see under "住宿服务", once the story has opened it. */
export const housingService: { offer?(): { name: string; page: Route } | undefined } = {}

export const UnderTheCard = slot()

export function setUpCampusCard() {
  addPages({ campus: { Page: CampusPage } })
  UnderTheCard.fill(AccountAndServices)
}

/** She is in the third of her four years when the rules come. */
const GRADUATION = '2047-06-30'

const CampusPage = () => (
  <Page title="校园通" class="campus-card">
    <Card standing={phone.system.date < GRADUATION ? '在校学生' : '已毕业'} abnormal={phone.story.campusAbnormal} />
    <UnderTheCard />
  </Page>
)

const AccountAndServices = () => (
  <>
    <Caption>账户信息</Caption>
    <Panel>
      <Row value={phone.game.credit}>校园信用</Row>
      <Row value="校内网络">终端连接</Row>
    </Panel>
    <Caption>校园服务</Caption>
    <Panel>
      <Housing />
      <CampusServices />
    </Panel>
  </>
)

export const DepartedCampusPage = () => (
  <Page title="校园通" class="cold sent-away">
    <Card standing="离校" abnormal />
    <Caption>个人资料</Caption>
    <Panel>
      <Row value={playerName()}>姓名</Row>
      <Revoked right="门禁权限" now="已注销" />
      <Revoked right="学籍状态" now="已注销" />
      <Revoked right="学生状态" now="离校" />
    </Panel>
    <Caption>校园服务</Caption>
    <Panel>
      <NoHousing />
    </Panel>
  </Page>
)

const Card = ({ standing, abnormal }: { standing: string; abnormal?: boolean }) => (
  <>
    <Caption note="我的校园服务">东川大学</Caption>
    <article class="card">
      <header>
        校园电子卡
        <Icon name="user" />
      </header>
      <div class="holder">
        <Avatar id="me" />
        <p>
          <strong>{playerName()}</strong>
          {standing}
        </p>
      </div>
      <footer>
        <span>东川大学</span>
        <span>校园通</span>
      </footer>
    </article>
    <p class={classes('state', abnormal && 'abnormal')}>
      {abnormal ? '校园运行异常' : '校园运行正常'}
      <time>{phone.system.time}</time>
    </p>
  </>
)

const Revoked = ({ right, now }: { right: string; now: string }) => (
  <Row>
    {right}
    <span class="revoked">{now}</span>
  </Row>
)

function Housing() {
  const offer = housingService.offer?.()
  if (!offer) return <NoHousing />
  return (
    <Row icon="lock" value={`${offer.name} ›`} onClick={() => open(offer.page)}>
      住宿服务
    </Row>
  )
}

const NoHousing = () => (
  <button type="button" class="row" disabled aria-label="住宿服务，暂未开放">
    <Icon name="lock" />
    住宿服务
    <span class="value">暂未开放</span>
  </button>
)
