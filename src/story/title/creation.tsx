/** A new player in three steps: name, favourite food, face. The stored game stays as it is until she has finished. */
import { PLAYER_AVATARS } from '../../cast/portraits'
import { LONGEST_NAME, nameFrom } from '../../phone/owner'
import { Black } from '../../phone/pieces/black'
import { Button } from '../../phone/pieces/button'
import { askFor, Field, Form } from '../../phone/pieces/field'
import type { Good } from '../../phone/pieces/glyphs'
import { Drawing, Flower } from '../../phone/pieces/icon'
import { Caption } from '../../phone/pieces/page'
import { AvatarPicks, Picks } from '../../phone/pieces/picks'
import { openPrompt } from '../../phone/pieces/prompt'
import { Tile } from '../../phone/pieces/tile'
import type { PlayerProfile } from '../../phone/records'
import { redraw } from '../../phone/session'
import { closeSheet, openSheet, type Sheet } from '../../phone/sheets'
import { playInteractionSound, stopInteractionSounds } from '../../phone/sounds'
import { isBeingRecovered } from '../../runtime/boot'
import { startNewGame } from '../run'
import { continuableGame } from '../saving'
import { isSameSave } from '../timeline'
import { FictionNotice } from './fiction-notice'
import { showOutside, showTitleMenu } from './outside'

const MOBILE_FAVORITE_FOODS: [name: string, drawing: Good][] = [
  ['三明治', 'sandwich'],
  ['意大利面', 'pasta'],
  ['烤鸡盖饭', 'chicken'],
  ['蛋包饭', 'omelette'],
  ['韩式拌饭', 'bibimbap'],
  ['饭团', 'riceball'],
  ['寿司', 'sushi'],
  ['牛角面包', 'croissant'],
]

let draft: PlayerProfile
/** The stored game that she has agreed to lose. */
let givenUp: unknown

export function startOver() {
  if (isBeingRecovered()) return
  givenUp = undefined
  unlessItCostsAGame(createPlayer)
}

/** She may have played in another tab since this menu was drawn, or while she was choosing a name and a face. */
function unlessItCostsAGame(goOn: () => void) {
  const stored = continuableGame()
  if (!stored || (givenUp && isSameSave(stored, givenUp))) return goOn()
  function confirm() {
    givenUp = stored
    goOn()
  }
  openPrompt({
    title: '开始新游戏？',
    lines: ['当前剧情进度将重新开始，已到达的抉择节点会保留。'],
    lit: ['确认重新开始', confirm],
    decides: true,
    quiet: ['取消'],
  })
}

export function createPlayer() {
  draft = { name: '', avatar: PLAYER_AVATARS[0].id }
  closeSheet()
  showOutside(() => ({ key: 'notice', view: <FictionNotice onRead={askName} /> }))
}

function note(answer: Partial<PlayerProfile>) {
  Object.assign(draft, answer)
  redraw()
}

function leave() {
  stopInteractionSounds()
  showTitleMenu()
}

function showStep(number: number, title: string, body: Sheet['body']) {
  showOutside(() => ({ key: 'creation', manner: 'cut', view: <Black /> }))
  openSheet({
    title,
    closeLabel: '取消新建角色，返回游戏主页',
    ignoresBackKey: true,
    dismissed: leave,
    body: () => (
      <>
        <Caption note={`0${number} / 03`}>
          个人终端
          <Flower />
        </Caption>
        {body()}
      </>
    ),
  })
}

function askName() {
  function submit() {
    note({ name: nameFrom(draft.name) })
    if (draft.name) askFood()
    else askFor('你的名字', '请输入名字')
  }
  playInteractionSound('creationMonitor')
  showStep(1, '怎么称呼你？', () => (
    <Form onSubmit={submit}>
      <p class="emblem">
        <Tile icon="user" lit />
        从一个属于你的名字开始。
      </p>
      <p class="field-name">你的名字</p>
      <Field
        first
        label="你的名字"
        placeholder="请输入名字"
        maxLength={LONGEST_NAME}
        value={draft.name}
        onInput={(name) => note({ name })}
      />
      <Button type="submit" confirms={false}>
        下一步
      </Button>
    </Form>
  ))
}

function askFood() {
  function pick(favoriteFood: string) {
    playInteractionSound('button')
    note({ favoriteFood })
  }
  showStep(2, '你的饮食偏好', () => (
    <>
      <p>下面这些便利店食品里，你最喜欢哪一种？</p>
      <Picks
        class="foods"
        things={MOBILE_FAVORITE_FOODS}
        across={2}
        isPicked={([name]) => name === draft.favoriteFood}
        onPick={([name]) => pick(name)}
      >
        {([name, drawing]) => (
          <>
            <Drawing of={drawing} />
            {name}
          </>
        )}
      </Picks>
      <p>
        <small>提示：该选择不会影响属性，请按照自己的喜好选择。</small>
      </p>
      <Button confirms disabled={!draft.favoriteFood} onClick={askFace}>
        确认选择，下一步
      </Button>
    </>
  ))
}

function askFace() {
  function begin() {
    playInteractionSound('button')
    startNewGame(draft)
  }
  function finish() {
    leave()
    unlessItCostsAGame(begin)
  }
  playInteractionSound('creationMonitor')
  showStep(3, '选择你的头像', () => (
    <>
      <p>
        你好，{draft.name}。<br />
        挑选一个喜欢的头像。
      </p>
      <AvatarPicks picked={draft.avatar} onPick={(avatar) => note({ avatar })} />
      <p>
        <small>后续可以在设置中，或在聊天界面点击自己的头像修改。</small>
      </p>
      <Button data-decides onClick={finish}>
        确认头像，开始游戏
      </Button>
      <Button quiet data-decides onClick={askName}>
        修改名字
      </Button>
    </>
  ))
}
