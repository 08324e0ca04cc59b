/** With `?dev=1` the game plays on a save of its own, and this box beside the phone sets it back. */
import { render } from 'preact'
import { useState } from 'preact/hooks'
import { state } from '../../phone/session'
import { editProfile } from '../../phone/settings/profile-sheet'
import { toast } from '../../phone/toast'
import { ChoiceNodeStorage } from '../../runtime/archive'
import { isTestRun } from '../../runtime/keys'
import { abandonGame, startNewGame } from '../run'
import { createPlayer } from '../title/creation'
import { showTitleMenu } from '../title/outside'
import './developer-panel.css'

/**
 * Adds a box with two test actions to the page in a test run; otherwise the page gets no extra
 * element. Resetting the story either starts again with the present profile or drops it and has a
 * player created anew, as the tick box decides. Clearing the checkpoints has a button of its own.
 */
export function offerDeveloperPanel() {
  if (isTestRun()) render(<DeveloperPanel />, document.body.appendChild(document.createElement('aside')))
}

function DeveloperPanel() {
  const [forgetsHer, setForgetsHer] = useState(false)

  function resetStory() {
    // Without a profile there is nothing to keep, so the tick box makes no difference then: ticked
    // or not, a player is created.
    if (state.profile && !forgetsHer) {
      showTitleMenu()
      startNewGame(state.profile)
      editProfile()
    } else {
      state.profile = null
      abandonGame()
      createPlayer()
    }
    toast('测试进度已重置')
  }

  return (
    <details class="developer-panel">
      <summary>开发测试 · 独立存档</summary>
      <label>
        <input type="checkbox" checked={forgetsHer} onChange={() => setForgetsHer(!forgetsHer)} />
        同时清除姓名和头像
      </label>
      <button type="button" onClick={resetStory}>
        重置剧情进度
      </button>
      <button type="button" onClick={forgetCheckpoints}>
        清除已解锁抉择节点（测试）
      </button>
    </details>
  )
}

function forgetCheckpoints() {
  ChoiceNodeStorage.clear()
  toast('测试节点记录已清除')
}
