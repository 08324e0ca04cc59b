/** What 林晴 shows the group: the page on which everybody else has an identity. */
import { PEOPLE } from '../../cast/people'
import { Avatar } from '../../phone/pieces/avatar'
import { openSheet } from '../../phone/sheets'
import './linqings-file.css'

/**
 * Draws one identity card in two places: inside SentFile, and again in a sheet when the button
 * beside it is pressed. Both copies come from the same component, which takes no props, so they
 * cannot differ.
 */
const enlarge = () => openSheet({ title: '林晴的身份界面', body: () => <File /> })

export const SentFile = () => (
  <div class="sent-file">
    <File />
    <button type="button" aria-label="查看林晴的身份界面" onClick={enlarge} />
  </div>
)

/**
 * Within this module the name hides the browser's global File.
 */
const File = () => (
  <div class="linqings-file">
    <b>身份档案</b>
    <header>
      <Avatar id="linqing" />
      <p>
        <small>校园通 · 私人档案</small>
        {PEOPLE.linqing.name}
      </p>
    </header>
    <div class="cold">
      <small>我的身份</small>
      <strong>暂无身份</strong>
      <p>
        特殊能力<span>——</span>
      </p>
      <small>未获得身份档案。</small>
    </div>
  </div>
)
