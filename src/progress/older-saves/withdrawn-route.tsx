/** Once the story went on after the group had voted 宋佳 out. A game on that road can't be continued, and she is told where to turn. */
import { Button } from '../../phone/pieces/button'
import type { GameState } from '../../phone/records'
import { closeSheet, openSheet } from '../../phone/sheets'
import { ChoiceNodeStorage } from '../../runtime/archive'
import { loadStoryNode } from '../../story/run'
import { askedToChooseAgain, showTitleMenu } from '../../story/title/outside'
import './older-saves.css'

/**
 * Checks a game for the old route and, if it is on it, lays a sheet over the title menu. The
 * archive is asked for the results when the sheet is drawn and again at the tap, so a missing
 * entry leads to the earlier choices instead of a load. The returned flag tells the caller whether
 * the game was refused.
 */
const RESULTS = 'day1-report-results-issued'
const TITLE = '线路有所调整'

const hasTheResults = () => ChoiceNodeStorage.ids().includes(RESULTS)

export function refuseTheWithdrawnRoute({ game, story }: GameState): boolean {
  // The negated >= also lets through a day that is no number, since NaN fails every comparison.
  // Day 1 passes whatever the vote was.
  if (!(Number(game.day) >= 2) || story.dayOneReport?.groupResult?.target !== 'songjia') return false
  showTitleMenu()
  openSheet({ title: TITLE, insists: true, headless: true, class: 'route-update', body: Notice })
  return true
}

/**
 * The sheet closes first, so that one which next may open is not closed with it.
 */
const leaveFor = (next: () => void) => () => {
  closeSheet()
  next()
}

const backToTheResults = () => (hasTheResults() ? loadStoryNode(RESULTS) : askedToChooseAgain.tell())

const Notice = () => (
  <>
    <header>
      <h2>
        <small>剧情更新</small>
        {TITLE}
      </h2>
    </header>
    <p>你所在的线路有所调整，请回到「检举结束」重新读档。</p>
    <p>
      <small>第一日宋佳被投出后，将进入新的夜间结局。这条旧线路无法继续第二日及之后的剧情。</small>
    </p>
    <p>
      <small>读取「检举结束」可以体验更新后的结局。若想继续后续剧情，请选择更早的抉择，改变集体投票结果。</small>
    </p>
    {hasTheResults() ? (
      <Button data-decides onClick={leaveFor(backToTheResults)}>
        读取「检举结束」
      </Button>
    ) : (
      <p>
        <small>未找到「检举结束」存档，请选择更早的抉择。</small>
      </p>
    )}
    <Button quiet onClick={leaveFor(askedToChooseAgain.tell)}>
      选择更早的抉择
    </Button>
    <Button quiet onClick={closeSheet}>
      返回主页
    </Button>
  </>
)
