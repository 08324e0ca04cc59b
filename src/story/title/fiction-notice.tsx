/** The notice before a new game, typed out on black. */
import { useLayoutEffect, useState } from 'preact/hooks'
import { Black, TapAnywhere } from '../../phone/pieces/black'
import { after, now } from '../../runtime/clock'

const LINES = [
  '特别说明',
  '本作品设定于架空世界的2045年',
  '本作中的人物、学校与事件均为虚构。',
  '所有“校园规则”仅为悬疑剧情需要，与任何现实事件无关。',
  '如有雷同，纯属巧合。',
]
const WAIT = { first: 300, character: 65, line: 360, last: 2000 }

export function FictionNotice({ onRead }: { onRead(): void }) {
  const [{ line, count, readableAt }, setTyped] = useState({ line: 0, count: 0, readableAt: 0 })

  useLayoutEffect(() => {
    if (readableAt) return
    if (count === LINES[line]?.length) return after(WAIT.line, () => setTyped({ line: line + 1, count: 1, readableAt }))
    const isLast = line === LINES.length - 1 && count + 1 === LINES[line]?.length
    const type = () => setTyped({ line, count: count + 1, readableAt: isLast ? now() + WAIT.last : 0 })
    return after(count === 0 ? WAIT.first : WAIT.character, type)
  }, [line, count, readableAt])

  return (
    <Black>
      <div class="fiction-notice" aria-busy={!readableAt}>
        {LINES.map((text, index) => {
          const shown = index < line ? text.length : index === line ? count : 0
          const Tag = index === 0 ? 'h1' : 'p'
          return (
            <Tag key={text}>
              {text.slice(0, shown)}
              <span>{text.slice(shown)}</span>
            </Tag>
          )
        })}
      </div>
      {readableAt > 0 && (
        <TapAnywhere label="点击屏幕继续游戏" from={readableAt} onTap={onRead}>
          <span class="go-on">点击屏幕继续游戏</span>
        </TapAnywhere>
      )}
    </Black>
  )
}
