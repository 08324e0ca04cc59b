/** Where the story ends for now, the game says so, rather than leave her waiting for a message. */
import { browsing } from '../phone/browsing'
import { Button } from '../phone/pieces/button'
import { closeSheet, openSheet } from '../phone/sheets'
import { returnToTitle } from '../story/run'
import { rule } from '../story/segment'

const AFTER_WAKING_MS = 3000

const visit = browsing(() => ({ awake: 0, told: false }))

export const toBeContinued = rule({
  beat(story, elapsed) {
    if (!story.firstMorningReady || visit().told) return
    visit().awake += elapsed
    if (visit().awake < AFTER_WAKING_MS) return
    visit().told = true
    openSheet({
      title: '未完待续',
      body: () => (
        <>
          <p>故事暂时写到第一日的清晨。进度已保存，之后可以从这里继续。</p>
          <Button onClick={returnToTitle}>返回主页</Button>
          <Button quiet onClick={closeSheet}>
            再看看手机
          </Button>
        </>
      ),
    })
  },
})
