/** Asked for from outside while the title menu shows, only the settings open. */
import { director } from '../../phone/director'
import type { View } from '../../phone/routes'
import { Settings } from '../../phone/settings/settings'
import { toast } from '../../phone/toast'
import { showOutside, showTitleMenu } from './outside'

export function openAppOnTheTitle(app: View | undefined) {
  if (app && director.sealed(app)) toast('功能暂未开放')
  else if (app !== 'settings') toast('点击“新游戏”开始')
  else showOutside(() => ({ key: 'settings', manner: 'cut', view: <Settings />, back: showTitleMenu }))
}
