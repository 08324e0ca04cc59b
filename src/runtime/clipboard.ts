/** Copies a text, also where the browser refuses the clipboard to a page from the disk. */
export async function copyText(text: string, within: HTMLElement = document.body): Promise<boolean> {
  try {
    await navigator.clipboard.writeText(text)
    return true
  } catch {
    return copyBySelecting(text, within)
  }
}

function copyBySelecting(text: string, within: HTMLElement): boolean {
  const focused = document.activeElement
  const field = within.appendChild(document.createElement('textarea'))
  field.style.cssText = 'position: fixed; opacity: 0'
  field.readOnly = true
  field.value = text
  try {
    field.select()
    return document.execCommand('copy')
  } catch {
    return false
  } finally {
    field.remove()
    if (focused instanceof HTMLElement) focused.focus({ preventScroll: true })
  }
}
