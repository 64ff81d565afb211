import { draftsOwner } from '@/cache/drafts_owner'
import { EmojiTool } from '@/components/text/emoji_tool'
import { rootNavigator } from '@/platform/navigator'
import { ChangeNotifier } from '@/platform/notifier'
import { lettersOf } from '@/utils/text/string_tool'

export type InputMode = 'collapsed' | 'keyboard' | 'panel'

interface Draft {
  text: string
  isBarrageMode: boolean
  /** The entry of the colour table that was picked, for the host to send with the text. */
  barrageFontColors: readonly string[]
}

const EMPTY: Draft = { text: '', isBarrageMode: false, barrageFontColors: [] }

/** The text of an input bar and what is open under it. The bar's host owns it. */
export class CusInputController extends ChangeNotifier {
  private _saved = EMPTY
  private _writerID?: string
  selection = { start: 0, end: 0 }
  mode: InputMode = 'collapsed'
  /** Set by the field that edits the text. An emoji counts as the characters of its code. */
  maxLength = Infinity
  /** Where the panel was left. */
  readonly panel = { isGif: false, emoji: 0, gif: 0 }

  /** The next user finds it empty. */
  private get _draft(): Draft {
    return draftsOwner.keeps(this._writerID) ? this._saved : EMPTY
  }

  private _change(values: Partial<Draft>): void {
    this._saved = { ...this._draft, ...values }
    this._writerID = draftsOwner.id
  }

  get text(): string {
    return this._draft.text
  }

  set text(text: string) {
    this._change({ text })
  }

  get isBarrageMode(): boolean {
    return this._draft.isBarrageMode
  }

  get barrageFontColors(): readonly string[] {
    return this._draft.barrageFontColors
  }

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
    if (this.isActive) rootNavigator.topPage?.inputs.add(this)
    this.notifyListeners()
  }

  hideInput(): void {
    this.setMode('collapsed')
  }

  setBarrage(isBarrageMode: boolean, barrageFontColors = this.barrageFontColors): void {
    this._change({ isBarrageMode, barrageFontColors })
    this.notifyListeners()
  }

  resetBarrageData(): void {
    this.setBarrage(false, [])
  }

  /**
   * The text leaves the field as it is sent, so that what is typed meanwhile is the next one. It comes back before that
   * if it fails.
   */
  async send<T>(send: () => Promise<T | undefined>): Promise<T | undefined> {
    const { text } = this
    this.setText('')
    const writerID = this._writerID
    const answer = await send()
    if (!answer && draftsOwner.keeps(writerID)) this.setText(this.text ? `${text} ${this.text}` : text)
    return answer
  }

  /** A message has been sent. Answers whether the bar is done with: while something else is written it stays. */
  finish(): boolean {
    if (this.text) return false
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

  /** What stood there stays, even if it was too long: texts that weren't sent come back together. */
  private _excess(text: string): number {
    if (text.length <= this.maxLength) return 0
    return lettersOf(text).length - Math.max(this.maxLength, lettersOf(this.text).length)
  }
}
