/** The home screen looks out of the ward's window, and the telephone is a telephone again. */
import { fullDate, monthAndDay } from '../../phone/dates'
import { UnderTheApps, UnderTheClock } from '../../phone/home/home'
import { Button } from '../../phone/pieces/button'
import { Icon } from '../../phone/pieces/icon'
import { Caption, Empty, Page } from '../../phone/pieces/page'
import { Panel, Row } from '../../phone/pieces/panel'
import { phone } from '../../phone/session'
import { returnToTitle } from '../../story/run'
import { rule } from '../../story/segment'
import { type CallRecord, HOSPITAL_PHONE, hospitalEndingId, hospitalPhone } from './record'
import './daylight.css'

/**
 * Dresses the home screen of the hospital phone and draws its telephone page from the contacts and
 * calls in the phone's record. The page stands in for the view 'phone' alone; other views get
 * undefined. The button under the apps leads back to the title at any time, and only its look and
 * words change once isAllOver holds.
 */
export const hospitalHome = rule({
  on: HOSPITAL_PHONE,
  setUp() {
    UnderTheClock.fill(Sill, HOSPITAL_PHONE)
    UnderTheApps.fill(WayToTitle, HOSPITAL_PHONE)
  },
  standIn: (_, { view }) => (view === 'phone' ? <Telephone /> : undefined),
})

const Sill = () => <div class="sill" aria-hidden="true" />

/** Her ending has been named, and nothing more will come. */
function isAllOver(): boolean {
  const { motherCall, epilogueMall } = hospitalPhone()
  // Without a call record this is false. Ending '021' is over as soon as the call's ending is
  // confirmed, while '023' must also wait until the epilogue's mall record reaches 'done'.
  return motherCall?.endingConfirmed === true && (hospitalEndingId() !== '023' || epilogueMall?.phase === 'done')
}

const WayToTitle = () =>
  isAllOver() ? (
    <div class="the-end">
      <Button data-decides onClick={returnToTitle}>
        这一局到这里 · 点击此处返回主页
      </Button>
    </div>
  ) : (
    <button type="button" class="footnote" data-decides onClick={returnToTitle}>
      点击此处返回主页
    </button>
  )

function Telephone() {
  const { contacts, records } = hospitalPhone().telephone
  return (
    <Page title="电话">
      <Caption note={`${contacts.length}`}>联系人</Caption>
      <Panel>
        {contacts.map(({ name, number }) => (
          <Row key={number} value={number}>
            {name}
          </Row>
        ))}
      </Panel>
      <Caption note={`${records.length}`}>通话记录</Caption>
      <Panel>
        {records.map((call) => (
          <PastCall key={call.id} {...call} />
        ))}
        {records.length === 0 && (
          <Empty>
            <Icon name="phone" />
            <p>暂无通话记录</p>
          </Empty>
        )}
      </Panel>
    </Page>
  )
}

/**
 * The first four characters are the year. With the phone at 2045-09-09, a call of 2045-09-08 shows
 * month and day, one of 2044-12-31 the full date.
 */
const dayOf = (date: string) =>
  date.slice(0, 4) === phone.system.date.slice(0, 4) ? monthAndDay(date) : fullDate(date)

/**
 * Seconds are rounded to the nearest minute: 100 shows as 2分钟, and anything under 30 as 0分钟.
 */
const PastCall = ({ name, number, duration, date, time }: CallRecord) => (
  <Row icon="phone" value={`${dayOf(date)} ${time}`}>
    <span>
      {name}
      <small>{`${number} · 呼入 · ${Math.round(duration / 60)}分钟`}</small>
    </span>
  </Row>
)
