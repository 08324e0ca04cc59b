/** 相机: it has one thing to look at, the dinner. */
import { useState } from 'preact/hooks'
import { addApp } from '../../../phone/apps'
import { addPages } from '../../../phone/navigation'
import { classes } from '../../../phone/pieces/classes'
import { GLYPHS } from '../../../phone/pieces/glyphs'
import { Icon } from '../../../phone/pieces/icon'
import { Head } from '../../../phone/pieces/page'
import { openSheet } from '../../../phone/sheets'
import { playInteractionSound } from '../../../phone/sounds'
import { amend } from '../../../story/segment'
import { HOSPITAL_PHONE, hospitalPhone } from '../record'
import { CAMERA, dinnerPhoto, dinnerShoot, unpostedPhoto } from './dinner-photo'
import { pictureOf } from './outing-pictures'
import './camera.css'

const isUnlocked = () => hospitalPhone().epilogueMall?.cameraUnlocked === true

export function setUpCamera() {
  addApp({ id: CAMERA.view, name: '相机', icon: 'camera', tone: 'gray', shown: isUnlocked }, HOSPITAL_PHONE)
  addPages({
    [CAMERA.view]: {
      Page: Camera,
      exists: isUnlocked,
      dark: true,
      backLabel: '返回手机主页',
      wentBack() {
        const { epilogueMall } = hospitalPhone()
        if (epilogueMall?.phase === 'camera') amend(epilogueMall, { phase: 'social' })
      },
    },
  })
}

function Camera() {
  const [shots, setShots] = useState(0)
  function shoot() {
    playInteractionSound('cameraShutter')
    dinnerShoot()
    setShots(shots + 1)
  }
  return (
    <section class="page camera">
      <Head>
        <svg class="icon" viewBox="0 0 24 24" role="img" aria-label="闪光灯关闭">
          <path d={GLYPHS.noFlash} />
        </svg>
        <span class="tag">实况</span>
      </Head>
      <div class="viewfinder">
        <img src={pictureOf('dinner').src} alt="晚餐取景" />
        <i class="focus" />
        <i key={shots} class={classes('flash', shots > 0 && 'shot')} />
        <p class="zoom">
          <span>0.5</span>
          <b>1×</b>
          <span>2</span>
        </p>
        <div role="status">
          {shots > 0 && unpostedPhoto() && (
            <p class="saved">
              <Icon name="check" />
              <span>
                <b>已成功保存到相册</b>
                <small>现在可以去发朋友圈了</small>
              </span>
            </p>
          )}
        </div>
      </div>
      <footer>
        <p class="modes">
          <span>视频</span>
          <b>照片</b>
          <span>人像</span>
        </p>
        <button type="button" class="thumb" aria-label="查看相册" onClick={showAlbum}>
          {dinnerPhoto() ? <Photo /> : <Icon name="camera" />}
        </button>
        <button type="button" class="shutter" aria-label="拍摄照片" onClick={shoot} />
        <Icon name="lens" />
      </footer>
    </section>
  )
}

const Photo = () => <img src={dinnerPhoto()?.src} alt="晚餐照片" />

const Album = () =>
  dinnerPhoto() ? (
    <>
      <Photo />
      <p class="footnote">9月22日 · 18:49</p>
    </>
  ) : (
    <p>还没有照片，拍一张留作纪念吧。</p>
  )

const showAlbum = () => openSheet({ title: '相册', class: 'album', body: Album })
