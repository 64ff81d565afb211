import type { LiPlayerAdvert } from '@/models/advert/li_player_advert'
import type { VideoController } from '@/platform/video/video_controller'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { AdvertManager } from '@/utils/stats/advert_manager'
import { UserActivityEventUtil } from '@/utils/stats/user_activity_event_util'
import type { TXPlayerTool } from '../tx_player_tool'
import type { UIState } from '../ui_state'

export enum AdKind {
  begin = 3,
  pause = 4,
  end = 9,
  leftSide = 14,
  rightSide = 15,
}

const KINDS = [AdKind.begin, AdKind.pause, AdKind.end, AdKind.leftSide, AdKind.rightSide]
const ADVERT_ACTIVITY = 65

export const isVideoAd = (ad: LiPlayerAdvert) => ad.urlResourceType === 2

/** In seconds. */
export function adTimes({ loadAdvertising }: LiPlayerAdvert) {
  return { total: loadAdvertising?.totalTime ?? 15, mustSee: loadAdvertising?.mustSeeTime ?? 5 }
}

export function reportAdWatched(ad: LiPlayerAdvert, seconds: number): void {
  AdvertManager.reportTime(ad, seconds)
  void AdvertManager.advertisingHits(ad)
}

export function userActivityEventMatchAd(ad: LiPlayerAdvert | undefined): void {
  if (!ad || ad.adPlayTimeStart <= 0) return
  ad.adPlayTimeTotal = performance.now() - ad.adPlayTimeStart
  ad.adPlayTimeStart = 0
  UserActivityEventUtil.userActivityEvent(ADVERT_ACTIVITY, `${ad.id}-${ad.advertisingType}`, {
    taskProgressNum: Math.trunc(ad.adPlayTimeTotal / 1000),
  })
}

/** Which adverts a player has, and which one is up. It outlives the drawn view, as a start may precede that. */
export class AdvertQueue {
  /** The latest pick of each kind. */
  private readonly _current = new Map<AdKind, LiPlayerAdvert | undefined>()
  /** The begin, pause or end advert that has its turn. */
  showing?: LiPlayerAdvert
  /** Closed by the user, or its video failed. */
  adDismissed = false
  adMuted = false
  /** Nobody sees the player, so the countdown and the advert's video stand still. */
  adCountdownPaused = false
  adSecondsLeft = 0
  private _adTotalSeconds = 0
  private _adCloseThreshold = 0
  /** When the pause or end advert came up; 0 once its time is reported. */
  private _adShownAt = 0
  private _countedSeconds = 0
  private _existingKinds: AdKind[] = []

  constructor(
    private readonly _ui: UIState,
    private readonly _playerTool: TXPlayerTool,
  ) {}

  get controller(): VideoController | undefined {
    return this._playerTool.adModel?.controller
  }

  /** The begin advert, while the content waits for it. */
  get beginAd(): LiPlayerAdvert | undefined {
    return this.showing?.advertisingType === AdKind.begin ? this.showing : undefined
  }

  get secondsUntilClosable(): number {
    return Math.max(0, this.adSecondsLeft - this._adCloseThreshold)
  }

  private get _playedSeconds(): number {
    return Math.max(0, this._adTotalSeconds - this.adSecondsLeft)
  }

  /** A stream for members shows none of the system's own adverts. */
  private get _filter() {
    const { isLive, matchDetail, liveRoomDetail } = this._ui
    return {
      isFilterSysAd: isLive && Boolean(matchDetail?.currentSourceModel?.vipID || liveRoomDetail?.vipID),
    }
  }

  /** For a new play: finds its kinds, and puts up a begin advert unless the page has watched enough. */
  start(): void {
    const { matchDetail, beginAdWatchedTime: watched } = this._ui
    this._existingKinds = KINDS.filter(
      (kind) => AdvertManager.getMatAdListByTypeAndMatchModel(kind, matchDetail, this._filter).length > 0,
    )
    this._current.delete(AdKind.pause)
    const ad = this.next(AdKind.begin)
    if (!ad) return
    if (watched > 0) {
      const times = ad.loadAdvertising
      if (!times?.mustSeeTime || watched >= times.mustSeeTime) {
        this._current.delete(AdKind.begin)
        return
      }
      times.mustSeeTime -= watched
    }
    const { total, mustSee } = adTimes(ad)
    this.adSecondsLeft = this._adTotalSeconds = total
    this._adCloseThreshold = Math.max(0, total - mustSee)
    this._countedSeconds = 0
    this._show(ad)
  }

  /** Picks an advert, which the store counts as a showing. Offline none could be loaded. */
  next(kind: AdKind): LiPlayerAdvert | undefined {
    const hasAny = this._existingKinds.includes(kind) && !NetStateTool.isOffline
    const picked = hasAny
      ? AdvertManager.getMatAdModelByTypeAndMatchModel(kind, this._ui.matchDetail, this._filter)
      : undefined
    const ad = picked?.imgURL ? picked : undefined
    if (ad) ad.adPlayTimeStart = performance.now()
    this._current.set(kind, ad)
    return ad
  }

  /** Answers whether there is one. */
  showCard(kind: AdKind.pause | AdKind.end): boolean {
    this.takeDown()
    const ad = this.next(kind)
    if (!ad) return false
    this._adShownAt = performance.now()
    this._show(ad)
    return true
  }

  /** From its start. */
  playVideo(): void {
    const { showing: ad, controller } = this
    if (!ad?.imgURL || !isVideoAd(ad) || this.adDismissed) return
    controller?.setMute(this.adMuted)
    controller?.setAutoPlay(!this.adCountdownPaused)
    controller?.startPlay(ad.imgURL)
  }

  /** Ends the turn of whatever is up. */
  takeDown(): void {
    this.controller?.stop()
    this.addBeginAdTime()
    this.settleCardTime()
    this.showing = undefined
    this.adDismissed = false
  }

  finishBeginAd(ad: LiPlayerAdvert): void {
    userActivityEventMatchAd(ad)
    reportAdWatched(ad, this._playedSeconds)
    this.takeDown()
  }

  /** Seconds count once the must-see time is over, and each of them once. */
  addBeginAdTime(): void {
    const { beginAd, _playedSeconds: played } = this
    if (!beginAd || played < (beginAd.loadAdvertising?.mustSeeTime ?? 0)) return
    this._ui.beginAdWatchedTime += played - this._countedSeconds
    this._countedSeconds = played
  }

  settleCardTime(): void {
    if (!this.showing || this._adShownAt <= 0) return
    reportAdWatched(this.showing, Math.trunc((performance.now() - this._adShownAt) / 1000))
    this._adShownAt = 0
  }

  onViewGone(): void {
    this._current.forEach(userActivityEventMatchAd)
    this.showing = this.beginAd
    this._adShownAt = 0
    this.adCountdownPaused = false
  }

  private _show(ad: LiPlayerAdvert): void {
    this.showing = ad
    this.playVideo()
    AdvertManager.reportShow(ad)
  }
}
