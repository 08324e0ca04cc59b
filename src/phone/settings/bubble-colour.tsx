/** The colour of the bubbles that she sends. */
import { BUBBLE_COLOURS, bubbleColour, changeSkinPrefs, skin } from '../chats/skin'
import { Panel } from '../pieces/panel'
import { Picks } from '../pieces/picks'
import { persist, state } from '../session'
import { openSheet } from '../sheets'
import { Miniature } from './skins'

/**
 * Compared with the accent as text. A colour input reports lower-case hex as well, so a custom
 * colour equal to one of these shows as picked.
 */
const COLOURS = [
  { colour: '#477f73', name: '青绿' },
  { colour: '#3e607e', name: '冷蓝' },
  { colour: '#705a79', name: '灰紫' },
  { colour: '#785b55', name: '暖棕' },
]

/**
 * The skin is looked up inside the body, so it is the one in use when the sheet is drawn, not when
 * it was asked for.
 */
export const pickBubbleColour = () =>
  openSheet({ title: '气泡颜色', body: () => (skin() === 'paid' ? <Swatches /> : <Colours />) })

/**
 * Picked is decided by identity, so bubbleColour() has to return an entry of BUBBLE_COLOURS
 * itself. The tick is hidden from screen readers, as the button's pressed state already tells it.
 */
const Swatches = () => (
  <>
    <p>小短信 · 选择你的消息气泡颜色</p>
    <Picks
      class="swatches"
      things={BUBBLE_COLOURS}
      across={3}
      isPicked={(one) => one === bubbleColour()}
      onPick={({ id }) => changeSkinPrefs({ color: id })}
    >
      {(one) => (
        <>
          <i style={{ background: one.colour }} aria-hidden="true">
            {one === bubbleColour() && '✓'}
          </i>
          {one.name}
        </>
      )}
    </Picks>
    <Miniature of="paid" />
  </>
)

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

/**
 * Reads state at the moment of the call, since a new game replaces it. Dragging in the colour
 * input calls this many times, and persist gathers changes within 150 ms into one save.
 */
function setColor(colour: string) {
  state.accent = colour
  persist()
}
