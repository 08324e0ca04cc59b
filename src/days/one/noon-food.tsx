/** 林晴 asks whether she has anything to eat, and hands her a chocolate bar. */
import { takeABar } from '../../dorm/supplies/items'
import { turnTo } from '../../phone/navigation'
import { Button } from '../../phone/pieces/button'
import { Dialog } from '../../phone/pieces/dialog'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { closeSheet } from '../../phone/sheets'
import { playNotificationSound } from '../../phone/sounds'
import { type PanelProps, scene } from '../../story/scene/scene'
import { amend, segment } from '../../story/segment'
import { BAG_TEACHING, GIFT_ROW, NOON_FOOD, type NoonFoodRecord } from './noon-food.script'

const noonFoodScene = scene({
  id: 'food',
  steps: NOON_FOOD,
  fields: { step: 'index' },
  panels: { 'bag-teaching': BagTeaching },
  on: {
    // The option is turned into a number because it is later compared with HIDES_HER_FOOD by
    // strict equality. A string "0" would not match, and the lie would be lost.
    answers: (noon, option) => amend(noon, { choice: Number(option) }),
    ends(noon) {
      takeTheBar(noon)
      // This segment starts while the discussion is at `cg`, so the discussion is moved on
      // together with the scene.
      if (state.story.roleDiscussion) state.story.roleDiscussion.phase = 'done'
      turnTo(at('home'))
    },
  },
})

export const noonFood = segment('foodCG', {
  starts: () => state.story.roleDiscussion?.phase === 'cg',
  defaults: { phase: 'intro', index: 0, choice: null, giftReceived: false },
  begin: closeSheet,
  over: ({ phase }) => phase === 'done',
  plays: [noonFoodScene],
  // Watches the rows of `gift`. At row 0 nothing happens; at row 1 the bar is hers; at row 2 the
  // scene steps aside for the panel, once. The bar is tested with "at least", so it is still given
  // if row 1 was passed unseen.
  settle(noon) {
    if (noon.phase !== 'gift') return
    if (noon.index >= GIFT_ROW.taken) takeTheBar(noon)
    if (noon.index < GIFT_ROW.thanks || noon.bagTeachingSeen) return
    amend(noon, { phase: 'bag-teaching' })
    playNotificationSound('system')
  },
})

/**
 * Called from `settle` and again at the end of the scene. The flag makes the second call harmless,
 * so she gets one bar and not two.
 */
function takeTheBar(noon: NoonFoodRecord) {
  if (noon.giftReceived) return
  takeABar(state.game)
  amend(noon, { giftReceived: true })
}

function BagTeaching({ record }: PanelProps<NoonFoodRecord>) {
  // Returns to the very row that was interrupted. `bagTeachingSeen` has to be set in the same
  // step, or `settle` would find row 2 again and reopen the panel.
  const goOn = () => amend(record, { bagTeachingSeen: true, phase: 'gift', index: GIFT_ROW.thanks })
  return (
    <Dialog class="scene-panel" label={BAG_TEACHING.title}>
      <h2>{BAG_TEACHING.title}</h2>
      <p>{BAG_TEACHING.text}</p>
      <Button confirms onClick={goOn}>
        知道了
      </Button>
    </Dialog>
  )
}
