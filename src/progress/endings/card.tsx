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
  const locked = `${isHidden(id) ? '隐藏结局' : '结局'} ${id}，未解锁`
  return (
    <button type="button" class="ending" disabled={!ready} aria-label={ready ? undefined : locked} onClick={open}>
      <Face id={id} ready={ready} />
    </button>
  )
}
