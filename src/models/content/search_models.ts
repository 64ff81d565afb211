/*
 * Parses the rank boards that the search start page shows. The data nests: an index holds groups,
 * a group holds lists, a list holds entries, and an entry may carry a match. Each level reads the
 * next through `records` or `record`, so parsing the index builds the whole tree.
 */
import { bool, type Fields, int, Model, real, record, records, text } from '@/platform/model'
import { MatInfoDataModel } from '../match/mat_info_data_model'

/** An entry of a search rank board. */
export class DisDatas extends Model {
  contentID?: string
  title?: string
  iconUrl?: string
  commentCount?: number
  hitsCount?: number
  likeCount?: number
  isLike?: number
  isFlow?: number
  act?: number
  sportType?: number
  status?: number
  hotCount?: number
  isOnLine?: boolean
  rank?: number
  paid?: boolean
  match?: MatInfoDataModel

  /**
   * `hotCount` goes through `real` while the other counts go through `int`, so don't rely on it
   * being whole. `isLike` and `isFlow` stay numbers, unlike the booleans `isOnLine` and `paid`.
   */
  static fields: Fields<DisDatas> = {
    contentID: text.key('contentId'),
    title: text,
    iconUrl: text,
    commentCount: int,
    hitsCount: int,
    likeCount: int,
    isLike: int,
    isFlow: int,
    act: int,
    sportType: int,
    status: int,
    hotCount: real,
    isOnLine: bool,
    rank: int,
    paid: bool,
    match: record(() => MatInfoDataModel),
  }
}

export class SearList extends Model {
  displayType?: number
  isFlow?: number
  displayDatas?: DisDatas[]

  static fields: Fields<SearList> = {
    displayType: int,
    isFlow: int,
    displayDatas: records(() => DisDatas),
  }
}

export class GroData extends Model {
  groupName?: string
  groupKey?: string
  list?: SearList[]

  static fields: Fields<GroData> = {
    groupName: text,
    groupKey: text,
    list: records(() => SearList),
  }
}

/** The rank boards of the search's start page. */
export class SearIndexModel extends Model {
  style?: number
  groupData?: GroData[]

  static fields: Fields<SearIndexModel> = {
    style: int,
    groupData: records(() => GroData),
  }
}
