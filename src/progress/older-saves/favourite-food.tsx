/** A game from before she was asked what she likes to eat. She is asked as 林晴 unpacks it. */
import { useState } from 'preact/hooks'
import { FOODS } from '../../days/four/meal.script'
import { BAG } from '../../days/four/pickup.script'
import { Button } from '../../phone/pieces/button'
import { Picks } from '../../phone/pieces/picks'
import { state } from '../../phone/session'
import { SceneView } from '../../story/scene/scene-view'
import { amend, rule } from '../../story/segment'
import './older-saves.css'

/**
 * Asks for the favourite food that an older profile lacks, in a panel during the meal of day four.
 * The rule shows the scene while the phase begins with d4-meal- and the profile holds no food from
 * FOODS. Confirming writes the choice to the profile, which makes the rule count as over, so the
 * meal can go on.
 */
const QUESTION = '这份旧存档还没有记录食物偏好，请补选你最喜欢的便利店食品。'

export const favouriteFood = rule({
  over: ({ dayFourPickup }) =>
    !dayFourPickup?.phase.startsWith('d4-meal-') || FOODS.some((food) => food === state.profile?.favoriteFood),
  scene: () => ({ key: 'favourite-food', view: <Question /> }),
})

function Question() {
  // The choice lives only in this component until confirmed; the button stays disabled while it is
  // empty.
  const [picked, pick] = useState<string>()
  const confirm = () => state.profile && amend(state.profile, { favoriteFood: picked })
  const moment = { waitsFor: 'panel', picture: BAG, page: { text: QUESTION } } as const
  return (
    <SceneView moment={moment} place="food" page={0} answers={[]} ahead={[]} onRead={confirm}>
      <div class="scene-panel favourite-food">
        <Picks things={FOODS} across={2} isPicked={(food) => food === picked} onPick={pick}>
          {(food) => food}
        </Picks>
        <Button confirms data-decides disabled={!picked} onClick={confirm}>
          确认
        </Button>
      </div>
    </SceneView>
  )
}
