/** Sounds that fall silent with a pause. Loops come back after it; a sound that plays once is lost. */

export function createMedia(isPaused: () => boolean) {
  const playing = new Set<HTMLAudioElement>()
  const loopsToResume = new Set<HTMLAudioElement>()

  function forget(audio: HTMLAudioElement) {
    playing.delete(audio)
    loopsToResume.delete(audio)
  }

  function onOver(this: HTMLAudioElement, event: Event) {
    if (event.type === 'error') console.warn('Audio resource failed:', this.src)
    forget(this)
  }

  async function playMedia(audio: HTMLAudioElement) {
    // A host's own player has no events.
    audio.addEventListener?.('ended', onOver)
    audio.addEventListener?.('error', onOver)
    if (isPaused()) {
      if (audio.loop) loopsToResume.add(audio)
      return
    }
    playing.add(audio)
    await audio.play()
  }

  function pauseMedia(audio: HTMLAudioElement) {
    forget(audio)
    audio.pause()
  }

  function silence() {
    for (const audio of playing) {
      if (audio.loop && !audio.paused) loopsToResume.add(audio)
      audio.pause()
    }
    playing.clear()
  }

  function resumeLoops() {
    for (const audio of loopsToResume) {
      if (audio.loop && !audio.ended) playMedia(audio).catch(() => console.warn('Audio resume', audio.src))
    }
    loopsToResume.clear()
  }

  return { playMedia, pauseMedia, silence, resumeLoops }
}
