import type { DisDataModel } from '@/models/content/dis_data_model'
import type { FloatPlayModel } from '@/models/live/float_play_model'
import type { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import type { BkbPlayerModel } from '@/models/match/bkb_player_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { type Json, Struct } from '@/platform/model'

export class MatDetailsPageRouter extends Struct {
  matchInfo?: MatInfoDataModel
  /** The page writes its tab back here when another page covers it. */
  pageIndex?: number
  /** The video that the floating window hands back. */
  floatModel?: FloatPlayModel
  /** The stream source to play first. */
  sourceID?: string
  /** The live room that the page was switched from. */
  liveRoomID?: string
  onSwitchToLiveRoom?: (room: LiRoomDetailDataModel) => void
}

export class LiRoomDetailPagePlayBackModel extends Struct {
  play?: boolean
  playUrl?: string
  playItemID?: string
  playParams?: Json
  videoTitle?: string
}

export class LiRoomDetailPageRouter extends Struct {
  roomID?: string
  startTime?: string
  title?: string
  /** The cover. */
  titleImg?: string
  /** Opens the room on the streamer's pages, at this sub-tab. */
  anchorTabIndex?: number
  programID?: string
  /** The video that the floating window hands back. */
  floatModel?: FloatPlayModel
  /** A replay to start; the room clears it once it has. */
  playBack?: LiRoomDetailPagePlayBackModel
  onSwitchToMatchDetail?: (match: MatDetailModel) => void
}

/** By what they hold: after a new start, a page's arguments have no class. */
export const isMatchPage = (
  args: MatDetailsPageRouter | LiRoomDetailPageRouter,
): args is MatDetailsPageRouter => 'matchInfo' in args

export class MatCalPageRouter extends Struct {
  /** Empty for the recommended matches of all sports. */
  sportType?: number = 0
  displayDate?: string
}

export class MatCreatePageRouter extends Struct {
  sportType?: number
  homeTeamID?: number
  homeTeamName?: string
  match?: MatInfoDataModel
  isNew?: boolean
}

export class VideoEditPageRouter extends Struct {
  match?: MatDetailModel
  video?: DisDataModel
  startSecond?: number
  endSecond?: number
  playUrl?: string
}

/** A figure on a player's poster. */
export interface PlayerDataCusViewActionModel {
  label: string
  value: string
}

export class PlayerDataPageRouter extends Struct {
  player?: BkbPlayerModel
  match?: MatDetailModel
  isHomeTeam?: boolean
  /** At most three. */
  chosenStats: PlayerDataCusViewActionModel[] = []
  /** File paths. */
  photo?: string
  poster?: string
}

/** With none of the flags, the videos are a competition's. */
export class CollectReplayData extends Struct {
  isTeam = false
  isPlayer = false
  isMatch = false
  isOrganization?: boolean
  /** 0 highlights, 1 replays. */
  videoType = 0
  sportType?: number
  /** Of whoever owns the videos. */
  id?: number
  /** Plays first. */
  item?: DisDataModel
}

/** The line-up poster loads the squads itself. */
export class MatchSquadQrCodeRouter extends Struct {
  shareUrl?: string
  competitionName?: string
  competitionLogo?: string
  matchID?: number
  date?: string
  homeTeamPhoto?: string
  homeTeamName?: string
  awayTeamPhoto?: string
  awayTeamName?: string
  sportType?: number
}
