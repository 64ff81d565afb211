import { EmojiTool } from '@/components/text/emoji_tool'
import { ChangeNotifier } from '@/platform/notifier'
import { lettersOf } from '@/utils/text/string_tool'

export type InputMode = 'collapsed' | 'keyboard' | 'panel'

/** The text of an input bar and what is open under it. The bar's host owns it. */
export class CusInputController extends ChangeNotifier {
  text = ''
  selection = { start: 0, end: 0 }
  mode: InputMode = 'collapsed'
  /** Set by the field that edits the text. An emoji counts as the characters of its code. */
  maxLength = Infinity
  /** Where the panel was left. */
  readonly panel = { isGif: false, emoji: 0, gif: 0 }
  isBarrageMode = false
  /** The entry of the colour table that was picked, for the host to send with the text. */
  barrageFontColors: readonly string[] = []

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

  setBarrage(isBarrageMode: boolean, colors = this.barrageFontColors): void {
    this.isBarrageMode = isBarrageMode
    this.barrageFontColors = colors
    this.notifyListeners()
  }

  resetBarrageData(): void {
    this.setBarrage(false, [])
  }

  /** The message has been sent. Answers whether the bar is done with: what else is being written in it stays. */
  finish(message: string): boolean {
    if (this.text && this.text !== message) return false
    this.setText('')
    this.hideInput()
    this.resetBarrageData()
    return true
  }

  /** What the user has made of the text. What is too much is cut from the new part, before the cursor. */
  edit(text: string, cursor: number): void {
    const excess = this._excess(text)
    const head = text.slice(0, cursor)
    const kept = excess > 0 ? lettersOf(head).slice(0, -excess).join('') : head
    this.setText(kept + text.slice(cursor), kept.length)
  }

  /** In place of the selection, as much as fits. */
  insert(piece: string): void {
    this._replace(this.selection.start, piece)
  }

  /** The whole code, or nothing. */
  insertEmoji(code: string): void {
    const { start, end } = this.selection
    if (this._excess(this.text.slice(0, start) + code + this.text.slice(end)) <= 0) this.insert(code)
  }

  /** Removes the selection, or else the whole emoji or character before the cursor. */
  manualDelete(): void {
    const { start, end } = this.selection
    const before = start === end ? this.text.slice(0, start) : ''
    const code = /\[([^[\]]+)\]$/.exec(before)
    const removed = code && EmojiTool.emojiList.includes(code[1]) ? code[0] : lettersOf(before).at(-1)
    this._replace(start - (removed?.length ?? 0), '')
  }

  private _replace(from: number, piece: string): void {
    this.edit(this.text.slice(0, from) + piece + this.text.slice(this.selection.end), from + piece.length)
  }

  private _excess(text: string): number {
    return text.length > this.maxLength ? lettersOf(text).length - this.maxLength : 0
  }
}
