/** Something that happens on an earlier floor, and that a later one may want to hear of. */
import { contain } from './trouble'

export function signal<News = void>() {
  const listeners: ((news: News) => void)[] = []
  return {
    listen(listener: (news: News) => void) {
      listeners.push(listener)
    },
    tell(news: News) {
      for (const listener of listeners) contain('a listener', () => listener(news))
    },
  }
}
