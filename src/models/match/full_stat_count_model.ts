import { count, custom, type Fields, looseInt, Model, text } from '@/platform/model'

const _countText = custom((value, json) => String(count.read(value, json)))

/** A row of the table that compares the two sides. */
export class FullStatCountModel extends Model {
  /** In basketball a `BkbStatType`. */
  key?: number
  title?: string
  /** Texts, because basketball rows also hold percentages and pairs such as 12/20. */
  home?: string
  away?: string

  static fields: Fields<FullStatCountModel> = {
    key: looseInt,
    title: text,
    home: _countText,
    away: _countText,
  }
}
