/*
 * Finds emoji codes, topics and links in text and turns emoji into pictures. The three kinds share
 * `_split`, which returns plain and tagged pieces in their order in the text; the `Str` variants
 * join these into one string. For a chat message, `getMsgSpan` passes the emoji pieces to
 * `getTextSpans`, which reads the tags back and checks each name again before drawing it.
 */
import type { ReactElement } from 'react'
import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'

/**
 * At most 7 characters fit between the brackets, which is just enough for `VICTORY`. A longer name
 * in the list would never be matched.
 */
const EMOJI = /\[.{1,7}?\]/g
/**
 * Greedy and without spaces, so `#a#b#` is one topic, not two.
 */
const TOPIC = /#\S+#/g
/**
 * The host needs at least one dot. A port is matched by the `:` in the last host part, and a query
 * or fragment only after a slash.
 */
const LINK = /https?:\/\/([\w-]+\.)+[\w:-]+(\/[\w./?%#&=-]*)?/g
const EMOJI_PIECE = /^<emj>(.+)<\/emj>$/

/** Widths in design units of the emoji that aren't square. */
const WIDE = new Map([
  ['看VAR', 154],
  ['超巨失误', 173],
  ['三个赞', 103],
  ['三个爱心', 103],
])

/**
 * Must stand above the class, whose static lists call it while the class is being defined.
 */
const _words = (text: string): readonly string[] => text.trim().split(/\s+/)

function _isEmoji(name: string): boolean {
  // Both are needed: `三个赞` and `三个爱心` are in `WIDE` but not in `emojiList`.
  return WIDE.has(name) || EmojiTool.emojiList.includes(name)
}

/** Cuts the text around the matches for which `tagged` gives a piece. */
function _split(text: string, pattern: RegExp, tagged: (match: string) => string | undefined): string[] {
  const pieces: string[] = []
  let end = 0
  for (const match of text.matchAll(pattern)) {
    const piece = tagged(match[0])
    // `end` stays where it is, so a rejected match becomes part of the next plain piece.
    if (!piece) continue
    // The text before a match is pushed even when empty: `你好[酷][点赞]!` gives `你好`, the tagged 酷, an
    // empty piece, the tagged 点赞 and `!`.
    pieces.push(text.slice(end, match.index), piece)
    end = match.index + match[0].length
  }
  // Without the second condition an empty text would give no pieces instead of one empty piece.
  if (end < text.length || pieces.length === 0) pieces.push(text.slice(end))
  return pieces
}

function _emojiHeight(fontSize: number | undefined): number {
  // No size gives 30, which differs from passing 30: that gives 39.
  return fontSize === undefined ? 30 : fontSize * 1.3
}

/**
 * Emoji codes (`[酷]`), topics and links in what users write. The `match…` operations add tags
 * and escape nothing. Sizes are design units.
 */
export class EmojiTool {
  static readonly emojiList = _words(`
    YES 白眼 鄙视 闭嘴 打脸 调皮 发呆 发怒 憨笑 坏笑 抠鼻 酷 快哭 裂开 流汗 么么哒 难过 色 吐 斜眼笑
    阴险 咒骂 流泪 02 9096 点赞 飞吻 摇滚手势 啤酒 红牌 黄牌 口哨 篮球0号 足球0号
    詹姆斯 库里 杜兰特 科比 乔丹 哈登 欧文 威少 字母哥 东契奇 约基奇 伦纳德 保罗 韦德 艾弗森 奥尼尔
    姚明 易建联 666 COMEON C罗 GOAL OK VICTORY WHAT 熬夜看球 贝尔 本泽马 吃瓜群众 感冒 冠军 姆巴佩
    角球 梅西 内马尔 苏亚雷斯 踢球 握手言和 无语 武磊 越位 砸脸 超巨失误 看VAR`)

  static readonly gifList = _words(`
    666 youcanyouup 必胜鸭 碉堡了 跪滑 红牌 快没时间了 球进了 燃爆了 天赋 一口毒奶 真香 起飞 绝杀 吃瓜 dunk
    6666 YES 熬夜看球 鄙视 闭嘴 吃瓜群众 点赞 发呆 冠军 憨笑 黄牌 抠鼻 快哭了 么么哒 色 踢球 调皮`)

  /** The name of the sticker that a message is made of, if it is a known one. */
  static stickerOf(message: string | undefined): string | undefined {
    // `[GIF红牌]` gives `红牌`. More text may follow only if it ends in `]`; otherwise nothing matches
    // and no sticker is found.
    const name = /^\[GIF(.*?)\](.*\])?$/.exec(message ?? '')?.[1]
    return EmojiTool.gifList.find((known) => known === name)
  }

  static matchEmoji(text: string | undefined): string[] {
    return _split(text ?? '', EMOJI, (code) => {
      const name = code.slice(1, -1)
      return _isEmoji(name) ? `<emj>${name}</emj>` : undefined
    })
  }

  static matchEmojiStr(text: string | undefined): string {
    return EmojiTool.matchEmoji(text).join('')
  }

  static matchHuati(text: string | undefined): string[] {
    return _split(text ?? '', TOPIC, (topic) => `<huati>${topic}</huati>`)
  }

  static matchHuatiStr(text: string | undefined): string {
    return EmojiTool.matchHuati(text).join('')
  }

  static matchKvlLink(text: string): string[] {
    return _split(text, LINK, (link) => `<kvl>${link}</kvl>`)
  }

  static matchKvlLinkStr(text: string | undefined): string {
    return EmojiTool.matchKvlLink(text ?? '').join('')
  }

  /** A chat message with its emoji as pictures. */
  static getMsgSpan(text: string | undefined, { fontSize = 30 } = {}): ReactElement[] {
    return EmojiTool.getTextSpans(EmojiTool.matchEmoji(text), fontSize)
  }

  static getTextSpans(pieces: string[], fontSize?: number): ReactElement[] {
    // Drops the empty pieces that `_split` leaves between neighbouring emoji.
    return pieces.filter(Boolean).map((piece, index) => {
      const name = EMOJI_PIECE.exec(piece)?.[1]
      // A user can type the tag too, so only a known name may reach the image path. Anything else
      // is shown as written.
      return name && _isEmoji(name) ? (
        <img
          key={index}
          src={Res.getEmojiPath(name)}
          alt={`[${name}]`}
          style={{
            width: StyleUtil.sp(EmojiTool.getEmojiW(name, fontSize)),
            height: StyleUtil.sp(_emojiHeight(fontSize)),
            verticalAlign: 'text-bottom',
          }}
        />
      ) : (
        <span key={index} style={{ wordBreak: 'break-all' }}>
          {piece}
        </span>
      )
    })
  }

  static getEmojiW(name: string, fontSize?: number): number {
    return WIDE.get(name) ?? _emojiHeight(fontSize)
  }
}
