import { type Checks, type Fields, flag, int, list, looseText, Model, Struct, text } from '@/platform/model'

/** What a new publication is made for. */
export class PubParamModel extends Model {
  /** 1 an article, 2 a short video, 3 an album, 4 a post, 5 a topic post. */
  pubType?: number
  relatedType?: number
  relatedTypeID?: string
  relatedName?: string
  relatedIcon?: string

  static fields: Fields<PubParamModel> = {
    pubType: int,
    relatedType: int,
    relatedTypeID: text,
    relatedName: text,
    relatedIcon: text,
  }
}

/** The circle that a publication belongs to. */
export class RelCircle extends Model {
  relatedName?: string
  relatedTypeID?: string
  relatedType?: number

  static fields: Fields<RelCircle> = {
    relatedName: text,
    relatedTypeID: text,
    relatedType: int,
  }

  static checks: Checks = { relatedIcon: text }
}

export class PublishArticleContent extends Model {
  /** 1 text, 2 a picture, 4 a video. */
  type?: number
  content?: string
  videoID?: string
  width?: number
  height?: number
  size?: string
  thumbnail?: string
  videoTime?: string
  videoSize?: number
  videoDesc?: string

  static fields: Fields<PublishArticleContent> = {
    type: int,
    content: text,
    videoID: text.key('videoId'),
    width: int,
    height: int,
    size: text,
    thumbnail: text,
    videoTime: text,
    videoSize: int,
    videoDesc: text,
  }
}

/** An article, album or post to publish. Each endpoint takes its own selection of these. */
export class PubArticleModel extends Struct {
  title?: string
  content?: PublishArticleContent[]
  articleType?: number
  titleImg?: string
  sportType?: number
  relatedType?: number
  relatedTypeID?: string
  tags?: string
  contentLite?: string
  srcURL?: string
  srcName?: string
  /** 1 for a topic post, else 0. */
  isTopic?: number
  videoID?: string
  provinceID?: string
  cityID?: string
}

/** A clip to publish on a match. */
export class PublishMatchVideoModel extends Model {
  title?: string
  tag?: string
  sportType?: number
  competitionID?: number
  matchID?: number
  teamID?: number
  playerIDs?: number[]
  url?: string
  cover?: string
  /** Seconds. */
  time?: number
  /** Kilobytes. */
  size?: string
  /** Of the cover, like `height`. */
  width?: number
  height?: number
  videoWidth?: number
  videoHeight?: number
  videoID?: string

  static fields: Fields<PublishMatchVideoModel> = {
    title: text,
    tag: text,
    sportType: int,
    competitionID: int.key('CompetitionId'),
    matchID: int.key('matchId'),
    teamID: int.key('teamId'),
    playerIDs: list(int).key('playerIds'),
    url: text,
    cover: text,
    time: int,
    size: text,
    width: int,
    height: int,
    videoWidth: int,
    videoHeight: int,
    videoID: text.key('videoId'),
  }
}

/** Temporary credentials for the object storage. */
export class AliOssUploadConfig extends Model {
  accessKeyID?: string
  accessKeySecret?: string
  securityToken?: string
  expiration?: string
  region?: string
  bucket?: string
  useToken?: boolean

  static fields: Fields<AliOssUploadConfig> = {
    accessKeyID: looseText.key('accessKeyId'),
    accessKeySecret: looseText,
    securityToken: looseText,
    expiration: looseText,
    region: looseText,
    bucket: looseText,
    useToken: flag,
  }
}
