import { EmojiTool } from '@/components/text/emoji_tool'
import { ChangeNotifier } from '@/platform/notifier'

export type InputMode = 'collapsed' | 'keyboard' | 'panel'

/** The text of an input bar and what is open under it. The bar's host owns it. */
export class CusInputController extends ChangeNotifier {
  text = ''
  selection = { start: 0, end: 0 }
  mode: InputMode = 'collapsed'

  get isActive(): boolean {
    return this.mode !== 'collapsed'
  }

  setText(text: string, cursor = text.length): void {
    this.text = text
    this.selection = { start: cursor, end: cursor }
    this.notifyListeners()
  }

  setMode(mode: InputMode): void {
    if (mode === this.mode) return
    this.mode = mode
    this.notifyListeners()
  }

  hideInput(): void {
    this.setMode('collapsed')
  }

  /** In place of the selection. */
  insert(piece: string): void {
    this._replace(this.selection.start, piece)
  }

  /** Removes the selection, or else the whole emoji or character before the cursor. */
  manualDelete(): void {
    const { start, end } = this.selection
    const before = start === end ? this.text.slice(0, start) : ''
    const code = /\[([^[\]]+)\]$/.exec(before)
    const removed =
      code && EmojiTool.emojiList.includes(code[1])
        ? code[0]
        : [...new Intl.Segmenter().segment(before)].at(-1)?.segment
    this._replace(start - (removed?.length ?? 0), '')
  }

  private _replace(from: number, piece: string): void {
    this.setText(this.text.slice(0, from) + piece + this.text.slice(this.selection.end), from + piece.length)
  }
}
