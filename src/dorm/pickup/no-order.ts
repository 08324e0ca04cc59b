/** A day that needs a parcel can't go on without one. The only way leads back to the night on which she could order. */
import { openPrompt } from '../../phone/pieces/prompt'
import { sheet } from '../../phone/sheets'
import { returnToTitle } from '../../story/run'
import { askedToChooseAgain } from '../../story/title/outside'

/** For a segment's `settle`, so that it stands again whenever she comes back to this game. */
export function offerTheWayBack(paragraphs: readonly string[]) {
  if (sheet) return
  openPrompt({
    title: '未找到待取订单',
    insists: true,
    lines: paragraphs,
    lit: ['前往再一次抉择', rewind],
    decides: true,
  })
}

function rewind() {
  returnToTitle()
  askedToChooseAgain.tell()
}
