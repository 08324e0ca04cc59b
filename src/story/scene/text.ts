/** How the text of a scene is cut into pages and punctuated. */

/** A page ends at each 。, together with the quotes and brackets that close behind it. */
export function cgSentencePages(text: string): string[] {
  const pages = (text.match(/[^。]+(。[”’」』）)]*)?/g) ?? []).map((page) => page.trim()).filter(Boolean)
  return pages.length > 0 ? pages : ['']
}

/** Speech has no full stops; narration always ends in a mark. */
export function cgText(text: string, speaker?: string): string {
  return speaker ? text.replace(/。/g, '') : text.split('\n').map(withFinalMark).join('\n')
}

function withFinalMark(line: string): string {
  if (!line.trim()) return line
  const [, words = '', closing = ''] = /^(.*?)([”’」』）)"']*)$/.exec(line.trim()) ?? []
  const sentence = words.replace(/([！!？?…])。+$/, '$1')
  return /[。.!！？?…：:；;，,、—]$/.test(sentence) ? sentence + closing : `${sentence}。${closing}`
}
