/** Something that happens on an earlier floor, and that a later one may want to hear of. */
export function signal() {
  const listeners: (() => void)[] = []
  return {
    listen(listener: () => void) {
      listeners.push(listener)
    },
    tell() {
      for (const listener of listeners) listener()
    },
  }
}
