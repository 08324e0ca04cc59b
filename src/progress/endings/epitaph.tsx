/** A death names its ending, and the first time she is shown where it is kept. */
import { useLayoutEffect } from 'preact/hooks'
import { Button } from '../../phone/pieces/button'
import { Dialog } from '../../phone/pieces/dialog'
import { state } from '../../phone/session'
import { playInteractionSound } from '../../phone/sounds'
import { ENDINGS, type EndingId } from '../../story/endings/table.script'
import { askedToChooseAgain, showOutside, showTitleMenu } from '../../story/title/outside'
import { Face } from './card'
import { openDetail } from './gallery'
import { acknowledge, readEndings, unlock } from './record'
import { deathId } from './which'

export function Epitaph() {
  const id = deathId(state)
  // Recorded after drawing, not during it, and again only when the id changes. The hook stands
  // before the early return because hooks must run in the same order at each drawing.
  useLayoutEffect(() => {
    if (id) unlock(id, { notify: true })
  }, [id])
  if (!id) return null
  const { name, hint } = ENDINGS[id]
  return (
    <>
      <small role="status">{`已解锁结局 ${id} · ${name}`}</small>
      {hint && <small>{`（提示：${hint}）`}</small>}
    </>
  )
}

export function announceANewEnding() {
  const id = deathId(state)
  // Nothing is shown without a death, or when the record has no notice pending for this ending.
  if (!id || !readEndings()[id]?.noticePending) return
  playInteractionSound('button')
  // Wraps each way out of the window so that the notice is acknowledged before the next page
  // opens. Whichever button she takes, and also when she goes back, this step can't be left out.
  const leaveFor = (page: () => void) => () => {
    acknowledge(id)
    page()
  }
  const [look, back] = [leaveFor(() => openDetail(id)), leaveFor(showTitleMenu)]
  const chooseAgain = leaveFor(askedToChooseAgain.tell)
  // The title menu serves twice: as the last button and as the way back from the window itself.
  showOutside(() => ({ key: 'new-ending', view: <NewEnding {...{ id, look, chooseAgain, back }} />, back }))
}

interface Props {
  id: EndingId
  look(): void
  chooseAgain(): void
  back(): void
}

/**
 * Gets its id from the announcement and doesn't ask deathId again, so the name and the card stay
 * those of the ending announced.
 */
function NewEnding({ id, look, chooseAgain, back }: Props) {
  return (
    <Dialog class="page outside new-ending" label="新结局已收录">
      <div class="scroll">
        <header class="archive">
          <small>STORY ARCHIVE</small>
          <h1>新结局已收录</h1>
          <p>{`「${ENDINGS[id].name}」`}</p>
        </header>
        <div class="ending">
          <Face id={id} ready />
        </div>
      </div>
      <footer>
        <Button confirms data-decides onClick={look}>
          查看结局
        </Button>
        <Button quiet confirms data-decides onClick={chooseAgain}>
          再一次抉择
        </Button>
        <Button quiet confirms data-decides onClick={back}>
          返回游戏主页
        </Button>
      </footer>
    </Dialog>
  )
}
