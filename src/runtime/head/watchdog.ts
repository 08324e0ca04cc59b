/**
 * Third script of the page: it watches the start. When that fails or drags on, it keeps the game from writing and
 * covers the page with the recovery screen. It needs nothing of the bundle, which may never run.
 */
import { after } from '../clock'
import { type Failure, failureOf } from '../failure'
import { leaveGame } from '../host'
import { askHost, type Cancel, type SaveTools, type StartupError } from '../window'
import { backup, dropStoredBackup, hasBackup, offerBackupToDesktop, setOriginalsAside } from './backup'
import { closeScreen, guardScreen, paint, STEPS, type View } from './recovery-screen'
import { type Route, repair, takeRepairNote } from './repair'

const SLOW_START_MS = 8_000
const PATIENCE_MS = 30_000
const PAINTING_MS = 32
const SUCCESS_SHOWN_MS = 350
const TITLE_SHOWN_MS = 100
const LONGEST_ERROR_TEXT = 10_000

const FAILED: View = {
  mode: 'error',
  title: '游戏启动失败',
  description: '校园终端暂时没有回应。我们会先保护存档，再尝试恢复。',
  status: '等待开始修复',
}
const FAILED_AGAIN: View = {
  ...FAILED,
  description: '恢复时仍遇到问题，原存档已保留。可重试或复制错误信息反馈。',
  status: '恢复游戏时遇到问题',
}
const SLOW: View = {
  mode: 'slow',
  title: '游戏正在启动',
  description: '本次加载稍慢，请稍候。完成后会自动进入游戏。',
  status: '正在加载游戏资源…',
}
const RESTORING: View = {
  mode: 'restoring',
  title: '正在恢复游戏',
  description: '存档处理已完成，正在重新打开校园终端。',
  status: '正在加载游戏界面…',
  step: 3,
}
const RESTORED: View = {
  mode: 'success',
  title: '恢复完成',
  description: '已准备就绪，即将回到你的故事。',
  status: '所有步骤已完成',
  step: STEPS.length,
}

const errors: StartupError[] = []
const repairNote = takeRepairNote()
let startup: 'running' | 'failed' | 'complete' = 'running'
let tools: SaveTools | undefined
/** What the recovery screen shows, while it is there. */
let view: View | undefined
let stopWaiting: Cancel | undefined
let stopRepair: Cancel | undefined

const isLoading = () => document.documentElement.classList.contains('mobile-loading')

function tellDesktop(event: string) {
  const report = { event, readyState: document.readyState, loading: isLoading(), errors: errors.length }
  askHost(() => window.desktopWindow?.logStartupEvent?.(report))
}

const describe = (error: unknown): StartupError => ({
  message: String(Object(error).message ?? error),
  stack: String(Object(error).stack ?? ''),
})

function errorText(): string {
  const blocks = errors.map(({ message, file, line, column, stack }) =>
    [message, [file, line, column].filter(Boolean).join(':'), stack].filter(Boolean).join('\n'),
  )
  return [view?.issue, ...blocks].filter(Boolean).join('\n\n').slice(0, LONGEST_ERROR_TEXT)
}

function present(next: View) {
  view = next
  document.documentElement.classList.remove('mobile-loading')
  paint({ ...next, hasBackup: hasBackup(), errorText: errorText() })
}

function logError(error: StartupError) {
  errors.push(error)
  askHost(() => window.desktopWindow?.logStartupError?.(error))
}

function recordError(error: StartupError) {
  logError(error)
  if (startup === 'complete') return
  startup = 'failed'
  if (!view) return
  if (view.mode === 'working') return present(view)
  stopWaiting?.()
  present({ ...view, ...(view.mode === 'restoring' ? FAILED_AGAIN : FAILED) })
}

function show() {
  if (view) return
  present(startup === 'failed' ? FAILED : SLOW)
  if (startup !== 'failed') waitPatiently()
}

function checkStart() {
  if (startup !== 'failed' && !isLoading()) return
  tellDesktop(startup === 'failed' ? 'startup-error-panel' : 'startup-slow-panel')
  show()
}

function waitPatiently() {
  stopWaiting?.()
  stopWaiting = after(PATIENCE_MS, () => {
    stopRepair?.()
    const step = view?.step
    present({
      mode: 'error',
      title: '恢复暂时未完成',
      description: '原存档没有被清空。请重试，或尝试返回游戏主页。',
      status: `${STEPS[step ?? -1] ?? '启动'}耗时较长`,
      issue: '等待超过 30 秒仍未完成。可以重试；如果反复出现，请复制错误信息反馈。',
      step,
    })
    tellDesktop('repair-timeout')
  })
}

function recover(route: Route) {
  tellDesktop(`repair-${route}-click`)
  const steps = repair(route, tools, (error) => errors.push(describe(error)))
  const description = `请稍候，完成后会自动${route === 'continue' ? '继续游戏。' : '返回游戏主页。'}`

  function advance() {
    try {
      const { done, value: progress } = steps.next()
      if (done) return reopen()
      present({ mode: 'working', title: '正在恢复你的进度', description, ...progress })
      waitPatiently()
      stopRepair = after(PAINTING_MS, advance)
    } catch (error) {
      repairFailed(error)
    }
  }
  advance()
}

function reopen() {
  tellDesktop('repair-reload')
  location.reload()
}

/** In her language; the browser's own words are among the details. */
const REASONS: Record<Failure, string> = {
  quota: '浏览器存储空间不足，修复后的存档写不进去。',
  security: '浏览器禁止读写本地数据。',
  data: '存档内容已坏，无法读取。现在可以返回游戏主页。',
}

const CHINESE = /\p{Script=Han}/u

function repairFailed(failure: unknown) {
  const error = describe(failure)
  stopWaiting?.()
  present({
    mode: 'error',
    title: '修复暂时未完成',
    description: '原存档已保留。请根据下方提示重试，或复制信息反馈。',
    status: CHINESE.test(error.message) ? error.message : REASONS[failureOf(failure)],
    issue: error.message,
    step: view?.step,
  })
  askHost(() => window.desktopWindow?.logStartupError?.({ ...error, type: 'repair' }))
  tellDesktop('repair-failed')
}

function complete(continueGame: () => void) {
  if (startup === 'failed') return
  startup = 'complete'
  tellDesktop('startup-ready')
  if (view?.mode === 'working') return
  stopWaiting?.()
  if (repairNote) dropStoredBackup()

  function enter() {
    view = undefined
    closeScreen()
    if (repairNote?.route === 'continue') after(TITLE_SHOWN_MS, continueGame)
  }
  if (view?.mode !== 'restoring') return enter()
  present(RESTORED)
  after(SUCCESS_SHOWN_MS, enter)
}

window.BootRecovery = {
  get blocked() {
    return startup === 'failed'
  },
  errors,
  useTools(given) {
    tools = given
  },
  backup,
  show,
  complete,
}

window.addEventListener('error', ({ error, message, filename, lineno, colno }) =>
  recordError({ ...describe(error), message, file: filename, line: lineno, column: colno }),
)
window.addEventListener('unhandledrejection', ({ reason }) =>
  recordError({ ...describe(reason), type: 'unhandledrejection' }),
)
// Until the game answers the back key itself, which after a failed start is never.
window.androidGameBack = leaveGame
guardScreen(recover)
after(SLOW_START_MS, checkStart)

try {
  setOriginalsAside()
} catch (error) {
  recordError(describe(error))
}
// Without it the saves are as sound as before.
offerBackupToDesktop().catch((error) => logError(describe(error)))

if (repairNote) {
  present(startup === 'running' ? RESTORING : { ...RESTORING, ...FAILED_AGAIN })
  if (startup === 'running') waitPatiently()
}
