/** The messenger's two skins. Her choice is no part of any game, and outlasts them all. */
import { isTestRun } from '../../runtime/keys'
import { readSettings, writeSetting } from '../../runtime/settings'
import { GameStorage } from '../../runtime/storage'
import { redraw } from '../session'
import { toast } from '../toast'

export const SKINS = {
  default: { name: '原版皮肤', description: '逐条头像 · 原版输入栏' },
  paid: { name: '小短信', description: '合并头像 · 细长气泡' },
}

/** Those of the second skin. The first takes the phone's own accent. */
export const BUBBLE_COLOURS = [
  { id: 'white', name: '柔白', colour: '#eeedeb' },
  { id: 'line', name: 'LINE 绿', colour: '#a5e990' },
  { id: 'kakao', name: 'Kakao 黄', colour: '#f8df59' },
] as const

export type Skin = keyof typeof SKINS

interface MessageSkinPrefs {
  theme: Skin
  color: (typeof BUBBLE_COLOURS)[number]['id']
}

const skinKey = () => `nerrowin-message-skin-v1${isTestRun() ? '-dev' : ''}`

let prefs: MessageSkinPrefs = { theme: 'default', color: 'white' }
/** In a test run: a skin that is shown without being chosen. */
let preview: Skin | undefined

export const skin = (): Skin => preview ?? prefs.theme

export const bubbleColour = () => colourOf(prefs.color)

const colourOf = (id: unknown) => BUBBLE_COLOURS.find((colour) => colour.id === id) ?? BUBBLE_COLOURS[0]

export function setUpSkins() {
  readPrefs()
  window.addEventListener('storage', ({ key }) => {
    if (key !== skinKey()) return
    readPrefs()
    redraw()
  })
  if (!isTestRun()) return
  window.MessageThemePreview = {
    set: (id) => (id === 'default' || id === 'paid') && previewSkin(id),
    reset: () => previewSkin(undefined),
  }
}

export function previewSkin(shown: Skin | undefined) {
  preview = shown
  redraw()
}

export function changeSkinPrefs(change: Partial<MessageSkinPrefs>) {
  try {
    GameStorage.setItem(skinKey(), JSON.stringify({ ...prefs, ...change }))
  } catch {
    // The store goes on trying with the last text that it was given.
    writeSetting(skinKey(), JSON.stringify(prefs))
    return toast('未能保存外观设置，请检查浏览器存储权限')
  }
  prefs = { ...prefs, ...change }
  if (change.theme) preview = undefined
  redraw()
}

function readPrefs() {
  const { theme, color } = readSettings(skinKey())
  prefs = { theme: theme === 'paid' ? 'paid' : 'default', color: colourOf(color).id }
}

declare global {
  interface Window {
    MessageThemePreview?: { set(skin: unknown): void; reset(): void }
  }
}
