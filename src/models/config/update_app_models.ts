/*
 * Reads the update information for iOS, whose text comes as a list, and for Android, whose text is
 * one string that `lines` splits.
 */
import { blankText, type Fields, int, list, Model, text } from '@/platform/model'

export class UpdateAppIOSModel extends Model {
  version?: string
  /** 1 when the update is on offer. */
  canDo?: number
  list?: string[]

  static fields: Fields<UpdateAppIOSModel> = { version: text, canDo: int, list: list(text) }
}

export class UpdateAppAndroidModel extends Model {
  Name = ''
  Code = 0
  loadUrl = ''
  content = ''
  load360Url = ''

  static fields: Fields<UpdateAppAndroidModel> = {
    Name: blankText,
    Code: int.or(0),
    loadUrl: blankText,
    content: blankText,
    load360Url: blankText,
  }

  /**
   * The two-character breaks stand first in the pattern so that a pair counts as one: "a\r\nb"
   * gives two lines, not three. Empty content gives no lines, where `split` alone would give one
   * empty string.
   */
  get lines(): string[] {
    return this.content ? this.content.split(/\n\r|\r\n|\r|\n|<br\s*\/?>/) : []
  }
}
