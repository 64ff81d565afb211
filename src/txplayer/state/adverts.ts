/*
 * Drives the turns of the begin, pause and end adverts: a tick each second counts the begin advert
 * down, while state changes of the content put up and take down the others. The queue holds what
 * is up and its times, so they outlast this part, which goes with the view. Closing or a failed
 * video just sets a flag, and for a begin or end advert the next tick acts on it. While there is a
 * reason for absence, neither the tick nor the advert's video goes on.
 */
import { settings } from '@/common/settings'
import type { LiPlayerAdvert } from '@/models/advert/li_player_advert'
import { CusWebView } from '@/pages/webview/cus_web_view'
import { watchBackground } from '@/platform/app_lifecycle'
import { PlayEvent, type PlayerState } from '@/platform/video/player_events'
import { WebviewPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { OrientationTool } from '@/utils/host/orientation_tool'
import { AdvertManager } from '@/utils/stats/advert_manager'
import { WebviewUtil } from '@/utils/web/webview_util'
import { PLAYER_ERRORS } from '../player_errors'
import { TXPlayerControlType } from '../tx_player_tool'
import { AdKind, type AdvertQueue, userActivityEventMatchAd } from './advert_queue'
import { PlayerPart } from './player_part'

const VIP_PAGE = 'tovaweb/index.html#/pagesWallet/Member/openMember'
const NO_ADVERT_VIP = 10000
const MINI_PROGRAM_PAGE = '/pagesIndex/H5APP/thirdPartMP'

type Absence = 'background' | 'covered' | 'visiting'

/** Runs the begin, pause and end adverts, and answers taps on all adverts. */
export class Adverts extends PlayerPart {
  /**
   * A set, as reasons overlap: returning from the background while another page covers the player
   * must not start the countdown.
   */
  private readonly _absences = new Set<Absence>()

  get queue(): AdvertQueue {
    return this.player.adverts
  }

  initState(): void {
    this.every(1000, () => this._onSecond())
    this.own(watchBackground((inBackground) => this._setAbsent('background', inBackground)))
    if (this.isCovered) this._setAbsent('covered', true)
  }

  didPushNext(): void {
    this._setAbsent('covered', true)
  }

  didPopNext(): void {
    this._setAbsent('covered', false)
  }

  dispose(): void {
    this.queue.onViewGone()
  }

  setUpSlot(): void {
    const model = this.player.playerTool.initPlayer(TXPlayerControlType.ad)
    model.controller?.setLoop(true)
    model.listen({
      onState: (state) => state === 'failed' && this._dismiss(),
      onEvent: ({ event }) => {
        const { beginAd } = this.queue
        // Nobody waits for a second attempt.
        if (event === PlayEvent.reconnecting || PLAYER_ERRORS[event]) this._dismiss()
        else if (event === PlayEvent.firstFrame && beginAd) beginAd.adPlayTimeStart = performance.now()
      },
    })
    // An advert may have got its turn before there was a player for its video, so the video starts
    // here.
    this.queue.playVideo()
  }

  onContentState(state: PlayerState): void {
    // A live stream runs behind the begin advert.
    if (this.queue.beginAd) return
    // A pause because nobody looks is over before anybody could see its advert.
    if (state === 'paused' && !this.player.isUnseen) this.queue.showCard(AdKind.pause)
    else if (state !== 'paused') this.queue.takeDown()
  }

  /** The page hears of the end only after the end advert. */
  onContentCompleted(): void {
    if (this.queue.showCard(AdKind.end)) this.setState()
    else this.player.options.onComplete?.()
  }

  closeCard(): void {
    this._dismiss()
    // The time is reported at the tap, and the start set to 0 keeps takeDown() from reporting it
    // again. A pause advert keeps its turn, merely dismissed, until the content goes on.
    this.queue.settleCardTime()
    userActivityEventMatchAd(this.queue.showing)
  }

  toggleMute(): void {
    const { queue } = this
    if (queue.controller?.isTapForSound) return
    this.setState(() => (queue.adMuted = !queue.adMuted))
    queue.controller?.setMute(queue.adMuted)
  }

  onCountdownTap(): void {
    // With 15 s in all and 5 to see, a tap closes from 10 s left on. Before that it leads to the
    // membership page, if such offers are enabled.
    if (this.queue.secondsUntilClosable === 0) this._dismiss()
    else if (settings.vipOffersEnabled) void this._jumpToOpenVip()
  }

  goBack(): void {
    // In landscape it only leaves full screen, and the advert goes on.
    if (!this.ui.isLandscape) this.queue.controller?.stop()
    this.view.onBackPressed()
    // The queue remembers the seconds counted here, so if the advert goes on, its finish adds just
    // the rest.
    this.queue.addBeginAdTime()
  }

  onAdClick(ad: LiPlayerAdvert): void {
    const isSide = ad.advertisingType === AdKind.leftSide || ad.advertisingType === AdKind.rightSide
    const jump = () => void this._visit(() => AdvertManager.jump(ad), ad)
    // A side advert is easily hit by mistake. A mini program asks by itself.
    if (ad.jumpLink && isSide && WebviewUtil.getUrlPath(ad.jumpLink) !== MINI_PROGRAM_PAGE) {
      G.showCustomDialog({
        contentText: `即将跳转到${ad.advertisingName ?? ''}介绍，是否继续？`,
        rightOnTap: () => {
          G.pop()
          jump()
        },
      })
    } else if (ad.jumpLink) jump()
    AdvertManager.reportClick(ad)
  }

  private _jumpToOpenVip(): Promise<void> {
    // A page that is only ever in landscape has no portrait to come back to.
    if (!this.ui.isFullPage) this.view.leaveLandscape()
    const url = `${WebviewUtil.getUrl(VIP_PAGE)}&currentVIPType=${NO_ADVERT_VIP}`
    return this._visit(() => CusWebView.launch(WebviewPageRouter.of({ url })), this.queue.beginAd)
  }

  private async _visit(open: () => Promise<unknown>, ad: LiPlayerAdvert | undefined): Promise<void> {
    if (this._absences.has('visiting')) return
    this._setAbsent('visiting', true)
    void OrientationTool.setPreferredOrientations(false)
    try {
      await this.latest(open())
    } finally {
      // Runs after a failure too, as a reason left in the set would halt the countdown and block
      // later visits.
      void OrientationTool.setPreferredOrientations(this.ui.isLandscape)
      // The visit still counts as an absence here, so the video loads without autoplay, and the
      // next line resumes it unless another reason remains. A side advert, or one that lost its
      // turn meanwhile, starts nothing.
      if (ad === this.queue.showing) this.queue.playVideo()
      this._setAbsent('visiting', false)
    }
  }

  private _setAbsent(reason: Absence, isAbsent: boolean): void {
    const { queue } = this
    if (isAbsent) this._absences.add(reason)
    else this._absences.delete(reason)
    queue.adCountdownPaused = this._absences.size > 0
    if (queue.adCountdownPaused) queue.controller?.pause()
    else queue.controller?.resume()
  }

  /** The next second ends its turn. */
  private _dismiss(): void {
    this.queue.controller?.stop()
    this.setState(() => (this.queue.adDismissed = true))
  }

  private _onSecond(): void {
    const { queue } = this
    const { showing, beginAd } = queue
    if (queue.adCountdownPaused) return
    if (beginAd) {
      // Counted before the check, so the second that ends the turn is included: dismissed after 7
      // of 15 s, it is reported with 8.
      this.setState(() => (queue.adSecondsLeft = Math.max(0, queue.adSecondsLeft - 1)))
      if (queue.adSecondsLeft > 0 && !queue.adDismissed) return
      queue.finishBeginAd(beginAd)
      this._startContent()
    } else if (showing?.advertisingType === AdKind.end && queue.adDismissed) {
      // After closeCard() the start is 0 and this sends nothing. For a video that failed, the
      // activity is sent here.
      userActivityEventMatchAd(showing)
      queue.takeDown()
      this.player.options.onComplete?.()
    }
  }

  private _startContent(): void {
    const { controller } = this.player
    if (!controller || this.ui.tryToWatchVideoModel?.isShowTryView) return
    this.update({ autoPlay: true, isLoading: true, isError: false })
    // A video that has loaded meanwhile keeps the position that its page has sought.
    if (!this.ui.isLive && controller.state === 'buffering') {
      controller.setAutoPlay(true)
      controller.resume()
    } else this.player.startContent()
  }
}
