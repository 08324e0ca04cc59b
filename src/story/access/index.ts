/** The ways into the game for others than the player. The game itself takes none of them. */
import { CampusEngine } from './campus-engine'
import { offerDeveloperPanel } from './developer-panel'
import { offerPageTool } from './page-tool'

declare global {
  interface Window {
    CampusEngine: typeof CampusEngine
  }
}

export function offerAccess() {
  window.CampusEngine = CampusEngine
  offerPageTool()
  offerDeveloperPanel()
}
