import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'
import { EmojiTool } from './emoji_tool'
import styles from './rich_text.module.css'

const WIDE = new Map([
  ['看VAR', 102],
  ['超巨失误', 120],
])

/** An emoji code such as `[酷]` in an editor. The picture's `alt` is the code, so copying keeps it. */
export function CusEmojiTextView({ code, size = 30 }: { code: string; size?: number }) {
  const name = code.slice(1, -1)
  if (code !== `[${name}]` || !EmojiTool.emojiList.includes(name)) return code
  const box = { width: StyleUtil.css(CusEmojiTextView.getEmojiW(name, size)), height: StyleUtil.css(size) }
  return <img className={styles.editorEmoji} src={Res.getEmojiPath(name)} alt={code} style={box} />
}

CusEmojiTextView.getEmojiW = (name: string, size = 30): number => WIDE.get(name) ?? size
