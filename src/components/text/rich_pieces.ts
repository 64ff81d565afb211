import { EmojiTool } from './emoji_tool'

/** `text` is what was written, marks included. */
export interface RichPiece {
  kind: 'text' | 'emoji' | 'topic' | 'link'
  text: string
}

type Mark = Exclude<RichPiece['kind'], 'text'>

const MARKS: Record<Mark, { tag: string; split: (text: string) => string[] }> = {
  emoji: { tag: 'emj', split: (text) => EmojiTool.matchEmoji(text) },
  topic: { tag: 'huati', split: (text) => EmojiTool.matchHuati(text) },
  link: { tag: 'kvl', split: (text) => EmojiTool.matchKvlLink(text) },
}

/** Cuts the text at the first kind of mark, what is left at the second, and so on. */
export function splitRichText(text: string, [kind, ...others]: Mark[]): RichPiece[] {
  if (!text) return []
  if (!kind) return [{ kind: 'text', text }]
  const { tag, split } = MARKS[kind]
  return split(text).flatMap((piece) => {
    const inner = piece.slice(`<${tag}>`.length, -`</${tag}>`.length)
    const written = kind === 'emoji' ? `[${inner}]` : inner
    // Marking it again tells the tool's tags from ones that a user has typed.
    const isMarked = piece === `<${tag}>${inner}</${tag}>` && split(written).includes(piece)
    return isMarked ? { kind, text: written } : splitRichText(piece, others)
  })
}
