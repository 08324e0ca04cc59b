/** One chat. */
import { director } from '../director'
import { Touch } from '../pieces/button'
import { Head } from '../pieces/page'
import { openPrompt } from '../pieces/prompt'
import { showChatOptions } from './chat-options'
import { ComposerBar } from './composer'
import { Face } from './faces'
import { MessageList, useListEnd } from './message-list'
import { contactOf } from './records'

export function ChatPage({ active }: { active: string | null }) {
  const contact = contactOf(active)
  const listEnd = useListEnd()
  if (!contact) return null
  const held = director.locked()
  const composer = director.composer(contact.id)
  return (
    <section class="page messenger">
      <Head>
        {!contact.members && <Face id={contact.avatar} />}
        <h1>
          {contact.name}
          <small>{contact.status}</small>
        </h1>
        <Touch label="语音通话" icon="phone" disabled={held} onClick={() => noCall('语音通话')} />
        <Touch label="视频通话" icon="video" disabled={held} onClick={() => noCall('视频通话')} />
        <Touch label="更多选项" icon="more" disabled={held} onClick={() => showChatOptions(contact.id)} />
      </Head>
      <MessageList contact={contact} listEnd={listEnd} typing={composer?.typing} />
      {contact.typing && <p class="typing">对方正在输入…</p>}
      <ComposerBar composer={composer} onAnswer={listEnd.follow} onResize={listEnd.keep} />
    </section>
  )
}

const noCall = (title: string) => openPrompt({ title, lines: ['暂未连接通话服务。'], lit: ['返回聊天'] })
