import { bool, cutInt, type Fields, int, looseText, Model, record, records, text } from '@/platform/model'
import { MatDetailModel } from './mat_detail_model'
import { MatDetailVideoModel } from './mat_detail_video_model'

/** A full replay or a highlight clip. */
export class CollectVideoModel extends Model {
  id?: string
  matchID?: number
  sportType?: number
  videoType?: number
  title?: string
  /** The tag by which clips are grouped. */
  subName?: string
  url?: string
  urlThumbnail?: string
  originType?: number
  time?: string
  size?: string
  width?: number
  height?: number
  videoWidth?: number
  videoHeight?: number
  orderIndex?: number
  addDate?: string
  isValidate?: boolean
  reletedPlayerID?: number
  reletedPlayerName?: string
  shirtNo?: string
  teamID?: number
  teamName?: string
  authorUserID?: string
  /** Must be bought to be watched. */
  paid?: boolean

  static fields: Fields<CollectVideoModel> = {
    id: looseText,
    matchID: cutInt,
    sportType: cutInt,
    videoType: cutInt,
    title: looseText,
    subName: looseText,
    url: looseText,
    urlThumbnail: looseText,
    originType: cutInt,
    time: looseText,
    size: looseText,
    width: cutInt,
    height: cutInt,
    videoWidth: cutInt,
    videoHeight: cutInt,
    orderIndex: cutInt,
    addDate: looseText,
    isValidate: bool,
    reletedPlayerID: cutInt,
    reletedPlayerName: looseText,
    shirtNo: looseText,
    teamID: cutInt,
    teamName: looseText,
    authorUserID: looseText,
    paid: bool.or(false),
  }

  toMatchDetailVideo(): MatDetailVideoModel {
    return MatDetailVideoModel.of({
      id: this.id,
      playName: this.title,
      playUrl: this.url,
      subName: this.subName,
      imageUrl: this.urlThumbnail,
      playTime: this.time,
      isOurSource: 1,
      paid: this.paid,
    })
  }
}

export class MatDetailCollectVideos extends Model {
  match?: MatDetailModel
  /** The full replays, and the highlights. */
  playBacks?: CollectVideoModel[]
  collectVideos?: CollectVideoModel[]

  static fields: Fields<MatDetailCollectVideos> = {
    match: record(() => MatDetailModel).omitEmpty(),
    playBacks: records(() => CollectVideoModel).omitEmpty(),
    collectVideos: records(() => CollectVideoModel).omitEmpty(),
  }
}

/** The section of a match's replays tab. */
export class MatDetailCollectModel extends Model {
  sectionName?: string
  sectionType?: number
  videos?: MatDetailCollectVideos

  static fields: Fields<MatDetailCollectModel> = {
    sectionName: looseText,
    sectionType: cutInt,
    videos: record(() => MatDetailCollectVideos).omitEmpty(),
  }
}

/** A team's clips under one tag. */
export class TagsCollectModel extends Model {
  tag?: string
  videos?: CollectVideoModel[]

  static fields: Fields<TagsCollectModel> = {
    tag: text,
    videos: records(() => CollectVideoModel).omitEmpty(),
  }
}

/** One player's clips. */
export class PlayerCollectModel extends Model {
  playerID?: number
  playerNo?: string
  playerName?: string
  videos: CollectVideoModel[] = []

  static fields: Fields<PlayerCollectModel> = {
    playerID: int,
    playerNo: text,
    playerName: text,
    videos: records(() => CollectVideoModel).or(() => []),
  }
}

/** What the match page is asked to play, with the lists shown beside the player. */
export class MatDetailVideoListModel {
  homeTagVideos?: TagsCollectModel[]
  awayTagVideos?: TagsCollectModel[]
  playBacks?: CollectVideoModel[]
  /** Whose tags title the landscape list: 1 the home team's, 2 the away team's, 0 none. */
  hScreenTitleTab: number
  /** The index of the tag selected first. */
  currentFeaturedTab: number

  constructor(
    public video: MatDetailVideoModel,
    options: Partial<Omit<MatDetailVideoListModel, 'video'>> = {},
  ) {
    Object.assign(this, options)
    this.hScreenTitleTab = options.hScreenTitleTab ?? 0
    this.currentFeaturedTab = options.currentFeaturedTab ?? 0
  }
}
