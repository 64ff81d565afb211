import type { TabBarDataModel } from '@/models/config/tab_models'
import type { FloatPlayModel } from '@/models/live/float_play_model'
import type { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { Struct } from '@/platform/model'
import type { PlayerState } from '@/platform/video/player_events'
import { StringTool } from '@/utils/text/string_tool'
import type { TryToWatchVideoModel } from './try_to_watch_video_model'

export enum PlayerFromPageType {
  matchDetail,
  oldLiveRoom,
  newLiveRoom,
}

/** One definition of a stream. */
export interface TempleteModel {
  name: string
  templete?: string
}

export const ORIGINAL_TEMPLETE: TempleteModel = { name: '原画' }

const DEFINITION_NAMES = ['超清', '高清', '标清']
/** By family, from the best down to 标清. */
const FAMILIES = new Map(
  [
    ['hdpp', 'sdpp', 'speedpp'],
    ['hdp', 'sdp', 'speedp'],
    ['hd', 'sd', 'speed'],
    ['hdl', 'sdl', 'speedl'],
    ['sdp', 'speedp'],
    ['sd', 'speed'],
    ['speedp'],
    ['speed'],
  ].map((family) => [family[0], family]),
)

/** What a page and its player view share. Positions are milliseconds. */
export class UIState extends Struct {
  // What to play.
  url = ''
  videoTitle? = ''
  isLive = false
  autoPlay = false
  isShiftPlay = false
  /** The time-shift window, in seconds. */
  shiftMax?: number
  showLiveSeekBar = false
  /** The stream's family of definitions. */
  templete = 'hd'
  currentTemplete? = ORIGINAL_TEMPLETE
  /** Without it the floating window is not offered. */
  floatModel?: FloatPlayModel
  matchDetail?: MatDetailModel
  fromPageType?: PlayerFromPageType

  // Play state, written by the view.
  playerState?: PlayerState
  isLoading = false
  isError = false
  tipText?: string
  hideCenterButton = false
  disableCenterPlay = false
  /** In pixels. */
  centerButtonSize = 48
  currentPosition = 0
  displayPosition = 0
  duration = 1
  playableDuration = 0
  inSeek = false
  /** A start came before the view was drawn, so the view sets up its players at once. */
  isAlreadyStartWithAd = false
  initPlayerCallback?: () => void
  /** Hands the video to the floating window, for a page with a button of its own. */
  floatPlayCallback?: () => void
  videoPlayTimeStart = 0
  videoPlayTimeTotal = 0

  // Controls and screen.
  orientation: 'portrait' | 'landscape' = 'portrait'
  isControlViewShown = true
  isLock = false
  hideLockButton = true
  /** The landscape top bar, chat bar and like button. */
  isLiveControlViewShown = false
  enableGesture = false
  showTopGradient = true
  showBackButton = true
  showVideoTitle = false
  showShareButton = false
  showTvButton = true
  showHotCount = true
  showRatioButton = true
  enableFullScreen = true
  showBarrageButton = true
  showBottomView = true
  showNewHVScreensButton = false
  isCourtCamera?: boolean
  hideSeekBar = false
  keepControlsVisible = false
  keepAspectRatio = false
  isFullPage?: boolean
  safeTop?: boolean
  /** A CSS padding. */
  titleBarPadding?: string
  showFullFillScreen = false
  isFullFill?: boolean
  showDataInPlayer = false
  matchDataTabs?: TabBarDataModel[]
  liRoomDataTabs?: TabBarDataModel[]
  liveRoomDetail?: LiRoomDetailDataModel

  // Barrage.
  enableBarrage = true
  isFullScreenBarrageOpen = false
  barrageFollowsOrientation = true
  /** 0 the top third, 1 half, 2 all. */
  rangeBarrageType = 1
  /** 0 faint, 1 normal, 2 clear. */
  transparencyBarrageType = 1
  showBarrageSetting = false
  isChatMuted?: boolean

  // The page's own.
  /** Starts over with whatever the page wants played. */
  refreshPlayCallBack?: () => void
  /** Has the address signed anew. Without it the address never expires. */
  signUrl?: () => Promise<string | undefined>
  liveStartedCallback?: () => void
  onTapExchangeFullScreen?: () => void
  tryToWatchVideoModel?: TryToWatchVideoModel
  /** In seconds. */
  beginAdWatchedTime = 0
  downloadKey?: string
  isDownloaded = false
  likeLiveRoomDetail?: LiRoomDetailDataModel

  get isLandscape(): boolean {
    return this.orientation === 'landscape'
  }

  /** The floating window would play a free preview without end. */
  get canFloat(): boolean {
    return this.floatModel !== undefined && this.url !== '' && !this.tryToWatchVideoModel
  }

  get chatRoomID(): string | undefined {
    return this.liveRoomDetail?.roomID ?? this.matchDetail?.getChatRoomID()
  }

  /** Chat and likes lie over the picture. A video that plays outside a match or a room has neither. */
  get showsRoomLayer(): boolean {
    if (!this.isLiveControlViewShown || !this.isLandscape || this.isLock) return false
    return this.isLive || this.fromPageType !== undefined
  }

  getRealPlayUrl(): string {
    return (this.isLive && StringTool.m3u8ToFlv(this.url)) || this.url
  }

  getTempleteModelList(): TempleteModel[] {
    const family = FAMILIES.get(this.templete) ?? []
    const names = DEFINITION_NAMES.slice(-family.length)
    return [ORIGINAL_TEMPLETE, ...family.map((templete, index) => ({ name: names[index], templete }))]
  }

  fullFillScreenSwitch(): boolean {
    this.isFullFill = !this.isFullFill
    return this.isFullFill
  }
}
