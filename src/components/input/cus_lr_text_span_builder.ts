import { CusEmojiTextView } from '@/components/text/cus_emoji_text_view'
import { EmojiTool } from '@/components/text/emoji_tool'
import { Res } from '@/utils/look/res'

/** A stretch of an editable text: plain, in a colour, or shown as a picture. */
export interface TextSpan {
  text: string
  color?: string
  /** `ratio` is its width for a height of 1. It stands in the line, unless it has a `width` in pixels. */
  picture?: { url: string; ratio: number; width?: number }
}

/** The texts of the spans must add up to the text again. */
export type SpanBuilder = (text: string) => TextSpan[]

/** Known emoji show as their picture. */
export function emojiSpan(code: string): TextSpan {
  const name = code.slice(1, -1)
  if (code !== `[${name}]` || !EmojiTool.emojiList.includes(name)) return { text: code }
  return {
    text: code,
    picture: { url: Res.getEmojiPath(name), ratio: CusEmojiTextView.getEmojiW(name, 30) / 30 },
  }
}

/** Shows the codes of emoji as their pictures. */
export const CusLrTextSpanBuilder: SpanBuilder = (text) => text.split(/(\[[^[\]]+\])/).map(emojiSpan)
