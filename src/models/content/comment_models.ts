/*
 * Carries comments in three roles: shown with their replies, named in notifications, and sent part
 * by part. `ReplyCommentData` is the core record, which `CommentReplyModel` pairs with its replies
 * and `CommentDetails` can hold twice, beside the user and the content concerned. `CommentModel`
 * serves both directions, so its `fields` table has to suit writing a part as well as reading a
 * page.
 */
import type { RelationNews } from '@/common/thing'
import { type Fields, int, looseInt, looseText, Model, raw, record, records, text } from '@/platform/model'
import { UserDataModel } from '../account/user_data_model'
import { ContentData } from './content_data'

/** A comment or a reply. */
export class ReplyCommentData extends Model {
  id?: string
  detailID?: string
  content?: string
  contentDatas?: ContentData[]
  user?: UserDataModel
  /** When it was posted; also the paging cursor. */
  postdate?: string
  /** When the commented content was published. */
  publishDate?: string
  htmlTitleImg?: string
  isDelete?: number
  isLike?: number
  /**
   * This and `lastAnswer` are read with `raw` and typed unknown, so whoever uses them must narrow
   * the type first.
   */
  isValidate?: unknown
  lastAnswer?: unknown
  lastAnswerName?: string
  likeCount?: number
  answerCount?: number

  static fields: Fields<ReplyCommentData> = {
    id: text,
    detailID: text.key('detailId'),
    content: text,
    contentDatas: records(() => ContentData),
    user: record(() => UserDataModel),
    postdate: text,
    publishDate: text,
    htmlTitleImg: text,
    isDelete: int,
    isLike: int,
    isValidate: raw,
    lastAnswer: raw,
    lastAnswerName: text,
    likeCount: int,
    answerCount: int,
  }

  /**
   * Puts the like mark and the like count in one entry. A comment that came without `isLike` gives
   * `is` undefined rather than 0.
   */
  get relations(): RelationNews[] {
    return [{ type: 'comment', id: this.id, is: this.isLike, count: this.likeCount }]
  }
}

/** A comment with its replies. */
export class CommentReplyModel extends Model {
  commentInfo?: ReplyCommentData
  /**
   * The spelling is that of the JSON key, since `fields` gives no other key for it. Renaming the
   * property alone would leave the replies unread.
   */
  reporyList?: ReplyCommentData[]

  static fields: Fields<CommentReplyModel> = {
    commentInfo: record(() => ReplyCommentData),
    reporyList: records(() => ReplyCommentData),
  }
}

/** A notification of a comment or a like. */
export class CommentDetails extends Model {
  atTime?: string
  atType?: number
  atUser?: UserDataModel
  contentID?: string
  title?: string
  iconUrl?: string
  pubTime?: string
  contentDatas?: ContentData[]
  commentData?: ReplyCommentData
  replyCommentData?: ReplyCommentData

  static fields: Fields<CommentDetails> = {
    atTime: looseText,
    atType: looseInt,
    atUser: record(() => UserDataModel),
    contentID: looseText.key('contentId'),
    title: looseText,
    iconUrl: looseText,
    pubTime: looseText,
    contentDatas: records(() => ContentData),
    commentData: record(() => ReplyCommentData),
    replyCommentData: record(() => ReplyCommentData),
  }
}

/** Sent, a part of a comment; received, a page of notifications in `list` and `minTime`. */
export class CommentModel extends Model {
  content?: string
  height?: number
  size?: string
  thumbnail?: string
  /** 1 is text. */
  type?: number
  videoSize?: number
  videoTime?: string
  width?: number
  minTime?: string
  list?: CommentDetails[]

  /**
   * Every field except `minTime` carries `omitEmpty`, because one class serves text and media and
   * a part fills only what concerns it: a text, type 1, has no use for `thumbnail` or `videoTime`.
   */
  static fields: Fields<CommentModel> = {
    content: looseText.omitEmpty(),
    height: looseInt.omitEmpty(),
    size: looseText.omitEmpty(),
    thumbnail: looseText.omitEmpty(),
    type: looseInt.omitEmpty(),
    videoSize: looseInt.omitEmpty(),
    videoTime: looseText.omitEmpty(),
    width: looseInt.omitEmpty(),
    minTime: looseText,
    list: records(() => CommentDetails).omitEmpty(),
  }
}
