// Signals between screens, sent over `G.eventBus` and told apart by their class.
import type { FavType } from '@/common/fav_type'
import type { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import { Struct } from '@/platform/model'

/** The signed-in user, or whom they follow, changed. */
export class FollUserEBModel extends Struct {}

/** Likes now go to this room or stream source. */
export class LiveRoomLikeSocketRegisterEbModel extends Struct {
  liveRoom?: LiRoomDetailDataModel
}

/** Likes for the streaming room's page to count and send. */
export class LiveRomeLikeCountEBModel extends Struct {
  count = 0
}

export class PayByTicketSucceEventModel extends Struct {
  /** Whether the tickets paid for the live stream, not for the replays. */
  isLive = false
}

/** The user now follows or has collected this, or no longer does. */
export class FavoriteEBModel extends Struct {
  type?: FavType
  /** Of a team, a player or a competition it is one of its sport's. */
  id?: string
  sportType?: number
  isFavorite = false
}

/** As records call it in the names of their ids. */
export type OwnThing =
  | 'team'
  | 'match'
  | 'competition'
  | 'organization'
  | 'stadium'
  | 'player'
  | 'coach'
  | 'referee'
  | 'album'
  | 'content'
  | 'comment'
  | 'gift'
  | 'wallet'

/** The user has created, changed, left or deleted such a thing. */
export class OwnThingEBModel extends Struct {
  kind?: OwnThing
  /** Nothing for a new one. */
  id?: string
  isDeleted = false
  /** It may have another name or picture, which also shows where it is only named, as teams are in their matches. */
  isRenamed = false
}

/** The user's tickets changed. */
export class RefTicketEBModel extends Struct {}

/** Asks the tab shell to show a tab. */
export class AppBarMatchEBModel extends Struct {
  tabIndex = 1
}
export const DISCOVERY_TAB = 3

/** The user started a career. */
export class HomeCareerEBModel extends Struct {
  isStart = true
}

/** The user has claimed a record of player data, or appealed for one. */
export class ClaimSubmitUpdateModel extends Struct {
  sportType?: number
}

/** The home sport preference changed. */
export class CusSportTypeEBModel extends Struct {
  /** 0 football, 1 basketball, 2 or empty all sports. */
  sportType?: number
}

/** The image picker's crop proportion changed. */
export class ImgCropComparEBModel extends Struct {
  /** 0 for 3:2, 1 for 4:3, 2 for 16:9. */
  ratioType = 0
}

/** The saved launch configuration has been read, or has failed to be. */
export class LaunchEventBusModel extends Struct {}

/** The user has accepted the terms. */
export class PrivacyEventModel extends Struct {
  agreed = true
}

/** The push socket is back after a gap and has joined its groups again: fetch what was missed. */
export class SocketReconnectedEBModel extends Struct {
  /** The moment when the app began to open it. */
  openedAt = Infinity
}

/** More addresses for the photo viewer that is open. */
export class PhotoViewEvent extends Struct {
  urls: string[] = []
}

/** A line for the testers' log window. */
export class AppDomainsLogFloatViewEbModel extends Struct {
  msg = ''
}

/** Asks the home tab to show its live feed. */
export class HomeControlEBModel extends Struct {}

/** The home feed has read its menus, which may have the task centre now. */
export class TaskCenterEBModel extends Struct {}
