/** The colour of the bubbles that she sends. */
import { Panel } from '../pieces/panel'
import { Picks } from '../pieces/picks'
import { persist, state } from '../session'
import { openSheet } from '../sheets'

const COLOURS = [
  { colour: '#477f73', name: '青绿' },
  { colour: '#3e607e', name: '冷蓝' },
  { colour: '#705a79', name: '灰紫' },
  { colour: '#785b55', name: '暖棕' },
]

export const pickBubbleColour = () => openSheet({ title: '聊天外观', body: () => <Colours /> })

const Colours = () => (
  <>
    <p>选择发送消息的气泡颜色</p>
    <Picks
      class="colours"
      things={COLOURS}
      across={4}
      label={({ name }) => name}
      isPicked={({ colour }) => colour === state.accent}
      onPick={({ colour }) => setColor(colour)}
    >
      {({ colour }) => <i style={{ background: colour }} />}
    </Picks>
    <Panel>
      <label class="row">
        自定义颜色
        <input
          class="value own-colour"
          type="color"
          value={state.accent}
          onInput={(event) => setColor(event.currentTarget.value)}
        />
      </label>
    </Panel>
  </>
)

function setColor(colour: string) {
  state.accent = colour
  persist()
}
