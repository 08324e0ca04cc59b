/** The recommended playlist, and the line in 林晴's chat that tells of it. */
import { twoDigits } from '../../runtime/numbers'
import type { MessageRecord } from '../chats/records'
import { isOpen, route } from '../navigation'
import { Button } from '../pieces/button'
import { Caption } from '../pieces/page'
import type { View } from '../routes'
import { closeSheet, openSheet } from '../sheets'
import { recommendedPlaylistGroups } from './playlist.script'
import './playlist.css'

const WAYS_BACK: Partial<Record<View, string>> = { settings: '返回设置', chat: '返回聊天' }

export const showPlaylist = () => openSheet({ title: '推荐歌单', body: () => <Playlist /> })

export function PlaylistHint({ message }: { message: MessageRecord }) {
  if (message.id !== 'opening' || !isOpen('chat', 'linqing')) return null
  return (
    <li class="event hint">
      前往设置可查看推荐歌单
      <button type="button" onClick={showPlaylist}>
        点击此处跳转
      </button>
    </li>
  )
}

function Playlist() {
  const tracks = recommendedPlaylistGroups.flatMap(({ songs }) => songs)
  return (
    <>
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard must be able to scroll it */}
      <div class="playlist" tabIndex={0}>
        <p>
          <b>☁歌单直达：游戏同名</b>
          <small>Quillmere模拟器 · 推荐聆听</small>
        </p>
        {recommendedPlaylistGroups.map(({ days, heading, songs }) => (
          <section key={days}>
            <Caption note={days.toUpperCase()}>{heading}</Caption>
            <ol class="panel">
              {songs.map((song) => (
                <li key={song.title} class="row">
                  <span>{twoDigits(tracks.indexOf(song) + 1)}</span>
                  <div>
                    <b>{song.title}</b>
                    <small>{song.artist}</small>
                  </div>
                </li>
              ))}
            </ol>
          </section>
        ))}
      </div>
      <Button quiet onClick={closeSheet}>
        {WAYS_BACK[route().view] ?? '返回朋友圈'}
      </Button>
    </>
  )
}
