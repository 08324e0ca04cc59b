/** The recovery screen. It is plain DOM with styles of its own, since it must stand when nothing else has loaded. */
import { copyText } from '../clipboard'
import styles from './recovery-screen.css?inline'
import type { Route } from './repair'

export interface View {
  mode: 'slow' | 'error' | 'working' | 'restoring' | 'success'
  title: string
  description: string
  status: string
  /** The index of the current step, which is also the number of finished ones. */
  step?: number
  /** Why the last attempt failed. */
  issue?: string
}

export const STEPS = ['备份存档', '检查存档', '修复存档', '恢复游戏']

let screen: ReturnType<typeof build> | undefined

function element(tag: string, attributes: Record<string, string> = {}, ...children: (Node | string)[]): HTMLElement {
  const made = document.createElement(tag)
  for (const [name, value] of Object.entries(attributes)) made.setAttribute(name, value)
  made.append(...children)
  return made
}

function build() {
  const title = element('h1', { id: 'recovery-title' })
  const description = element('p')
  const status = element('span', { role: 'status' })
  const count = element('span')
  const bar = element('div', {
    role: 'progressbar',
    'aria-label': '恢复步骤进度',
    'aria-valuemin': '0',
    'aria-valuemax': String(STEPS.length),
  })
  const steps = element('ol')
  const protection = element('p', { class: 'recovery-note' })
  const repair = element('button', { class: 'recovery-primary' })
  const toMenu = element('button', {}, '返回游戏主页')
  const copy = element('button', {}, '复制错误信息')
  const feedback = element('p', { class: 'recovery-note', role: 'status' })
  const errorText = element('pre')
  const details = element('details', {}, element('summary', {}, '查看错误详情'), errorText)
  const root = element(
    'section',
    { id: 'recovery', 'aria-labelledby': title.id },
    element('style', {}, styles),
    element('header', {}, element('span', {}, '校园终端'), element('span', {}, '恢复中心')),
    element('div', { class: 'recovery-phone', 'aria-hidden': 'true' }),
    title,
    description,
    element('div', { class: 'recovery-progress' }, element('p', {}, status, count), bar, steps),
    protection,
    repair,
    element('div', { class: 'recovery-others' }, toMenu, copy),
    feedback,
    details,
    element('footer', {}, '让故事，从上次停下的地方继续。'),
  )

  const attach = () => document.body.prepend(root)
  if (document.body) attach()
  else document.addEventListener('readystatechange', attach, { once: true })

  const progress = { status, count, bar, steps }
  return { root, title, description, progress, protection, repair, toMenu, copy, feedback, details, errorText }
}

export function paint(view: View & { hasBackup: boolean; errorText: string }) {
  screen ??= build()
  const isBusy = view.mode === 'working' || view.mode === 'restoring'
  screen.title.textContent = view.title
  screen.description.textContent = view.description
  paintProgress(screen.progress, view)
  screen.protection.textContent = view.hasBackup
    ? '原存档已备份，修复不会清空游戏进度。'
    : '修复前会先备份存档，不会清空游戏进度。'
  screen.repair.textContent = isBusy ? '正在处理，请稍候' : view.issue ? '重试修复' : '尝试修复并继续'
  for (const button of [screen.repair, screen.toMenu]) {
    button.toggleAttribute('disabled', isBusy || view.mode === 'success')
  }
  if (isBusy) screen.feedback.textContent = ''
  screen.errorText.textContent = view.errorText
  screen.copy.hidden = !view.errorText
  screen.details.hidden = !view.errorText
}

function paintProgress({ status, count, bar, steps }: ReturnType<typeof build>['progress'], view: View) {
  const finished = view.step ?? 0
  status.textContent = view.status
  count.textContent = finished === STEPS.length ? '已完成' : `${finished} / ${STEPS.length} 步`
  bar.style.setProperty('--filled', `${(finished / STEPS.length) * 100}%`)
  bar.setAttribute('aria-valuetext', view.status)
  if (view.mode === 'error' || view.mode === 'success') bar.setAttribute('aria-valuenow', String(finished))
  else bar.removeAttribute('aria-valuenow')
  steps.textContent = ''
  steps.append(...STEPS.map((name, index) => stepRow(name, index, view)))
}

function stepRow(name: string, index: number, { step = -1, mode }: View): HTMLElement {
  const row = (state: string, mark: string, word: string) =>
    element('li', { 'data-state': state }, element('i', {}, mark), name, element('small', {}, word))
  if (index < step) return row('finished', '✓', '已完成')
  if (index > step) return row('waiting', `${index + 1}`, '等待中')
  return row('current', `${index + 1}`, mode === 'error' ? '待重试' : '进行中')
}

export function closeScreen() {
  screen?.root.remove()
  screen = undefined
}

/** Listens before any of the game's code does, and keeps all input on the screen from it. */
export function guardScreen(recover: (route: Route) => void) {
  function onInput(event: Event) {
    if (!(event.target instanceof Node) || !screen?.root.contains(event.target)) return
    event.stopImmediatePropagation()
    if (event.type !== 'click') return
    if (event.target === screen.repair) recover('continue')
    if (event.target === screen.toMenu) recover('menu')
    if (event.target === screen.copy) copyErrorText(screen)
  }
  for (const type of ['click', 'keydown']) window.addEventListener(type, onInput, true)
}

async function copyErrorText({ root, errorText, feedback }: ReturnType<typeof build>) {
  const text = errorText.textContent ?? ''
  feedback.textContent = (await copyText(text, root))
    ? '错误信息已复制，可发送给开发者。'
    : '未能自动复制，请展开下方错误详情手动复制。'
}
