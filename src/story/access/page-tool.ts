/** Lets an assistant in the browser open an app, where the web view keeps a registry of such tools. */
import { appOf, isVisible } from '../../phone/apps'
import type { View } from '../../phone/routes'
import { state } from '../../phone/session'
import { CampusEngine } from './campus-engine'

interface ToolHost {
  modelContext?: { registerTool?(tool: typeof TOOL): unknown }
}

const OFFERED: View[] = [
  'messages',
  'phone',
  'campus',
  'wall',
  'wallet',
  'supply',
  'notes',
  'calendar',
  'health',
  'settings',
]

const TOOL = {
  name: 'open_campus_app',
  title: '打开校园手机应用',
  description: '在校园手机中打开指定应用；锁定应用显示访问状态。',
  inputSchema: {
    type: 'object',
    properties: { appId: { type: 'string', enum: OFFERED } },
    required: ['appId'],
    additionalProperties: false,
  },
  annotations: { readOnlyHint: false, untrustedContentHint: false },
  execute(input?: { appId?: unknown }) {
    const app = appOf(input?.appId)
    if (!app || !isVisible(app)) throw new Error('无效应用')
    if (!state.profile) throw new Error('请先完成个人资料设置')
    CampusEngine.openApp(app.id)
    return { opened: app.id }
  },
}

/** The game does not need it, so a registry that refuses, at once or later, is no fault. */
export async function offerPageTool() {
  try {
    const registry = (document as ToolHost).modelContext ?? (navigator as ToolHost).modelContext
    await registry?.registerTool?.(TOOL)
  } catch {}
}
