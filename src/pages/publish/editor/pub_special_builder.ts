import { emojiSpan, type SpanBuilder } from '@/components/input/cus_lr_text_span_builder'

/** A topic with its closing space, an emoji's code, a picture's path; or a mark that is never closed. */
const SPECIAL = /(#[^ ]* |\[[^\]]*\]|\{[^}]*\}|[#[{].*$)/s

export type Picture = NonNullable<ReturnType<SpanBuilder>[number]['picture']>

/** Shows topics in blue, emoji as pictures, and paths in braces as the pictures that `pictureOf` knows. */
export const PubSpecialBuilder =
  (pictureOf?: (path: string) => Picture | undefined): SpanBuilder =>
  (text) =>
    text.split(SPECIAL).map((piece, at) => {
      if (at % 2 === 0) return { text: piece }
      if (/^#[^ ]* $/.test(piece)) return { text: piece, color: 'var(--theme)' }
      if (piece.startsWith('{')) return { text: piece, picture: pictureOf?.(piece.slice(1, -1)) }
      return emojiSpan(piece)
    })
