/** 备忘录: the clues that she has collected, and one sheet of her own that is saved with every stroke. */
import { useState } from 'preact/hooks'
import { addPages } from '../navigation'
import { Button } from '../pieces/button'
import { Icon } from '../pieces/icon'
import { Caption, Page } from '../pieces/page'
import { device, phone } from '../session'
import { OverTheScreen } from '../shell/phone'
import { slot } from '../slot'
import { toast } from '../toast'
import { ClueNotice, ClueSlips } from './clue-slips'
import '../pieces/paper.css'
import './notebook.css'

/** For a sheet that the story lays on top of the others. */
export const NotebookReminders = slot()

/** What is taped in above her own sheet. */
export const Slips = slot()

export function setUpNotebook() {
  addPages({ notes: { Page: NotebookPage } })
  Slips.fill(ClueSlips)
  OverTheScreen.fill(ClueNotice)
}

const NotebookPage = () => (
  <Page title="备忘录" class="notebook">
    <NotebookSheets />
  </Page>
)

export const NotebookSheets = () => (
  <>
    <Caption note="记下此刻，留待回看。">随手记</Caption>
    <NotebookReminders />
    <Slips />
    <section class="paper">
      <header>
        我的笔记
        <time>{phone.system.date.replace(/-/g, '.')}</time>
      </header>
      <HerLines />
      <footer>
        {device.wording?.noteIsKept ?? '自动保存，回溯后保留'}
        <Icon name="file" />
      </footer>
    </section>
    <Button confirms onClick={saveAndSaySo}>
      保存备忘录
    </Button>
  </>
)

/** The sheet is as long as what she has written. */
function HerLines() {
  const [, drawAgain] = useState({})
  const text = device.notebook.read()
  function write(words: string) {
    savePersonalNotebook(words)
    drawAgain({})
  }
  return (
    <div class="lines" data-text={text}>
      <textarea
        id="note-text"
        aria-label="笔记内容"
        placeholder="有什么想记下来的？"
        value={text}
        onInput={(event) => write(event.currentTarget.value)}
      />
    </div>
  )
}

function savePersonalNotebook(text: string): boolean {
  try {
    device.notebook.write(text)
    return true
  } catch {
    toast('备忘录未能保存，请检查浏览器存储权限')
    return false
  }
}

function saveAndSaySo() {
  if (savePersonalNotebook(device.notebook.read())) toast('备忘录已保存')
}
