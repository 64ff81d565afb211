/*
 * Runs the free preview of a paid stream on a model taken from the shared state. The first frame
 * starts the countdown, and each tick redraws until the time is up, when playback stops and the
 * try view appears. Trying and buying both need a signed-in user; without one they lead to the
 * login instead.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { PayTicketSheet } from '@/components/pay/pay_ticket_sheet'
import type { TicketProductModel } from '@/models/wallet/pay_ticket_model'
import { Provider } from '@/platform/notifier'
import { TryWatchCountdownNoti } from '@/provider/signal_notis'
import { G } from '@/utils/g'
import type { TryToWatchVideoModel } from '../try_to_watch_video_model'
import { PlayerPart } from './player_part'

/** The free preview of a paid stream. */
export class Preview extends PlayerPart {
  get model(): TryToWatchVideoModel | undefined {
    return this.ui.tryToWatchVideoModel
  }

  get product(): TicketProductModel | undefined {
    return this.model?.matchPayByTicketModel?.matchProduct(this.ui.isLive)
  }

  /** At each first frame of the content. */
  startCountdown(): void {
    const { model } = this
    if (!model) return
    model.isShowCountdown = true
    model.onTick = () => this._onTick(model)
    // A function, so the model can ask at any moment whether the player is out of sight, not just
    // at the start.
    model.isOnHold = () => this.player.isUnseen
    model.startTime()
    this.setState()
  }

  async tryWatch(): Promise<void> {
    const { model } = this
    // Signing in doesn't carry on with the preview; it ends with `onAccessChanged`, and the user
    // has to tap again.
    if (!CacheUserTool.user) return this._signIn()
    if (!model?.isTryBtnEnable) return
    model.isShowTryView = false
    this.setState()
    model.onTapTryWatch?.()
  }

  async buy(): Promise<void> {
    if (!CacheUserTool.user) return this._signIn()
    const { matchModel, matchPayByTicketModel: ticketModel } = this.model ?? {}
    const { isLive, liveRoomDetail: room } = this.ui
    // Products that nobody knows yet are asked for by the sheet.
    if (matchModel && (!ticketModel || PayTicketSheet.checkIsSupportBuyByTicket(ticketModel)))
      PayTicketSheet.show(matchModel, isLive, undefined, { ticketModel, roomID: room?.id })
  }

  private async _signIn(): Promise<void> {
    await this.latest(G.launchLogin())
    this.model?.onAccessChanged?.()
  }

  private _onTick(model: TryToWatchVideoModel): void {
    // The user may have bought the stream meanwhile, or gone on to another.
    if (!this.mounted || model !== this.model) return
    // With the button disabled, `tryWatch` returns early, so a used-up preview can't be started
    // again from the view shown here.
    if (model.secondsLeft < 1) {
      this.view.playback.stopPlay()
      model.isShowTryView = true
      model.isTryBtnEnable = false
    }
    Provider.of(TryWatchCountdownNoti).notifyListeners()
    this.setState()
  }
}
