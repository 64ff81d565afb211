import { CusInputController, type InputMode } from '@/components/input/cus_input_controller'
import { EmojiTool } from '@/components/text/emoji_tool'
import { PubSpecialBuilder } from './pub_special_builder'

/** An emoji's code counts as one letter. */
function _textCount(text: string): number {
  let rest = text
  let codes = 0
  for (const name of text.includes('[') ? EmojiTool.emojiList : []) {
    const pieces = rest.split(`[${name}]`)
    codes += pieces.length - 1
    rest = pieces.join('')
  }
  return rest.length + codes
}

/** The text of a field of the editor. An edit that makes it too long is undone as a whole. */
export class PubFieldController extends CusInputController {
  readonly spanBuilder = PubSpecialBuilder(this._pictureOf)
  /** What the latest edit has left. It is negative when that edit was undone. */
  remaining = this.limit

  constructor(
    readonly limit: number,
    private readonly _pictureOf?: Parameters<typeof PubSpecialBuilder>[0],
  ) {
    super()
  }

  count(): void {
    this.remaining = this.limit - _textCount(this.text)
  }

  /** What an undone edit has left no longer counts when the field is entered again. */
  override setMode(mode: InputMode): void {
    if (!this.isActive) this.count()
    super.setMode(mode)
  }

  override edit(text: string, cursor: number): void {
    const before = this.text
    this.remaining = this.limit - _textCount(text)
    // A topic can make it too long. Then it may still become shorter.
    if (this.remaining >= 0 || text.length < before.length) {
      this.setText(text, cursor)
    } else {
      const back = cursor - (text.length - before.length)
      this.setText(before, Math.min(Math.max(back, 0), before.length))
    }
  }

  /** Takes away a topic, too, as a whole. */
  override manualDelete(): void {
    const { start, end } = this.selection
    let at = 0
    for (const { text, color, picture } of this.spanBuilder(this.text)) {
      const isHit = at < end && at + text.length > (start === end ? start - 1 : start)
      if (isHit && (color || picture)) {
        this.selection = {
          start: Math.min(this.selection.start, at),
          end: Math.max(this.selection.end, at + text.length),
        }
      }
      at += text.length
    }
    super.manualDelete()
  }
}
