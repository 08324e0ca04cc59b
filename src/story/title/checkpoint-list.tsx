/** "再一次抉择": the branch points that she has reached, in any game. */
import { Button } from '../../phone/pieces/button'
import { Empty } from '../../phone/pieces/page'
import { Panel, Row } from '../../phone/pieces/panel'
import { ChoiceNodeStorage } from '../../runtime/archive'
import { type Checkpoint, type ChoiceNodeRecord, STORY_CHOICES } from '../checkpoints'
import { loadStoryNode } from '../run'
import { showOutside, showTitleMenu } from './outside'

export const showCheckpoints = () =>
  showOutside(() => ({ key: 'nodes', manner: 'cut', view: <Checkpoints />, back: showTitleMenu }))

function Checkpoints() {
  const stored = ChoiceNodeStorage.ids()
  const reached = STORY_CHOICES.filter(({ id }) => stored.includes(id))
  return (
    <section class="page outside">
      <header class="head">
        <h1>再一次抉择</h1>
      </header>
      <div class="scroll">
        {reached.length === 0 ? (
          <Empty>还没有到达任何抉择节点</Empty>
        ) : (
          <Panel>
            {reached.map((checkpoint) => (
              <Reached key={checkpoint.id} {...checkpoint} />
            ))}
          </Panel>
        )}
      </div>
      <footer>
        <Button quiet onClick={showTitleMenu}>
          返回主页
        </Button>
      </footer>
    </section>
  )
}

function Reached({ id, title, day = '第零日' }: Checkpoint) {
  const time = ChoiceNodeStorage.details<ChoiceNodeRecord>(id)?.position?.time ?? ''
  function chooseAgain() {
    if (loadStoryNode(id)) showTitleMenu()
  }
  return (
    <Row value="›" onClick={chooseAgain}>
      <div>
        {title}
        <small>
          {day} {time}
        </small>
      </div>
    </Row>
  )
}
