// The kinds of rendered picture, each with its size, its number of samples and its file format.
import type { Sharp } from 'sharp'
import type { Asset } from './asset.ts'
import { cutOut, develop } from './darkroom/develop.ts'
import { type Film, pack, type Queue, shoot } from './darkroom/shoot.ts'
import { createStage, type Stage } from './stage.ts'

type Build = (stage: Stage) => void

interface Format extends Film {
  /** Width of the preview. */
  previewWidth: number
  encode(image: Sharp, path: string): Promise<Buffer>
}

const PREVIEW_SAMPLES = 8
/** The largest is shown at 88 pixels, on screens of three to one. */
const AVATAR_SIZE = 256

/** As a true PNG a grainy picture takes 2 MB, so a .png holds WebP. Browsers go by the content, not by the name. */
const jpegOrWebp = (quality: number) => (image: Sharp, path: string) =>
  (path.endsWith('.jpg')
    ? image.jpeg({ quality, mozjpeg: true })
    : image.webp({ quality, smartSubsample: true })
  ).toBuffer()

const asWebp = (image: Sharp) => image.webp({ quality: 82, smartSubsample: true }).toBuffer()

function kind(usual: Format) {
  return (paths: string | string[], build: Build, unusual: Partial<Film> = {}): Asset => ({
    paths: [paths].flat(),
    draft() {
      const { encode, previewWidth, ...film } = { ...usual, ...unusual }
      const previewFilm = {
        ...film,
        width: previewWidth,
        height: Math.round((film.height * previewWidth) / film.width),
        samples: PREVIEW_SAMPLES,
      }
      const stage = createStage()
      build(stage)
      const packed = pack(stage)
      const expose = async (film: Film, queue: Queue) => {
        const negative = await shoot(packed, film, queue)
        const print = develop(negative, stage.grade)
        return film.transparent ? cutOut(print, negative) : print
      }
      let finished: Promise<Sharp> | undefined
      return {
        content: [JSON.stringify([packed.scene, stage.grade, film]), packed.geometry],
        preview: async () => (await expose(previewFilm, 'previews')).png().toBuffer(),
        async finish(path) {
          finished ??= expose(film, 'finals')
          return encode((await finished).clone(), path)
        },
      }
    },
  })
}

/** A picture that fills the phone's screen. */
export const scene = kind({ width: 800, height: 1600, samples: 20, previewWidth: 240, encode: jpegOrWebp(80) })

/** A photo in a post or a chat. */
export const photo = kind({ width: 640, height: 640, samples: 32, previewWidth: 300, encode: jpegOrWebp(78) })

/** A portrait or an animal. It is rendered larger than it is stored, which keeps threads and glasses crisp. */
export const avatar = kind({
  width: 384,
  height: 384,
  samples: 24,
  previewWidth: 256,
  encode: (image) => asWebp(image.resize(AVATAR_SIZE)),
})

/** A thing on a clear ground, sent in a chat. */
export const sticker = kind({
  width: 360,
  height: 360,
  samples: 32,
  transparent: true,
  previewWidth: 300,
  encode: asWebp,
})
