// Turns samples into a finished sound file, and into a spectrogram to judge it by.
import { execFileSync } from 'node:child_process'
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { extname, join } from 'node:path'
import type { Asset } from '../kit/asset.ts'
import { peakOf, SAMPLE_RATE, type Signal } from './signal.ts'

const CODECS: Record<string, string> = {
  // Uncompressed, so half the rate is half the download. None of these sounds reaches 10 kHz.
  '.wav': `-c:a pcm_s16le -ar ${SAMPLE_RATE / 2}`,
  '.mp3': '-c:a libmp3lame -b:a 64k',
  '.m4a': '-c:a aac -b:a 64k -movflags +faststart',
}
const FFMPEG = `-v error -f f32le -ar ${SAMPLE_RATE} -ac 1 -i - -bitexact`
const SPECTROGRAM = `-t f32 -r ${SAMPLE_RATE} -c 1 - -n rate 22050 spectrogram -x 600 -y 257 -z 80 -o -`

function encode(samples: Signal, ending: string): Buffer {
  // The encoders go back to fill in the length, which a pipe does not allow.
  const folder = mkdtempSync(join(tmpdir(), 'quillmere-sound-'))
  try {
    const file = join(folder, `sound${ending}`)
    execFileSync('ffmpeg', [...`${FFMPEG} ${CODECS[ending]}`.split(' '), file], { input: samples })
    return readFileSync(file)
  } finally {
    rmSync(folder, { recursive: true })
  }
}

/** `peak` is the height of the loudest sample, where 1 is all that a file can hold. */
export function recording(name: string, play: () => Signal, peak: number): Asset {
  return {
    paths: [`audio/${name}`],
    draft() {
      const sound = play()
      const gain = peak / peakOf(sound)
      const samples = sound.map((sample) => sample * gain)
      return {
        content: [samples, CODECS[extname(name)]],
        preview: async () => execFileSync('sox', SPECTROGRAM.split(' '), { input: samples }),
        finish: async () => encode(samples, extname(name)),
      }
    },
  }
}
