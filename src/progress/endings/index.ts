/*
 * Connects the record of endings to the menu, to the death page and to saving, which adds without
 * a notice the endings that lastEndingId finds in the running game.
 */
import { state } from '../../phone/session'
import { leavingTheDeathPage, UnderTheSentence } from '../../story/endings/death-page'
import { saved } from '../../story/saving'
import { addMenuEntry } from '../../story/title/title-menu'
import { announceANewEnding, Epitaph } from './epitaph'
import { openGallery } from './gallery'
import { unlock } from './record'
import { lastEndingId } from './which'

export function setUpEndings() {
  addMenuEntry('结局图鉴', () => openGallery())
  UnderTheSentence.fill(Epitaph)
  leavingTheDeathPage.listen(announceANewEnding)
  saved.listen(() => {
    const id = lastEndingId(state)
    if (id) unlock(id, { notify: false })
  })
}
