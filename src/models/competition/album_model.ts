/*
 * Models photo albums and their items. An album record carries its counts but has no property for
 * the items themselves, which are a model of their own and point back through `albumID`.
 */
import { type Checks, type Fields, int, local, Model, raw, records, text, trueOrOne } from '@/platform/model'

/** A photo album of a competition or a team. */
export class AlbumModel extends Model {
  id?: number
  contentID?: string
  name?: string
  titleImg?: string
  createUserID?: string
  createUserName?: string
  createUserPhoto?: string
  isLike?: boolean
  likeCount?: number
  albumPhotoCount?: number
  albumItemCount?: number
  /** 1 public, 2 private or for the team only. */
  publicType?: number

  static fields: Fields<AlbumModel> = {
    id: int,
    contentID: text.key('contentId'),
    name: text,
    titleImg: text,
    createUserID: text,
    createUserName: text,
    createUserPhoto: text,
    isLike: trueOrOne,
    likeCount: int,
    albumPhotoCount: int,
    albumItemCount: int,
    publicType: int,
  }

  /**
   * Names the items as a check, so reading `albumItems` off an album doesn't compile. The arrow
   * function is needed because `AlbumItemModel` is declared further down and can't be used yet
   * when this line runs.
   */
  static checks: Checks = { albumItems: records(() => AlbumItemModel) }
}

export class AlbumItemModel extends Model {
  id?: number
  albumID?: number
  title?: string
  url?: string
  /**
   * Kept as it came and typed unknown, so narrow it before use.
   */
  createDate?: unknown
  orderIndex?: number
  itemType?: number
  sort?: number
  urlThumbnail?: string
  clickCount?: number
  downLoadCount?: number
  /**
   * Marked `local` and false at the start.
   */
  isSelected = false

  static fields: Fields<AlbumItemModel> = {
    id: int,
    albumID: int,
    title: text,
    url: text,
    createDate: raw,
    orderIndex: int,
    itemType: int,
    sort: int,
    urlThumbnail: text,
    clickCount: int.readOnly(),
    downLoadCount: int.readOnly(),
    isSelected: local,
  }
}
