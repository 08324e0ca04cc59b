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

interface Control {
  element: Element
  name: string
}

/** All that can be perceived of a node and of what it holds. */
interface Sight {
  /** A line for each block. */
  text: string
  labels: string
  /** Those that are enabled. */
  controls: Control[]
  log?: Element
  /** It may change without a change to its nodes: by a style, by typing, or by a name that stands elsewhere. */
  isFleeting: boolean
}

export type Senses = ReturnType<typeof createSenses>

export function createSenses(window: Window & typeof globalThis, { seesStyles }: { seesStyles: boolean }) {
  const CONTROLS = new Set(['button', 'summary', 'input', 'textarea', 'select'])
  const INLINE = new Set(['a', 'b', 'em', 'i', 'mark', 'span', 'strong', 'u', 'wbr'])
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

  const isDisabled = (element: Element) =>
    element.hasAttribute('disabled') || element.getAttribute('aria-disabled') === 'true'

  const asBlock = (element: Element, text: string) => (INLINE.has(element.localName) ? text : `\n${text}\n`)
  const oneLine = (text: string) => text.replace(/\s+/g, ' ').trim()
  const isField = (element: Element): element is HTMLInputElement => ['input', 'textarea'].includes(element.localName)

  function givenName(element: Element): string | null {
    const ids = element.getAttribute('aria-labelledby')?.split(' ')
    if (ids) return ids.map((id) => document.getElementById(id)?.textContent ?? '').join(' ')
    return element.getAttribute('aria-label') ?? element.getAttribute('alt')
  }

  /** What is read out for a node: its given name, or else what it holds. */
  function spoken(node: Node): string {
    if (!(node instanceof window.Element)) return node.nodeValue ?? ''
    return isHidden(node) ? '' : asBlock(node, givenName(node) ?? Array.from(node.childNodes, spoken).join(''))
  }

  function nameOf(element: Element): string {
    const source = (isField(element) && !givenName(element) && element.labels?.[0]) || element
    return oneLine(spoken(source)) || element.getAttribute('placeholder') || ''
  }

  // She looks after every line of a long chat, so she remembers the parts of the page that have not changed.
  const remembered = new WeakMap<Node, Sight>()
  let changes = 0
  const observer = new window.MutationObserver(forget)
  observer.observe(document, { subtree: true, childList: true, attributes: true, characterData: true })

  function forget(records: MutationRecord[]) {
    changes += records.length
    for (const { target, removedNodes } of records) {
      for (let node: Node | null = target; node; node = node.parentNode) remembered.delete(node)
      for (const node of removedNodes) forgetWhole(node)
    }
  }

  /** What has left the page may change unobserved before it comes back. */
  function forgetWhole(node: Node) {
    remembered.delete(node)
    for (let child = node.firstChild; child; child = child.nextSibling) forgetWhole(child)
  }

  function look(): Sight {
    forget(observer.takeRecords())
    return sightOf(document.body)
  }

  function sightOf(node: Node): Sight {
    const sight = remembered.get(node) ?? takeIn(node)
    if (!sight.isFleeting) remembered.set(node, sight)
    return sight
  }

  function takeIn(node: Node): Sight {
    const sight: Sight = { text: '', labels: '', controls: [], isFleeting: seesStyles }
    if (!(node instanceof window.Element)) return { ...sight, text: node.nodeValue ?? '' }
    if (isHidden(node)) return sight
    if (CONTROLS.has(node.localName) || node.localName === 'a' || node.getAttribute('role') === 'button') {
      sight.controls.push({ element: node, name: nameOf(node) })
    }
    if (node.getAttribute('role') === 'log') sight.log = node
    for (const label of [givenName(node), node.getAttribute('placeholder')]) if (label) sight.labels += `${label}\n`
    for (let child = node.firstChild; child; child = child.nextSibling) {
      const part = sightOf(child)
      sight.text += part.text
      sight.labels += part.labels
      sight.controls.push(...part.controls)
      sight.log ??= part.log
      sight.isFleeting ||= part.isFleeting
    }
    if (isDisabled(node)) sight.controls = []
    sight.isFleeting ||= isField(node) || node.hasAttribute('aria-labelledby')
    sight.text = asBlock(node, isField(node) && node.type !== 'checkbox' ? node.value : sight.text)
    return sight
  }

  function regionOf(control: Element): Button['region'] {
    for (let element = control.parentElement; element; element = element.parentElement) {
      const label = oneLine(givenName(element) ?? '')
      const role = element.getAttribute('role') ?? ROLES[element.localName] ?? (label && 'region')
      if (role) return { role, label }
    }
    return { role: '', label: '' }
  }

  const describe = ({ element, name }: Control): Button => ({ name, region: regionOf(element) })

  const holds = (text: string, part: string | RegExp) =>
    typeof part === 'string' ? text.includes(part) : text.search(part) >= 0

  function find(target: Target, among = look().controls): Element | undefined {
    if (typeof target === 'object' && 'region' in target) {
      const isIt = (control: Control) => JSON.stringify(describe(control)) === JSON.stringify(target)
      return among.find((control) => control.name === target.name && isIt(control))?.element
    }
    return (among.find(({ name }) => name === target) ?? among.find(({ name }) => holds(name, target)))?.element
  }

  const text = () =>
    look()
      .text.replace(/\s+/g, (gap) => (gap.includes('\n') ? '\n' : ' '))
      .trim()

  function lines(): string[] {
    const { log } = look()
    const list = log?.querySelector(':scope > ol, :scope > ul') ?? log
    return [...(list?.children ?? [])].map((row) => oneLine(sightOf(row).text)).filter(Boolean)
  }

  const shows = (part: string | RegExp) => holds(text(), part) || holds(look().labels, part)

  /** Waits for something on the screen, and looks again only when the screen has changed. */
  function watch(until: Until | (() => boolean), pass: (done: () => boolean) => Promise<boolean>): Promise<boolean> {
    function isThere() {
      if (typeof until === 'function') return until()
      return 'shows' in until ? shows(until.shows) : find(until.offers) !== undefined
    }
    let last = { changes: -1, isThere: false }
    return pass(() => {
      forget(observer.takeRecords())
      if (changes !== last.changes) last = { changes, isThere: isThere() }
      return last.isThere
    })
  }

  const fields = () => look().controls.filter(({ element }) => isField(element))

  return {
    sounds,
    text,
    lines,
    watch,
    find,
    findField: (target: Target) => find(target, fields()),
    buttons: () =>
      look()
        .controls.filter(({ element }) => !isField(element) || element.type === 'radio')
        .map(describe),
  }
}
