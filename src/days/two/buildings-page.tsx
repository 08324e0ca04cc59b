/** How many are left in each building. It adds up to one more than the school counts. */
import { Findings } from '../../dorm/free-action/pages'
import { Panel, Row } from '../../phone/pieces/panel'

export const BuildingsPage = () => (
  <Findings title="各宿舍楼人数">
    <Panel>
      <Row value="12人">女生A栋</Row>
      <Row value="27人">女生B栋</Row>
      <Row value="4人">男生A栋</Row>
      <Row value="5人">男生B栋</Row>
    </Panel>
    <p class="remark">女生B栋的人数，明显比其他宿舍楼多出一截。</p>
  </Findings>
)
