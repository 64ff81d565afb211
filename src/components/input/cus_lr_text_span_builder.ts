import { CusEmojiTextView } from '@/components/text/cus_emoji_text_view'
import { EmojiTool } from '@/components/text/emoji_tool'
import { Res } from '@/utils/look/res'

/** A stretch of an editable text: plain, in a colour, or shown as a picture. */
export interface TextSpan {
  text: string
  color?: string
  /** `ratio` is its width for a height of 1. */
  picture?: { url: string; ratio: number }
}

/** The texts of the spans must add up to the text again. */
export type SpanBuilder = (text: string) => TextSpan[]

/** Shows the codes of known emoji as their pictures. */
export const CusLrTextSpanBuilder: SpanBuilder = (text) =>
  text.split(/(\[[^[\]]+\])/).map((piece, at) => {
    const name = piece.slice(1, -1)
    if (at % 2 === 0 || !EmojiTool.emojiList.includes(name)) return { text: piece }
    return {
      text: piece,
      picture: { url: Res.getEmojiPath(name), ratio: CusEmojiTextView.getEmojiW(name, 30) / 30 },
    }
  })
