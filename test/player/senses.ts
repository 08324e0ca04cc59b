/**
 * What the player perceives of a page: what a screen reader would, so nothing under `hidden` or `aria-hidden`.
 * The one function here is sent into the page as text, and can use nothing outside itself.
 */
import type { Until } from './page'

export interface Button {
  name: string
  /** The nearest enclosing element that has a role, such as a dialog, a banner's status, a group or a navigation. */
  region: { role: string; label: string }
}

/** A name (the exact one if there is such, else the first that contains it), a pattern, or one of `buttons()`. */
export type Target = string | RegExp | Button

export type Senses = ReturnType<typeof createSenses>

export function createSenses(window: Window & typeof globalThis, { seesStyles }: { seesStyles: boolean }) {
  const CONTROLS = 'button, a[href], summary, input, textarea, select, [role="button"]'
  const INLINE = new Set(['a', 'b', 'em', 'i', 'mark', 'span', 'strong', 'u'])
  const ROLES: Record<string, string> = { nav: 'navigation', main: 'main', fieldset: 'group', form: 'form' }
  const { document } = window

  const sounds: string[] = []
  window.Audio = class extends window.Audio {
    play() {
      sounds.push(this.getAttribute('src') ?? '')
      return super.play()
    }
  }

  function isHidden(element: Element): boolean {
    if (element.hasAttribute('hidden') || element.getAttribute('aria-hidden') === 'true') return true
    if (!seesStyles) return element.localName === 'style'
    const { display, visibility } = window.getComputedStyle(element)
    return display === 'none' || visibility === 'hidden'
  }

  const isPerceived = (element: Element | null): boolean =>
    !element || (!isHidden(element) && isPerceived(element.parentElement))

  const isEnabled = (element: Element) =>
    !element.hasAttribute('disabled') &&
    element.getAttribute('aria-disabled') !== 'true' &&
    !element.closest('fieldset[disabled]')

  /** The text within a node, a line for each block; `standIn` may answer for a whole element. */
  function read(node: Node, standIn: (element: Element) => string | null): string {
    if (node.nodeType === node.TEXT_NODE) return node.nodeValue ?? ''
    if (!(node instanceof window.Element) || isHidden(node)) return ''
    const text = standIn(node) ?? Array.from(node.childNodes, (child) => read(child, standIn)).join('')
    return INLINE.has(node.localName) ? text : `\n${text}\n`
  }

  const oneLine = (text: string) => text.replace(/\s+/g, ' ').trim()
  const isField = (element: Element): element is HTMLInputElement => ['input', 'textarea'].includes(element.localName)
  const typed = (element: Element) => (isField(element) && element.type !== 'checkbox' ? element.value : null)

  function givenName(element: Element): string | null {
    const ids = element.getAttribute('aria-labelledby')?.split(' ')
    if (ids) return ids.map((id) => document.getElementById(id)?.textContent ?? '').join(' ')
    return element.getAttribute('aria-label') ?? element.getAttribute('alt')
  }

  function nameOf(element: Element): string {
    const source = (isField(element) && !givenName(element) && element.labels?.[0]) || element
    return oneLine(read(source, givenName)) || element.getAttribute('placeholder') || ''
  }

  function regionOf(control: Element): Button['region'] {
    for (let element = control.parentElement; element; element = element.parentElement) {
      const label = oneLine(givenName(element) ?? '')
      const role = element.getAttribute('role') ?? ROLES[element.localName] ?? (label && 'region')
      if (role) return { role, label }
    }
    return { role: '', label: '' }
  }

  const controls = () =>
    [...document.body.querySelectorAll(CONTROLS)].filter((element) => isEnabled(element) && isPerceived(element))

  const describe = (element: Element): Button => ({ name: nameOf(element), region: regionOf(element) })

  const holds = (text: string, part: string | RegExp) =>
    typeof part === 'string' ? text.includes(part) : text.search(part) >= 0

  function find(target: Target, among = controls()): Element | undefined {
    if (typeof target === 'object' && 'region' in target) {
      return among.find((element) => JSON.stringify(describe(element)) === JSON.stringify(target))
    }
    const names = among.map(nameOf)
    const exact = typeof target === 'string' ? names.indexOf(target) : -1
    return among[exact >= 0 ? exact : names.findIndex((name) => holds(name, target))]
  }

  const text = () => read(document.body, typed).split('\n').map(oneLine).filter(Boolean).join('\n')

  function lines(): string[] {
    const log = [...document.querySelectorAll('[role="log"]')].find(isPerceived)
    const list = log?.querySelector(':scope > ol, :scope > ul') ?? log
    return [...(list?.children ?? [])].map((row) => oneLine(read(row, typed))).filter(Boolean)
  }

  function shows(part: string | RegExp): boolean {
    if (holds(text(), part)) return true
    const labelled = [...document.body.querySelectorAll('[aria-label], [alt], [placeholder]')]
    return labelled.some((element) => holds(nameOf(element), part) && isPerceived(element))
  }

  /** Waits for something on the screen, and looks again only when the screen has changed. */
  async function watch(until: Until, pass: (done: () => boolean) => Promise<boolean>): Promise<boolean> {
    let seen: boolean | undefined
    const observer = new window.MutationObserver(() => {
      seen = undefined
    })
    observer.observe(document.body, { subtree: true, childList: true, attributes: true, characterData: true })
    const came = await pass(() => (seen ??= 'shows' in until ? shows(until.shows) : find(until.offers) !== undefined))
    observer.disconnect()
    return came
  }

  return {
    sounds,
    text,
    lines,
    watch,
    find,
    findField: (target: Target) => find(target, controls().filter(isField)),
    buttons: () =>
      controls()
        .filter((element) => !isField(element))
        .map(describe),
  }
}
