/** The row in the settings by which she leaves the story for the title menu. */
import { Row } from '../../phone/pieces/panel'
import { returnToTitle } from '../run'

export const WayToTitle = () => (
  <Row icon="home" value="›" onClick={returnToTitle}>
    游戏主页
  </Row>
)
