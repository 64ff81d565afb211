import type { ContentData } from '@/models/content/content_data'
import { TimeTool } from '@/utils/text/time_tool'

export const BlockType = { text: 1, picture: 2, gif: 3, video: 4 } as const

/** Nothing for a block that is no picture. */
export function pictureOf({ type, icon, gif, bigImageUrl }: ContentData): string | undefined {
  if (type !== BlockType.picture && type !== BlockType.gif) return undefined
  return (type === BlockType.gif ? gif : icon) || bigImageUrl || undefined
}

/** Each once, in the order of the body. */
export const picturesOf = (blocks: ContentData[]) => [
  ...new Set(blocks.flatMap((block) => pictureOf(block) ?? [])),
]

/** Width over height, where the address tells both. */
export function aspectOf(address: string): number | undefined {
  const query = new URLSearchParams(/\?[^#]*/.exec(address)?.[0])
  const [w, h] = ['w', 'h'].map((name) => Number(query.get(name)))
  return w > 0 && h > 0 && Number.isFinite(w + h) ? w / h : undefined
}

/** Empty for a length that is no number. */
export function lengthLabel(length = ''): string {
  if (length.includes(':')) return length
  return /^\d+(\.\d+)?$/.test(length.trim()) ? TimeTool.second2MMSS(Number(length)) : ''
}

/** The words of the first text block that has any. */
export function firstWords(blocks: ContentData[]): string | undefined {
  for (const { type, content } of blocks) {
    if (type !== BlockType.text || !content) continue
    // Such a document runs and loads nothing.
    const { body } = new DOMParser().parseFromString(content, 'text/html')
    for (const code of body.querySelectorAll('script, style')) code.remove()
    const words = body.textContent.replace(/\s+/g, ' ').trim()
    if (words) return words
  }
  return undefined
}
