import { FavType } from '@/common/fav_type'
import type { RelationNews } from '@/common/thing'
import {
  blankText,
  custom,
  type Fields,
  int,
  isJson,
  type Json,
  local,
  looseInt,
  looseText,
  Model,
  record,
  records,
  text,
} from '@/platform/model'
import { DisDataModel } from './dis_data_model'

/** A block of feed items that are shown alike. */
export class DisGroupModel extends Model {
  /** Selects the card; empty when the server sent anything but an integer. */
  displayType?: number
  /** The block's title. */
  displayTypeDes?: string
  groupName?: string
  groupKey?: number
  sportType?: number
  isFlow?: number
  isLike?: number
  likeCount?: number
  groupImgUrl?: string
  groupBackgroundUrl?: string
  resultCount?: number
  displayDatas?: DisDataModel[]

  static fields: Fields<DisGroupModel> = {
    displayType: custom((value) => (Number.isInteger(value) ? Number(value) : undefined)),
    displayTypeDes: text,
    groupName: text,
    groupKey: int,
    sportType: int,
    isFlow: int,
    isLike: int,
    likeCount: int,
    groupImgUrl: text,
    groupBackgroundUrl: text,
    resultCount: int,
    displayDatas: records(() => DisDataModel),
  }

  /** A block about one competition. */
  get relations(): RelationNews[] {
    const { groupKey: id, sportType, isFlow } = this
    return [{ type: FavType.competition, id, sportType, is: isFlow === undefined ? isFlow : isFlow === 1 }]
  }
}

/** A named section of a feed. */
export class GroupDataModel extends Model {
  groupName?: string
  /** Such as "banner", "menus" or "sponsors". */
  groupKey?: string
  list?: DisGroupModel[]

  static fields: Fields<GroupDataModel> = {
    groupName: text,
    groupKey: text,
    list: records(() => DisGroupModel),
  }
}

/** Something the user follows or might follow. */
export class FindFollowData extends Model {
  id?: string
  /** A `FavType`. */
  type?: number
  name?: string
  photo?: string
  status?: number
  remark?: string

  static fields: Fields<FindFollowData> = {
    id: looseText,
    type: looseInt,
    name: looseText,
    photo: looseText,
    status: looseInt,
    remark: looseText,
  }
}

/** A page of a feed. */
export class FindPlazaModel extends Model {
  list?: DisGroupModel[]
  maxTime?: string
  /** The cursor of the next older page. */
  minTime?: string
  /** What the user follows. */
  followData?: FindFollowData[]
  /** Set when a page is empty only because the user has shielded all of it. */
  hasMore?: boolean

  static fields: Fields<FindPlazaModel> = {
    list: records(() => DisGroupModel),
    maxTime: looseText,
    minTime: looseText,
    followData: records(() => FindFollowData),
    hasMore: local,
  }

  get relations(): RelationNews[] {
    return (this.followData ?? []).map(({ type = FavType.user, id }) => ({ type, id, is: true }))
  }
}

/** A page of the user's own publications. */
export class MinePubCircleModel extends Model {
  minTime?: string
  maxTime?: string
  list?: DisGroupModel[]

  static fields: Fields<MinePubCircleModel> = {
    minTime: looseText,
    maxTime: looseText,
    list: records(() => DisGroupModel),
  }
}

export class FindTopicModel extends Model {
  topicName?: string
  followCount?: number
  rank?: number

  static fields: Fields<FindTopicModel> = {
    topicName: looseText,
    followCount: looseInt,
    rank: looseInt,
  }
}

const _groups = records(() => DisGroupModel)

/** The top block of the discovery tab. */
export class FindTopContentModel extends Model {
  hotTopics?: FindTopicModel[]
  /** The clock-in groups. The server wraps them in `{ list }`, the cache doesn't. */
  contents?: DisGroupModel[]

  static fields: Fields<FindTopContentModel> = {
    hotTopics: records(() => FindTopicModel).omitEmpty(),
    contents: custom((value, json) => _groups.read(isJson(value) ? value.list : value, json)).omitEmpty(),
  }

  /** Reads the cached form. */
  static fromJsonDecode(json: unknown): FindTopContentModel {
    return FindTopContentModel.fromJson(json)
  }
}

/** An activity of the discovery tab, kept as the server sent it. */
export class FindActivityModel extends Model {
  data?: Json

  static fields: Fields<FindActivityModel> = {
    data: custom((_, json) => json),
  }

  toJson(): Json {
    return { ...this.data }
  }
}

export class SelSpecialSubjectModel extends Model {
  title = ''
  imgBanner = ''
  /** The share text. */
  remark = ''

  static fields: Fields<SelSpecialSubjectModel> = {
    title: blankText,
    imgBanner: blankText,
    remark: blankText,
  }
}

/** A page of a special topic. */
export class SelSpecialDetailModel extends Model {
  subject?: SelSpecialSubjectModel
  subjectItems: DisGroupModel[] = []

  static fields: Fields<SelSpecialDetailModel> = {
    subject: record(() => SelSpecialSubjectModel),
    subjectItems: _groups.required(),
  }
}
