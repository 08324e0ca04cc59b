/** Where a phone keeps what she writes into its notebook. */
import { readSetting } from '../../runtime/settings'
import { GameStorage, saveKey } from '../../runtime/storage'

export interface Notebook {
  read(): string
  /** Fails when the text can't be stored; `read` gives it all the same. */
  write(text: string): void
}

export const noteKey = () => `${saveKey()}-personal-note`

/** It is no part of any game, so it outlives new games and the way back to a checkpoint. */
export const personalNotebook: Notebook = {
  // From the store each time: she may have written in another tab since.
  read: () => readSetting(noteKey()) ?? '',
  write: (text) => GameStorage.setItem(noteKey(), text),
}
