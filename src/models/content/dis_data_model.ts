import { FavType } from '@/common/fav_type'
import type { RelationNews } from '@/common/thing'
import {
  bool,
  count,
  type Fields,
  flag,
  list,
  local,
  looseInt,
  looseReal,
  looseText,
  Model,
  record,
  records,
} from '@/platform/model'
import { UserDataModel } from '../account/user_data_model'
import { CompPrizeRankModel } from '../competition/comp_prize_rank_model'
import { CompStatsModel } from '../competition/comp_stats_model'
import { MatInfoDataModel } from '../match/mat_info_data_model'
import { PlayerInfoDataModel } from '../player/player_info_data_model'
import { TeamModel } from '../team/team_model'
import { ContentData } from './content_data'
import { DisCircleModel, DisMediaData, DisRelatedData } from './dis_parts'

/** What the record of a post says of it and the viewer. */
export function postRelations(
  id: string | undefined,
  {
    isLike,
    likeCount,
    isFlow,
    commentCount,
  }: Pick<DisDataModel, 'isLike' | 'likeCount' | 'isFlow' | 'commentCount'>,
): RelationNews[] {
  return [
    { type: 'post', id, is: isLike, count: likeCount },
    { type: FavType.news, id, is: isFlow },
    { type: 'comments', id, count: commentCount },
  ]
}

/** An item of a feed: an article, video or album, or a card for a match, team, player or competition. */
export class DisDataModel extends Model {
  contentID?: string
  title?: string
  contentTxt?: string
  iconUrl?: string
  iconColors?: string[]
  bgPhoto?: string
  h5Url?: string
  pubTime?: string
  srcName?: string
  /** Joined by commas. */
  topicNames?: string
  user?: UserDataModel
  circle?: DisCircleModel
  mediaList?: DisMediaData[]
  contentDatas?: ContentData[]
  commentCount?: number
  likeCount?: number
  hitsCount?: number
  hotCount?: number
  rank?: number
  /** 1 when the user likes it. */
  isLike?: number
  /** 1 when the user follows or has collected it. */
  isFlow?: number
  isOnLine = false
  isShowAdFlag = false
  checkVideoPurchase = false
  /** The review's result; empty while under review. */
  isValidate?: boolean
  /** What a tap opens. */
  act?: number
  fixedType?: number
  sportType?: number
  organizationType?: number
  relatedType?: number
  relatedID?: number
  relatedTypeID?: string
  relatedData?: DisRelatedData
  areaID?: number
  areaName?: string
  /** Of a competition: 1 editing, 2 registration, 3 running, 4 finished. */
  status?: number
  beginDate?: string
  endDate?: string
  participatingTeamCount?: number
  leastPlayerNum?: number
  mostPlayerNum?: number
  match?: MatInfoDataModel
  team?: TeamModel
  player?: PlayerInfoDataModel
  competitionStats?: CompStatsModel[]
  prizeRank?: CompPrizeRankModel
  /** The user has opened it; cards grey its title. */
  isViewed = false
  /** The advert that a banner item was made from. */
  advertRefID?: string
  /** Whether the web page opened from the item has a title bar. */
  showTitleBar = true
  displayWidth?: number
  displayHeight?: number
  /** The short-video feed's player of this item. */
  txVodPlayerModel?: unknown
  isCurrent = false

  static fields: Fields<DisDataModel> = {
    contentID: looseText.key('contentId'),
    title: looseText,
    contentTxt: looseText,
    iconUrl: looseText,
    iconColors: list(looseText),
    bgPhoto: looseText,
    h5Url: looseText,
    pubTime: looseText,
    srcName: looseText,
    topicNames: looseText,
    user: record(() => UserDataModel),
    circle: record(() => DisCircleModel),
    mediaList: records(() => DisMediaData),
    contentDatas: records(() => ContentData),
    commentCount: looseInt,
    likeCount: looseInt,
    hitsCount: looseInt,
    hotCount: looseReal.or(0),
    rank: count,
    isLike: looseInt,
    isFlow: looseInt,
    isOnLine: flag,
    isShowAdFlag: flag,
    checkVideoPurchase: flag,
    isValidate: bool,
    act: looseInt,
    fixedType: looseInt,
    sportType: looseInt,
    organizationType: looseInt,
    relatedType: looseInt,
    relatedID: looseInt,
    relatedTypeID: looseText,
    relatedData: record(() => DisRelatedData),
    areaID: looseInt.key('areaId'),
    areaName: looseText,
    status: looseInt,
    beginDate: looseText,
    endDate: looseText,
    participatingTeamCount: looseInt,
    leastPlayerNum: looseInt,
    mostPlayerNum: looseInt,
    match: record(() => MatInfoDataModel),
    team: record(() => TeamModel),
    player: record(() => PlayerInfoDataModel),
    competitionStats: records(() => CompStatsModel),
    prizeRank: record(() => CompPrizeRankModel),
    isViewed: local,
    advertRefID: local.key('advertRefId'),
    showTitleBar: local,
    displayWidth: local,
    displayHeight: local,
    txVodPlayerModel: local,
    isCurrent: local,
  }

  /** Only posts can be liked. A streamer's card has no content of its own. */
  get relations(): RelationNews[] {
    const { contentID, user, isFlow } = this
    if (this.isLike !== undefined) return postRelations(contentID, this)
    return contentID ? [] : [{ type: FavType.user, id: user?.id, is: isFlow }]
  }

  getShareTitle(): string {
    const isAboutMatch = this.relatedType === 0 || this.relatedType === 1
    return [this.title, isAboutMatch && this.relatedData?.matchLine].filter(Boolean).join(' ')
  }
}
