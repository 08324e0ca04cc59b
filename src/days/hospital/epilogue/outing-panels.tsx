/** What lies over the picture during the outing: the order at the tea shop, and the place they will travel to. */
import { Button } from '../../../phone/pieces/button'
import { askFor, Field, Form } from '../../../phone/pieces/field'
import { ProgressLine } from '../../../phone/pieces/progress-line'
import { keepDraft } from '../../../phone/session'
import type { PanelProps } from '../../../story/scene/scene'
import { amend } from '../../../story/segment'
import { ORDER_NUMBER, type OutingRecord } from './outing.script'
import './outing.css'

export const BREWING_MS = 7000
const LONGEST_DESTINATION = 80

export const TeaOrder = ({ record: { remaining } }: PanelProps<OutingRecord>) => (
  <section class="scene-panel tea-order">
    <small>一川茶饮 · 现点现做</small>
    <h2>您的订单正在制作中</h2>
    <strong>{ORDER_NUMBER}</strong>
    <p>
      前方还有<b>{Math.ceil(remaining / 1000)}</b>杯制作中
    </p>
    <ProgressLine label="饮品制作进度" value={BREWING_MS - remaining} max={BREWING_MS} />
    <small>稍等片刻，美味即将送达</small>
  </section>
)

export function Destination({ record, done }: PanelProps<OutingRecord>) {
  function tellLinqing() {
    const destination = record.destinationDraft?.trim()
    if (!destination) return askFor('想去的地方', '写下一个想去的地方吧')
    amend(record, { destination })
    done()
  }
  return (
    <Form class="scene-panel destination" onSubmit={tellLinqing}>
      <small>和林晴的旅行约定</small>
      <h2>你想去哪里？</h2>
      <p>把想一起去的地方告诉她吧。</p>
      <Field
        label="想去的地方"
        placeholder="输入目的地…"
        maxLength={LONGEST_DESTINATION}
        value={record.destinationDraft ?? ''}
        onInput={(destinationDraft) => keepDraft(record, { destinationDraft })}
      />
      <Button type="submit" data-decides>
        告诉林晴
      </Button>
    </Form>
  )
}
