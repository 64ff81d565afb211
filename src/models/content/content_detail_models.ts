/*
 * Reads the detail of a content, with its body as blocks and its facts in a header, and converts
 * the header for use in feeds. `ContentDetailDataModel` is the root and holds the `HeadList`. The
 * header shares `postRelations` with `DisDataModel`, so a detail page and a feed item describe
 * likes, follows and comments in the same entries.
 */
import type { RelationNews } from '@/common/thing'
import { type Fields, looseInt, looseText, Model, raw, record, records, Struct } from '@/platform/model'
import { UserDataModel } from '../account/user_data_model'
import { ContentData } from './content_data'
import { DisDataModel, postRelations } from './dis_data_model'
import { DisCircleModel, DisMediaData, DisRelatedData } from './dis_parts'

/** The header of a content detail. */
export class HeadList extends Model {
  detailID?: string
  htmlTitle?: string
  htmlTitleImg?: string
  htmlContent?: string
  h5ContentUrl?: string
  informationType?: number
  pubTime?: string
  updatetime?: string
  srcName?: string
  user?: UserDataModel
  mediaUrls?: DisMediaData[]
  commentCount?: number
  likeCount?: number
  isLike?: number
  isFlow?: number
  likeUsers?: unknown
  communityInfo?: DisCircleModel
  relatedID?: number
  relatedType?: number
  relatedTypeID?: string
  relatedData?: DisRelatedData

  static fields: Fields<HeadList> = {
    detailID: looseText.key('detailId'),
    htmlTitle: looseText,
    htmlTitleImg: looseText,
    htmlContent: looseText,
    h5ContentUrl: looseText,
    informationType: looseInt,
    pubTime: looseText,
    updatetime: looseText,
    srcName: looseText,
    user: record(() => UserDataModel),
    mediaUrls: records(() => DisMediaData),
    commentCount: looseInt,
    likeCount: looseInt,
    isLike: looseInt,
    isFlow: looseInt,
    likeUsers: raw,
    communityInfo: record(() => DisCircleModel),
    relatedID: looseInt,
    relatedType: looseInt,
    relatedTypeID: looseText,
    relatedData: record(() => DisRelatedData),
  }

  /**
   * The header has all the properties that `postRelations` picks, so it is passed whole. With
   * `likeCount` 4 the first entry is the `post` one with count 4, followed by those for following
   * and comments, all under `detailID`.
   */
  get relations(): RelationNews[] {
    return postRelations(this.detailID, this)
  }

  /** The same content as an item of a feed. */
  toDisplayData(): DisDataModel {
    // The first two groups keep their names, while the rest are renamed, as `htmlTitle` to
    // `title`. Whatever isn't listed, such as `htmlContent` or `updatetime`, is not carried over,
    // so a new header field has to be added here to reach the item. `isLike` matters beyond
    // display: the item's `relations` gives the post entries only when it is set.
    const { commentCount, likeCount, pubTime, isLike, isFlow, srcName, user } = this
    const { relatedType, relatedID, relatedTypeID, relatedData } = this
    return DisDataModel.of({
      ...{ commentCount, likeCount, pubTime, isLike, isFlow, srcName, user },
      ...{ relatedType, relatedID, relatedTypeID, relatedData },
      contentID: this.detailID,
      title: this.htmlTitle,
      iconUrl: this.htmlTitleImg,
      h5Url: this.h5ContentUrl,
      mediaList: this.mediaUrls,
      circle: this.communityInfo,
    })
  }

  /**
   * `||` makes the fallback cover an empty `srcName` as well as a missing one.
   */
  getSrcName(): string {
    return `消息来源参考: ${this.srcName || 'Korvel'}`
  }
}

export class ContentDetailDataModel extends Model {
  contentDatas?: ContentData[]
  headList?: HeadList
  /**
   * Stands beside the header, so `toDisplayData` doesn't carry it over.
   */
  isCollect?: number

  static fields: Fields<ContentDetailDataModel> = {
    contentDatas: records(() => ContentData),
    headList: record(() => HeadList),
    isCollect: looseInt,
  }
}

/** What a content page closes with after its content was deleted. */
export class ContentDelModel extends Struct {
  contentID?: string
}
