/*
 * Shows what `EmojiTool` draws: a chat message at size 28, the whole emoji list at the default
 * size, and the stickers. The message ends in `[不存在]`, which is no known emoji and so stays as
 * text beside the pictures.
 */
import { Block, Sample } from '@/gallery/sample'
import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'
import { EmojiTool } from './emoji_tool'

export default function EmojiGallery() {
  return (
    <>
      <Sample title="Chat message">
        <Block>
          <p>{EmojiTool.getMsgSpan('这球漂亮[酷][三个赞]是不是越位了？[看VAR][不存在]', { fontSize: 28 })}</p>
        </Block>
      </Sample>
      <Sample title="Emoji">
        <Block>
          <p>{EmojiTool.getMsgSpan(EmojiTool.emojiList.map((name) => `[${name}]`).join(' '))}</p>
        </Block>
      </Sample>
      <Sample title="Stickers">
        <Block>
          {EmojiTool.gifList.map((name) => (
            <img key={name} src={Res.getGifPathWhite(name)} alt={name} width={StyleUtil.w(104)} />
          ))}
        </Block>
      </Sample>
    </>
  )
}
