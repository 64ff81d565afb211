import { bool, type Checks, type Fields, int, local, Model, text } from '@/platform/model'

/** A playable row of the match page. */
export class MatDetailVideoModel extends Model {
  id?: string
  playName?: string
  playUrl?: string
  subName?: string
  imageUrl?: string
  playTime?: string
  /** 1 when the page's own player can play it. */
  isOurSource?: number
  /** The row stands for a live source. */
  isLive = false
  paid?: boolean

  static fields: Fields<MatDetailVideoModel> = {
    id: text,
    playName: text,
    playUrl: text,
    subName: text,
    imageUrl: text,
    playTime: text,
    isOurSource: int,
    isLive: local,
    paid: bool.or(false),
  }

  static checks: Checks = { addDate: text }
}

/** A broadcast of the match in an outside live room. */
export class MatDetailThirdPartyUrlModel extends Model {
  iD?: string
  liveTitle?: string
  /** 0 is a stream for the page's player, anything else a web page. */
  urlType?: number
  url?: string

  static fields: Fields<MatDetailThirdPartyUrlModel> = {
    iD: text,
    liveTitle: text,
    urlType: int,
    url: text,
  }
}
