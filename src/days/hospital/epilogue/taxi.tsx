/** 打车: the page of booking and ride, the pill in the status bar, and the card of the shared trip. */
import { addApp } from '../../../phone/apps'
import { addMessageKinds, itsText } from '../../../phone/chats/kinds'
import { balance, money } from '../../../phone/money'
import { addPages, isOpen, openFromHere } from '../../../phone/navigation'
import { Button } from '../../../phone/pieces/button'
import { Field } from '../../../phone/pieces/field'
import { useFocus } from '../../../phone/pieces/hooks'
import { Icon } from '../../../phone/pieces/icon'
import { Head } from '../../../phone/pieces/page'
import { Row } from '../../../phone/pieces/panel'
import { ProgressLine } from '../../../phone/pieces/progress-line'
import { at } from '../../../phone/routes'
import { keepDraft, phone } from '../../../phone/session'
import { InTheStatusBar } from '../../../phone/shell/status-bar'
import { amend, segment } from '../../../story/segment'
import { HOSPITAL_PHONE, hospitalPhone, onThePhone } from '../record'
import { ARRIVED, arrival } from './meeting'
import { epilogueNode, ON_THIS_PHONE } from './records'
import {
  carOf,
  distanceLeft,
  drive,
  onTheWay,
  rideNotice,
  type TaxiRecord,
  TRIP,
  taxiBoard,
  taxiCars,
  taxiShare,
} from './ride'
import { CarDrawing, SmallMap, StreetMap } from './taxi-drawings'
import './taxi.css'
import './trip-card.css'

/**
 * Adds the page's name to the known views, so that `at('hospital-taxi')` passes the type check.
 */
declare module '../../../phone/routes' {
  interface Views {
    'hospital-taxi': true
  }
}

interface Props {
  taxi: TaxiRecord
}

/**
 * The kind of message that `taxiShare` writes; `setUpTaxi` says how it is drawn.
 */
declare module '../../../phone/chats/kinds' {
  interface MessageKinds {
    trip: true
  }
}

/**
 * The one source for the view's name: page, app and the check for the open page take it from here.
 */
const TAXI = at('hospital-taxi')
const BOOKING = epilogueNode('taxi-choice', '选择车型', TAXI)
/**
 * In the order of `taxiCars`, which `checkpoint` relies on when it picks a ride by the car's
 * index.
 */
const RIDES = taxiCars.map(({ id, name }) => epilogueNode(`taxi-${id}`, name, TAXI))

/**
 * Tied to the flag and not to the ride, so page and app remain after the arrival.
 */
const isUnlocked = () => hospitalPhone().taxiUnlocked === true
const isRiding = () => hospitalPhone().taxi?.phase === 'riding'

const showRide = () => openFromHere(TAXI)

/**
 * Registers the page, the app, the pill in the status bar and the card for shared trips. Page and
 * app take `isUnlocked` as a function, so they can appear later, when the segment begins.
 */
export function setUpTaxi() {
  addPages({ [TAXI.view]: { Page: TaxiPage, exists: isUnlocked } })
  addApp(
    { id: TAXI.view, name: '打车', icon: 'car', tone: 'sand', shown: isUnlocked, moving: isRiding },
    HOSPITAL_PHONE,
  )
  InTheStatusBar.fill(LivePill, HOSPITAL_PHONE)
  // The drawing ignores the message it belongs to and reads the ride itself, so a card sent on the
  // way changes to 'arrived' along with the taxi.
  addMessageKinds({ trip: { draw: () => <TripCard />, summary: itsText } })
}

/**
 * The record goes from 'booking' to 'riding' through `taxiBoard`, and from there to 'arrived'
 * through `drive`, which is called on the beat.
 */
export const taxiRide = segment(onThePhone('taxi'), {
  ...ON_THIS_PHONE,
  starts: () => hospitalPhone().epilogueShopping?.phase === 'done',
  defaults: {
    phase: 'booking',
    query: '',
    destination: '',
    car: 'express',
    elapsed: 0,
    shared: false,
    asked: false,
    replyPhase: null,
  },
  // Unlocks the app at the start of the segment; without it there would be no page on which to
  // book.
  begin: () => amend(hospitalPhone(), { taxiUnlocked: true }),
  // Arriving isn't the end: the segment stays until the scene of the arrival has been played, as
  // `arrival` still needs it.
  over: ({ arrivalScene }) => arrivalScene === 'done',
  plays: [onTheWay, arrival],
  beat: drive,
  notice: rideNotice,
  // Points to the taxi page in the two cases where only she can move things on: while booking, and
  // when 林晴 has asked for the trip and the chat is open, because the button for sharing is on that
  // page.
  awaits: ({ phase, asked, shared }) =>
    phase === 'booking' || (asked && !shared && isOpen('chat', 'linqing')) ? TAXI : undefined,
  checkpoints: [BOOKING, ...RIDES, ARRIVED],
  // `carOf` returns an element of `taxiCars` itself, so `indexOf` finds it.
  checkpoint: (taxi) =>
    ({ booking: BOOKING, riding: RIDES[taxiCars.indexOf(carOf(taxi))], arrived: ARRIVED })[taxi.phase],
})

/**
 * Serves booking, ride and arrival alike. While booking `elapsed` is 0, so the map shows the taxi
 * at its start.
 */
function TaxiPage() {
  const { taxi } = hospitalPhone()
  if (!taxi) return null
  return (
    <section class="page taxi">
      <Head>
        <h1>出发</h1>
      </Head>
      <StreetMap progress={taxi.elapsed / TRIP.ms} />
      <div class="scroll trip">{taxi.phase === 'booking' ? <Booking taxi={taxi} /> : <Trip taxi={taxi} />}</div>
    </section>
  )
}

/**
 * Accepts 东川 or 中心 anywhere in the text, or any piece of the destination's name: '北区' is found,
 * '南门' is not. Blank input has to be ruled out first, since every text includes the empty one.
 */
function isFound({ query }: TaxiRecord): boolean {
  const words = query.trim()
  return words !== '' && (/东川|中心/.test(words) || TRIP.to.includes(words))
}

/**
 * Goes through two stages. Typing clears `destination`, which takes the cars away and brings the
 * suggestion back if the text matches; picking the suggestion fills in both fields and shows the
 * cars.
 */
const Booking = ({ taxi }: Props) => (
  <>
    <h2>今天想去哪里？</h2>
    <div class="stops">
      <p>{TRIP.from}</p>
      <Field
        label="目的地"
        placeholder="输入目的地"
        value={taxi.query}
        onInput={(query) => keepDraft(taxi, { query, destination: '' })}
      />
    </div>
    {taxi.destination && <Cars taxi={taxi} />}
    {!taxi.destination && isFound(taxi) && (
      <Row icon="map" value={`${TRIP.km} km`} onClick={() => amend(taxi, { query: TRIP.to, destination: TRIP.to })}>
        <div>
          {TRIP.to}
          <small>东川中心 · 北区一楼入口</small>
        </div>
      </Row>
    )}
    <div role="status">{taxi.query.trim() && !isFound(taxi) && <p class="footnote">没有找到这个地方</p>}</div>
  </>
)

/** The row that she has picked is gone, so the keyboard goes on from here. */
function CarsHeading() {
  const heading = useFocus<HTMLHeadingElement>()
  // The tab index of -1 lets the heading take focus from code without becoming a stop for the Tab
  // key.
  return (
    <h3 class="caption" ref={heading} tabIndex={-1}>
      选择车型<small>全程 {TRIP.km} 公里</small>
    </h3>
  )
}

/**
 * Picking a car changes just `taxi.car`; fare and button follow from it, and nothing is paid until
 * `taxiBoard` is called. That also deals with a balance that is too small, so the button stays
 * enabled.
 */
const Cars = ({ taxi }: Props) => (
  <>
    <CarsHeading />
    {taxiCars.map(({ id, name, detail, fare }) => (
      <button
        key={id}
        type="button"
        class="car"
        aria-pressed={id === taxi.car}
        onClick={() => amend(taxi, { car: id })}
      >
        <CarDrawing car={id} />
        <span>
          <b>{name}</b>
          <small>{detail}</small>
        </span>
        <b class="price">¥ {fare}</b>
      </button>
    ))}
    <footer>
      <Button confirms data-decides onClick={() => taxiBoard(taxi)}>
        确认打车 · ¥ {money(carOf(taxi).fare * 100)}
      </Button>
      <p class="footnote">小金库支付 · 余额 ¥ {money(balance())}</p>
    </footer>
  </>
)

const isOver = ({ phase }: TaxiRecord) => phase === 'arrived'
/**
 * Used for the tag, the progress line and the shared card, so the three agree.
 */
const stateOf = (taxi: TaxiRecord) => (isOver(taxi) ? '已到达' : '行程中')

/**
 * The keys are the labels on screen, shown in the order written. On the way the time is the
 * phone's clock, which `drive` moves on; after the arrival the fixed times of `TRIP` take over.
 */
const figuresOf = (taxi: TaxiRecord) =>
  isOver(taxi)
    ? { 全程: `${TRIP.km} km`, 出发时间: TRIP.leaves, 到达时间: TRIP.arrives }
    : { 距目的地: distanceLeft(taxi), 当前时间: phone.system.time, 预计到达: TRIP.arrives }

/**
 * The button for sharing is there during the ride. After the arrival it remains, disabled, if the
 * trip was shared, and disappears if it wasn't.
 */
function Trip({ taxi }: Props) {
  const car = carOf(taxi)
  return (
    <>
      <header>
        <p>{isOver(taxi) ? '已到达目的地' : '正在前往目的地'}</p>
        <h2>{TRIP.to}</h2>
        <span class="tag">{stateOf(taxi)}</span>
      </header>
      <div class="driver">
        <CarDrawing car={car.id} />
        <p>
          <b class="plate">{TRIP.plate}</b>
          <small>{car.name} · 白色车辆</small>
        </p>
        <b class="price">¥ {money(car.fare * 100)}</b>
      </div>
      <dl class="figures">
        {Object.entries(figuresOf(taxi)).map(([term, figure]) => (
          <div key={term}>
            <dt>{term}</dt>
            <dd>{figure}</dd>
          </div>
        ))}
      </dl>
      <ProgressLine label={stateOf(taxi)} value={taxi.elapsed} max={TRIP.ms} />
      {(taxi.shared || !isOver(taxi)) && (
        <footer>
          <Button data-decides disabled={taxi.shared} onClick={() => taxiShare(taxi)}>
            <Icon name="send" />
            {taxi.shared ? '已分享给林晴' : '分享行程给林晴'}
          </Button>
        </footer>
      )}
    </>
  )
}

function LivePill() {
  const { taxi } = hospitalPhone()
  // Shown during the ride on pages other than the taxi's own, where the same figures can already
  // be seen.
  if (!taxi || !isRiding() || isOpen(TAXI.view)) return null
  // Handed to the style sheet as `--way`: 5500 of 22000 ms give '25%'.
  const way = `${(taxi.elapsed / TRIP.ms) * 100}%`
  return (
    <button type="button" class="taxi-live" style={{ '--way': way }} onClick={showRide}>
      <Icon name="car" />
      距目的地 {distanceLeft(taxi)}
    </button>
  )
}

/**
 * Reads the current ride, not what was true when it was shared. The button at the end has no text,
 * so its label is what a screen reader announces; it opens the same page as the pill.
 */
function TripCard() {
  const { taxi } = hospitalPhone()
  if (!taxi) return null
  return (
    <div class="trip-card">
      <span>
        <Icon name="car" />
        <b>行程分享</b>
        <small>{stateOf(taxi)}</small>
      </span>
      <SmallMap />
      <span class="halt">{TRIP.from}</span>
      <span class="halt">{TRIP.to}</span>
      <span>
        <b class="plate">{TRIP.plate}</b>
        <small>{carOf(taxi).name}</small>
      </span>
      <span>
        <small>{TRIP.leaves} 出发</small>
        <small>全程 {TRIP.km} 公里</small>
      </span>
      <span class="trip-end">
        {isOver(taxi) ? '已安全到达目的地' : `预计 ${TRIP.arrives} 到达`}
        <small>查看行程</small>
        <Icon name="next" />
      </span>
      <button type="button" aria-label="查看分享的行程" onClick={showRide} />
    </div>
  )
}
