/** A picture that opens in a sheet, as wide as the screen. */
import { openSheet } from '../sheets'

interface Props {
  src?: string
  alt: string
  /** Over the sheet. */
  title?: string
  class?: string
  width?: number
  height?: number
  loading?: 'lazy'
}

export function Picture({ title = '图片', class: own, alt, ...picture }: Props) {
  const draw = () => <img {...picture} alt={alt} />
  return (
    <button type="button" class={own} onClick={() => openSheet({ title, body: draw })}>
      {draw()}
    </button>
  )
}
