/** 设置: her profile, her colour, and the few switches of the game itself. */
import { UnderAMessage } from '../chats/message'
import { SKINS, skin } from '../chats/skin'
import { addPages } from '../navigation'
import { playerName } from '../owner'
import { Avatar } from '../pieces/avatar'
import { Caption, Page } from '../pieces/page'
import { Panel, Row } from '../pieces/panel'
import { mobileSounds } from '../preferences'
import { phone } from '../session'
import { openSheet } from '../sheets'
import { slot } from '../slot'
import { changeSoundSettings } from '../sounds'
import { pickBubbleColour } from './bubble-colour'
import { Slider, Switch } from './controls'
import { MessageInterval, PaceHint } from './pace'
import { PlaylistHint, showPlaylist } from './playlist'
import { editProfile } from './profile-sheet'
import { pickSkin, SkinHint } from './skins'
import './settings.css'

/** The first rows under "游戏". */
export const GameSettings = slot()

export function setUpSettings() {
  addPages({ settings: { Page: Settings } })
  UnderAMessage.fill(PlaylistHint)
  UnderAMessage.fill(SkinHint)
  UnderAMessage.fill(PaceHint)
}

export const Settings = () => (
  <Page title="设置" class="settings">
    <Panel>
      <Row value="›" onClick={editProfile}>
        <Avatar id="me" />
        <div>
          <b>{playerName()}</b>
          <small>个人资料与头像</small>
        </div>
      </Row>
    </Panel>
    <Panel>
      <Row icon="chat" value="›" onClick={pickBubbleColour}>
        气泡颜色
      </Row>
      <Row icon="text" value={`${SKINS[skin()].name} ›`} onClick={pickSkin}>
        讯息皮肤
      </Row>
    </Panel>
    <Panel>
      <Row icon="calendar" value="›" onClick={showDateAndTime}>
        日期与时间
      </Row>
      <Row icon="settings" value="NERROWIN OS ›" onClick={showAbout}>
        关于手机
      </Row>
    </Panel>
    <Caption>游戏</Caption>
    <Panel>
      <GameSettings />
      <Ringtone />
      <MessageInterval />
    </Panel>
    <Panel>
      <Row icon="bell" value="›" onClick={showPlaylist}>
        推荐歌单
      </Row>
    </Panel>
  </Page>
)

/** Without it she hears neither ringtones nor things. */
export const SilentMode = () => (
  <Switch
    icon="mute"
    label="静音模式"
    on={mobileSounds.silent}
    onChange={(silent) => changeSoundSettings({ silent })}
  />
)

const Ringtone = () => (
  <>
    <SilentMode />
    <Switch
      icon="bell"
      label="消息通知铃声"
      on={mobileSounds.notificationRingtone}
      onChange={(notificationRingtone) => changeSoundSettings({ notificationRingtone })}
    />
    <Slider
      icon="volume"
      label="铃声音量"
      range={{ min: 0, max: 100, step: 1 }}
      value={mobileSounds.ringtoneVolume}
      reading={`${mobileSounds.ringtoneVolume}%`}
      onMove={(ringtoneVolume) => changeSoundSettings({ ringtoneVolume })}
    />
  </>
)

const showFacts = (title: string, facts: Record<string, string>) =>
  openSheet({
    title,
    body: () => (
      <Panel>
        {Object.entries(facts).map(([name, value]) => (
          <Row key={name} value={value}>
            {name}
          </Row>
        ))}
      </Panel>
    ),
  })

/** Not the story's clock, and no mistake: this one has stood still since the night of the fire. */
const showDateAndTime = () => showFacts('日期与时间', { 日期: '9月7日', 时间: '03:31' })

const showAbout = () =>
  showFacts('关于手机', { 设备名称: '校园终端', 系统版本: 'NERROWIN OS 1.0', 电量: `${phone.system.battery}%` })
