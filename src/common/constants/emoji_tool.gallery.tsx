/*
 * Shows the chat emoji and stickers at a glance, first within a message, then by going through the
 * lists of `EmojiTool`.
 */
import { Sample } from '@/gallery/sample'
import { Res } from '@/utils/res'
import { StyleUtil } from '@/utils/style_util'
import { EmojiTool } from './emoji_tool'

/**
 * The message ends in a bracketed name meaning "does not exist", to show what becomes of such a
 * name.
 */
export default function EmojiGallery() {
  return (
    <>
      <Sample title="Chat message">
        <p>{EmojiTool.getMsgSpan('这球漂亮[酷][三个赞]是不是越位了？[看VAR][不存在]', { fontSize: 28 })}</p>
      </Sample>
      <Sample title="Emoji">
        <p>{EmojiTool.getMsgSpan(EmojiTool.emojiList.map((name) => `[${name}]`).join(' '))}</p>
      </Sample>
      <Sample title="Stickers">
        {EmojiTool.gifList.map((name) => (
          <img key={name} src={Res.getGifPathWhite(name)} alt={name} width={StyleUtil.w(104)} />
        ))}
      </Sample>
    </>
  )
}
