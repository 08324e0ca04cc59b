/** The sheet in which she changes her name and her face. */
import { useState } from 'preact/hooks'
import { playerAvatar } from '../../cast/portraits'
import { signal } from '../../runtime/signal'
import { LONGEST_NAME, nameFrom } from '../owner'
import { Button } from '../pieces/button'
import { askFor, Field, Form } from '../pieces/field'
import { AvatarPicks } from '../pieces/picks'
import { persist, phone } from '../session'
import { closeSheet, openSheet } from '../sheets'
import { toast } from '../toast'

export const profileSaved = signal()

export const editProfile = () => openSheet({ title: '个人资料设置', headless: true, body: () => <ProfileForm /> })

function ProfileForm() {
  const [name, setName] = useState(phone.profile?.name ?? '')
  const [avatar, setAvatar] = useState(playerAvatar(phone.profile?.avatar).id)

  function save() {
    if (!nameFrom(name)) return askFor('你的昵称', '请输入昵称')
    phone.profile = { ...phone.profile, name: nameFrom(name), avatar }
    profileSaved.tell()
    closeSheet()
    persist()
    toast('个人资料已保存')
  }

  return (
    <div class="profile-form">
      <small>NERROWIN / 个人终端</small>
      <h2>编辑个人资料</h2>
      <p>设置你的昵称和头像，让这台手机属于你。</p>
      <Form onSubmit={save}>
        <p class="field-name">你的昵称</p>
        <Field
          first
          label="你的昵称"
          placeholder="怎么称呼你？"
          maxLength={LONGEST_NAME}
          value={name}
          onInput={setName}
        />
        <p class="field-name">选择头像</p>
        <AvatarPicks picked={avatar} onPick={setAvatar} />
        <Button type="submit">保存修改 →</Button>
        <Button quiet onClick={closeSheet}>
          取消
        </Button>
      </Form>
    </div>
  )
}
