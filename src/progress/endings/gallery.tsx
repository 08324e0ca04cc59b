/** "结局图鉴": all the endings, and a page for each that she has reached. */
import { useLayoutEffect, useRef } from 'preact/hooks'
import { personNamed } from '../../cast/people'
import { STRANGER } from '../../cast/portraits'
import { withPlayerName } from '../../phone/owner'
import { Avatar, Faceless } from '../../phone/pieces/avatar'
import { Button } from '../../phone/pieces/button'
import { classes } from '../../phone/pieces/classes'
import { Caption, Scroll } from '../../phone/pieces/page'
import { Tabs } from '../../phone/pieces/tabs'
import { redraw } from '../../phone/session'
import { ENDING_IDS, ENDINGS, type EndingId, WHERE_TO_FIND_HELP } from '../../story/endings/table.script'
import { showOutside, showTitleMenu } from '../../story/title/outside'
import { Card, isHidden } from './card'
import { readEndings } from './record'
import '../../phone/pieces/paper.css'

/**
 * The keys are the words on the tabs, in their order there, and the values are handed straight to
 * ENDING_IDS.filter.
 */
const FILTERS = {
  全部: () => true,
  生存结局: (id: EndingId) => ENDINGS[id].category === 'survival',
  // These endings are the ones that have no category in the table; a new category would appear
  // under 全部 only, until it gets a filter here.
  请离结局: (id: EndingId) => ENDINGS[id].category === undefined,
  隐藏结局: isHidden,
}

type Filter = keyof typeof FILTERS

/**
 * Kept outside the component, so the chosen tab survives while she reads an ending's page and
 * comes back.
 */
let selectedFilter: Filter = '全部'

/** `from` is the ending whose page she leaves: its card is in sight again. */
export const openGallery = (from?: EndingId) =>
  showOutside(() => ({ key: 'ending-gallery', manner: 'cut', view: <Gallery from={from} />, back: showTitleMenu }))

export function openDetail(id: EndingId, returnToTree?: () => void) {
  // Without a way back to the tree, she returns to the gallery with this id, and the focus goes to
  // the card she came from. An ending opened from the window of a new ending takes this way too.
  const back = returnToTree ?? (() => openGallery(id))
  const view = <Detail id={id} back={back} fromTheMap={returnToTree !== undefined} />
  showOutside(() => ({ key: `ending-${id}`, manner: 'cut', view, back }))
}

function select(filter: Filter) {
  selectedFilter = filter
  // The filter is no component state, so changing it draws nothing until this is called.
  redraw()
}

function Gallery({ from }: { from?: EndingId }) {
  const record = readEndings()
  const shown = ENDING_IDS.filter(FILTERS[selectedFilter])
  const grid = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => {
    // Each card, locked or not, holds exactly one button, so the place of an ending among those
    // shown is also the place of its button: the third has index 2. If the filter hides the
    // ending, the index is -1, no button is found and the focus stays. A second button in a card
    // would break this count.
    if (from) grid.current?.querySelectorAll('button')[shown.indexOf(from)]?.focus()
  }, [])
  return (
    <section class="page outside gallery">
      <Scroll>
        <header class="archive">
          <small>STORY ARCHIVE</small>
          <h1>结局图鉴</h1>
          <p>
            已收集 <strong>{ENDING_IDS.filter((id) => record[id]).length}</strong> / {ENDING_IDS.length}
          </p>
        </header>
        <Tabs label="结局分类" names={Object.keys(FILTERS) as Filter[]} current={selectedFilter} onPick={select} />
        <div class="endings" ref={grid}>
          {shown.map((id) => (
            <Card key={id} id={id} ready={Boolean(record[id])} open={() => openDetail(id)} />
          ))}
        </div>
      </Scroll>
      <footer>
        <ToTheTitle />
      </footer>
    </section>
  )
}

function Detail({ id, back, fromTheMap }: { id: EndingId; back(): void; fromTheMap: boolean }) {
  // The letters are keyed by their writers below, so a writer's name has to be unique within one
  // ending. The hint and the note about help appear only where the table has them.
  const { name, description, letters, hint, heavy } = ENDINGS[id]
  return (
    <section class={classes('page outside ending-page', id === '020' && 'devotion')}>
      <Scroll>
        <header class="ending-head">
          <small>{`STORY ARCHIVE · ${isHidden(id) ? `结局${id} · 隐藏结局` : id}`}</small>
          <h1>{name}</h1>
        </header>
        <p class="words">{description}</p>
        {heavy && <p class="ending-help">{WHERE_TO_FIND_HELP}</p>}
        <section aria-label="角色留言">
          <Caption>留在故事里的话</Caption>
          {letters.map(([writer, text]) => (
            <article key={writer} class="paper slip">
              <Writer name={writer} />
              <p>
                <b>{writer}</b>
                {withPlayerName(text)}
              </p>
            </article>
          ))}
          {letters.length === 0 && <p class="ending-help">暂无留言</p>}
        </section>
        {hint && (
          <section>
            <Caption>提示</Caption>
            <p class="ending-hint">{hint}</p>
          </section>
        )}
      </Scroll>
      <footer>
        <Button onClick={back}>{fromTheMap ? '返回再一次抉择' : '返回图鉴'}</Button>
        {!fromTheMap && <ToTheTitle />}
      </footer>
    </section>
  )
}

/**
 * Two writers get a fixed picture before people are looked up by name. Any other name that belongs
 * to nobody known gets the stranger's portrait.
 */
function Writer({ name }: { name: string }) {
  if (name === '黑头像') return <Faceless />
  if (name === '作者') return <img class="avatar" src="assets/ui-flower.svg" alt="" />
  return <Avatar id={personNamed(name) ?? STRANGER} />
}

const ToTheTitle = () => (
  <Button quiet onClick={showTitleMenu}>
    返回游戏主页
  </Button>
)
