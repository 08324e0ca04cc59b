/** The wall itself. It keeps her category and her place while she looks into a post. */
import { useLayoutEffect, useMemo, useRef, useState } from 'preact/hooks'
import { afterNextFrame } from '../../runtime/clock'
import { bookmarks, browsing, setBookmarks } from '../browsing'
import { director } from '../director'
import { thisVisit } from '../navigation'
import { classes } from '../pieces/classes'
import { Empty, Page } from '../pieces/page'
import { holderOf, justBelowTheTop, type Place, returnTo } from '../pieces/place'
import { Tabs } from '../pieces/tabs'
import { sameRoute } from '../routes'
import { phone } from '../session'
import { slot } from '../slot'
import { customs } from './customs'
import { type Entry, feed } from './feed'
import { useSteadyPlace } from './reading-place'
import { Signpost } from './signpost'
import { writePost } from './write-post'
import './wall.css'

export const AboveThePosts = slot()

export const EVERYTHING = '全部'
const CARDS_AT_ONCE = 2

/** How often she has begun anew on the open page. */
const beginnings = browsing(() => ({ count: 0 }))

/**
 * Before she has picked a tab no category is bookmarked, and the wall shows everything.
 */
const herCategory = () => bookmarks().forumCategory ?? EVERYTHING

/**
 * With no place given the wall scrolls to its very top; with no category given the bookmarked one
 * stays.
 */
export const showFromTheTop = (category?: string) => startAt(undefined, category)

/** Those of the school stand above it, and whatever everybody is reading. */
const showHerPost = (id: string) => startAt(justBelowTheTop(id), EVERYTHING)

/**
 * Nothing scrolls here. The raised count tells the two hooks below to begin anew: useFewAtATime
 * starts again from a few cards, and useHerPlace moves the list to the place stored here.
 */
function startAt(place: Place | undefined, forumCategory = herCategory()) {
  thisVisit().place = place
  beginnings().count += 1
  setBookmarks({ forumCategory })
}

export function WallPage() {
  const category = herCategory()
  const everything = feed()
  const isShown = (entry: Entry) => category === EVERYTHING || entry.category === category
  const entries = everything.filter(isShown)
  const goals = director.awaited()
  const isAwaited = ({ page }: Entry) => goals.some((goal) => sameRoute(goal, page))
  // While posts are still coming in, the story waits for her on the wall itself.
  const newest = goals.some(({ view }) => view === 'wall') ? entries.find(({ rank }) => rank !== 'pinned') : undefined
  // Only posts in the chosen category can carry the sign. A post with an awaited page goes before
  // the newest one, which merely stands in while the goal is the wall itself.
  const awaited = entries.find(isAwaited) ?? newest
  // An awaited post that the category hides gets no sign, so the tab for everything is marked
  // instead. With everything shown nothing is hidden, and this is false.
  const awaitedElsewhere = everything.some((entry) => !isShown(entry) && isAwaited(entry))
  // Taken once, when the page is first drawn. Posts whose keys come later count as new for as long
  // as the page stays open.
  const [thereAtFirst] = useState(() => new Set(everything.map(({ key }) => key)))
  const drawn = useFewAtATime(entries)
  const list = useHerPlace(drawn)
  return (
    <Page title="校园墙" class="wall" scroller={list} top={awaited && <Signpost list={list} post={awaited} />}>
      <p class="strip">
        东川大学 · 校内论坛
        <button type="button" onClick={() => writePost(showHerPost)}>
          ＋ 发帖
        </button>
      </p>
      <AboveThePosts />
      <Tabs
        names={[EVERYTHING, ...customs().categories]}
        current={category}
        marked={awaitedElsewhere ? EVERYTHING : undefined}
        onPick={showFromTheTop}
      />
      {everything[0]?.rank !== 'pinned' && (
        <p class="convention">
          <b class="tag">置顶</b>社区公约：友善交流，保护个人信息
        </p>
      )}
      {drawn.map((entry) => (
        <OnTheWall key={entry.key} entry={entry} awaited={isAwaited(entry)} isNew={!thereAtFirst.has(entry.key)} />
      ))}
      {entries.length === 0 && <Empty>这里还没有帖子，来聊点什么吧。</Empty>}
    </Page>
  )
}

function OnTheWall({ entry, awaited, isNew }: { entry: Entry; awaited: boolean; isNew: boolean }) {
  const { key, rank, card, version = card } = entry
  // The same element is returned until one of these three changes, which lets Preact pass over the
  // card on a redraw. An entry without a version is compared by its card, so a newly made card is
  // drawn again. isNew can be left out because thereAtFirst stays the same.
  return useMemo(
    () => (
      <div data-place={key} class={classes(isNew && rank !== 'pinned' && 'arrived')}>
        {card}
      </div>
    ),
    [version, awaited, phone.system.date],
  )
}

/** A long wall opens with the cards around her place. The others follow in small steps, between which she can tap. */
function useFewAtATime(entries: Entry[]): Entry[] {
  const { place } = thisVisit()
  // A plain object that is changed in place; a new beginning replaces it, and so the steps start
  // over.
  const steps = useMemo(() => ({ reach: place ? CARDS_AT_ONCE : 1 }), [beginnings().count])
  const [, step] = useState({})
  const middle = Math.max(
    0,
    entries.findIndex(({ key }) => key === place?.key),
  )
  // Without a place, reach 1 gives the slice 0 to 2, two cards; the next step has reach 3 and
  // gives four. With her place at index 10, reach 2 draws the cards 8 to 12, and reach 4 then
  // draws 6 to 14.
  const drawn = entries.slice(Math.max(0, middle - steps.reach), middle + steps.reach + 1)
  useLayoutEffect(() => {
    if (drawn.length === entries.length) {
      // Once the whole wall has been drawn there is no limit any more, so posts that come in later
      // appear at once and not in steps.
      steps.reach = Number.POSITIVE_INFINITY
      return
    }
    return afterNextFrame(() => {
      steps.reach += CARDS_AT_ONCE
      // Changing steps.reach draws nothing by itself. This state exists to cause the redraw, after
      // which the effect sees the new reach and plans the next step.
      step({})
    })
  }, [steps, steps.reach])
  return drawn
}

function useHerPlace(entries: Entry[]) {
  const list = useRef<HTMLDivElement>(null)
  const order = entries.map(({ key }) => key).join()
  useSteadyPlace(list, order, entries.find(({ rank }) => rank === 'hot')?.key)
  const { count } = beginnings()
  // Starts at the present count, so opening the page moves nothing here; only a later startAt
  // does.
  const countBefore = useRef(count)
  useLayoutEffect(() => {
    if (!list.current || count === countBefore.current) return
    countBefore.current = count
    // The top is the answer when there is no place. Otherwise returnTo goes on from there, and the
    // card is already in the list because useFewAtATime draws around the same place.
    list.current.scrollTop = 0
    const { place } = thisVisit()
    if (!place) return
    returnTo(list.current, place)
    // The button with which she began may be far above: Tab would lead her away from her post.
    holderOf(list.current, place.key)?.querySelector('button')?.focus({ preventScroll: true })
  }, [count])
  return list
}
