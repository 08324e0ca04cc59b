/** Every ending is a window of the same house; the ones she has been to are lit. */
import { Icon } from '../../phone/pieces/icon'
import { ENDINGS, type EndingId } from '../../story/endings/table.script'
import './gallery.css'

interface Props {
  id: EndingId
  ready: boolean
}

export const isHidden = (id: EndingId) => ENDINGS[id].category === 'hidden'

export const Face = ({ id, ready }: Props) => (
  <>
    <small>
      {isHidden(id) ? `结局${id}` : `NO. ${id}`}
      <Icon name={ready ? 'file' : 'lock'} />
    </small>
    <strong>{ready ? ENDINGS[id].name : '？？？'}</strong>
    <small>{ready ? '已收录 · 查看结局' : '尚未解锁'}</small>
  </>
)

export function Card({ id, ready, open }: Props & { open(): void }) {
  if (!ready) return <LockedCard id={id} />
  return (
    <button type="button" class="ending" onClick={open}>
      <Face id={id} ready />
    </button>
  )
}

/** Its face is only a picture of a card: nobody should have to listen to its question marks. */
const LockedCard = ({ id }: { id: EndingId }) => (
  <div class="locked-ending">
    <button type="button" disabled aria-label={`${isHidden(id) ? '隐藏结局' : '结局'} ${id}，未解锁`} />
    <div class="ending" aria-hidden="true">
      <Face id={id} ready={false} />
    </div>
  </div>
)
