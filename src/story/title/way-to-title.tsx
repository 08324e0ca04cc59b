/** The row in the settings by which she leaves the story for the title menu. */
import { Row } from '../../phone/pieces/panel'
import { playing } from '../../phone/session'
import { returnToTitle } from '../run'
import { showTitleMenu } from './outside'

export const WayToTitle = () => (
  <Row icon="home" value="›" onClick={playing ? returnToTitle : showTitleMenu}>
    游戏主页
  </Row>
)
