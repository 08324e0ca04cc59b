/** The home screen. */
import { appOf, isVisible } from '../apps'
import { isDaylight } from '../dates'
import { departedPeople } from '../departed'
import { balance } from '../money'
import { addPages, openApp } from '../navigation'
import { playerName } from '../owner'
import { classes } from '../pieces/classes'
import { Front, WINDOWS } from '../pieces/front'
import { Flower, Icon } from '../pieces/icon'
import { Caption } from '../pieces/page'
import { device, phone } from '../session'
import { AppButton } from '../shell/app-button'
import { slot } from '../slot'
import { Price } from '../wallet/price'
import './home.css'

/**
 * Not exported, unlike the two slots below it, so within the game's modules the wallpaper is
 * filled from here, while the other two are open to whoever has something to put on the home
 * screen.
 */
const Wallpaper = slot()
export const UnderTheClock = slot()
export const UnderTheApps = slot()

/**
 * Importing the module registers nothing. The page for the route `home` and the picture behind it
 * are both put in place by this call.
 */
export function setUpHome() {
  addPages({ home: { Page: Home } })
  Wallpaper.fill(AcrossTheYard)
}

function AcrossTheYard() {
  // Two counts can darken windows, and the lower one wins. Three departed people leave WINDOWS - 3
  // lit, unless the campus population has sunk below that. Without a population record the
  // fallback is WINDOWS itself, so the departures alone decide.
  const there = Math.min(WINDOWS - departedPeople().length, phone.game.campusPopulation?.alive ?? WINDOWS)
  return <Front there={there} light={isDaylight(phone.system.time) ? 'day' : 'night'} />
}

function Home() {
  // The record's date has the form "2045-09-07". Cutting five characters drops the year and its
  // hyphen, and the one hyphen that remains becomes a spaced slash: "09 / 07".
  const { date, time } = phone.system
  // The layout gives the order. An id for which this phone has no app yields an empty list and
  // vanishes, so `isVisible` is never handed undefined. The grid's classes count what is left
  // after both steps: nine apps make it `many`, and eleven make it `many` and `crowded` together.
  const apps = device.homeLayout.flatMap((id) => appOf(id) ?? []).filter(isVisible)
  return (
    <section class="page desktop">
      <div class="scroll home">
        <Wallpaper />
        <header class="greeting">
          <div>
            <h1>
              <span>
                <span class="name">{playerName()}</span>的手机
              </span>
              <Flower />
            </h1>
            <p>{phone.game.location}</p>
          </div>
          <time>{date.slice(5).replace('-', ' / ')}</time>
        </header>
        <p class="clock">{time}</p>
        <p class="hour">
          <span>{partOfTheDay()} · 留一点时间给自己</span>
          <Weather sun={isDaylight(time)} />
        </p>
        <UnderTheClock />
        <div class="widgets">
          <CampusWidget />
          <WalletWidget />
        </div>
        <Caption
          note={
            <>
              <Flower />
              MY SPACE
            </>
          }
        >
          我的日常
          <Flower />
        </Caption>
        <div class={classes('apps', apps.length > 8 && 'many', apps.length > 10 && 'crowded')}>
          {apps.map((app) => (
            <AppButton key={app.id} app={app} />
          ))}
        </div>
        {appOf('settings') && <p class="footnote">点击设置可返回游戏主页</p>}
        <UnderTheApps />
      </div>
    </section>
  )
}

/** The story names a part of the day as it begins. When the early morning ends, nothing begins. */
function partOfTheDay(): string {
  const [{ time }, { period }] = [phone.system, phone.game]
  // Times are compared as text, which works because they are padded to "HH:MM". Between 12:00 and
  // 17:59 the clock overrules whatever period the story last named.
  if (time >= '12:00' && time < '18:00') return '下午'
  // Covers the gap after the afternoon while the story has not yet named the evening: at 18:30
  // with the period still 下午 she reads 傍晚.
  if (time >= '18:00' && period === '下午') return '傍晚'
  // A morning that has worn on is renamed in the same way: 早晨 at 10:30 reads 上午, but at 09:59 it
  // stays 早晨. Any other period is shown as the story has it.
  return period === '早晨' && time >= '10:00' ? '上午' : period
}

/**
 * The weather itself is fixed. The hour changes the icon, the class and the extra word for
 * daytime.
 */
const Weather = ({ sun }: { sun: boolean }) => (
  <span class={classes('weather', sun && 'day')}>
    <Icon name={sun ? 'sun' : 'moon'} />
    {sun && <span class="unseen">白天</span>}
    晴，18°
  </span>
)

const Eyebrow = ({ text }: { text: string }) => (
  <small>
    {text}
    <Icon name="arrow" />
  </small>
)

function CampusWidget() {
  // One flag sets the cold look and both lines of text, so the tile can't look alarming while its
  // words say that all is well.
  const abnormal = phone.story.campusAbnormal
  return (
    <button type="button" class={classes('widget', abnormal && 'cold')} onClick={() => openApp('campus')}>
      <Eyebrow text="今日校园" />
      <strong>东川大学</strong>
      <small>{abnormal ? '校园运行异常' : '校园运行正常'}</small>
      <small>{abnormal ? '请勿离开宿舍楼' : '一切如常，安心晚归。'}</small>
    </button>
  )
}

const WalletWidget = () => (
  <button type="button" class="widget" onClick={() => openApp('wallet')}>
    <Eyebrow text="我的小金库" />
    <strong class="amount">
      <Price of={balance()} />
    </strong>
    <small>可用余额</small>
  </button>
)
